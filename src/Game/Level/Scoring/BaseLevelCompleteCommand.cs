using KestovarWords.Analytics;
using KestovarWords.Challenges;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Seasons;

namespace KestovarWords.Level;

/// The scoring rules that every kind of level shares.
public abstract class BaseLevelCompleteCommand(
    IMasteryPointsBalance masteryPointsBalance, IPlayerInventory inventory, ISeasonsController seasonsController)
{
    /// Letters beyond this many give a second more each.
    const int LettersInFactor = 5;

    protected IMasteryPointsBalance MasteryPointsBalance { get; } = masteryPointsBalance;

    protected ISeasonsController SeasonsController { get; } = seasonsController;

    protected PassType GetPassType(float passTime, BalanceCrosswordDTO crossword) =>
        GetPassType(passTime, crossword.Words.Select(word => word.Question.Answer.Length));

    protected PassType GetPassType(float passTime, IEnumerable<int> answerLengths)
    {
        float fast = 0, normal = 0;
        foreach (var length in answerLengths)
        {
            var extra = Math.Max(length - LettersInFactor, 0);
            fast += extra + MasteryPointsBalance.FastPassTimeFactor;
            normal += extra + MasteryPointsBalance.NormalPassTimeFactor;
        }
        return passTime < fast ? PassType.Fast : passTime < normal ? PassType.Normal : PassType.Slow;
    }

    protected float GetSpeedFactor(PassType passType) => passType switch
    {
        PassType.Fast => MasteryPointsBalance.FastPassFactor,
        PassType.Normal => MasteryPointsBalance.NormalPassFactor,
        _ => MasteryPointsBalance.SlowPassFactor,
    };

    protected virtual int CalculateMasteryPoints(int baseValue, float comboFactor, PassType passType) =>
        GetMasteryPoints(baseValue, comboFactor, GetSpeedFactor(passType));

    public static int GetMasteryPoints(int baseValue, float comboFactor, float speedFactor) =>
        (int)MathF.Round(baseValue * comboFactor + speedFactor * baseValue, MidpointRounding.ToEven);

    protected void ApplyReward(params BalanceRewardDTO[] rewards) =>
        inventory.GrantEarned(SeasonsController, new TransactionContext(TransactionName.LevelComplete), rewards);

    /// The season with the level that has just been solved as its current one.
    protected SeasonProgress CurrentSeason => SeasonsController.GetSeasonProgress()
        ?? throw new InvalidOperationException($"Season {SeasonsController.SeasonNumber} isn't configured: its level can't be completed.");

    /// Pays what the result says and moves the player on to the next level of the season.
    protected void CompleteLevel(
        SeasonalLevelResult result, IBaseCrosswordProgressRepository progress, IAnalyticsDispatcher analyticsDispatcher, int extraCoins)
    {
        ApplyReward(
            new BalanceRewardDTO { Type = RewardTypeDTO.Currency, Item = RewardItemDTO.Coins, Quantity = result.TotalCoins },
            new BalanceRewardDTO { Type = RewardTypeDTO.MetaRating, Quantity = result.MasteryPoints });
        var season = result.SeasonData;
        analyticsDispatcher.LogGameCompleted(
            progress.GamePassTime,
            progress.IncorrectAttempts,
            season.CurrentLevel.Data.Crossword.Words.Count,
            extraCoins,
            season.CurrentSeasonNumber,
            season.CurrentProgress);
        SeasonsController.CompleteCurrentLevel();
        // Who comes back to this level, with the progress of another device, plays it anew.
        progress.CrosswordBalanceGuid = Guid.Empty;
    }
}
