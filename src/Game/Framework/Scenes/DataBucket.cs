namespace KestovarWords.Framework;

/// Hands objects over between parts of the game that don't know each other, above all from one screen to the next.
public interface IDataBucket
{
    void Put<T>(T value, string tag = "");

    /// The creator of the next level stays in the bucket until another one replaces it.
    void PutGameModeCreator<T>(T value);

    bool TryTakeGameModeCreator<T>(out T? value);

    /// Takes what was put as exactly this type.
    bool TryTake<T>(out T? value, string tag = "");

    /// Finds, and leaves, the first waiting value that is a T.
    bool TryTakeAnyOf<T>(out T? value);
}

public sealed class DataBucket : IDataBucket
{
    const string GameModeCreatorCommandTag = "GameModeCreatorCommandTag";

    readonly Dictionary<string, object?> _storage = [];
    readonly Lock _syncObject = new();

    public void Put<T>(T value, string tag = "")
    {
        lock (_syncObject) _storage[Key<T>(tag)] = value;
    }

    public void PutGameModeCreator<T>(T value)
    {
        lock (_syncObject) _storage[GameModeCreatorCommandTag] = value;
    }

    public bool TryTakeGameModeCreator<T>(out T? value)
    {
        lock (_syncObject)
        {
            var found = _storage.TryGetValue(GameModeCreatorCommandTag, out var stored);
            value = (T?)stored;
            return found;
        }
    }

    public bool TryTake<T>(out T? value, string tag = "")
    {
        lock (_syncObject)
        {
            var found = _storage.Remove(Key<T>(tag), out var stored);
            value = found ? (T?)stored : default;
            return found;
        }
    }

    public bool TryTakeAnyOf<T>(out T? value)
    {
        lock (_syncObject)
        {
            foreach (var stored in _storage.Values)
            {
                if (stored is not T found) continue;
                value = found;
                return true;
            }
            value = default;
            return false;
        }
    }

    static string Key<T>(string tag) => $"{typeof(T).FullName}_{tag}";
}
