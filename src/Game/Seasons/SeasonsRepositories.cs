using KestovarWords.Data;

namespace KestovarWords.Seasons;

public interface ISeasonsProgressRepository : IRepository<PlayerSeasonProgressDTO>
{
    int SeasonNumber { get; }
    int TotalLevelsCompleted { get; }
    int CurrentPlayerLevel { get; }
    int LevelIndex { get; }
    int MasteryPoints { get; }

    /// The player's own place is lost here; the server may still know it.
    bool IsDamaged { get; }

    /// The live record, for comparing and sending.
    PlayerSeasonProgressDTO Record { get; }
}

/// The player's place on the road.
public sealed class SeasonsProgressRepository(RecordSharing sharing)
    : SharedRepository<PlayerSeasonProgressDTO>(sharing, DataType.Dynamic, "MetaProgress"), ISeasonsProgressRepository
{
    public int SeasonNumber => Data.SeasonNumber;
    public int TotalLevelsCompleted => Data.TotalLevelsCompleted;
    public int CurrentPlayerLevel => TotalLevelsCompleted + 1;
    public int LevelIndex => Data.LevelIndex;
    public int MasteryPoints => Data.MasteryPoints;
    public PlayerSeasonProgressDTO Record => Data;
}

public interface ISeasonsBalanceRepository : IRepository<SeasonsBalanceDTO>
{
    int TotalSeasons { get; }
    int SeasonLoopPoint { get; }
    IReadOnlyDictionary<int, BalanceSeasonDTO> Seasons { get; }
}

/// The levels of the seasons that came last: a reply brings only a few. Whoever goes back to an older one gets it from the server again.
public sealed class SeasonsBalanceRepository(RecordSharing sharing)
    : SharedRepository<SeasonsBalanceDTO>(sharing, DataType.Static, "Seasons"), ISeasonsBalanceRepository
{
    /// As many as the game comes with. The record is read at each start and written within a frame, so it must not grow for years.
    const int MostSeasons = 12;

    Dictionary<int, BalanceSeasonDTO>? _seasons;

    public int TotalSeasons => Data.TotalSeasons;

    public int SeasonLoopPoint => Data.SeasonLoopPoint;

    public IReadOnlyDictionary<int, BalanceSeasonDTO> Seasons => _seasons ??= LatestOfEach(Data.Seasons).ToDictionary(static season => season.Number);

    protected override void HandleNewData(ref SeasonsBalanceDTO data)
    {
        // Cut only here: a longer record of an older game may hold the player's season anywhere, and without a connection nobody sends it again.
        data.Seasons = [.. LatestOfEach([.. Data.Seasons ?? [], .. data.Seasons ?? []]).TakeLast(MostSeasons)];
        _seasons = null;
    }

    protected override void OnReset() => _seasons = null;

    /// In the order in which they came.
    static IEnumerable<BalanceSeasonDTO> LatestOfEach(IEnumerable<BalanceSeasonDTO>? seasons) =>
        (seasons ?? []).Reverse().DistinctBy(static season => season.Number).Reverse();
}
