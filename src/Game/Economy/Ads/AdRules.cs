using KestovarWords.Data;
using KestovarWords.Home;
using KestovarWords.Seasons;

namespace KestovarWords.Economy;

/// The rules of one kind of ad.
public interface IAdRequirements
{
    /// Under this name the network reports ads of the kind.
    string AdFormatName { get; }

    /// The player has come far enough.
    bool IsAvailable { get; }

    bool IsEligible { get; }

    /// An ad of the kind will be wanted soon.
    bool WorthLoading { get; }
}

public sealed class BannerAdRequirements(IAdUnitRepository adUnits, ISeasonsController seasons, IUserDataRepository userData) : IAdRequirements
{
    public string AdFormatName => "Banner";
    public bool IsAvailable => seasons.TotalPlayerLevel >= adUnits.BannerAdsMinLevel;
    public bool IsEligible => !userData.HideInterstitialAndBannerAds && IsAvailable;
    public bool WorthLoading => IsEligible;
}

public sealed class InterstitialAdRequirements(IAdUnitRepository adUnits, ISeasonsController seasons, IUserDataRepository userData) : IAdRequirements
{
    /// By the device's clock: the game's may jump when the server corrects it.
    DateTime _lastShown = DateTime.MinValue;

    /// Nobody is met by an ad before the first level.
    public bool AllowToShow { get; set; }

    public string AdFormatName => "Interstitial";
    public bool IsAvailable => seasons.TotalPlayerLevel >= adUnits.InterstitialAdsMinLevel;
    public bool WorthLoading => !userData.HideInterstitialAndBannerAds && seasons.TotalPlayerLevel >= adUnits.InterstitialAdsMinLevel - 1;

    public bool IsEligible => AllowToShow && !userData.HideInterstitialAndBannerAds && IsAvailable
        && (DateTime.UtcNow - _lastShown).TotalSeconds > adUnits.InterstitialAdCooldownSeconds;

    public void MarkShown() => _lastShown = DateTime.UtcNow;
}

/// Whether one can be shown depends on the connection alone: the player asks for these.
public sealed class RewardedAdRequirements(
    IPlayerInventory inventory,
    ISeasonsController seasons,
    IDailyBonusDataMapper dailyBonus,
    IGameRewardedAd rewardedAd,
    IRewardedAdBalanceRepository balance) : IAdRequirements
{
    public string AdFormatName => "Rewarded Video";
    public bool IsAvailable => seasons.TotalPlayerLevel >= balance.LevelRequirement;
    public bool IsEligible => true;

    public bool WorthLoading => dailyBonus.IsUnlocked || rewardedAd.ShouldDisplay
        || inventory.PowerUps.Values.Any(static powerUp => powerUp is { State: PowerUpState.Unlocked, CanUse: false });
}

/// One set for the whole game, since interstitials remember when the last one was shown.
public sealed class AdRules(BannerAdRequirements banner, InterstitialAdRequirements interstitial, RewardedAdRequirements rewarded)
{
    public InterstitialAdRequirements Interstitial => interstitial;

    public IAdRequirements this[AdType type] => type switch
    {
        AdType.Banner => banner,
        AdType.Interstitial => interstitial,
        _ => rewarded,
    };
}
