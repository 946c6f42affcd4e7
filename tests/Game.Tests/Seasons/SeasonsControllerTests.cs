/*
 * Checks that a player always stands at a place that exists and that the stored seasons stay
 * within bounds. Each test writes through a repository, the sync service or the storage itself,
 * then reads back through the controller or through a new repository on the same storage.
 */
using KestovarWords.Data;
using KestovarWords.Seasons;

namespace KestovarWords.Tests;

public class SeasonsControllerTests : FeatureTest
{
    /// <summary>
    /// Season 0 and level -3 are raised to 1 and 0, and level 99 comes down to the last of season
    /// 1. Season 99 with level 4 stays as it is.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 0)]
    [InlineData(1, -3, 1, 0)]
    [InlineData(1, 99, 1, -1)]
    [InlineData(99, 4, 99, 4)]
    public void A_place_that_no_season_has_is_brought_back(int season, int level, int rightSeason, int rightLevel)
    {
        // The bridge closes before the controller is asked, so both halves of the place are
        // written by then.
        using (var bridge = Services.Resolve<ISeasonsProgressRepository>().GetUpdateBridge())
            (bridge.Data.SeasonNumber, bridge.Data.LevelIndex) = (season, level);
        var seasons = Services.Resolve<ISeasonsController>();
        // -1 is the last one.
        if (rightLevel < 0) rightLevel += Services.Resolve<ISeasonsBalanceRepository>().Seasons[rightSeason].Levels.Count;
        Assert.Equal((rightSeason, rightLevel), (seasons.SeasonNumber, seasons.SeasonLevel));
    }

    [Fact]
    public void However_long_somebody_plays_only_the_seasons_that_came_last_are_kept()
    {
        // Up to the fortieth, then back to the second.
        foreach (var season in Enumerable.Range(13, 28).Append(2))
            Services.Resolve<IYieldSyncService>().Take(new GameSyncDTO
            {
                Data = { [GameDataId.Season] = new SeasonsBalanceDTO { Seasons = [new() { Number = season, Levels = [] }] } },
            });
        using var afterRestart = new SeasonsBalanceRepository(Services.Resolve<RecordSharing>());
        // Range(30, 11) runs from 30 to 40, so twelve seasons are kept with season 2. Arrival
        // counts, not the number: 2 stays because it came last, while 29 is gone.
        Assert.Equal([.. Enumerable.Range(30, 11), 2], afterRestart.Seasons.Keys);
    }

    [Fact]
    public void An_older_games_record_keeps_every_season_until_the_server_sends_others()
    {
        var sharing = Services.Resolve<RecordSharing>();
        // Saved straight to the storage, past the sync service. The 23 seasons are more than the
        // twelve that are left after a sync.
        sharing.Storage.Save(new SeasonsBalanceDTO { Seasons = [.. Enumerable.Range(1, 23).Select(number => new BalanceSeasonDTO { Number = number, Levels = [] })] }, DataType.Static, "Seasons");
        using var withoutConnection = new SeasonsBalanceRepository(sharing);
        Assert.Equal(Enumerable.Range(1, 23), withoutConnection.Seasons.Keys);
    }

    [Fact]
    public void The_way_can_begin_anew()
    {
        var (seasons, progress) = (Services.Resolve<ISeasonsController>(), Services.Resolve<ISeasonsProgressRepository>());
        using (var bridge = progress.GetUpdateBridge()) (bridge.Data.SeasonNumber, bridge.Data.LevelIndex, bridge.Data.TotalLevelsCompleted, bridge.Data.MasteryPoints) = (99, 4, 900, 50);
        Assert.False(seasons.IsSeasonLoaded(99));
        // The controller was resolved before this call, so it has to show the new start without
        // being made anew.
        progress.ResetProgress();
        Assert.Equal((1, 0, 0, new ThemeData(1, 2)), (seasons.SeasonNumber, seasons.SeasonLevel, seasons.MasteryPoints, seasons.GetThemeData()));
        Assert.True(seasons.IsSeasonLoaded(1));
    }
}
