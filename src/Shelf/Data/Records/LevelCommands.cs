/*
 * Carries finished levels, daily bonuses and claims as requests, each with a response of its own.
 * The four kinds of level have separate pairs because they report different things: streaks for
 * regular and final levels, points for the daily challenge, jackpot attempts for Marbix. The
 * classes only hold data. Lists and records that a reply leaves out are null, while numbers are 0
 * and enums take their member 0.
 */
#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

/// <summary>
/// Success is 0 and so also the enum's default: a result that was left out can't be told from a
/// success. The next two enums work the same way.
/// </summary>
public enum CompleteLevelResult
{
    Success = 0,
    WrongLevel = 1,
}

public enum CompleteDailyChallengeResult
{
    Success = 0,
    WrongLevel = 1,
    AlreadyClaimedToday = 2,
}

public enum DailyBonusResult
{
    Success = 0,
    NotEligibleToClaimReward = 1,
    BonusClaimed = 2,
}

/// <summary>
/// Here None takes the 0, so a result that was left out differs from Success, which is 1. Code that
/// handles the other result enums by number doesn't fit this one.
/// </summary>
public enum ClaimRewardedAdsOfferRewardResult
{
    None = 0,
    Success = 1,
    PlayerNotFound = 2,
}

/// A finished regular season level.
public sealed class CompleteJourneyLevelRequestModel
{
    public int SeasonNumber { get; set; }

    /// Position of the level in the season, from 0.
    public int LevelIndex { get; set; }

    public int HighestStreak { get; set; }

    /// Seconds the level took.
    public float PassedTime { get; set; }
}

public sealed class CompleteJourneyLevelResponseModel
{
    public StreakType StreakType { get; set; }
    public float StreakPercent { get; set; }
    public PassType PassType { get; set; }
    public int MetaPoints { get; set; }
    public int LevelCoins { get; set; }
    public int TotalCoins { get; set; }
    /// <summary>
    /// Of the level replies, only this one brings the mastery challenge along.
    /// </summary>
    public PlayerMasteryChallengeDTO MasteryChallenge { get; set; }
    public GameSyncDTO SyncGame { get; set; }
}

/// A finished Final Kestovar level.
public sealed class CompleteFinalKestovarRequestModel
{
    public int SeasonNumber { get; set; }
    public int LevelIndex { get; set; }
    public int HighestStreak { get; set; }

    /// Seconds the level took.
    public float PassedTime { get; set; }

    public int IncorrectAttempts { get; set; }
}

/// <summary>
/// Has the fields of the regular level's reply but for MasteryChallenge. The two share no base
/// class, so a field meant for both has to be added twice.
/// </summary>
public sealed class CompleteFinalKestovarResponseModel
{
    public StreakType StreakType { get; set; }
    public float StreakPercent { get; set; }
    public PassType PassType { get; set; }
    public int MetaPoints { get; set; }
    public int LevelCoins { get; set; }
    public int TotalCoins { get; set; }
    public GameSyncDTO SyncGame { get; set; }
}

public sealed class CompleteDailyChallengeRequestModel
{
    public int LevelNumber { get; set; }
    public int Points { get; set; }

    /// Seconds the challenge took.
    public float PassedTime { get; set; }
}

public sealed class CompleteDailyChallengeResponseModel
{
    public PassType PassType { get; set; }
    public int MetaPoints { get; set; }
    public int Stars { get; set; }
    /// <summary>
    /// The other level replies have no result of their own; here a wrong level or a second claim on
    /// one day is told apart from a success.
    /// </summary>
    public CompleteDailyChallengeResult Result { get; set; }
    public GameSyncDTO SyncGame { get; set; }
}

/// A finished Marbix level.
public sealed class CompleteMarbixRequestModel
{
    public int SeasonNumber { get; set; }
    public int LevelIndex { get; set; }

    /// Seconds the level took.
    public float PassedTime { get; set; }

    public int JackpotIncorrectAttempts { get; set; }
}

/// <summary>
/// Has no streak, unlike the replies to regular and final levels, but a separate figure for the
/// jackpot's coins.
/// </summary>
public sealed class CompleteMarbixResponseModel
{
    public PassType PassType { get; set; }
    public int MetaPoints { get; set; }
    public int LevelCoins { get; set; }
    public int TotalCoins { get; set; }
    public int JackpotCoins { get; set; }
    public GameSyncDTO SyncGame { get; set; }
}

public sealed class DailyBonusRequestModel
{
    public int Tier { get; set; }
}

public sealed class DailyBonusResponseModel
{
    /// <summary>
    /// Null when the reply leaves it out, so test it before use.
    /// </summary>
    public BalanceRewardDTO Reward { get; set; }
    public DailyBonusResult Result { get; set; }
}

/// <summary>
/// Has no fields: the kind of request says everything, and the reply tells which rewards there are.
/// </summary>
public sealed class ClaimMonthRewardRequestModel;

public sealed class ClaimRewardedAdsOfferRewardRequestModel;

public sealed class ClaimMonthRewardResponseModel
{
    /// <summary>
    /// Null and not empty when the reply leaves it out, so test it before looping.
    /// </summary>
    public List<BalanceMonthlyStartCountDTO> Rewards { get; set; }
}

public sealed class ClaimRewardedAdsOfferRewardResponseModel
{
    public ClaimRewardedAdsOfferRewardResult Result { get; set; }
    public List<BalanceRewardDTO> Rewards { get; set; }
}
