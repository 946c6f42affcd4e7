/*
 * Settles the last level of a season: it works out coins and mastery points, completes the level
 * through the base class and releases the wager. The streak's multiplier applies to the coins in
 * any case, while the wager counts only without a wrong attempt. The result is built before the
 * level is completed, since the extra coins are taken from it.
 */
using KestovarWords.Analytics;
using KestovarWords.Challenges;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Seasons;

namespace KestovarWords.Level;

public interface IFinalKestovarAltLevelCompleteCommand
{
    /// Pays for the last level of a season, with the wager if it was won, and moves the player on.
    FinalKestovarAltLevelResult Execute();
}

public sealed class FinalKestovarAltLevelCompleteCommand(
    IFinalKestovarAltWagerSharedRepository wager,
    IMasteryPointsBalance masteryPointsBalance,
    IPlayerInventory inventory,
    ISeasonsController seasonsController,
    IWordStreakBalance wordStreakBalance,
    IAnalyticsDispatcher analyticsDispatcher,
    IFinalKestovarAltCrosswordProgressRepository progress)
    : BaseLevelCompleteCommand(masteryPointsBalance, inventory, seasonsController), IFinalKestovarAltLevelCompleteCommand
{
    public FinalKestovarAltLevelResult Execute()
    {
        // Read before CompleteLevel, so that reward and result describe the level just played.
        var season = CurrentSeason;
        var level = season.CurrentLevel;
        // Its multiplier serves twice: for the coins, and as StreakPercent, where 1.5 becomes 50.
        var step = wordStreakBalance.GetStreakInfo(progress.HighestStreak);
        var passType = GetPassType(progress.GamePassTime, level.Data.Crossword);
        var (coins, wrong) = (level.Reward.Quantity, progress.IncorrectAttempts);
        var points = CalculateMasteryPoints(MasteryPointsBalance.JourneyModePoints, progress.HighestStreak, passType);
        // Decided by the counted attempts, not by the wager's IsWagerActive flag.
        var won = wrong == 0;
        var result = new FinalKestovarAltLevelResult
        {
            LevelCoins = coins,
            TotalCoins = GetCoins(coins, won ? wager.CurrentWager : 0, (float)step.FinalRewardMultiplier),
            Streak = (StreakType)step.StreakType,
            PassType = passType,
            MasteryPoints = won ? GetShare(points, wager.MasteryPointsPercentage) : points,
            IncorrectAttempts = wrong,
            StreakPercent = (float)(step.FinalRewardMultiplier - 1) * 100,
            SeasonData = season,
        };
        // The extra is what exceeds the level's own reward: 180 in total for a level of 20 gives
        // 160.
        CompleteLevel(result, progress, analyticsDispatcher, extraCoins: result.TotalCoins - coins);
        // It was staked for this one time.
        using var bridge = wager.GetUpdateBridge();
        // Only the link to the crossword is cleared; amount and percentage stay stored. The bridge
        // remains open until the method returns.
        bridge.Data.CurrentCrosswordGuid = Guid.Empty;
        return result;
    }

    /// A won wager comes back twice, and grows with the streak like the level's own coins.
    public static int GetCoins(int levelCoins, int wonWager, float multiplier) =>
        (int)MathF.Round(multiplier * (levelCoins + 2 * wonWager), MidpointRounding.ToEven);

    /// <summary>
    /// The fraction is cut off, not rounded: 150 percent of 15 points is 22.5 and gives 22.
    /// </summary>
    public static int GetShare(int points, int percentage) => (int)(percentage * 0.01f * points);
}
