/*
 * Plays ads for screens and turns completion callbacks into tasks that can be awaited. Initialize
 * has to hand over the policy and the service first: until then no banner call goes out and
 * full-screen ads end as failed. Interstitial and rewarded ads share PlayAsync, which stops the
 * music, waits, and turns an error into a failed result. The finished events are raised after
 * that, so the music has been resumed before a listener hears of the end.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Economy;

public interface IAdView : IView
{
    event Action? RewardedAdStarted;
    event Action<RewardedAdShowResult>? RewardedAdFinishedEvent;
    event Action<InterstitialAdShowResult>? InterstitialAdFinishedEvent;
    bool IsBannerShown { get; }
    void Initialize(IAdStrategy strategy, IAdService service);
    void ToggleBannerAd(bool on);

    /// Ends with the ad, however that has gone.
    Task ShowInterstitialAdAsync(AdPlacementName placement, CancellationToken token);

    Task<RewardedAdShowResult> ShowRewardedAdAsync(AdPlacementName placement, CancellationToken token);
}

/// Lets screens wait for the end of an ad. The music is silent meanwhile.
public sealed class AdView : BaseView, IAdView
{
    IAdStrategy? _adStrategy;
    IAdService? _adDisplayer;

    public event Action? RewardedAdStarted;
    public event Action<RewardedAdShowResult>? RewardedAdFinishedEvent;
    public event Action<InterstitialAdShowResult>? InterstitialAdFinishedEvent;

    public bool IsBannerShown { get; private set; }

    /// <summary>
    /// Counts as not stopped while no strategy is set.
    /// </summary>
    bool IsStopped => _adStrategy?.HasPermanentlyStoppedInterstitialAndBannerAds() ?? false;

    public void Initialize(IAdStrategy strategy, IAdService service) => (_adStrategy, _adDisplayer) = (strategy, service);

    public void ToggleBannerAd(bool on)
    {
        // Only switching on is refused; a banner already on screen can still be hidden after the
        // permanent stop.
        if (on && IsStopped) return;
        if (on) _adDisplayer?.ShowBannerAd();
        else _adDisplayer?.HideBannerAd();
        IsBannerShown = on;
    }

    public async Task ShowInterstitialAdAsync(AdPlacementName placement, CancellationToken token)
    {
        // Returns at once and raises no finished event, since no ad was tried.
        if (IsStopped) return;
        var result = await PlayAsync<InterstitialAdShowResult>(
            (service, onComplete) => service.ShowInterstitialAd(placement, onComplete),
            new InterstitialAdShowResult(InterstitialAdShowResult.Status.FailedToShow, default, placement));
        InterstitialAdFinishedEvent?.Invoke(result);
    }

    /// <summary>
    /// Not subject to the permanent stop, which covers interstitials and banners. The started event
    /// comes even if the ad then fails, and a finished event follows it.
    /// </summary>
    public async Task<RewardedAdShowResult> ShowRewardedAdAsync(AdPlacementName placement, CancellationToken token)
    {
        RewardedAdStarted?.Invoke();
        var result = await PlayAsync<RewardedAdShowResult>(
            (service, onComplete) => service.ShowRewardedAd(placement, onComplete),
            new RewardedAdShowResult(RewardedAdShowResult.ResultStatus.FailedToShow, default, placement));
        RewardedAdFinishedEvent?.Invoke(result);
        return result;
    }

    protected override void OnDestroy() => ToggleBannerAd(false);

    /// An error is a failed ad: the screen that waits for it has to go on.
    async Task<T> PlayAsync<T>(Action<IAdService, Action<T>> show, T failed)
    {
        MusicService.Instance.Stop();
        try
        {
            // Without a service the failed result is returned directly, and the finally block
            // still resumes the music.
            return _adDisplayer is { } service ? (await TaskUtils.FromCallback<T>(onComplete => show(service, onComplete)))! : failed;
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
            return failed;
        }
        finally
        {
            MusicService.Instance.Resume();
        }
    }
}
