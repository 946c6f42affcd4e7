/*
 * Bundles the sections of the game's configuration under one version number, with each section in
 * a type of its own. Sections are independent: one can be null while the others are filled, so
 * check each before use.
 */
#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

/// The whole configuration in one record, as the login may bring it.
public sealed class KestovarWordsBalanceDataDTO
{
    /// <summary>
    /// Reads as 0 when left out, which still differs from the -1 that UserInfoData starts with.
    /// </summary>
    public int BalanceVersion { get; set; }
    public GameSettingDTO Settings { get; set; }
    public AdsDTO Ads { get; set; }
    /// <summary>
    /// Property names here needn't match slot names: sent by itself, this record uses the slot
    /// AppStore.
    /// </summary>
    public StoreUrlDTO StoreUrl { get; set; }
    public DailyChallengeDTO DailyChallenge { get; set; }
    public MarbixDTO Marbix { get; set; }
    public DailyBonusDTO DailyBonus { get; set; }
    public MasteryChallengeDTO MasteryChallenge { get; set; }
    public FinalKestovarDTO FinalKestovar { get; set; }
    public FinalKestovarAltDTO FinalKestovarAlt { get; set; }
    public RatingPromptDTO RatingPrompt { get; set; }
    public SeasonsBalanceDTO SeasonsBalances { get; set; }
    public IapDTO IapShop { get; set; }
    public LocalNotificationDTO LocalNotification { get; set; }
    public PowerUpDTO PowerUp { get; set; }
    public WordStreakDTO WordStreak { get; set; }
    public MonthlyStartCountDTO MonthlyStartCount { get; set; }
    public MasteryPointsBalanceDTO MasteryPointsBalance { get; set; }
    public ExternalLoginDTO ExternalLogin { get; set; }
    public LimitedTimeOfferDTO LimitedTimeOffer { get; set; }
    public RewardedAdBalanceDTO RewardedAd { get; set; }
    public CluePowerupPromptDTO Clue { get; set; }
    public FtueBalanceDTO Ftue { get; set; }
}
