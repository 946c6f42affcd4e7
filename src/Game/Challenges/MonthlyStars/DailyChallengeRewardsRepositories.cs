/*
 * Holds the two records behind the monthly stars: the static tiers and the player's own progress.
 * The progress repository tells its base class where a period ends and how a new one begins. A
 * month here is thirty days from the midnight before it starts, not a calendar month.
 */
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
    /// <summary>
    /// A record without a list counts as having no tiers, so callers can query it without a null
    /// check.
    /// </summary>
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

/// The stars that the player has collected in thirty days.
public sealed class DailyChallengeRewardsProgressRepository(RecordSharing sharing, IFramePulse framePulse)
    : PeriodRepository<DailyChallengeRewardsProgressDTO>(sharing, framePulse, "DailyChallengeRewards"), IDailyChallengeRewardsProgressRepository
{
    /// <summary>
    /// The controller also subtracts from this to find the day, so the length and the day count
    /// must keep sharing it.
    /// </summary>
    public const int DaysInMonth = 30;

    public int StarCount => Data.StarCount;
    public int LastStarCountClaimed => Data.LastStarCountClaimed;
    public int StarsCollectedToday => Data.StarsCollectedToday;
    public DateTime MonthlyRewardExpiration => Data.MonthlyRewardExpiration;

    /// <summary>
    /// The end that a period beginning today gets.
    /// </summary>
    protected override DateTime LatestEnd => SystemTime.LastMidnight.AddDays(DaysInMonth);

    protected override DateTime GetEnd(DailyChallengeRewardsProgressDTO month) => month.MonthlyRewardExpiration;

    protected override void SetEnd(DailyChallengeRewardsProgressDTO month, DateTime end) => month.MonthlyRewardExpiration = end;

    /// <summary>
    /// The claimed count must go back to 0 together with the stars; if it stayed, the new month's
    /// lower tiers would pass as claimed.
    /// </summary>
    protected override void BeginAnew(DailyChallengeRewardsProgressDTO month) =>
        (month.MonthlyRewardExpiration, month.StarCount, month.LastStarCountClaimed, month.StarsCollectedToday) = (LatestEnd, 0, 0, 0);
}
