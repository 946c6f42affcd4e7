/*
 * Turns the stars of a finished crossword into rewards. GrantStars adds them to the progress
 * record, finds the tiers that lie between the last claimed count and the new one, and pays these
 * through the inventory. The read-only properties work out the state from the same record and the
 * balance at each call, so they follow a grant without being told.
 */
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.Challenges;

public interface IDailyChallengeRewardsController : IController
{
    int StarCount { get; }

    /// Days of the present month that are over.
    int DayOfMonth { get; }

    int LastStarCountClaimed { get; }
    int StarsCollectedToday { get; }

    /// None once every tier is reached.
    BalanceMonthlyStartCountDTO? NextReward { get; }

    IReadOnlyList<TieredRewardState> Rewards { get; }

    /// Adds a crossword's stars and gives all that they have earned.
    IReadOnlyList<BalanceRewardDTO> GrantStars(int stars);
}

/// Counts the stars of thirty days and pays for each tier that they reach.
public sealed class DailyChallengeRewardsController : BaseController, IDailyChallengeRewardsController
{
    readonly IDailyChallengeRewardsBalanceRepository _balance;
    readonly IDailyChallengeRewardsProgressRepository _progress;
    readonly IPlayerInventory _inventory;
    readonly ISeasonsController _seasons;

    public DailyChallengeRewardsController(
        IDailyChallengeRewardsBalanceRepository balance,
        IDailyChallengeRewardsProgressRepository progress,
        IPlayerInventory inventory,
        ISeasonsController seasons) => (_balance, _progress, _inventory, _seasons) = (balance, progress, inventory, seasons);

    public int StarCount => _progress.StarCount;

    /// <summary>
    /// Counts back from the end of the period. At 18:00 on the first day 29.25 days remain, so 30 -
    /// 29.25 = 0.75 gives 0.
    /// </summary>
    public int DayOfMonth => (int)Math.Floor(DailyChallengeRewardsProgressRepository.DaysInMonth - SystemTime.TimeUntil(_progress.MonthlyRewardExpiration).TotalDays);

    public int LastStarCountClaimed => _progress.LastStarCountClaimed;

    public int StarsCollectedToday => _progress.StarsCollectedToday;

    /// <summary>
    /// A tier that asks for exactly StarCount is reached already, hence the strict comparison. The
    /// balance needn't be sorted.
    /// </summary>
    public BalanceMonthlyStartCountDTO? NextReward => _balance.Rewards.Where(tier => tier.StarRequired > StarCount).MinBy(tier => tier.StarRequired);

    public IReadOnlyList<TieredRewardState> Rewards =>
        [.. _balance.Rewards.Select(tier => new TieredRewardState(LastStarCountClaimed >= tier.StarRequired, IsClaimable(tier), tier))];

    public IReadOnlyList<BalanceRewardDTO> GrantStars(int stars)
    {
        List<BalanceRewardDTO> granted = [];
        using var bridge = _progress.GetUpdateBridge();
        var month = bridge.Data;
        // The new stars must be in before the tiers are tested, since IsClaimable compares with
        // the raised count.
        month.StarCount += stars;
        month.StarsCollectedToday = stars;
        // ToList settles the choice now. A lazy query would run in the loop, after the claimed
        // count has been raised, and find nothing to pay.
        var reached = _balance.Rewards.Where(IsClaimable).ToList();
        month.LastStarCountClaimed = month.StarCount;
        foreach (var tier in reached)
        {
            granted.AddRange(tier.Rewards);
            _inventory.GrantEarned(
                _seasons, new TransactionContext(TransactionName.MonthlyRewards, tier: tier.Tier, pointsRequired: tier.StarRequired), [.. tier.Rewards]);
        }
        return granted;
    }

    /// <summary>
    /// With 8 stars claimed and 11 collected, a tier at 10 is claimable; those at 8 and 25 are not.
    /// </summary>
    bool IsClaimable(BalanceMonthlyStartCountDTO tier) => LastStarCountClaimed < tier.StarRequired && tier.StarRequired <= StarCount;
}
