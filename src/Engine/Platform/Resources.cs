namespace KestovarWords.Engine;

/// Texts that come with the game, by path without ending.
public static class Resources
{
    static readonly string[] Endings = [".json", ".txt", ".tsv"];

    static string Root => Path.Combine(Application.AssetsPath, "resources");

    public static string? LoadText(string path) => Find(path, Endings) is { } file ? File.ReadAllText(file) : null;

    /// The file itself, for what can't be read as a text.
    public static string? Find(string path, params string[] endings)
    {
        foreach (var ending in endings)
            if (Path.Combine(Root, path + ending) is var file && File.Exists(file))
                return file;
        return null;
    }
}
