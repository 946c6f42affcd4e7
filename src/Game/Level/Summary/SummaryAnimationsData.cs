using KestovarWords.Data;
using KestovarWords.Economy;

namespace KestovarWords.Level;

/// What the summary of a level tells. Each kind of level fills what its own chain of animations shows.
public sealed record SummaryAnimationsData
{
    /// The finished level, counted over all seasons from 1 as on the house.
    public int LevelNumber { get; init; }

    public int SeasonNumber { get; init; }

    /// Picks the ribbon: the rank of the level's best streak, counted from 1.
    public int MaxStreak { get; init; }

    public int IncorrectAttempts { get; init; }

    public PassType SpeedPassType { get; init; }

    public string SpeedText => SpeedPassType.ToString().ToUpperInvariant();

    public SummaryAnimationsMoneyData MoneyData { get; init; }

    public SummaryAnimationsMetaData MetaData { get; init; }

    public SummaryAnimationsStarsData StarsData { get; init; }

    /// What the day's stars have just earned.
    public SummaryRewardsPanelData? RewardsData { get; init; }

    /// What the next stars will earn.
    public SummaryRewardsPanelData? NextRewardsData { get; init; }
}

/// From the level's own coins to all that were granted.
public readonly record struct SummaryAnimationsMoneyData(long FromMoney, long ToMoney);

public readonly record struct SummaryAnimationsMetaData(int FromMeta, int ToMeta);

/// Stars won today, and all stars of the month with them.
public readonly record struct SummaryAnimationsStarsData(int StarsCollected, int TotalStars);

/// A row of rewards, with the stars that are still missing for them.
public sealed record SummaryRewardsPanelData(IReadOnlyList<SummaryRewardItemData> Rewards, int StarsRequired = 0)
{
    public bool HasPowerUpReward => Rewards.Any(reward => reward.RewardTypeDto == RewardTypeDTO.PowerUp);

    public SummaryRewardItemData? GetMoneyReward() => Rewards.FirstOrDefault(reward => reward.RewardTypeDto == RewardTypeDTO.Currency);
}

public sealed record SummaryRewardItemData(RewardTypeDTO RewardTypeDto, PowerUpTypeDTO PowerUpTypeDto, int Quantity)
{
    public static SummaryRewardItemData FromReward(BalanceRewardDTO reward) => new(reward.Type, PlayerInventory.ToPowerUpType(reward.Item), reward.Quantity);
}
