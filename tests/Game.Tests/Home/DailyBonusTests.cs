/*
 * Plays the daily gift ladder through its real controller, popup and purse, with only the rewarded
 * ad replaced. The constructor brings the player to the level that unlocks the gifts and then
 * resolves the controllers. The tests set progress through update bridges, press buttons, step
 * frames and compare the coins in the purse with what the balance data promises. Because the clock
 * can be moved, Dispose has to bring it back.
 */
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Seasons;

namespace KestovarWords.Tests;

public sealed class DailyBonusTests : FeatureTest
{
    /// <summary>
    /// Plays the ad without showing one: Ending is what the player did with it, and Visits counts
    /// how often an ad was asked for.
    /// </summary>
    sealed class Cinema : IWatchRewardedAdCommand
    {
        public AdEnding? Ending { get; set; }

        public bool IsLoading { get; set; }

        public int Visits { get; set; }

        public Task<AdEnding?> ExecuteAsync(AdPlacementName placement)
        {
            Visits++;
            // A loading ad is a task that never completes, so the claim that waits for it stays
            // open for the rest of the test.
            return IsLoading
                ? new TaskCompletionSource<AdEnding?>().Task
                : Task.FromResult(Ending);
        }
    }

    const int UnlockLevel = 7;

    readonly Cinema _cinema = new();
    readonly IDailyBonusController _controller;
    readonly IPlayerInventory _purse;

    public DailyBonusTests()
    {
        // Progress is written before the controllers are resolved, so they start with the gifts
        // already unlocked.
        PlayTo(UnlockLevel);
        _purse = Services.Resolve<IPlayerInventory>();
        // Resolved for its view alone: two tests read the coin counter on the top bar.
        Services.Resolve<ITopBarController>();
        _controller = Services.Resolve<IDailyBonusController>();
    }

    /// <summary>
    /// Field initializers run before the base constructor, so _cinema exists even if this is called
    /// from there.
    /// </summary>
    protected override void BindStandIns(Container scene) => scene.Rebind<IWatchRewardedAdCommand>().ToInstance(_cinema);

    public override void Dispose()
    {
        _controller.Dispose();
        base.Dispose();
        SystemTime.Return();
    }

    void PlayTo(int level)
    {
        using var season = Services.Resolve<ISeasonsProgressRepository>().GetUpdateBridge();
        // Playing level 7 means that six are completed, hence the minus one.
        season.Data.TotalLevelsCompleted = level - 1;
    }

    void Take(int gifts)
    {
        using var progress = Services.Resolve<IDailyBonusProgressRepository>().GetUpdateBridge();
        // The count is also the index of the next gift: after Take(3), gifts 0 to 2 are gone and
        // gift 3 is due.
        progress.Data.BonusesClaimed = gifts;
    }

    long Worth(int gift) => Services.Resolve<IDailyBonusBalanceRepository>().Rewards[gift].Reward.Quantity;

    /// Gives the coins that a gift pays, with as many clicks as a player may make.
    long Claim(int gift, int clicks = 1, int steps = 50)
    {
        // The result is the difference in the purse, so a gift paid twice or not at all shows up
        // in the number.
        var before = _purse.Coins;
        var tile = Popup!.Tiles[gift];
        // A tile offers either an ad or a plain claim; the active ad button tells which one it is.
        var button = tile.WatchAdButton.Object.Active ? tile.WatchAdButton : tile.ClaimButton;
        // No frames are stepped here between the clicks, so they arrive before the popup has had
        // its time to react.
        for (var i = 0; i < clicks; i++) Press(button);
        Step(steps);
        return _purse.Coins - before;
    }

    static DailyBonusPopupView? Popup => SceneObject.FindFirst<DailyBonusPopupView>();

    void OpenPopup()
    {
        Services.Resolve<IPopupsManager>().Open<IDailyBonusPopupController>();
        Step(8);
    }

