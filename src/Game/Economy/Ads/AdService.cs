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
    bool IsReady(AdType type);
}

public interface IAdView : IView
{
    Task<RewardedAdShowResult> ShowRewardedAdAsync(AdPlacementName placement, CancellationToken token);

    /// Ends with the ad, however that has gone.
    Task ShowInterstitialAdAsync(AdPlacementName placement, CancellationToken token);
}

/// An ad of any kind has been loaded.
public sealed class AdLoadedMessage(AdType type) : Message
{
    public AdType Type { get; } = type;
}

/// The ad view of a game without ads.
public sealed class NoAdView : BaseView, IAdView
{
    public Task<RewardedAdShowResult> ShowRewardedAdAsync(AdPlacementName placement, CancellationToken token) =>
        Task.FromResult(new RewardedAdShowResult(RewardedAdShowResult.ResultStatus.FailedToShow, new AdTypeInfo(AdType.Rewarded, "", ""), placement));

    public Task ShowInterstitialAdAsync(AdPlacementName placement, CancellationToken token) => Task.CompletedTask;
}
