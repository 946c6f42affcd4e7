using KestovarWords.Data;

namespace KestovarWords.Seasons;

/// What breaks after levels have brought: a game that starts anew goes on from there.
public sealed class LevelBreakData
{
    /// The player's level in the last break that wasn't quiet.
    public int? Level { get; set; }

    /// News that the player has heard, the latest last.
    public List<string> News { get; set; } = [];
}

/// Players want to go on. So a break after a level bears one question or full-screen ad, and the break after that none.
public sealed class LevelBreak(IDataStorage dataStorage, ISeasonsController seasons) : Repository<LevelBreakData>(dataStorage, DataType.Dynamic, "LevelBreak")
{
    /// More than can be open at a time.
    const int RememberedNews = 50;

    /// True for the first who comes to a free break. All others have to wait for another one.
    public bool TryAsk()
    {
        if (seasons.TotalPlayerLevel - Data.Level is 0 or 1) return false;
        using var bridge = GetUpdateBridge();
        bridge.Data.Level = seasons.TotalPlayerLevel;
        return true;
    }

    /// The same for news, each of which is told once.
    public bool TryTell(string news)
    {
        if (Data.News.Contains(news) || !TryAsk()) return false;
        using var bridge = GetUpdateBridge();
        bridge.Data.News.Add(news);
        if (bridge.Data.News.Count > RememberedNews) bridge.Data.News.RemoveAt(0);
        return true;
    }
}
