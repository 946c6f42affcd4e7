/*
 * Settles a finished jackpot level: it works out coins, pass type and mastery points from the
 * stored progress and the jackpot's rules, then hands the result to CompleteLevel and returns it
 * for the summary.
 */
using KestovarWords.Analytics;
using KestovarWords.Challenges;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Seasons;

namespace KestovarWords.Level;

public interface IMarbixLevelCompleteCommand
{
    /// Pays the level's coins twice over and what is left of the jackpot, and moves the player on.
    MarbixLevelResult Execute();
}

public sealed class MarbixLevelCompleteCommand(
    IMasteryPointsBalance masteryPointsBalance,
    IPlayerInventory inventory,
    ISeasonsController seasonsController,
    IMarbixRepository jackpot,
    ICrosswordProgressRepository progress,
    IAnalyticsDispatcher analyticsDispatcher)
    : BaseLevelCompleteCommand(masteryPointsBalance, inventory, seasonsController), IMarbixLevelCompleteCommand
{
    public MarbixLevelResult Execute()
    {
        var season = CurrentSeason;
        var level = season.CurrentLevel;
        var passType = GetPassType(progress.GamePassTime, level.Data.Crossword);
        // With a reward of 50, a full jackpot of 100, a loss of 0.25 for each wrong answer and a
        // least share of 0.25, one mistake gives 100 level coins, 75 left and a total of 175.
        var (coins, left) = (2 * level.Reward.Quantity, jackpot.PaidAfter(progress.IncorrectAttempts));
        var result = new MarbixLevelResult
        {
            LevelCoins = coins,
            TotalCoins = coins + left,
            PassType = passType,
            IncorrectAttempts = progress.IncorrectAttempts,
            MasteryPoints = CalculateMasteryPoints(MasteryPointsBalance.MarbixModePoints, progress.HighestStreak, passType),
            JackpotCoins = left,
            SeasonData = season,
        };
        // The jackpot goes in separately as extraCoins, since LevelCoins holds only the doubled
        // reward.
        CompleteLevel(result, progress, analyticsDispatcher, extraCoins: left);
        return result;
    }

    /// Two words make no streak: only speed counts.
    protected override int CalculateMasteryPoints(int baseValue, float comboFactor, PassType passType) => base.CalculateMasteryPoints(baseValue, 0, passType);
}
