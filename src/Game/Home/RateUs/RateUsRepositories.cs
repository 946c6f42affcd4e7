/*
 * Gives typed access to two records, both named RateUs: static rules for when a rating may be
 * asked for, and the dynamic progress of this player. ShowRateUsCommand compares the two, and
 * writes only to the progress, through its update bridge.
 */
using KestovarWords.Data;

namespace KestovarWords.Home;

public interface IRateUsRepository
{
    int RatingPromptMinSeasons { get; }
    TimeSpan RatingPromptCooldown { get; }
    int RatingPromptMaxShowsPerVersion { get; }
    bool RatingPromptEnabledSeasonEnd { get; }
    bool RatingPromptEnabledBigStreak { get; }
    bool RatingPromptEnabledMarbix { get; }
}

/// When the game may ask for a rating.
public sealed class RateUsRepository(RecordSharing sharing)
    : SharedRepository<RatingPromptDTO>(sharing, DataType.Static, "RateUs"), IRateUsRepository
{
    public int RatingPromptMinSeasons => Data.MinSeasons;
    public TimeSpan RatingPromptCooldown => TimeSpan.FromDays(Data.CooldownDays);
    public int RatingPromptMaxShowsPerVersion => Data.MaxShowsPerVersion;
    /// <summary>
    /// The switches are numbers in the record: 0 is off, anything else is on.
    /// </summary>
    public bool RatingPromptEnabledSeasonEnd => Data.EnabledSeasonEnd != 0;
    public bool RatingPromptEnabledBigStreak => Data.EnabledBigStreak != 0;
    public bool RatingPromptEnabledMarbix => Data.EnabledMarbix != 0;
}

public interface IRateUsFlowDataRepository : IRepository<RateUsFlowProgressDTO>
{
    /// The version of the game to which the counts belong; 0.0.0 if there is none.
    Version RatingVersion { get; }

    bool RatedThisVersion { get; }
    int NumTimesShownRatingThisVersion { get; }
    /// <summary>
    /// Not tied to a version: a new one resets the counts but leaves this, so the cooldown runs on
    /// across updates.
    /// </summary>
    DateTime LastRatingShownTime { get; }
}

/// How often the player was asked, and whether he has gone to rate.
public sealed class RateUsFlowDataRepository(RecordSharing sharing)
    : SharedRepository<RateUsFlowProgressDTO>(sharing, DataType.Dynamic, "RateUs"), IRateUsFlowDataRepository
{
    static readonly Version None = new(0, 0, 0);

    /// <summary>
    /// A missing or unreadable version becomes 0.0.0, which is lower than a version such as 1.4.0,
    /// so the counts start afresh there.
    /// </summary>
    public Version RatingVersion => Version.TryParse(Data.RatingVersion, out var version) ? version : None;
    public bool RatedThisVersion => Data.RatedThisVersion;
    public int NumTimesShownRatingThisVersion => Data.NumTimesShownRatingThisVersion;
    public DateTime LastRatingShownTime => Data.LastRatingShownTime;
}