    [Fact]
    public void An_impatient_player_gets_each_gift_once_and_none_without_its_ad()
    {
        Take(3);
        OpenPopup();
        // Four clicks must pay gift 3 once.
        Assert.Equal(Worth(3), Claim(3, clicks: 4));
        _cinema.Ending = AdEnding.Closed;
        Assert.Equal(0, Claim(4));
        // Both a closed ad and one without any ending (null) pay nothing and leave gift 4 to be
        // tried again; only Rewarded pays it.
        _cinema.Ending = null;
        Assert.Equal(0, Claim(4));
        _cinema.Ending = AdEnding.Rewarded;
        Assert.Equal(Worth(4), Claim(4));
        Assert.True(Popup!.Tiles[5].Claimable);
        // Gifts 0 to 4 are taken by now, so the bar stands at 5.
        Assert.Equal(5, Popup.Progress.Value, 0.01);

        Claim(5);
        // Whoever clicks on while an ad is still loading doesn't ask for another.
        (_cinema.IsLoading, _cinema.Visits) = (true, 0);
        Claim(6, clicks: 3);
        Assert.Equal(1, _cinema.Visits);
    }

    [Fact]
    public void The_next_gift_can_be_taken_while_the_coins_of_the_last_one_fly()
    {
        OpenPopup();
        var before = _purse.Coins;
        // One step per gift is too short for the coins to land, yet the purse must already hold
        // them and the next tile must accept its click.
        for (var gift = 0; gift < 4; gift++) Assert.Equal(Worth(gift), Claim(gift, clicks: 2, steps: 1));
        Step(50);
        Assert.Equal(before + Enumerable.Range(0, 4).Sum(Worth), _purse.Coins);
        // The counter on the top bar lags behind the purse while coins fly, so it is compared only
        // after the 50 steps above.
        Assert.Equal(TextFormatter.Commas(_purse.Coins), SceneObject.FindFirst<TopBarView>()!.CoinText.Content);
    }

    [Fact]
    public void The_counter_is_right_also_when_the_popup_closes_over_an_opening_gift()
    {
        OpenPopup();
        Assert.Equal(Worth(0), Claim(0, steps: 1));
        // Escape comes one step after the claim, while the gift is still opening. The counter must
        // reach the full sum although the popup is gone.
        Services.Resolve<IPopupsManager>().OnEscapeClickEventHandler();
        Step(12);
        Assert.Null(Popup);
        Assert.Equal(TextFormatter.Commas(_purse.Coins), SceneObject.FindFirst<TopBarView>()!.CoinText.Content);
    }

    [Fact]
    public void At_midnight_the_popup_closes_and_the_ladder_begins_anew()
    {
        Take(6);
        // The lobby's result is left unawaited, since nobody leaves the lobby in this test; the
        // popup is opened from its Gifts button.
        Services.Resolve<ILobbyController>().GetResultAsync(default).AvoidUnobserved();
        Step(8);
        Press("Gifts");
        Step(8);
        Assert.NotNull(Popup);
        // Travels just the time that is left of the day, so the change of date happens while the
        // popup is open.
        SystemTime.Travel(SystemTime.TimeUntil(SystemTime.NextMidnight));
        Step(20);
        Assert.Null(Popup);
        // Six gifts were taken before midnight, and now the first one, index 0, is on offer again.
        Assert.Equal(Worth(0), Services.Resolve<IDailyBonusDataMapper>().AvailableBonus!.Reward.Quantity);
    }

    /// The default record asks for four gifts that are left, once in a session and twice a day.
    [Theory]
    [InlineData(UnlockLevel, 0, 0, true)]
    [InlineData(UnlockLevel - 1, 0, 0, false)]
    [InlineData(UnlockLevel, 3, 1, true)]
    [InlineData(UnlockLevel, 4, 0, false)]
    [InlineData(UnlockLevel, 0, 2, false)]
    public void The_ladder_opens_by_itself_only_when_there_is_reason_to(int level, int taken, int timesPrompted, bool opens)
    {
        PlayTo(level);
        Take(taken);
        // One earlier prompt today still leaves room for another; two use up the day. Three gifts
        // taken leave four, which is enough, while four taken leave three.
        using (var progress = Services.Resolve<IDailyBonusProgressRepository>().GetUpdateBridge()) progress.Data.TimesPrompted = timesPrompted;
        for (var visit = 0; visit < 2; visit++)
        {
            Services.Resolve<IMessageBus>().Post(new LobbyShownMessage());
            Services.Resolve<IScheduledTasksManager>().Execute();
            Step(8);
            // The second visit belongs to the same session, so the popup must stay away even where
            // it opened the first time.
            Assert.Equal(opens && visit == 0, Popup != null);
            Step(8);
            // Closed here so that a popup on the second visit could only be a new one.
            if (Popup != null) Services.Resolve<IPopupsManager>().OnEscapeClickEventHandler();
            Step(8);
        }
    }
}
