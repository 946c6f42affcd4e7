using KestovarWords.Economy;
using KestovarWords.Engine;
using Newtonsoft.Json;

namespace KestovarWords.Tutorials;

public interface IFtueMigration
{
    /// The tutorials finished in an older form of the game, or none.
    HashSet<string>? ExecuteMigration();
}

/// Takes finished tutorials out of the local items, where they were kept once.
public sealed class FtueMigration(ILocalInventoryManager items) : IFtueMigration
{
    const string Reference = "ftue";

    public HashSet<string>? ExecuteMigration()
    {
        if (items.GetPlayerItemByReference(Reference) is not { Json.Length: > 0 } item) return null;
        if (Read(item.Json) is not { Count: > 0 } tutorials) return null;
        items.Delete(Reference);
        return [.. tutorials.Keys.Select(key => key.Camelize())];
    }

    /// What can't be read must not keep the game from starting.
    static Dictionary<string, bool>? Read(string json)
    {
        try
        {
            return GameJson.Read<Dictionary<string, bool>>(json);
        }
        catch (JsonException error)
        {
            Log.Exception(error);
            return null;
        }
    }
}
