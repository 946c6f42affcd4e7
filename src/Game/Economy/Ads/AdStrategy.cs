using KestovarWords.Data;
using KestovarWords.Framework;

namespace KestovarWords.Economy;

/// The policy that every screen asks before it shows an ad.
public interface IAdStrategy
{
    bool CanAndShouldShow(AdType type);
    bool HasPermanentlyStoppedInterstitialAndBannerAds();

    /// A level was left: the next break may have an ad.
    void AllowToShowInterstitialAd();

    void MarkInterstitialAdShown();
    void PermanentlyStopInterstitialAndBannerAds();
}

/// An ad is shown when there is a connection, the rules of its kind allow it, and one is loaded.
public sealed class AdStrategy(AdRules rules, IAdService adService, IUserDataRepository userData, IConnectionManager connectionManager) : IAdStrategy
{
    public bool CanAndShouldShow(AdType type) => connectionManager.IsInternet && rules[type].IsEligible && adService.IsReady(type);

    public bool HasPermanentlyStoppedInterstitialAndBannerAds() => userData.HideInterstitialAndBannerAds;

    public void AllowToShowInterstitialAd() => rules.Interstitial.AllowToShow = true;

    public void MarkInterstitialAdShown() => rules.Interstitial.MarkShown();

    public void PermanentlyStopInterstitialAndBannerAds() => userData.HideInterstitialAndBannerAds = true;
}
