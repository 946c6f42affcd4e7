using KestovarWords.App;
using KestovarWords.Data.Sqlite;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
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
        _items.Write([new PlayerItem("inbox:a:b", "{}", dirty: false), new PlayerItem("other", "{}", dirty: false)]);
        Assert.Equal([2, 3], _items.GetObjectByReference<int[]>("inbox:1")!);
        Assert.Null(_items.GetObjectByReference<int[]>("inbox:2"));
        Assert.Equal([("inbox", "1"), ("inbox", "a:b")], _items.GetPlayerItemsByCategory("inbox").Select(item => (item.Category, item.ItemReference)));
        Assert.Equal("inbox:1", Assert.Single(_items.ReadAllDirty()).Reference);
        _items.ClearDirtyFlags();
        _items.Delete("other");
        Assert.Equal((0, false, true), (_items.ReadAllDirty().Count, _items.Exist("other"), _items.Exist("inbox:1")));
    }

    [Fact]
    public void Tutorials_finished_in_an_older_game_stay_finished()
    {
        _items.SaveSinglePlayerItem("ftue", new Dictionary<string, bool> { ["power_ups_ftue"] = true, ["MarbixJackpotFtue"] = false });
        using var progress = _application.Create<FtueProgressRepository>(new FtueMigration(_items));
        Assert.Equal(["MarbixJackpotFtue", "PowerUpsFtue"], progress.CompletedTutorialNames.Order());
        Assert.False(_items.Exist("ftue"));

        _items.Write(new PlayerItem("ftue", "not json", dirty: false));
        Assert.Null(new FtueMigration(_items).ExecuteMigration());
        Assert.True(_items.Exist("ftue"));
    }
}
