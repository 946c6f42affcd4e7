/*
 * Plays whole levels through a simulated player and checks coins, points and place in the season
 * against figures worked out from the balance data. The long test reads each level, plays it, asks
 * Expect for the reward and compares its own running totals with the game's. Expect reads
 * repositories that the level has just filled, so it has to run after the play. The other tests
 * set up progress or the purse first and then start the game again, or type answers through
 * Strike.
 */
using KestovarWords.Challenges;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.Seasons;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

public class SeasonsPlayedTests : GameTest
{
    const int Seasons = 3;

    [Theory]
    [InlineData(GameInputType.CircleInput)]
    [InlineData(GameInputType.KeyboardInput)]
    public void Three_seasons_are_played_and_paid(GameInputType style)
    {
        var player = Start(style);
        var (seasons, inventory, rules) = (Game.Resolve<ISeasonsController>(), Game.Resolve<IPlayerInventory>(), Game.Resolve<IMasteryPointsBalance>());
        var (coins, points, levels) = (inventory.Coins, 0, 0);
        while (seasons.SeasonNumber <= Seasons)
        {
            // Read before the play, because by the time PlayLevel returns the controller already
            // stands at the next level.
            var level = seasons.GetCurrentLevel()!;
            var next = seasons.GetSeasonProgress()!.IsLastLevel ? (seasons.SeasonNumber + 1, 0) : (seasons.SeasonNumber, seasons.SeasonLevel + 1);
            // Levels 2, 4, 7, 9, 12, 14 and 17 are played with a mistake, seven of the 18.
            var mistake = ++levels % 5 is 2 or 4;
            player.PlayLevel(style, mistake);
            var streak = level.Crossword.Words.Count - (mistake ? 1 : 0);
            // Here coins is still the balance from before the level, which Expect needs to find
            // the wager that could be afforded.
            var (won, earned) = Expect(level, coins, streak, mistake, rules);
            coins += won;
            // One for each letter, and more for the streak and a fast hand.
            points += level.Crossword.Words.Sum(word => word.Answer.Length) + earned;
            Assert.Equal((levels + 1, coins, points), (seasons.TotalPlayerLevel, inventory.Coins, seasons.MasteryPoints));
            Assert.Equal(next, (seasons.SeasonNumber, seasons.SeasonLevel));
            player.SkipSummary();
        }
        Assert.Equal(18, levels);
        Assert.Equal(points, inventory.MasteryPoints);
    }

    /// What a level changes in the purse, and the points beside those for its letters.
    static (int Coins, int Points) Expect(BalanceSeasonLevelDTO level, long coins, int streak, bool mistake, IMasteryPointsBalance rules)
    {
        if (level.Type == LevelType.Marbix)
        {
            // Who mends a wrong word key by key makes several mistakes.
            var left = 4 - Math.Min(3, Game.Resolve<ICrosswordProgressRepository>().IncorrectAttempts);
            // The base reward counts twice and the bonus shrinks by quarters. With a reward of 20,
            // a maximum of 100 and one wrong attempt it is 40 + 100 * 3 / 4 = 115.
            return (2 * level.CoinsReward + Game.Resolve<IMarbixRepository>().MaxCoinRewardAmount * left / 4, rules.MarbixModePoints * rules.FastPassFactor);
        }
        var points = rules.JourneyModePoints * (streak + rules.FastPassFactor);
        var step = Game.Resolve<IWordStreakBalance>().GetStreakInfo(streak);
        // The cast cuts off the fraction, while the final level below rounds: 25 coins at 1.5 are
        // 37 here.
        if (level.Type != LevelType.Final) return ((int)(level.CoinsReward * step.RegularRewardMultiplier), points);
        var wagers = Game.Resolve<IFinalKestovarAltSettingsRepository>();
        // The last bet in the list that the purse covers. If it covered none, the index would be
        // -1 and the next line would throw.
        var choice = Array.FindLastIndex(wagers.Bets, bet => bet <= coins);
        var bet = wagers.Bets[choice];
        var paid = step.FinalRewardMultiplier * (level.CoinsReward + (mistake ? 0 : 2 * bet));
        // The stake is subtracted because coins dates from before it was paid. A reward of 100, a
        // bet of 50 and a multiplier of 1.5 give 300 - 50 = 250, or 150 - 50 = 100 after a
        // mistake.
        return ((int)Math.Round(paid) - bet, mistake ? points : points * wagers.MasteryPercentages[choice] / 100);
    }

    [Fact]
    public void Who_has_played_every_season_is_told_so_and_stays()
    {
        Start(GameInputType.CircleInput);
        using (var progress = Game.Resolve<ISeasonsProgressRepository>().GetUpdateBridge()) progress.Data.SeasonNumber = 1000;
        Start(GameInputType.CircleInput);
        Step(20);
        SceneObject.FindFirst<PopupView>()!.GetInChildren<TarvoButton>()!.OnPointerClick(new PointerEvent());
        Step(20);
        Assert.False(Loop.QuitRequested);
        Assert.NotNull(SceneObject.FindFirst<PopupView>());
    }

    /// As with the progress of another device.
    [Theory]
    [InlineData(0, 0)]
    [InlineData(8, 300)]
    public void Whoever_comes_back_to_a_level_that_was_paid_plays_it_anew_and_for_a_new_wager(int level, int wager)
    {
        const GameInputType Style = GameInputType.CircleInput;
        const int Coins = 1000;
        Start(Style);
        GoBack().PlayLevel(Style);
        GoBack().WaitForQuestion();
        // The first visit ends with the level paid. Had its wager still counted on the second, the
        // purse would hold 1000 instead of 700.
        Assert.Equal((level, Coins - wager), (Game.Resolve<ISeasonsController>().SeasonLevel, Game.Resolve<IPlayerInventory>().Coins));

        Player GoBack()
        {
            using (var purse = Game.Resolve<IPlayerInventoryRepository>().GetUpdateBridge()) purse.Data.Coins = Coins;
            return StartAt(season: 4, level);
        }
    }

    /// Six keys a second, with no eye for the screen.
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_level_is_typed_in_one_go(int typos)
    {
        var player = Start(GameInputType.KeyboardInput);
        player.WaitForQuestion();
        var progress = Game.Resolve<ICrosswordProgressRepository>();
        var words = Game.Resolve<ISeasonsController>().GetCurrentLevelCrossword()!.Words;
        // Three wrong letters and the rest of the answer fill the word exactly, so it is judged
        // once. The loop then types it again correctly.
        if (typos > 0) Strike("ZZZ" + words[0].Answer[3..]);
        foreach (var word in words) Strike(word.Answer);
        player.Wait(() => progress.SolvedCount == words.Count);
        Assert.Equal((words.Count, typos), (progress.StreakCount, words.Sum(word => progress.WordIncorrectAttempts(word.Id))));
    }

    void Strike(string letters)
    {
        foreach (var letter in letters)
        {
            Keyboard.ReportLetter(letter, released: false);
            Keyboard.ReportLetter(letter, released: true);
            // Five frames of a thirtieth make a sixth of a second for each key.
            Step(5, 1 / 30f);
        }
    }
}
