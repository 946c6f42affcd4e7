/*
 * Tests the static Preferences against a real file in a temporary folder. Which file is in use
 * depends on the last call of Open, so a test opens the same path again to read back what was
 * saved. Dispose opens null before it deletes the folder, because Preferences outlives the single
 * test.
 */
namespace KestovarWords.Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    /// <summary>
    /// Within this class the name hides System.IO.File, so calls to that are written out in full.
    /// </summary>
    string File => Path.Combine(_folder, "preferences.json");

    public void Dispose()
    {
        Preferences.Open(null);
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void A_change_is_on_disk_soon_without_being_asked()
    {
        Preferences.Open(File);
        Preferences.SetInt("music", 1);
        Preferences.SetString("language", "English");
        Assert.True(SpinWait.SpinUntil(() => System.IO.File.Exists(File), TimeSpan.FromSeconds(5)));
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, System.IO.File.GetUnixFileMode(File));

        Preferences.Open(File);
        Assert.Equal(1, Preferences.GetInt("music"));
        Assert.Equal("English", Preferences.GetString("language"));
    }

    [Fact]
    public void What_could_not_be_written_is_written_when_the_game_ends()
    {
        var folder = Path.Combine(_folder, "taken");
        System.IO.File.WriteAllText(folder, "");
        // A plain file stands where the folder should be, so the first Flush cannot write below
        // it. The value must stay pending until the second Flush, which also has to create the
        // folder.
        Preferences.Open(Path.Combine(folder, "preferences.json"));
        Preferences.SetInt("music", 1);
        Preferences.Flush();
        System.IO.File.Delete(folder);
        Preferences.Flush();
        Assert.Contains("music", System.IO.File.ReadAllText(Path.Combine(folder, "preferences.json")));
    }

    [Theory]
    [InlineData("\0\0\0")]
    [InlineData("{}")]
    public void A_broken_file_is_kept_aside_and_starts_afresh(string content)
    {
        System.IO.File.WriteAllText(File, content);
        Preferences.Open(File);
        Assert.Equal(7, Preferences.GetInt("music", 7));
        Assert.Equal(content, System.IO.File.ReadAllText(File + ".damaged"));
    }
}
