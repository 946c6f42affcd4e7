namespace KestovarWords.Challenges;

public sealed record LeaderboardPlayerModel(int Rank, string? Name, string? Portrait, int Score, bool IsMe);

/// The best players of the world and of the player's country, and where he stands.
public sealed record LeaderboardModel(
    string? RegionName,
    LeaderboardPlayerModel? PlayerGlobal,
    IReadOnlyCollection<LeaderboardPlayerModel> GlobalTop,
    LeaderboardPlayerModel? PlayerLocal,
    IReadOnlyCollection<LeaderboardPlayerModel> LocalTop);

public interface ILeaderboardDataCache
{
    bool TryGet(out LeaderboardModel? model);
    void Set(LeaderboardModel model, DateTime expireDate);
}

/// Keeps the boards for as long as the server says that they are fresh.
public sealed class LeaderboardDataCache : ILeaderboardDataCache
{
    LeaderboardModel? _model;
    DateTime _expireDate;

    public bool TryGet(out LeaderboardModel? model)
    {
        model = _model;
        return model is not null && DateTime.UtcNow <= _expireDate;
    }

    public void Set(LeaderboardModel model, DateTime expireDate) => (_model, _expireDate) = (model, expireDate);
}
