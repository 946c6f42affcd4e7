using KestovarWords.Data;

namespace KestovarWords.Challenges;

public interface IDailyChallengeRewardsBalanceRepository : IRepository<MonthlyStartCountDTO>
{
    IReadOnlyList<BalanceMonthlyStartCountDTO> Rewards { get; }
}

/// What the stars of a month earn.
public sealed class DailyChallengeRewardsBalanceRepository(
    IDataStorage dataStorage, IRepositoriesManager repositoriesManager, IYieldSyncService yieldSyncService)
    : SharedRepository<MonthlyStartCountDTO>(dataStorage, repositoriesManager, yieldSyncService, DataType.Static, "DailyChallengeRewards"),
        IDailyChallengeRewardsBalanceRepository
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
public sealed class DailyChallengeRewardsProgressRepository(
    IDataStorage dataStorage, IRepositoriesManager repositoriesManager, IYieldSyncService yieldSyncService)
    : SharedRepository<DailyChallengeRewardsProgressDTO>(dataStorage, repositoriesManager, yieldSyncService, DataType.Dynamic, "DailyChallengeRewards"),
        IDailyChallengeRewardsProgressRepository
{
    public int StarCount => Data.StarCount;
    public int LastStarCountClaimed => Data.LastStarCountClaimed;
    public int StarsCollectedToday => Data.StarsCollectedToday;
    public DateTime MonthlyRewardExpiration => Data.MonthlyRewardExpiration;
}
