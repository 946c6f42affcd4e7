/*
 * Mirrors an older save as a tree of plain records: FullPlayerDataDTO adds it to the current
 * player data as one branch, and PlayerDataLegacy holds one record for each subject. Nothing here
 * converts old values into new ones. A record that is left out is null, so a reader has to test
 * each step on the way down, while numbers and flags that are left out read as 0 and false.
 */
#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

/// The player as the server knows them, together with what an older form of the game had saved.
public sealed class FullPlayerDataDTO : PlayerDataDTO
{
    public PlayerDataLegacy PlayerDataLegacy { get; set; }
}

/// The player as an older form of the game saved them. The server still sends it along.
public sealed class PlayerDataLegacy
{
    public bool StartingAmountGranted { get; set; }
    public FtueLegacy Ftue { get; set; }
    public MetaGameLegacy MetaGame { get; set; }
    public GameRewardedAdLegacy GameRewardedAd { get; set; }
    public UserDataLegacy UserData { get; set; }
    public FreeLoginBonusLegacy FreeLoginBonus { get; set; }
    /// <summary>
    /// Has the wider type of the two saves: only this one counts incorrect attempts.
    /// </summary>
    public MarbixModeGameSaveLegacy DailyGridBasedGameSave { get; set; }
    public GridBasedGameSaveLegacy JourneyGridBasedGameSave { get; set; }
}

/// <summary>
/// A flag that was left out reads as false, just like one that was saved as false.
/// </summary>
public sealed class FtueLegacy
{
    public bool WordSprinkleFtue { get; set; }
    public bool SwitchTappingFtue { get; set; }
    public bool DailyChallengeInitialFtue { get; set; }
    public bool TournamentFtue { get; set; }
    public bool FirstJourneyGameFtue { get; set; }
    public bool RemoveAdsFtue { get; set; }
    public bool RevealRandomLetterFtue { get; set; }
    public bool RevealRandomLettersFtue { get; set; }
    public bool RevealSpecificLetterFtue { get; set; }
    public bool MarbixJackpotFtue { get; set; }
}

public sealed class MetaGameLegacy
{
    public int Level { get; set; }
    public int LastSeasonRewardGranted { get; set; }
    public int DifficultyPromptRefusalCount { get; set; }
    public int NumSeasonsCompleted { get; set; }
}

public sealed class GameRewardedAdLegacy
{
    public int NumAdsWatched { get; set; }
    /// <summary>
    /// DateTime.MinValue, not null, when it is left out.
    /// </summary>
    public DateTime LastTimeAdWatched { get; set; }
}

public sealed class UserDataLegacy
{
    public bool HideInterstitialAds { get; set; }
    /// <summary>
    /// A bare number, unlike CreatedAt below, so the two can't be compared without a conversion.
    /// </summary>
    public long LastLeaderboardResultTime { get; set; }
    public double TotalUsdSpend { get; set; }
    public DateTime CreatedAt { get; set; }
}

public sealed class FreeLoginBonusLegacy
{
    public int RewardsClaimed { get; set; }
    public int TimesPrompted { get; set; }
    public int CurrentDay { get; set; }
}

/// <summary>
/// Used as it is for the journey's save and as the base of the Marbix one, so a change here reaches
/// both.
/// </summary>
public class GridBasedGameSaveLegacy
{
    public int CorrectStreak { get; set; }
    public int CorrectHighestStreak { get; set; }
    /// <summary>
    /// A single string, like QuestionIds, and not a list; nothing here splits it.
    /// </summary>
    public string QuestionsDone { get; set; }
    public string QuestionIds { get; set; }
}

public sealed class MarbixModeGameSaveLegacy : GridBasedGameSaveLegacy
{
    public int IncorrectAttempts { get; set; }
}
