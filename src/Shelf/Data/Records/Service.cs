/*
 * Gives numbers to languages and to the service's settings, and holds small records for
 * localizations, client platforms and two constants. A ServiceDataKeyType only names a setting:
 * neither its value nor the type of that value is tied to it here, so whoever reads a setting has
 * to know what to expect for each key.
 */
#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

public enum LanguageType : short
{
    None = 0,
    English = 1,
    Russian = 2,
}

/// <summary>
/// The numbers run from 0 to 71 without a gap. A new key takes 72, and an existing one keeps its
/// number, or data that holds the number would point to another setting. The underlying type is
/// short, so an object that boxes a key can't be unboxed as int.
/// </summary>
public enum ServiceDataKeyType : short
{
    /// <summary>
    /// The default of the enum, so a key that was never set reads as None.
    /// </summary>
    None = 0,
    BalanceVersion = 1,
    MaintenanceMode = 2,
    LeaderboardCacheExpireSeconds = 3,
    BannerAdsMinLevel = 4,
    InterstitialAdsMinLevel = 5,
    InterstitialAdCooldownSeconds = 6,
    RemoveAdsFtueLevel = 7,
    PowerUpRevealRandomLetterFtueLevel = 8,
    CluePromptIncorrectTriesBeforeInitialTrigger = 9,
    CluePromptIncorrectTriesAfterInitialTrigger = 10,
    DailyChallengeNumCuratedLevels = 11,
    DailyChallengeMinLevel = 12,
    DailyChallengeNumFakeLetters = 13,
    DailyChallengeStarThreshold1 = 14,
    DailyChallengeStarThreshold2 = 15,
    DailyChallengeStarThreshold3 = 16,
    ClueWiggleIdleSeconds = 17,
    SwitchTappingFtueLevel = 18,
    IncorrectTriesBeforeSwitchTappingFtue = 19,
    UserDigitCount = 20,
    PuzzlePulseCooldownSeconds = 21,
    RatingPromptMinSeasons = 22,
    RatingPromptCooldownDays = 23,
    RatingPromptMaxShowsPerVersion = 24,
    RatingPromptEnabledSeasonEnd = 25,
    RatingPromptEnabledBigStreak = 26,
    RatingPromptEnabledMarbix = 27,
    LetterPositioningAttempts = 28,
    NotificationPermissionRequestLevel = 29,
    InGameRewardedAdLevel = 30,
    InGameRewardedAdCoinQuantity = 31,
    InGameRewardedAdMaxWatchesPerDay = 32,
    LevelLoopPoint = 33,
    /// <summary>
    /// From here to FaqUrl the names speak of URLs, between neighbours that are counts and levels:
    /// don't read the whole range as numbers.
    /// </summary>
    AppStoreUrlIOS = 34,
    AppStoreUrlIOSReview = 35,
    AppStoreUrlAndroid = 36,
    FaqUrl = 37,
    MasteryChallengeGroupCapacity = 38,
    MasteryChallengeUnlockLevel = 39,
    MarbixReductionPercent = 40,
    MarbixMinimumPrizePercent = 41,
    MarbixMaxCoinRewardAmount = 42,
    DailyBonusUnlockLevel = 43,
    DailyBonusMaxTimesToPromptPerSession = 44,
    DailyBonusMaxMinRewardsRequiredToPromptUser = 45,
    DailyBonusMaxSessionsToPromptUserPerDay = 46,
    DefaultSeason = 47,
    CurrencyCoinsStartingAmount = 48,
    PowerUpRevealRandomLetterStartingAmount = 49,
    /// <summary>
    /// One letter apart from the key above: RevealRandomLetters here, RevealRandomLetter there.
    /// They are two power-ups with an amount each.
    /// </summary>
    PowerUpRevealRandomLettersStartingAmount = 50,
    PowerUpRevealSpecificLetterStartingAmount = 51,
    FastPassFactor = 52,
    /// <summary>
    /// Stands between FastPassFactor, 52, and NormalPassFactor, 54, so the pass factors can't be
    /// picked by a range of numbers.
    /// </summary>
    JourneyModePoints = 53,
    NormalPassFactor = 54,
    SlowPassFactor = 55,
    DailyChallengeModePoints = 56,
    MarbixModePoints = 57,
    FastPassTimeFactor = 58,
    /// <summary>
    /// The slow pass has a factor above, but no time factor.
    /// </summary>
    NormalPassTimeFactor = 59,
    SeasonLoopPoint = 60,
    DoubleRewardUnlockLevel = 61,
    DoubleRewardProfitFactor = 62,
    DoubleRewardPeriodOfLevels = 63,
    DoubleRewardMarbixEnabled = 64,
    DoubleRewardRegularEnabled = 65,
    DoubleRewardFinalEnabled = 66,
    ExternalLoginLevelShowPeriod = 67,
    ExternalLoginUnlockLevelNumber = 68,
    RewardedAdViewAmount = 69,
    MaxRewardedAdView = 70,
    FinalKestovarAltNumFakeLetters = 71,
}

public sealed class LocalizationDTO : IdentityModel
{
    public string Name { get; set; }
    public LanguageType Type { get; set; }
}

public sealed class ClientPlatformDTO : IdentityModel
{
    public string Name { get; set; }
    public PlatformTypeDTO PlatformType { get; set; }
    /// <summary>
    /// Belongs to one platform's record, so the minimum can differ from platform to platform.
    /// </summary>
    public int MinBuildNumber { get; set; }
}

/// <summary>
/// Similar settings are keys above, MaintenanceMode and LeaderboardCacheExpireSeconds; nothing here
/// copies one to the other.
/// </summary>
public sealed class KestovarWordsConstants
{
    public bool IsMaintenance { get; set; }

    /// Seconds a leaderboard stays valid.
    public int LeaderboardExpireSeconds { get; set; }
}
