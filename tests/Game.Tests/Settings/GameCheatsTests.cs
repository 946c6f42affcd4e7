/*
 * Plays a level in both input styles and lets the cheats solve first one word, then all of it.
 * After each cheat the test waits for its effect in the game, as it takes a while to show.
 */
using KestovarWords.Data;
using KestovarWords.Level;
using KestovarWords.Seasons;
using KestovarWords.Settings;

namespace KestovarWords.Tests;

public class GameCheatsTests : GameTest
{
    [Theory]
    [InlineData(GameInputType.CircleInput)]
    [InlineData(GameInputType.KeyboardInput)]
    public void A_developer_solves_one_word_then_the_whole_level(GameInputType style)
    {
        var player = Start(style);
        player.WaitForQuestion();
        var (cheats, seasons, first) = (Game.Resolve<GameCheats>(), Game.Resolve<ISeasonsController>(), player.Question);
        cheats.GameSolvePuzzle();
        player.Wait(() => player.Question is { } question && question != first);
        Assert.Equal(1, Game.Resolve<ICrosswordProgressRepository>().SolvedCount);
        cheats.GameEnd();
        player.Wait(() => seasons.TotalPlayerLevel == 2);
        // The level is over already, so this second call must not count it again: the total stays
        // at 2.
        cheats.GameEnd();
        player.SkipSummary();
        Assert.Equal(2, seasons.TotalPlayerLevel);
    }
}
