namespace KestovarWords;

/// A hash that is the same in every process: what is drawn from a name stays as it was.
public static class StableHash
{
    /// FNV-1a over the text's characters.
    public static int Of(string text)
    {
        var hash = 2166136261u;
        foreach (var character in text) hash = (hash ^ character) * 16777619;
        return (int)hash;
    }
}
