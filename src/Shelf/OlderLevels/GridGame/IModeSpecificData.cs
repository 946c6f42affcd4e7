using System.Globalization;

namespace KestovarWords.OlderLevels;

/// What a kind of level saves beside the grid.
public interface IModeSpecificData
{
    Dictionary<string, object> GetModeSpecificDataAsDictionary();

    /// What the dictionary leaves out stays as it is.
    void PopulateFrom(IReadOnlyDictionary<string, object> dictionary);

    void Clear();
}

/// The record may hold a number in another type than the one that was stored.
static class StoredNumbers
{
    public static T GetNumber<T>(this IReadOnlyDictionary<string, object> stored, string key, T otherwise) where T : struct, IConvertible =>
        stored.TryGetValue(key, out var number) ? (T)Convert.ChangeType(number, typeof(T), CultureInfo.InvariantCulture) : otherwise;
}

public sealed class NullModeSpecificData : IModeSpecificData
{
    public Dictionary<string, object> GetModeSpecificDataAsDictionary() => [];

    public void PopulateFrom(IReadOnlyDictionary<string, object> dictionary)
    {
    }

    public void Clear()
    {
    }
}
