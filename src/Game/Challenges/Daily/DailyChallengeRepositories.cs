using KestovarWords.Data;

namespace KestovarWords.Challenges;

public interface IDailyChallengeBalanceRepository : IRepository<DailyChallengeDTO>
{
    /// Points for one, two and three stars.
    IReadOnlyList<int> PointThresholdForStars { get; }

    /// The player's level that opens the challenge.
    int MinLevel { get; }

    /// Days that everybody plays in order before the date decides.
    int NumCuratedLevels { get; }

    /// The crosswords by the number of their day.
    IReadOnlyDictionary<int, BalanceCrosswordDTO> Levels { get; }
}

/// The crosswords of all days, and what their points are worth.
public sealed class DailyChallengeBalanceRepository : SharedRepository<DailyChallengeDTO>, IDailyChallengeBalanceRepository
{
    /// A day may be running that a newer record no longer lists.
    readonly Dictionary<int, BalanceCrosswordDTO> _levels = [];

    public IReadOnlyList<int> PointThresholdForStars { get; private set; } = [];

    public int MinLevel => Data.MinLevel;

    public int NumCuratedLevels => Data.NumCuratedLevels;

    public IReadOnlyDictionary<int, BalanceCrosswordDTO> Levels => _levels;

    public DailyChallengeBalanceRepository(RecordSharing sharing) : base(sharing, DataType.Static, "DailyChallenge") => ParseData(Data);

    protected override void HandleNewData(ref DailyChallengeDTO data) => ParseData(data);

    protected override void OnReset()
    {
        _levels.Clear();
        ParseData(Data);
    }

    void ParseData(DailyChallengeDTO data)
    {
        foreach (var day in data.Days ?? [])
        {
            // One answer below the other.
            for (var row = 0; row < day.Crossword.Words.Count; row++) day.Crossword.Words[row].StartRow = row;
            _levels[day.Day] = day.Crossword;
        }
        PointThresholdForStars = [data.StarThreshold1, data.StarThreshold2, data.StarThreshold3];
    }
}

public interface IDailyChallengeSharedProgressRepository : IRepository<DailyChallengeProgressDTO>
{
    /// The number of the day that is played now; 0 before the first one.
    int LastDayLoaded { get; }

    DateTime LastDateLoaded { get; }

    /// No day is left that everybody plays in order.
    bool CurationComplete { get; }

    bool TodayGameCompleted { get; }
}

/// Which day's crossword the player has, and whether it is done.
public sealed class DailyChallengeSharedProgressRepository(RecordSharing sharing)
    : SharedRepository<DailyChallengeProgressDTO>(sharing, DataType.Dynamic, "DailyChallengeProgress"), IDailyChallengeSharedProgressRepository
{
    public int LastDayLoaded => Data.LastDayLoaded;
    public DateTime LastDateLoaded => Data.LastDateLoaded;
    public bool CurationComplete => Data.CurationComplete;
    public bool TodayGameCompleted => Data.TodayGameCompleted;

    /// An older copy from the server never undoes a day that is done.
    protected override void HandleNewData(ref DailyChallengeProgressDTO data)
    {
        if (data.LastDayLoaded == 0) (data.LastDayLoaded, data.LastDateLoaded, data.TodayGameCompleted) = (1, SystemTime.Now, false);
        else if (data.LastDateLoaded == LastDateLoaded && !data.TodayGameCompleted && TodayGameCompleted)
        {
            data.TodayGameCompleted = true;
            AddSendDataAction();
        }
    }
}
