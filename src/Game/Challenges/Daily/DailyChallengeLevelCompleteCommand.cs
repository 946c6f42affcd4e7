/*
 * Works out what a solved daily crossword is worth and pays it once. Execute takes time and points
 * from the stored progress, calls Pay only while IsPaid isn't set, and returns the summary either
 * way, so a repeated call shows a result without a second reward.
 */
using KestovarWords.Analytics;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Level;
using KestovarWords.Seasons;

namespace KestovarWords.Challenges;

public interface IDCLevelCompleteCommand
{
    /// Pays the mastery points for a solved crossword, once, and tells what else it is worth.
    DailyChallengeSummaryModel Execute(BalanceCrosswordDTO crossword);

    int GetNumStarsForPoints(int points);
}

public sealed class DailyChallengeLevelCompleteCommand(
    IMasteryPointsBalance masteryPointsBalance,
    IPlayerInventory inventory,
    ISeasonsController seasonsController,
    IDailyChallengeBalanceRepository balance,
    IDailyChallengeCrosswordProgressRepository crosswordProgress,
    IDailyChallengeSharedProgressRepository sharedProgress,
    IAnalyticsDispatcher analyticsDispatcher)
    : BaseLevelCompleteCommand(masteryPointsBalance, inventory, seasonsController), IDCLevelCompleteCommand
{
    public DailyChallengeSummaryModel Execute(BalanceCrosswordDTO crossword)
    {
        var passType = GetPassType(crosswordProgress.GamePassTime, crossword);
        var masteryPoints = CalculateMasteryPoints(MasteryPointsBalance.DailyChallengeModePoints, crosswordProgress.CurrentPoints, passType);
        if (!crosswordProgress.IsPaid) Pay(crossword, masteryPoints);
        return new DailyChallengeSummaryModel { Result = new DCLevelResult(passType, masteryPoints, GetNumStarsForPoints(crosswordProgress.CurrentPoints)) };
    }

    /// <summary>
    /// Counting stops at the first threshold not reached, so they must be in rising order. Reaching
    /// one exactly is enough: if they were 5, 10 and 15, 10 points would give 2 stars and 4 points
    /// none.
    /// </summary>
    public int GetNumStarsForPoints(int points) => balance.PointThresholdForStars.TakeWhile(threshold => threshold <= points).Count();

    /// The reward and its marks reach the disk together.
    void Pay(BalanceCrosswordDTO crossword, int masteryPoints)
    {
        ApplyReward(new BalanceRewardDTO { Type = RewardTypeDTO.MetaRating, Quantity = masteryPoints });
        // The day is the key of the level with this crossword's id.
        var day = balance.Levels.FirstOrDefault(day => day.Value.Id == crossword.Id).Key;
        analyticsDispatcher.LogGameCompleted(
            crosswordProgress.GamePassTime, crosswordProgress.IncorrectAttempts, crossword.Words.Count, 0, -1, day);
        // Set before the early return below, so that a crossword finished late is marked as paid
        // too.
        crosswordProgress.IsPaid = true;
        // Solved after midnight, it isn't today's any more, which is still to be played.
        if (day != sharedProgress.LastDayLoaded) return;
        using var bridge = sharedProgress.GetUpdateBridge();
        bridge.Data.TodayGameCompleted = true;
    }
}
