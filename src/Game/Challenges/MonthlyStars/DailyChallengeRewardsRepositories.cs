using KestovarWords.Data;

namespace KestovarWords.Challenges;

public interface IDailyChallengeRewardsBalanceRepository : IRepository<MonthlyStartCountDTO>
{
    IReadOnlyList<BalanceMonthlyStartCountDTO> Rewards { get; }
}

/// What the stars of a month earn.
public sealed class DailyChallengeRewardsBalanceRepository(RecordSharing sharing)
    : SharedRepository<MonthlyStartCountDTO>(sharing, DataType.Static, "DailyChallengeRewards"), IDailyChallengeRewardsBalanceRepository
{
    public IReadOnlyList<BalanceMonthlyStartCountDTO> Rewards => Data.Data ?? [];
}

public interface IDailyChallengeRewardsProgressRepository : IRepository<DailyChallengeRewardsProgressDTO>
{
    int StarCount { get; }

    /// All tiers up to this many stars are with the player.
    int LastStarCountClaimed { get; }

    /// Those of the last crossword.
    int StarsCollectedToday { get; }

    DateTime MonthlyRewardExpiration { get; }
}

/// The stars that the player has collected this month.
public sealed class DailyChallengeRewardsProgressRepository(RecordSharing sharing)
    : SharedRepository<DailyChallengeRewardsProgressDTO>(sharing, DataType.Dynamic, "DailyChallengeRewards"), IDailyChallengeRewardsProgressRepository
{
    public int StarCount => Data.StarCount;
    public int LastStarCountClaimed => Data.LastStarCountClaimed;
    public int StarsCollectedToday => Data.StarsCollectedToday;
    public DateTime MonthlyRewardExpiration => Data.MonthlyRewardExpiration;
}
