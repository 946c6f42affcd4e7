/*
 * Enters the lobby as a player would and checks where its buttons lead, how they are laid out and
 * what opens without being asked. Enter starts the lobby and hands back its unfinished task; that
 * task completes with the next game state once a press leads away. Season progress is written
 * beforehand, because it decides which level, house and features the lobby shows. Extra buttons
 * are bound next to the real ones to fill the row.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Seasons;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

public class LobbyTests : FeatureTest
{
    /// A feature that the lobby has never heard of.
    sealed class Sign(int place, string label) : LobbyButton
    {
        public override int Place => place;
        public override string Icon => "star";
        public override string Label => label;
        public override string Tag => "10d 10h";
        /// <summary>
        /// The returned state is where the lobby goes: pressing this sign ends its task with Shop.
        /// </summary>
        public override GameState? Press() => GameState.Shop;
    }

    /// The names in the row that can be seen, from left to right.
    public static string[] Buttons =>
        [.. SceneObject.FindAll<NotificationBubbleButton>().OrderBy(static button => button.Transform.Position.X).Select(static button => button.Name)];

    protected override void BindStandIns(Container scene)
    {
        // Bound out of order on purpose: places 15, 60 and 0 must come out as Collection, then
        // Winter tournament, then Postcards, with the lobby's own buttons in between.
        foreach (var sign in (Sign[])[new(15, "Winter tournament"), new(60, "Postcards"), new(0, "Collection")]) scene.Bind<LobbyButton>().ToInstance(sign);
    }

    Task<GameStateResult?> Enter()
    {
        // Awaiting here would hang the test, since the task stays open until a press leaves the
        // lobby. Six steps let the views appear.
        var result = Services.Resolve<ILobbyController>().GetResultAsync(default);
        Step(6);
        return result;
    }

    [Theory]
    [InlineData("Play")]
    [InlineData("Level4")]
    public void The_big_button_and_the_bright_window_both_open_the_next_level(string way)
    {
        // Three completed levels make level 4 the next one, both on the button and in the house
        // window.
        using (var progress = Services.Resolve<ISeasonsProgressRepository>().GetUpdateBridge()) (progress.Data.TotalLevelsCompleted, progress.Data.LevelIndex) = (3, 3);
        var left = Enter();
        Assert.Equal("Level 4", SceneObject.FindFirst<JourneyPlayButtonView>()!.Button.Text!.Content);
        Press(way);
        Step(10);
        Assert.Equal(GameState.Game, ResultOf(left)!.ToState);
        Assert.Null(SceneObject.FindFirst<LobbyView>());
    }

    /// A slow server may answer when the player is gone, or has opened the gifts before they open by themselves.
    [Theory]
    [InlineData("Play", "Gifts", 0)]
    [InlineData("Gifts", "Play", 1)]
    public void The_first_press_decides_and_what_was_about_to_open_waits_for_the_next_visit(string first, string second, int popups)
    {
        using (var progress = Services.Resolve<ISeasonsProgressRepository>().GetUpdateBridge()) progress.Data.TotalLevelsCompleted = 30;
        using var gifts = Services.Resolve<IDailyBonusController>();
        var answer = new TaskCompletionSource();
        // Stands for the slow server: the scheduled work isn't done until answer is set, which
        // holds back the gifts that would open by themselves.
        Services.Resolve<IScheduledTasksManager>().Schedule(() => answer.Task);
        var left = Enter();
        Press(first);
        Press(second);
        // The answer arrives only after both presses, when the first has already decided.
        answer.SetResult();
        Step(10);
        // Play first leaves the lobby, with no popup behind it. Gifts first opens exactly one
        // popup and keeps the player in the lobby, so the later Play is ignored.
        Assert.Equal((first == "Play", popups), (left.IsCompleted, SceneObject.FindAll<PopupView>().Count()));
        if (popups > 0) Press("Close");
        Step(10);
        Assert.Null(SceneObject.FindFirst<PopupView>());
        // On the new visit nobody presses Gifts; the popup must open by itself, as it wasn't used
        // up by the visit before.
        Enter();
        Assert.NotNull(SceneObject.FindFirst<DailyBonusPopupView>());
    }

    /// A tap meant for the level that just ended must not open the shop.
    [Fact]
    public void The_top_bar_wakes_after_a_second()
    {
        using var topBar = Services.Resolve<ITopBarController>();
        var left = Enter();
        var shop = SceneObject.FindFirst<TopBarView>()!.ShopButton;
        // Six steps after entering, the bar is still asleep and the press is lost. After six more
        // the same button works.
        Press(shop);
        Assert.False(left.IsCompleted);
        Step(6);
        Press(shop);
        Step(10);
        Assert.Equal(GameState.Shop, ResultOf(left)!.ToState);
    }

    [Fact]
    public void Who_has_played_all_levels_stands_before_a_lit_house_until_new_ones_arrive()
    {
        var seasons = Services.Resolve<ISeasonsProgressRepository>();
        // Season 13 with 99 levels done lies past the last level there is, so the lobby falls back
        // to the finished season 12.
        using (var progress = seasons.GetUpdateBridge()) (progress.Data.SeasonNumber, progress.Data.TotalLevelsCompleted) = (13, 99);
        Enter();
        Step(6);
        Press("OK");
        Step(10);
        Assert.Null(SceneObject.FindFirst<PopupView>());
        var house = SceneObject.FindFirst<SeasonProgressView>()!;
        Assert.Equal("Season 12", house.SeasonText!.Content);
        var looks = SceneObject.FindFirst<LevelThemeMaster>()!;
        // The colours now in use must be those of theme 1.
        Assert.Equal(looks.GetTheme(1).GetColor(LevelThemeColor.TopBar), looks.GetThemeColor(LevelThemeColor.TopBar));
        // The house of season 12 has the levels 91 to 99, and each of its windows must be lit.
        Assert.Equal(
            Enumerable.Range(91, 9).Select(static level => $"Level{level}"),
            SceneObject.FindAll<SeasonProgressCell>().Where(static cell => cell.Complete.Object.Active).Select(static cell => cell.Name));
        // With no level to open, Play brings the popup back instead of leaving the lobby.
        Press("Play");
        Step(10);
        Assert.NotNull(SceneObject.FindFirst<PopupView>());
        // Ending the update is all that happens here: the open popup must close and the house
        // change on their own.
        using (var progress = seasons.GetUpdateBridge()) progress.Data.SeasonNumber = 2;
        Step(10);
        Assert.Null(SceneObject.FindFirst<PopupView>());
        Assert.Equal("Season 2", house.SeasonText.Content);
    }

    [Fact]
    public void Eight_buttons_find_room_beside_each_other_in_their_order_and_lead_where_they_say()
    {
        using (var progress = Services.Resolve<ISeasonsProgressRepository>().GetUpdateBridge()) progress.Data.TotalLevelsCompleted = 60;
        var left = Enter();
        string[] order = ["Collection", "Gifts", "Winter tournament", "Inbox", "Mastery", "Offers", "Connect", "Postcards"];
        // Intersect keeps the order of Buttons, which is the order on the screen, and leaves out
        // buttons that aren't listed.
        Assert.Equal(order, Buttons.Intersect(order));
        // The left edge of the lobby is the first limit that a button must clear; the right edge
        // is kept for the last one.
        var (end, edge) = EdgesOf(SceneObject.FindFirst<LobbyView>()!.Transform);
        foreach (var button in SceneObject.FindAll<NotificationBubbleButton>().OrderBy(static button => button.Transform.Position.X))
        {
            // Measures the visible parts and not the button itself, because a label or tag may
            // reach beyond the button's own rectangle.
            var parts = button.Transform.Children.Where(static part => part.Object.Active).Select(EdgesOf).ToList();
            Assert.True(parts.Min(static part => part.From) > end, $"{button.Name} touches what stands left of it.");
            end = parts.Max(static part => part.To);
        }
        Assert.True(end < edge);
        Press("Postcards");
        Step(10);
        Assert.Equal(GameState.Shop, ResultOf(left)!.ToState);
    }

    [Fact]
    public void A_badge_counts_to_nine()
    {
        // One badge goes through all cases in turn, so their order matters: 0 hides it and leaves
        // the old "9" in place, and 57 must show it again as "9+".
        var badge = new LobbyButtonTemplate("gift", "Gifts").Instantiate<NotificationBubble>();
        (int Count, bool Shown, string Text)[] cases = [(9, true, "9"), (0, false, "9"), (57, true, "9+")];
        foreach (var (count, shown, text) in cases)
        {
            badge.Set(count);
            Assert.Equal((shown, text), (badge.Object.ActiveSelf, badge.Text.Content));
        }
    }

    static (float From, float To) EdgesOf(Transform part)
    {
        // Taking the smallest and largest X of the four corners gives the edges without relying on
        // the order of the corners.
        var corners = new Vector3[4];
        ((LayoutRect)part).GetWorldCorners(corners);
        return (corners.Min(static corner => corner.X), corners.Max(static corner => corner.X));
    }
}
