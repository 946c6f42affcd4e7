/*
 * Offers the numbers by which mastery points are weighed, as a read-only view of one static record
 * named "MasteryPointsBalance". The base class supplies the record as Data; the class adds no
 * reckoning of its own and only passes the fields on.
 */
using KestovarWords.Data;

namespace KestovarWords.Challenges;

public interface IMasteryPointsBalance
{
    int JourneyModePoints { get; }
    int MarbixModePoints { get; }
    int DailyChallengeModePoints { get; }

    /// Seconds for each answer.
    int FastPassTimeFactor { get; }

    int NormalPassTimeFactor { get; }
    int FastPassFactor { get; }
    int NormalPassFactor { get; }
    int SlowPassFactor { get; }
}

/// What levels and speed are worth in mastery points.
public sealed class MasteryPointsBalance(RecordSharing sharing)
    : SharedRepository<MasteryPointsBalanceDTO>(sharing, DataType.Static, "MasteryPointsBalance"), IMasteryPointsBalance
{
    /// <summary>
    /// Read from Data at each call; no copy is kept here that could fall behind the record.
    /// </summary>
    public int JourneyModePoints => Data.JourneyModePoints;
    public int MarbixModePoints => Data.MarbixModePoints;
    public int DailyChallengeModePoints => Data.DailyChallengeModePoints;
    public int FastPassTimeFactor => Data.FastPassTimeFactor;
    public int NormalPassTimeFactor => Data.NormalPassTimeFactor;
    public int FastPassFactor => Data.FastPassFactor;
    public int NormalPassFactor => Data.NormalPassFactor;
    public int SlowPassFactor => Data.SlowPassFactor;
}
