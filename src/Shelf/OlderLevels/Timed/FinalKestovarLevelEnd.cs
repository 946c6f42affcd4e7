/*
 * Settles a timed last level that has been solved and shows its summary. Execute collects coins,
 * streak, pass type, mastery points and wrong attempts in one FinalKestovarLevelResult, hands it
 * to CompleteLevel, and only then overwrites the stored attempts. That order matters, because the
 * result still reads those attempts. The overwrite stores Guid.Empty, which matches no real
 * crossword, so the next Resume starts from no wrong attempts and an unbegun clock. The summary
 * controller is typed to the same result.
 */
using KestovarWords.Analytics;
using KestovarWords.Challenges;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Level;
using KestovarWords.Seasons;

namespace KestovarWords.OlderLevels;

public interface IFinalKestovarLevelCompleteCommand
{
    /// Pays for a timed last level and moves the player on.
    FinalKestovarLevelResult Execute();
}

public sealed class FinalKestovarLevelCompleteCommand(
    IMasteryPointsBalance masteryPointsBalance,
    IPlayerInventory inventory,
    ISeasonsController seasonsController,
    IWordStreakBalance wordStreakBalance,
    IFinalKestovarAltCrosswordProgressRepository progress,
    IFinalKestovarProgressRepository attempts,
    IAnalyticsDispatcher analyticsDispatcher)
    : BaseLevelCompleteCommand(masteryPointsBalance, inventory, seasonsController), IFinalKestovarLevelCompleteCommand
{
    public FinalKestovarLevelResult Execute()
    {
        var season = CurrentSeason;
        var level = season.CurrentLevel;
        // The highest streak of the level picks the step, not the streak at its end; the same
        // number goes into the mastery points below.
        var step = wordStreakBalance.GetStreakInfo(progress.HighestStreak);
        var passType = GetPassType(progress.GamePassTime, level.Data.Crossword);
        var coins = level.Reward.Quantity;
        var result = new FinalKestovarLevelResult
        {
            LevelCoins = coins,
            TotalCoins = FinalKestovarAltLevelCompleteCommand.GetCoins(coins, wonWager: 0, (float)step.FinalRewardMultiplier),
            Streak = (StreakType)step.StreakType,
            PassType = passType,
            MasteryPoints = CalculateMasteryPoints(MasteryPointsBalance.JourneyModePoints, progress.HighestStreak, passType),
            // Nobody is praised for a first try who once ran out of time.
            IncorrectAttempts = progress.IncorrectAttempts + attempts.Resume(progress.CrosswordBalanceGuid).GetStateData().IncorrectAttempts,
            SeasonData = season,
        };
        // Only what exceeds the level's own coins goes in as extra: with 100 level coins and a
        // total of 150 that is 50.
        CompleteLevel(result, progress, analyticsDispatcher, extraCoins: result.TotalCoins - coins);
        // Who comes back to this level begins with its first attempt.
        attempts.Keep(Guid.Empty, default);
        return result;
    }
}

public interface IFinalKestovarSummaryScreenController : IControllerWithResult<GameStateResult>;

public sealed class FinalKestovarSummaryScreenController(SummaryServices services)
    : FinalSummaryScreenController<FinalKestovarLevelResult>(services), IFinalKestovarSummaryScreenController
{
    /// <summary>
    /// Null, and so no trigger, as soon as there was a mistake.
    /// </summary>
    protected override RateUsTrigger? HappyMoment => GameData.IsNoMistakes ? RateUsTrigger.SeasonComplete : null;

    protected override Task PlayAnimationAsync(Func<Task<(bool, long)>>? doubleReward) =>
        SummaryView.PlayFinalKestovarAnimationAsync(UpdateMoneyInTopBar, UpdateMetaRatingInTopBar, doubleReward);

    protected override void LogHomeButtonClickEvent() => Services.AnalyticsDispatcher.LogHomeButtonClick("summary_screen_final_kestovar");
}

public sealed class FinalKestovarLevelResult : SpecialLevelResult;
