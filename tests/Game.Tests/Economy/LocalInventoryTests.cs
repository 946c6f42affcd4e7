/*
 * Checks the local store of player items and the migrations that carry an older game's records out
 * of it into today's repositories. Each test starts an application container with a data folder of
 * its own and prepares the database before it resolves the inventory. A test then writes items in
 * their old JSON form, runs a migration and reads the outcome from the repositories that took it
 * over.
 */
using KestovarWords.App;
using KestovarWords.Data.Sqlite;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Home;
using KestovarWords.Phone;
using KestovarWords.Tutorials;

namespace KestovarWords.Tests;

public class LocalInventoryTests : LoopTest
{
    readonly DataFolder _folder = new();
    readonly Container _application;
    readonly ILocalInventoryManager _items;

    public LocalInventoryTests()
    {
        Preferences.Open(null);
        _application = GameApplication.Start(new LaunchOptions(), new PhoneInstaller());
        _application.Resolve<IDatabaseLoader>().Prepare();
        _items = _application.Resolve<ILocalInventoryManager>();
    }

    public override void Dispose()
    {
        base.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void Items_are_kept_by_name_and_found_by_category()
    {
        _items.SaveSinglePlayerItem("inbox:1", new[] { 1 });
        _items.SaveSinglePlayerItem("inbox:1", new[] { 2, 3 });
        // Only the first colon divides category from reference, so inbox:a:b is found as a:b in
        // inbox. Written as not dirty, these two stay out of ReadAllDirty, while the saved inbox:1
        // is in it.
        _items.Write([new PlayerItem("inbox:a:b", "{}", dirty: false), new PlayerItem("other", "{}", dirty: false)]);
        Assert.Equal([2, 3], _items.GetObjectByReference<int[]>("inbox:1")!);
        Assert.Null(_items.GetObjectByReference<int[]>("inbox:2"));
        Assert.Equal([("inbox", "1"), ("inbox", "a:b")], _items.GetPlayerItemsByCategory("inbox").Select(item => (item.Category, item.ItemReference)));
        Assert.Equal("inbox:1", Assert.Single(_items.ReadAllDirty()).Reference);
        // Clearing the flags leaves the items themselves, so inbox:1 must still exist below.
        _items.ClearDirtyFlags();
        _items.Delete("other");
        Assert.Equal((0, false, true), (_items.ReadAllDirty().Count, _items.Exist("other"), _items.Exist("inbox:1")));
    }

    [Fact]
    public void Tutorials_finished_in_an_older_game_stay_finished()
    {
        // Being listed is what counts: both names come out as completed, even the one stored as
        // false, and power_ups_ftue becomes PowerUpsFtue.
        _items.SaveSinglePlayerItem("ftue", new Dictionary<string, bool> { ["power_ups_ftue"] = true, ["MarbixJackpotFtue"] = false });
        using var progress = _application.Create<FtueProgressRepository>(new FtueMigration(_items));
        Assert.Equal(["MarbixJackpotFtue", "PowerUpsFtue"], progress.CompletedTutorialNames.Order());
        Assert.False(_items.Exist("ftue"));

        // A record that can't be read gives null and is kept, while one that was taken over is
        // deleted.
        _items.Write(new PlayerItem("ftue", "not json", dirty: false));
        Assert.Null(new FtueMigration(_items).ExecuteMigration());
        Assert.True(_items.Exist("ftue"));
    }

    [Fact]
    public void Gifts_ads_and_ratings_of_an_older_game_are_taken_over_once()
    {
        var today = SystemTime.Now.AsSerializableString();
        _items.Write(new PlayerItem("free_login_bonus", """{"rewards_claimed":3,"times_prompted":2,"current_day":9}""", dirty: false));
        _items.Write(new PlayerItem("game_rewarded_ad", $$"""{"num_ads_watched":4,"last_time_ad_watched":"{{today}}"}""", dirty: false));
        // No date can be read from "yesterday", so LastRatingShownTime stays at its default while
        // the other fields are still taken over.
        _items.Write(new PlayerItem("rating_flow_data",
            """{"rating_version":"1.2.0","rated_this_version":true,"rating_shown_count":5,"last_rating_shown_time":"yesterday"}""", dirty: false));
        using var gifts = _application.Create<DailyBonusProgressRepository>();
        using var ads = _application.Create<RewardedAdProgressRepository>();
        using var ratings = _application.Create<RateUsFlowDataRepository>();
        var migration = new Migration(_items, gifts, ads, ratings);
        migration.ExecuteInventoryMigration();
        Assert.Equal((3, 2, SystemTime.NextMidnight), (gifts.RewardsClaimed, gifts.TimesPrompted, gifts.ResetTime));
        Assert.Equal((4, today), (ads.NumAdsWatched, ads.LastTimeAdWatched.AsSerializableString()));
        Assert.Equal((new Version(1, 2, 0), true, 5, default), (ratings.RatingVersion, ratings.RatedThisVersion, ratings.NumTimesShownRatingThisVersion, ratings.LastRatingShownTime));

        // The second run must leave this 6 and not bring back the old 3; the unreadable ad record
        // must likewise leave the 4 ads.
        using (var bridge = gifts.GetUpdateBridge()) bridge.Data.BonusesClaimed = 6;
        _items.Write([new PlayerItem("game_rewarded_ad", "not json", dirty: false), new PlayerItem("hints", """{"quantity":5000000000}""", dirty: false)]);
        migration.ExecuteInventoryMigration();
        // A quantity may go beyond the range of int, as this one does, and a missing item counts
        // as 0.
        Assert.Equal((6, 4, 5_000_000_000, 0), (gifts.RewardsClaimed, ads.NumAdsWatched, migration.ReadQuantity("hints"), migration.ReadQuantity("others")));
    }
}
