/*
 * Decides whether an ad for coins may be offered and how many coins it pays.
 * RewardedAdBalanceRepository supplies the limits and ranges, RewardedAdProgressRepository holds
 * the player's counts for the current day, and GameRewardedAd combines the two. Reading
 * GetCashReward draws an amount and stores it, so it stays the same until MarkGetCashShown clears
 * it and counts the ad. Whoever pays the amount must therefore read it before calling
 * MarkGetCashShown.
 */
using KestovarWords.Data;
using KestovarWords.Seasons;

namespace KestovarWords.Economy;

public interface IRewardedAdBalanceRepository
{
    /// The player's level from which ads pay.
    int LevelRequirement { get; }

    int MaxAdsPerDay { get; }
    int MaxGetCashAdsPerDay { get; }

    /// One for each ad of the day; the last one serves all later ads.
    IReadOnlyList<BalanceRewardAmountDTO> GetCashRewardsRanges { get; }
}

/// What ads bring, and how many may be watched.
public sealed class RewardedAdBalanceRepository(RecordSharing sharing)
    : SharedRepository<RewardedAdBalanceDTO>(sharing, DataType.Static, "RewardedAd"), IRewardedAdBalanceRepository
{
    public int LevelRequirement => Data.LevelRequirement;
    public int MaxAdsPerDay => Data.MaxAdsPerDay;
    /// <summary>
    /// The stored field is called MaxViews, but here it limits only the ads for cash.
    /// </summary>
    public int MaxGetCashAdsPerDay => Data.MaxViews;
    public IReadOnlyList<BalanceRewardAmountDTO> GetCashRewardsRanges => Data.RewardAmounts ?? [];
}

public interface IRewardedAdProgressRepository : IRepository<RewardedAdProgressDTO>
{
    int NumAdsWatched { get; }
    int NumGetCashAdsWatched { get; }

    /// 0 while none is drawn.
    int CurrentRandomizedCashReward { get; set; }

    DateTime LastTimeAdWatched { get; }
}

/// The ads that the player has watched today.
public sealed class RewardedAdProgressRepository(RecordSharing sharing, IFramePulse framePulse)
    : PeriodRepository<RewardedAdProgressDTO>(sharing, framePulse, "RewardedAd"), IRewardedAdProgressRepository
{
    public int NumAdsWatched => Data.NumAdsWatched;

    public int NumGetCashAdsWatched => Data.NumGetCashAdsWatched;

    public int CurrentRandomizedCashReward
    {
        get => Data.CurrentRandomizedCashReward;
        set
        {
            using var bridge = GetUpdateBridge();
            bridge.Data.CurrentRandomizedCashReward = value;
        }
    }

    public DateTime LastTimeAdWatched => Data.LastTimeAdWatched;

    /// <summary>
    /// The period ends at the midnight after the last ad: one watched at 15:00 counts until the end
    /// of that day.
    /// </summary>
    protected override DateTime GetEnd(RewardedAdProgressDTO day) => day.LastTimeAdWatched.Date.AddDays(1);

    /// <summary>
    /// The inverse of GetEnd: for an end at midnight it stores the midnight before, from which
    /// GetEnd gives the same end again.
    /// </summary>
    protected override void SetEnd(RewardedAdProgressDTO day, DateTime end) => day.LastTimeAdWatched = end.AddDays(-1);

    /// <summary>
    /// CurrentRandomizedCashReward is left alone, so an amount drawn but not yet paid carries over
    /// to the next day.
    /// </summary>
    protected override void BeginAnew(RewardedAdProgressDTO day) =>
        (day.LastTimeAdWatched, day.NumAdsWatched, day.NumGetCashAdsWatched) = (SystemTime.LastMidnight, 0, 0);
}

public interface IGameRewardedAd
{
    /// The coins that the next ad pays: the same until it has paid them.
    int GetCashReward { get; }

    bool ShouldDisplay { get; }
    bool ShouldDisplayGetCash { get; }
    void MarkGetCashShown();
}

/// The rules of coins for watching an ad.
public sealed class GameRewardedAd(
    IRewardedAdBalanceRepository balance, IRewardedAdProgressRepository progress, ISeasonsController seasonsController) : IGameRewardedAd
{
    const int Step = 100;

    public int GetCashReward
    {
        get
        {
            if (progress.CurrentRandomizedCashReward == 0 && balance.GetCashRewardsRanges is { Count: > 0 } ranges)
            {
                // With three ranges, 0 watched ads give index 0, and 5 give Math.Min(5, 2) = 2.
                var range = ranges[Math.Min(progress.NumGetCashAdsWatched, ranges.Count - 1)];
                // The upper bound is exclusive and the division rounds down to whole hundreds: a
                // range of 250 to 600 draws 250 to 599 and stores 200 to 500.
                progress.CurrentRandomizedCashReward = Random.Shared.Next(range.ValueFrom, range.ValueTo) / Step * Step;
            }
            return progress.CurrentRandomizedCashReward;
        }
    }

    /// <summary>
    /// With a daily maximum of 5, the fifth ad is still offered at a count of 4, and none at 5.
    /// </summary>
    public bool ShouldDisplay => seasonsController.TotalPlayerLevel >= balance.LevelRequirement && progress.NumAdsWatched < balance.MaxAdsPerDay;

    public bool ShouldDisplayGetCash => ShouldDisplay && progress.NumGetCashAdsWatched < balance.MaxGetCashAdsPerDay;

    public void MarkGetCashShown()
    {
        using var bridge = progress.GetUpdateBridge();
        bridge.Data.CurrentRandomizedCashReward = 0;
        bridge.Data.NumAdsWatched++;
        bridge.Data.NumGetCashAdsWatched++;
        // GetEnd derives the end of the period from this time, so the counts hold until the next
        // midnight.
        bridge.Data.LastTimeAdWatched = SystemTime.Now;
    }
}
