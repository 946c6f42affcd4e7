/*
 * Settles a regular season level from its stored progress. Execute works out coins, streak step,
 * speed and mastery points first, then gives the finished result to CompleteLevel in the base
 * class, which pays it, logs it and moves the season on.
 */
using KestovarWords.Analytics;
using KestovarWords.Challenges;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Seasons;

namespace KestovarWords.Level;

public interface IRegularLevelCompleteCommand
{
    /// Pays for the level just finished, moves the player on and tells what it brought.
    RegularLevelResult Execute();
}

public sealed class RegularLevelCompleteCommand(
    IMasteryPointsBalance masteryPointsBalance,
    IPlayerInventory inventory,
    ISeasonsController seasonsController,
    IWordStreakBalance wordStreakBalance,
    ICrosswordProgressRepository progress,
    IAnalyticsDispatcher analyticsDispatcher)
    : BaseLevelCompleteCommand(masteryPointsBalance, inventory, seasonsController), IRegularLevelCompleteCommand
{
    public RegularLevelResult Execute()
    {
        // Read before CompleteLevel, which completes the current level; the result has to describe
        // the season before that step.
        var season = CurrentSeason;
        var level = season.CurrentLevel;
        var streak = progress.HighestStreak;
        var step = wordStreakBalance.GetStreakInfo(streak);
        var passType = GetPassType(progress.GamePassTime, level.Data.Crossword);
        var coins = level.Reward.Quantity;
        // The highest streak itself is the combo factor: with 10 base points, a streak of 3 and a
        // speed factor of 0.5, the points are 30 + 5 = 35.
        var result = new RegularLevelResult
        {
            LevelCoins = coins,
            TotalCoins = GetCoins(coins, step),
            Streak = (StreakType)step.StreakType,
            PassType = passType,
            MasteryPoints = CalculateMasteryPoints(MasteryPointsBalance.JourneyModePoints, streak, passType),
            IsNoMistakes = progress.IncorrectAttempts == 0,
            SeasonData = season,
        };
        CompleteLevel(result, progress, analyticsDispatcher, extraCoins: result.TotalCoins - coins);
        return result;
    }

    /// <summary>
    /// The cast drops the fraction: 25 coins at a multiplier of 1.5 give 37.
    /// </summary>
    public static int GetCoins(int levelCoins, BalanceWordStreakDTO streak) => (int)(levelCoins * streak.RegularRewardMultiplier);
}
