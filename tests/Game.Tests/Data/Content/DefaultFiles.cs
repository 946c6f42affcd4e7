/*
 * Finds the repository's asset folders and reads their JSON files for the content tests. The paths
 * are worked out once, when the class is first used, by climbing from the test binaries to the
 * solution file.
 */
using Newtonsoft.Json;

namespace KestovarWords.Tests;

/// The content files of the repository, read more strictly than the game does: a misspelt member fails.
static class DefaultFiles
{
    static readonly JsonSerializerSettings _strict = new() { MissingMemberHandling = MissingMemberHandling.Error };

    /// <summary>
    /// Has to stay above Resources and Clues: static initialisers run from top to bottom, and both
    /// build on this path.
    /// </summary>
    static readonly string _assets = Path.Combine(FindRoot(), "assets");

    public static string Resources { get; } = Path.Combine(_assets, "resources");

    public static string Clues { get; } = Path.Combine(_assets, "content", "questions.tsv");

    /// <summary>
    /// Gives names in the form that Read accepts, such as Balance/Seasons, with forward slashes on
    /// each platform.
    /// </summary>
    public static IEnumerable<string> Names => Directory.EnumerateFiles(Path.Combine(Resources, "DefaultData"), "*.json", SearchOption.AllDirectories)
        .Select(path => Path.GetRelativePath(Path.Combine(Resources, "DefaultData"), path).Replace('\\', '/')[..^".json".Length]);

    public static T Read<T>(string name) => (T)Read(name, typeof(T));

    public static object Read(string name, Type type) => Parse(Path.Combine(Resources, "DefaultData", name + ".json"), type);

    /// What only the server has.
    public static T ReadServers<T>(string name) => (T)Parse(Path.Combine(_assets, "server", name + ".json"), typeof(T));

    static object Parse(string path, Type type) => JsonConvert.DeserializeObject(File.ReadAllText(path), type, _strict)!;

    static string FindRoot()
    {
        var folder = AppContext.BaseDirectory;
        // GetDirectoryName returns null above the root of the drive, which ends the climb with the
        // exception instead of looping for ever.
        while (!File.Exists(Path.Combine(folder, "KestovarWords.slnx")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("The tests must run inside the repository.");
        return folder;
    }
}
