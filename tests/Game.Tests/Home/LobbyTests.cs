using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Seasons;

namespace KestovarWords.Tests;

public class LobbyTests : FeatureTest
{
    Task<GameStateResult?> Enter()
    {
        var result = Services.Resolve<ILobbyController>().GetResultAsync(default);
        Step(6);
        return result;
    }

    [Theory]
    [InlineData("Play")]
    [InlineData("Level4")]
    public void The_big_button_and_the_bright_window_both_open_the_next_level(string way)
    {
        using (var progress = Services.Resolve<ISeasonsProgressRepository>().GetUpdateBridge()) (progress.Data.TotalLevelsCompleted, progress.Data.LevelIndex) = (3, 3);
        var left = Enter();
        Assert.Equal("Level 4", SceneObject.FindFirst<JourneyPlayButtonView>()!.Button.Text!.Content);
        Press(way);
        Step(10);
        Assert.Equal(GameState.Game, ResultOf(left)!.ToState);
        Assert.Null(SceneObject.FindFirst<LobbyView>());
    }

    /// A tap meant for the level that just ended must not open the shop.
    [Fact]
    public void The_top_bar_wakes_after_a_second()
    {
        using var topBar = Services.Resolve<ITopBarController>();
        var left = Enter();
        var shop = SceneObject.FindFirst<TopBarView>()!.ShopButton;
        Press(shop);
        Assert.False(left.IsCompleted);
        Step(6);
        Press(shop);
        Step(10);
        Assert.Equal(GameState.Shop, ResultOf(left)!.ToState);
    }

    [Fact]
    public void The_game_goes_on_by_itself_when_its_levels_arrive()
    {
        var seasons = Services.Resolve<ISeasonsProgressRepository>();
        using (var progress = seasons.GetUpdateBridge()) progress.Data.SeasonNumber = 39;
        Enter();
        Step(6);
        Assert.NotNull(SceneObject.FindFirst<NoClosePopupView>());
        using (var progress = seasons.GetUpdateBridge()) progress.Data.SeasonNumber = 2;
        Step(10);
        Assert.Null(SceneObject.FindFirst<NoClosePopupView>());
        Assert.Equal("Season 2", SceneObject.FindFirst<SeasonProgressView>()!.SeasonText!.Content);
    }

    [Fact]
    public void A_badge_counts_to_nine()
    {
        var badge = SceneObject.FindFirst<NotificationBubble>(includeInactive: true)!;
        (int Count, bool Shown, string Text)[] cases = [(9, true, "9"), (0, false, "9"), (57, true, "9+")];
        foreach (var (count, shown, text) in cases)
        {
            badge.Set(count);
            Assert.Equal((shown, text), (badge.Object.ActiveSelf, badge.Text.Content));
        }
    }
}
