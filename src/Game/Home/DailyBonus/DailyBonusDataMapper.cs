using KestovarWords.Analytics;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.Home;

public enum DailyBonusState
{
    Available = 0,
    Claimed = 1,
    Locked = 2,
}

/// A step of the ladder as the player finds it.
public readonly record struct DailyBonusStateInfo(DailyBonusState State, BalanceDailyBonusDTO Reward);

/// Today's ladder, and when it ends.
public readonly record struct DailyBonusData(DateTime EndTime, IReadOnlyList<DailyBonusStateInfo> RewardStates);

public sealed class DailyRewardShowMessage(DailyBonusData data) : Message
{
    public DailyBonusData Data { get; } = data;
}

public sealed class DailyRewardClaimedMessage(DailyBonusData data) : Message
{
    public DailyBonusData Data { get; } = data;
}

/// The rules of the daily gifts: they are taken one after the other, and all of them on one day if the player likes.
public interface IDailyBonusDataMapper
{
    event Action? Changed;
    DateTime EndTime { get; }
    bool IsUnlocked { get; }
    bool HasAvailableBonus { get; }

    /// Whether the ladder may open by itself now.
    bool ShouldPromptUser { get; }

    BalanceDailyBonusDTO? AvailableBonus { get; }
    List<DailyBonusStateInfo> GetBonusesStates();
    void SetUserPrompted();

    /// Pays the next gift, if there is one.
    void ClaimAvailableBonus();
}

public sealed class DailyBonusDataMapper(
    IDailyBonusBalanceRepository balance,
    IDailyBonusProgressRepository progress,
    ISeasonsProgressRepository seasonsProgress,
    IPlayerInventory inventory,
    IAnalyticsDispatcher analyticsDispatcher) : IDailyBonusDataMapper
{
    int _numTimesPromptedThisSession;

    public event Action? Changed
    {
        add
        {
            balance.Changed += value;
            progress.Changed += value;
        }
        remove
        {
            balance.Changed -= value;
            progress.Changed -= value;
        }
    }

    public DateTime EndTime => SystemTime.NextMidnight;

    public bool IsUnlocked => seasonsProgress.CurrentPlayerLevel >= balance.UnlockLevel;

    public bool HasAvailableBonus => IsUnlocked && progress.RewardsClaimed < balance.Rewards.Count;

    public bool ShouldPromptUser =>
        AvailableBonus is { RequiresAdWatch: false }
        && _numTimesPromptedThisSession < balance.MaxTimesToPromptPerSession
        && balance.Rewards.Count - progress.RewardsClaimed >= balance.MinRewardsRequiredToPromptUser
        && progress.TimesPrompted < balance.MaxSessionsToPromptUserPerDay;

    public BalanceDailyBonusDTO? AvailableBonus => HasAvailableBonus ? balance.Rewards[progress.RewardsClaimed] : null;

    public List<DailyBonusStateInfo> GetBonusesStates() => [.. balance.Rewards.Select((step, index) => new DailyBonusStateInfo(
        index < progress.RewardsClaimed ? DailyBonusState.Claimed : index == progress.RewardsClaimed ? DailyBonusState.Available : DailyBonusState.Locked,
        step))];

    public void SetUserPrompted()
    {
        _numTimesPromptedThisSession++;
        using var bridge = progress.GetUpdateBridge();
        bridge.Data.TimesPrompted++;
    }

    public void ClaimAvailableBonus()
    {
        if (AvailableBonus is not { } bonus) return;
        analyticsDispatcher.LogDailiBonusClaimReward(progress.RewardsClaimed + 1, bonus.Reward.Quantity);
        // In the same frame, so that a killed game has stored both or neither.
        inventory.Grant(new TransactionContext(TransactionName.DailyRewards), bonus.Reward);
        using var bridge = progress.GetUpdateBridge();
        bridge.Data.BonusesClaimed++;
    }
}
