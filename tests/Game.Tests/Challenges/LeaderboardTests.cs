/*
 * Opens the leaderboard popup through the popups manager, lets frames run with Step or Until, and
 * then reads the rows and the player's own row back from the scene. Rows collects what the list
 * has instantiated so far, so frames have to pass before it finds anything. The cache test needs
 * no scene and compares an expiry a minute ahead with one a second back.
 */
using System.Numerics;
using KestovarWords.Challenges;
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Tests;

public class LeaderboardTests : FeatureTest
{
    static LeaderboardPlayerModel Player(int rank, string name) => new(rank, name, null, 15_500, false);

    /// <summary>
    /// The world's ranks come as 3, 1, 2 and then 4 to 10, so the expected A, B, C, 4 appears only
    /// if they are sorted on the way to the screen.
    /// </summary>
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
        // Ranks and points are shortened: 1234 becomes 1K. and 15 500 becomes 15.5K, while the 7
        // of the country stays whole.
        Assert.Equal(("1K.", "15.5K"), (popup.OwnRow.Row.Position.Content, popup.OwnRow.Row.Points.Content));

        Press(popup.CountryTab);
        Step(10, 1 / 10f);
        Assert.Equal(["Local"], Rows(popup).Select(row => row.Row.PlayerName.Content));
        Assert.Equal("7.", popup.OwnRow.Row.Position.Content);
    }

    [Fact]
    public void The_own_row_stands_in_the_list_or_below_it_but_never_twice()
    {
        var own = Player(15, "You") with { IsMe = true };
        LeaderboardPlayerModel[] top = [.. Enumerable.Range(1, 14).Select(rank => Player(rank, $"{rank}")), own, .. Enumerable.Range(16, 15).Select(rank => Player(rank, $"{rank}"))];
        Services.Resolve<IPopupsManager>().Open<ILeaderboardPopupController, LeaderboardModel>(new("Ireland", own, top, own, []));
        Until(() => SceneObject.FindFirst<LeaderboardPopupView>() is { List.Rows.InstantiatedObjects.Count: > 0 }, 1 / 15f);
        var popup = SceneObject.FindFirst<LeaderboardPopupView>()!;
        // No row waits below the hole that others leave.
        Assert.All(Rows(popup).Take(RankedList.RowsInSight), row => Assert.True(row.Content.LocalPosition.X < 0));
        Step(20, 1 / 10f);
        // The own row is the 15th of 30. Unscrolled it lies further down, at 900 it is in sight,
        // and at 2400 it has been passed, so the separate row shows in the first and the last
        // case.
        Assert.Equal((true, false, true), (IsBelowListAt(0), IsBelowListAt(900), IsBelowListAt(2400)));

        bool IsBelowListAt(float scrolled)
        {
            popup.List.Rows.LayoutRect!.AnchoredPosition = new Vector2(0, scrolled);
            Step(2);
            return popup.OwnRow.Object.Active;
        }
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

    static LeaderboardItem[] Rows(LeaderboardPopupView popup) => [.. popup.List.Rows.InstantiatedObjects.Select(row => row.Get<LeaderboardItem>()!)];
}
