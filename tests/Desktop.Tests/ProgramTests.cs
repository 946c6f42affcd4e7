using System.Diagnostics;
using KestovarWords.App;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Level;

namespace KestovarWords.Tests;

/// The program itself, as players start and end it.
[Collection(OnDesk.Name)]
public sealed class ProgramTests
{
    const int Patience = 10_000;

    readonly string _data = Directory.CreateTempSubdirectory().FullName;

    [Theory]
    [InlineData("by closing its window")]
    [InlineData("by ending its process")]
    public async Task Letters_of_an_unfinished_word_are_kept_when_the_game_ends(string how)
    {
        using var game = Desk.Start(Path.Combine(AppContext.BaseDirectory, "kestovar-words"), "--data", _data, "--size", "540x960", "--input", "keyboard");
        var complaints = game.StandardError.ReadToEndAsync();
        Desk.FindWindow(Application.ProductName);
        Thread.Sleep(2000);
        Desk.Hand("key", "s", "u");
        Thread.Sleep(300);
        if (how == "by closing its window") Desk.Hand("key", "alt+F4");
        else Process.Start("kill", ["-TERM", $"{game.Id}"]).WaitForExit();
        var ended = game.WaitForExit(Patience);
        if (!ended) game.Kill();

        Assert.True(ended);
        Assert.Equal((0, ""), (game.ExitCode, await complaints));
        Assert.Equal("SU", LettersOfFirstLevel());
    }

    string LettersOfFirstLevel()
    {
        using var loop = new GameLoop();
        Application.PersistentDataPath = Path.Combine(_data, "player");
        var storage = GameApplication.Start(new LaunchOptions()).Resolve<IDataStorage>();
        Assert.True(storage.TryLoad<BaseCrosswordProgressData>(out var progress, DataType.Dynamic, "RegularGameCrosswordProgress"));
        return string.Concat(progress!.CrosswordDataDictionary!["SUN"].Where(cell => cell is { Letter: not default(char) }).Select(cell => cell!.Letter));
    }
}
