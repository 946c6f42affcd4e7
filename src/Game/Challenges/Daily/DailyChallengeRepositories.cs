using KestovarWords.Crossword;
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
    readonly IMonogramFrequenciesRepository _letters;

    /// A day may be running that a newer record no longer lists.
    readonly Dictionary<int, BalanceCrosswordDTO> _levels = [];

    public IReadOnlyList<int> PointThresholdForStars { get; private set; } = [];

    public int MinLevel => Data.MinLevel;

    public int NumCuratedLevels => Data.NumCuratedLevels;

    public int NumFakeLetters => Data.NumFakeLetters;

    /// The same as for all other levels.
    public IReadOnlyDictionary<char, float> MonogramFrequencies => _letters.MonogramFrequencies;

    public IReadOnlyDictionary<int, BalanceCrosswordDTO> Levels => _levels;

    public DailyChallengeBalanceRepository(RecordSharing sharing, IMonogramFrequenciesRepository letters) : base(sharing, DataType.Static, "DailyChallenge")
    {
        _letters = letters;
        ParseData(Data);
    }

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
public sealed class DailyChallengeSharedProgressRepository(RecordSharing sharing, IFramePulse framePulse, IDailyChallengeBalanceRepository balance)
    : PeriodRepository<DailyChallengeProgressDTO>(sharing, framePulse, "DailyChallengeProgress"), IDailyChallengeSharedProgressRepository
{
    /// From here on the days without an order are counted.
    static readonly DateTime FirstDay = new(2020, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public int LastDayLoaded => Data.LastDayLoaded;
    public DateTime LastDateLoaded => Data.LastDateLoaded;
    public bool CurationComplete => Data.CurationComplete;
    public bool TodayGameCompleted => Data.TodayGameCompleted;

    /// Before the first day there is nothing to wait for. A crossword of midnight itself is yesterday's.
    protected override DateTime GetEnd(DailyChallengeProgressDTO day) =>
        day.LastDayLoaded == 0 ? default : day.LastDateLoaded.AddDays(1).AddTicks(-1).Date;

    protected override void SetEnd(DailyChallengeProgressDTO day, DateTime end) => day.LastDateLoaded = end.AddTicks(-1);

    protected override void BeginAnew(DailyChallengeProgressDTO day)
    {
        (day.LastDateLoaded, day.TodayGameCompleted) = (SystemTime.Now, false);
        if (day.CurationComplete) day.LastDayLoaded = GetDayOfCycle();
        else
        {
            day.LastDayLoaded++;
            day.CurationComplete = day.LastDayLoaded > balance.NumCuratedLevels;
            if (!balance.Levels.ContainsKey(day.LastDayLoaded)) day.LastDayLoaded = GetDayOfCycle();
        }
    }

    protected override void HandleNewData(ref DailyChallengeProgressDTO data)
    {
        base.HandleNewData(ref data);
        // An older copy from the server never undoes a day that is done.
        if (data.LastDateLoaded != LastDateLoaded || data.TodayGameCompleted || !TodayGameCompleted) return;
        data.TodayGameCompleted = true;
        Queue();
    }

    /// The date picks one of the days without an order, or one of all when there are only ordered ones.
    int GetDayOfCycle()
    {
        var days = balance.Levels.Keys.Where(day => day > balance.NumCuratedLevels).Order().ToList();
        if (days.Count == 0) days = [.. balance.Levels.Keys.Order()];
        if (days.Count == 0) return balance.NumCuratedLevels + 1;
        // Clocks that were never set lie before the first day.
        var place = ((SystemTime.LastMidnight - FirstDay).Days + 1) % days.Count;
        return days[(place + days.Count) % days.Count];
    }
}
