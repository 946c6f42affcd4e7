using KestovarWords.Analytics;
using KestovarWords.Framework;

namespace KestovarWords.Economy;

/// Where in the game an ad is shown.
public enum AdPlacementName
{
    Undefined = 0,
    RewardedDailyBonus = 1,
    RewardedPowerup = 2,
    PreJourneyGame = 3,
    RewardedGetCash = 4,
    RewardedDoubleReward = 5,
}

/// One ad unit of the network.
public readonly record struct AdTypeInfo(AdType Type, string Id, string Provider);

/// Whether a load was begun, and of what.
public readonly record struct AdLoadResult(bool TryingToLoad, AdTypeInfo TypeInfo)
{
    public static AdLoadResult NotTrying => default;

    public static AdLoadResult Trying(AdTypeInfo info) => new(true, info);
}

public readonly record struct InterstitialAdShowResult(InterstitialAdShowResult.Status Result, AdTypeInfo AdTypeInfo, AdPlacementName PlacementName)
{
    public enum Status
    {
        FailedToShow = 0,
        Success = 1,
    }
}

/// How a rewarded ad has ended. Only `Rewarded` earns anything.
public readonly record struct RewardedAdShowResult(RewardedAdShowResult.ResultStatus Status, AdTypeInfo AdTypeInfo, AdPlacementName PlacementName)
{
    public enum ResultStatus
    {
        Rewarded = 0,
        ClosedEarly = 1,
        FailedToShow = 2,
    }
}

public interface IAdService
{
    event Action<AdImpressionData>? OnImpressionTrackedEvent;
    bool IsBannerReady { get; }
    Task InitializeAsync(IAdUnitRepository adUnits);

    /// For rewarded ads: all of them.
    bool IsReady(AdType type);

    AdLoadResult TryLoad(AdType type, Action<bool> onLoaded);
    AdTypeInfo GetPlacementInfo(AdType type);
    AdTypeInfo GetPlacementInfo(AdPlacementName placement);
    void ShowInterstitialAd(AdPlacementName placement, Action<InterstitialAdShowResult> onComplete);
    void ShowRewardedAd(AdPlacementName placement, Action<RewardedAdShowResult> onComplete);
    void ShowBannerAd();
    void HideBannerAd();
}

/// The one road from the game to its ads. It has no opinion on when to show them.
public sealed class AdService(IAdsAdapter adapter) : IAdService
{
    Task? _start;

    public event Action<AdImpressionData>? OnImpressionTrackedEvent;

    public bool IsBannerReady => IsReady(AdType.Banner);

    /// Who comes during the start waits for the same one.
    public Task InitializeAsync(IAdUnitRepository adUnits) => _start is null or { IsFaulted: true } ? _start = StartAsync(adUnits) : _start;

    public bool IsReady(AdType type) => adapter.IsReady(type);

    public AdLoadResult TryLoad(AdType type, Action<bool> onLoaded)
    {
        if (adapter.IsReady(type)) return AdLoadResult.NotTrying;
        adapter.TryLoad(type, onLoaded);
        return AdLoadResult.Trying(GetPlacementInfo(type));
    }

    public AdTypeInfo GetPlacementInfo(AdType type) => adapter.GetPlacementInfo(type);

    public AdTypeInfo GetPlacementInfo(AdPlacementName placement) => adapter.GetPlacementInfo(placement);

    public void ShowInterstitialAd(AdPlacementName placement, Action<InterstitialAdShowResult> onComplete)
    {
        if (adapter.IsReady(AdType.Interstitial)) adapter.ShowInterstitialAd(Complete);
        else Complete(false);

        void Complete(bool success) => onComplete(new InterstitialAdShowResult(
            success ? InterstitialAdShowResult.Status.Success : InterstitialAdShowResult.Status.FailedToShow, GetPlacementInfo(AdType.Interstitial), placement));
    }

    public void ShowRewardedAd(AdPlacementName placement, Action<RewardedAdShowResult> onComplete)
    {
        if (adapter.IsReady(placement))
            adapter.ShowRewardedAd(placement, success => Complete(
                success ? RewardedAdShowResult.ResultStatus.Rewarded : RewardedAdShowResult.ResultStatus.ClosedEarly));
        else Complete(RewardedAdShowResult.ResultStatus.FailedToShow);

        void Complete(RewardedAdShowResult.ResultStatus status) => onComplete(new RewardedAdShowResult(status, GetPlacementInfo(placement), placement));
    }

    public void ShowBannerAd()
    {
        if (IsBannerReady) adapter.ShowBannerAd();
    }

    public void HideBannerAd()
    {
        if (IsBannerReady) adapter.HideBannerAd();
    }

    async Task StartAsync(IAdUnitRepository adUnits)
    {
        await TaskUtils.FromCallback(onInitialized => adapter.Initialize(adUnits, onInitialized));
        adapter.OnImpressionTrackedEvent += impression => OnImpressionTrackedEvent?.Invoke(impression);
        foreach (var type in Enum.GetValues<AdType>()) adapter.TryLoad(type, static _ => { });
    }
}

/// An ad of any kind has been loaded.
public sealed class AdLoadedMessage(AdType type) : Message
{
    public AdType Type { get; } = type;
}
