namespace KestovarWords.Economy;

public enum AdType
{
    Banner = 0,
    Interstitial = 1,
    Rewarded = 2,
}

/// The policy that every screen asks before it shows an ad.
public interface IAdStrategy
{
    bool CanAndShouldShow(AdType type);
    bool HasPermanentlyStoppedInterstitialAndBannerAds();

    /// A level was completed: the next break may have an ad.
    void AllowToShowInterstitialAd();

    void MarkInterstitialAdShown();
    void PermanentlyStopInterstitialAndBannerAds();
}

public interface IAdsController
{
    Task StartAsync();
    void ToggleBanner(bool show);

    /// Whether the banner was last switched on.
    bool IsBannerAlreadyShown { get; }
}

/// The game without ads: none is ever ready.
public sealed class NoAds : IAdStrategy, IAdsController, IAdService
{
    public bool IsBannerAlreadyShown => false;
    public bool IsReady(AdType type) => false;
    public bool CanAndShouldShow(AdType type) => false;
    public bool HasPermanentlyStoppedInterstitialAndBannerAds() => false;
    public void AllowToShowInterstitialAd() { }
    public void MarkInterstitialAdShown() { }
    public void PermanentlyStopInterstitialAndBannerAds() { }
    public Task StartAsync() => Task.CompletedTask;
    public void ToggleBanner(bool show) { }
}
