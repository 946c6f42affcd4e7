namespace KestovarWords.OlderLevels;

/// What a kind of level saves beside the grid.
public interface IModeSpecificData
{
    Dictionary<string, object> GetModeSpecificDataAsDictionary();

    /// What the dictionary leaves out stays as it is.
    void PopulateFrom(IReadOnlyDictionary<string, object> dictionary);

    void Clear();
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
