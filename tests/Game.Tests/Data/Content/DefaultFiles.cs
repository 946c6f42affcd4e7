using Newtonsoft.Json;

namespace KestovarWords.Tests;

/// The content files of the repository, read more strictly than the game does: a misspelt member fails.
static class DefaultFiles
{
    static readonly JsonSerializerSettings _strict = new() { MissingMemberHandling = MissingMemberHandling.Error };

    public static string Resources { get; } = Path.Combine(FindRoot(), "assets", "resources");

    public static IEnumerable<string> Names => Directory.EnumerateFiles(Path.Combine(Resources, "DefaultData"), "*.json", SearchOption.AllDirectories)
        .Select(path => Path.GetRelativePath(Path.Combine(Resources, "DefaultData"), path).Replace('\\', '/')[..^".json".Length]);

    public static T Read<T>(string name) => (T)Read(name, typeof(T));

    public static object Read(string name, Type type) =>
        JsonConvert.DeserializeObject(File.ReadAllText(Path.Combine(Resources, "DefaultData", name + ".json")), type, _strict)!;

    static string FindRoot()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "KestovarWords.slnx")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("The tests must run inside the repository.");
        return folder;
    }
}
