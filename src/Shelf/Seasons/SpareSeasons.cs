using KestovarWords.Data;

namespace KestovarWords.Seasons;

/// More questions about the player's place on the road, and the way back to its beginning.
public static class SpareSeasons
{
    /// The level themes of the level that comes next and of the one after it.
    public static ThemeData GetThemeData(this ISeasonsController seasons) => new(seasons.TotalPlayerLevel, seasons.TotalPlayerLevel + 1);

    public static bool IsSeasonLoaded(this ISeasonsController seasons, int seasonNumber) => seasons.GetSeasonProgress(seasonNumber) is not null;

    /// Leads back to the first level, without the points won on the way.
    public static void ResetProgress(this ISeasonsProgressRepository progress)
    {
        using var bridge = progress.GetUpdateBridge();
        bridge.Data = new PlayerSeasonProgressDTO { SeasonNumber = 1 };
    }
}
