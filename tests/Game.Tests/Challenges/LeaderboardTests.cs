using KestovarWords.Challenges;
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Tests;

public class LeaderboardTests : FeatureTest
{
    static LeaderboardPlayerModel Player(int rank, string name) => new(rank, name, null, 15_500, false);

    static readonly LeaderboardModel Model = new(
        "Ireland", Player(1234, "You"), [Player(3, "C"), Player(1, "A"), Player(2, "B"), .. Enumerable.Range(4, 7).Select(rank => Player(rank, $"{rank}"))],
        Player(7, "You"), [Player(1, "Local")]);

    [Fact]
    public void Players_are_listed_in_their_order_for_the_world_and_the_country()
    {
        Services.Resolve<IPopupsManager>().Open<ILeaderboardPopupController, LeaderboardModel>(Model);
        Step(10, 1 / 10f);
        var popup = SceneObject.FindFirst<LeaderboardPopupView>()!;
        var rows = Rows(popup);
        Assert.Equal(["A", "B", "C", "4"], rows.Take(4).Select(row => row.Row.PlayerName.Content));
        Assert.Equal(("1K.", "15.5K"), (popup.OwnRow.Row.Position.Content, popup.OwnRow.Row.Points.Content));
        // Six slide in, the rest is there already.
        Assert.All(rows.Skip(6), row => Assert.Equal(0, row.Content.LocalPosition.X));

        Press(popup.CountryTab);
        Step(10, 1 / 10f);
        Assert.Equal(["Local"], Rows(popup).Select(row => row.Row.PlayerName.Content));
        Assert.Equal("7.", popup.OwnRow.Row.Position.Content);
    }

    [Fact]
    public void Boards_are_kept_until_the_server_says_that_they_are_old()
    {
        var cache = new LeaderboardDataCache();
        Assert.False(cache.TryGet(out _));
        cache.Set(Model, DateTime.UtcNow.AddMinutes(1));
        Assert.True(cache.TryGet(out var kept));
        Assert.Same(Model, kept);
        cache.Set(Model, DateTime.UtcNow.AddSeconds(-1));
        Assert.False(cache.TryGet(out _));
    }

    static LeaderboardItem[] Rows(LeaderboardPopupView popup) => [.. popup.Rows.InstantiatedObjects.Select(row => row.Get<LeaderboardItem>()!)];
}
