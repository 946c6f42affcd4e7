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
public sealed class SeasonsBalanceRepository : SharedRepository<SeasonsBalanceDTO>, ISeasonsBalanceRepository
{
    /// As many as the game comes with. The record is read at each start and written within a frame, so it must not grow for years.
    const int MostSeasons = 12;

    readonly OrderedDictionary<int, BalanceSeasonDTO> _seasons = [];

    public int TotalSeasons => Data.TotalSeasons;

    public int SeasonLoopPoint => Data.SeasonLoopPoint;

    public IReadOnlyDictionary<int, BalanceSeasonDTO> Seasons => _seasons;

    public SeasonsBalanceRepository(RecordSharing sharing) : base(sharing, DataType.Static, "Seasons") => Merge(Data.Seasons);

    protected override void HandleNewData(ref SeasonsBalanceDTO data)
    {
        Merge(data.Seasons);
        // Not before: a longer record of an older game may hold the player's season anywhere, and without a connection nobody sends it again.
        while (_seasons.Count > MostSeasons) _seasons.RemoveAt(0);
        data.Seasons = [.. _seasons.Values];
    }

    protected override void OnReset()
    {
        _seasons.Clear();
        Merge(Data.Seasons);
    }

    void Merge(IEnumerable<BalanceSeasonDTO>? seasons)
    {
        foreach (var season in seasons ?? [])
        {
            _seasons.Remove(season.Number);
            _seasons.Add(season.Number, season);
        }
    }
}
