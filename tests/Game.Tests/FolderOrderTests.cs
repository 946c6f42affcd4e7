/*
 * Reads the source files of the game and fails when a folder uses a namespace from a folder above
 * it. Each file's folder is given a floor, each namespace is traced to the folders that declare
 * it, and the two floors are compared for every using line.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace KestovarWords.Tests;

/// The folders of the game stand on each other: each knows only those below it, and features know each other.
public partial class FolderOrderTests
{
    /// <summary>
    /// From the bottom up: a folder's place here is its floor, so Foundation is 0 and Data is 4.
    /// </summary>
    static readonly string[] Ground = ["Foundation", "Ui", "Framework", "Net", "Data"];

    [Fact]
    public void No_folder_uses_one_that_stands_on_it()
    {
        var game = Path.Combine(Path.GetDirectoryName(ThisFile())!, "../../src/Game");
        var files = Directory.EnumerateFiles(game, "*.cs", SearchOption.AllDirectories)
            .Select(path => (Path: Path.GetRelativePath(game, path), Text: File.ReadAllText(path)))
            .Select(file => (file.Path, Folder: file.Path.Split(Path.DirectorySeparatorChar)[0], file.Text)).ToArray();
        // A lookup, because one namespace may be spread over several folders, and an unknown one
        // gives no homes instead of failing.
        var homes = files.Select(file => (Name: Namespace().Match(file.Text).Groups[1].Value, file.Folder)).Distinct().ToLookup(home => home.Name, home => home.Folder);

        var upwards =
            from file in files
            from used in Using().Matches(file.Text).Select(match => match.Groups[1].Value + match.Groups[2].Value)
            from home in homes[used]
            where Floor(home) > Floor(file.Folder)
            select $"{file.Path} uses {used}";
        Assert.Empty(upwards);
    }

    /// <summary>
    /// Folders not in Ground are features and share floor 5, so they may use each other; App stands
    /// on 6. Data using a feature is reported, as 5 is above 4.
    /// </summary>
    static int Floor(string folder) => folder == "App" ? Ground.Length + 1 : Array.IndexOf(Ground, folder) is >= 0 and var floor ? floor : Ground.Length;

    /// <summary>
    /// The compiler fills in the path of the calling file, so the sources must still lie where they
    /// were compiled.
    /// </summary>
    static string ThisFile([CallerFilePath] string path = "") => path;

    [GeneratedRegex(@"^namespace (KestovarWords\.[\w.]+);", RegexOptions.Multiline)]
    private static partial Regex Namespace();

    /// <summary>
    /// A static using ends in a type, which is cut off to leave the namespace. Only one of the two
    /// groups is ever filled, so they can simply be joined.
    /// </summary>
    [GeneratedRegex(@"^using (?:(KestovarWords\.[\w.]+)|static (KestovarWords\.[\w.]+)\.\w+);", RegexOptions.Multiline)]
    private static partial Regex Using();
}
