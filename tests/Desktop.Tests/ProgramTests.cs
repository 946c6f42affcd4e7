/*
 * Starts the built program as a process of its own on a fresh data folder, works it through Desk
 * and judges it by exit code, error output and what it has saved. TypeAsync plays one short
 * session, and LettersOfFirstLevel then reads the progress from the same folder.
 */
using System.Diagnostics;
using KestovarWords.App;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Level;
using KestovarWords.Phone;

namespace KestovarWords.Tests;

/// The program itself, as players start and end it.
[Collection(OnDesk.Name)]
public sealed class ProgramTests
{
    const int Patience = 30_000;

    [Theory]
    [InlineData("by closing its window")]
    [InlineData("by ending its process")]
    public async Task Letters_of_an_unfinished_word_are_kept_when_the_game_ends(string how)
    {
        // A busy machine shows the first level late: who types too early begins anew with more patience.
        var letters = "";
        // Tries 2, 6 and 18 seconds; the next step, 54, is past the limit. Only wrong letters lead
        // to another try: a bad exit or a complaint fails inside TypeAsync at once.
        for (var opening = 2000; letters != "SU" && opening < Patience; opening *= 3) letters = await TypeAsync(how, opening);
        Assert.Equal("SU", letters);
    }

    [Fact]
    public void A_game_that_is_ended_before_its_first_picture_ends_in_order()
    {
        var data = Directory.CreateTempSubdirectory().FullName;
        using var game = Desk.Start(Path.Combine(AppContext.BaseDirectory, "kestovar-words"), "--data", data, "--size", "540x960");
        // The program makes this file early in its start, so the signal finds it running but not
        // yet drawing.
        Assert.True(SpinWait.SpinUntil(() => File.Exists(Path.Combine(data, "in-use")), Patience));
        Terminate(game);
        Assert.True(game.WaitForExit(Patience));
        Assert.Equal(0, game.ExitCode);
    }

    /// <summary>
    /// Process.Kill would send a signal on Unix that no program can handle. The shell's kill sends
    /// SIGTERM, which leaves the game time to save and to end with 0.
    /// </summary>
    static void Terminate(Process game) => Desk.Start("sh", "-c", $"kill {game.Id}").WaitForExit();

    static async Task<string> TypeAsync(string how, int opening)
    {
        var data = Directory.CreateTempSubdirectory().FullName;
        using var game = Desk.Start(Path.Combine(AppContext.BaseDirectory, "kestovar-words"), "--data", data, "--size", "540x960", "--input", "keyboard");
        // Read from the beginning, so that a full pipe can not stop the game.
        var complaints = game.StandardError.ReadToEndAsync();
        var window = Desk.FindWindow(Application.ProductName);
        Thread.Sleep(opening);
        // A new player agrees first.
        Desk.Hand("mousemove", "--window", window, "270", "832");
        Desk.Hand("mousedown", "1");
        Desk.Hand("mouseup", "1");
        Thread.Sleep(opening);
        Desk.Hand("key", "s", "u");
        // Gives the game a moment to take in the keys before it is ended.
        Thread.Sleep(300);
        // Six seconds for each of up to five key presses.
        if (how == "by ending its process") Terminate(game);
        else Desk.CloseWindow(() => game.WaitForExit(Patience / 5));
        var ended = game.WaitForExit(Patience);
        // Killed before the assertion, so that a game that hangs does not outlive a failed test.
        if (!ended) game.Kill();

        Assert.True(ended);
        // The error output ends with the process; a single line in it fails the test even when the
        // exit code is 0.
        Assert.Equal((0, ""), (game.ExitCode, await complaints));
        // The reminders that it leaves behind wait no longer than their list is there.
        File.Delete(Path.Combine(data, Reminder.ListName));
        return LettersOfFirstLevel(data);
    }

    [Theory]
    [InlineData(2, "Something is missing after --data.", "--data", "")]
    [InlineData(2, "Something is missing after --data.", "--data", "--size", "540x960")]
    [InlineData(1, "The game is already open.", "--shot", "picture.png")]
    public async Task A_start_that_can_not_be_says_why(int exitCode, string sentence, params string[] words)
    {
        // Another game plays here.
        var data = Directory.CreateTempSubdirectory().FullName;
        // Held open without sharing until the test ends, which is what makes the folder count as
        // taken.
        using var used = new FileStream(Path.Combine(data, "in-use"), FileMode.Create, FileAccess.ReadWrite, FileShare.None);
        // Only the picture case needs the taken folder, so it gets --data in front. The others
        // test --data itself, followed by an empty word or by the next option.
        using var game = Desk.Start(Path.Combine(AppContext.BaseDirectory, "kestovar-words"), words is ["--shot", ..] ? ["--data", data, .. words] : words);
        Assert.StartsWith(sentence, await game.StandardError.ReadToEndAsync());
        Assert.True(game.WaitForExit(Patience));
        Assert.Equal(exitCode, game.ExitCode);
    }

    /// <summary>
    /// Opens the saved data with the game's own storage, so the game that wrote it must have ended.
    /// For SUN with S and U typed it gives "SU", leaving out the cell without a letter. Without
    /// saved progress it gives an empty string, which makes the caller try again.
    /// </summary>
    static string LettersOfFirstLevel(string data)
    {
        using var loop = new GameLoop();
        Application.PersistentDataPath = Path.Combine(data, "player");
        var storage = GameApplication.Start(new LaunchOptions(), new PhoneInstaller()).Resolve<IDataStorage>();
        storage.TryLoad<BaseCrosswordProgressData>(out var progress, DataType.Dynamic, "RegularGameCrosswordProgress");
        var cells = progress?.CrosswordDataDictionary?.GetValueOrDefault("SUN") ?? [];
        return string.Concat(cells.Where(cell => cell is { Letter: not default(char) }).Select(cell => cell!.Letter));
    }
}
