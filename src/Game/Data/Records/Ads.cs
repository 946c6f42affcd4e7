#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

public enum AdUnitTypeDTO : short
{
    None = 0,
    Banner = 1,
    Interstitial = 2,
    Rewarded = 3,
    RewardedBooster = 4,
    DailyBonus = 5,
    DoubleReward = 6,
    GetCash = 7,
}

/// The ads watched today for a reward.
public sealed class RewardedAdProgressDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.RewardedAdProgress;

    /// 0 means none drawn.
    public int CurrentRandomizedCashReward { get; set; }

    public int NumAdsWatched { get; set; }
    public int NumGetCashAdsWatched { get; set; }
    public DateTime LastTimeAdWatched { get; set; }
}

/// When ads may show, and their units.
public sealed class AdsDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.Ads;

    public int BannerAdsMinLevel { get; set; }
    public int InterstitialAdsMinLevel { get; set; }

    /// Least number of seconds between two interstitial ads.
    public int InterstitialAdCooldownSeconds { get; set; }

    public List<BalanceAdUnitDTO> AdUnits { get; set; }
}

/// One ad unit.
public sealed class BalanceAdUnitDTO : IdentityModelGuid
{
    public string UnitKey { get; set; }
    public AdUnitTypeDTO Type { get; set; }
    public PlatformTypeDTO Platform { get; set; }
    public string Key { get; set; }
}

/// What ads bring, and how many may be watched.
public sealed class RewardedAdBalanceDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.RewardedAdBalance;

    public int LevelRequirement { get; set; }
    public int MaxAdsPerDay { get; set; }
    public int MaxViews { get; set; }
    public List<BalanceRewardAmountDTO> RewardAmounts { get; set; }
}

/// A range of coins.
public sealed class BalanceRewardAmountDTO : IdentityModelGuid
{
    public int ValueFrom { get; set; }
    public int ValueTo { get; set; }
}
