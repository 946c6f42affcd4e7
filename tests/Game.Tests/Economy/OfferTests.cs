using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Phone;
using KestovarWords.Seasons;

namespace KestovarWords.Tests;

/// Offers as the server makes them: each in a record of its own number.
public class OfferTests : FeatureTest
{
    /// <summary>
    /// Resolved in the constructor so that it is there before the first record arrives.
    /// </summary>
    readonly ILTOController _announcer;

    public OfferTests()
    {
        _announcer = Services.Resolve<ILTOController>();
        Step(2);
        // An empty record comes first, so each test begins without offers.
        Receive();
    }

    protected override void BindStandIns(Container scene)
    {
        scene.Bind<IStore>().ToInstance(new Store(static (_, _) => Task.FromResult(true)) { Behaviour = { Delay = default } });
        new LTONotificationPopupInstaller().InstallBindings(scene);
    }

    [Theory]
    [InlineData("Close", false)]
    [InlineData("Show me", true)]
    public async Task Who_hears_of_an_offer_says_whether_to_show_it(string button, bool shows)
    {
        // The answer is awaited only at the end, because the popup can't be answered before the
        // steps and the press below have run.
        var answer = Services.Resolve<IPopupsManager>().OpenWithResult<ILTONotificationPopupController, bool>().WaitForResult();
        Step(10, 0.1f);
        Press(button);
        Step(10, 0.1f);
        Assert.Equal(shows, await answer);
    }

    [Fact]
    public void A_new_offer_is_announced_once_and_not_if_it_has_ended_meanwhile()
    {
        Receive((1, 0, 60));
        ComeToRest();
        Assert.NotNull(Popup);
        Press(Popup!.CloseButtons[0]);
        Step(10, 0.1f);
        // The same record number again is no news, though the server sends it as active.
        Receive((1, 0, 60));
        ComeToRest();
        Assert.Null(Popup);

        // Record 2 is new, but its time ran out a second ago, so it isn't announced either.
        Receive((1, 0, 60), (2, 1, -1));
        ComeToRest();
        Assert.Null(Popup);
    }

    /// Also when the game was started anew in between.
    [Fact]
    public void An_offer_comes_after_a_quiet_break_when_something_else_was_asked()
    {
        // Uses up the break. The offer then has to wait for two more levels: nothing at 0 or 1,
        // the popup at 2.
        Services.Resolve<LevelBreak>().TryAsk();
        Receive((1, 0, 60));
        ComeToRest(levels: 0);
        Assert.Null(Popup);
        ComeToRest(levels: 1);
        Assert.Null(Popup);
        // A new instance still refuses after one level, so the wait outlives the object that began
        // it. Being refused doesn't lengthen it, since one more level is enough.
        using var restarted = Services.Create<LevelBreak>();
        Assert.False(restarted.TryAsk());
        ComeToRest(levels: 1);
        Assert.NotNull(Popup);
    }

    [Fact]
    public void A_bought_offer_stays_away_whatever_the_server_says()
    {
        using var topBar = Services.Resolve<ITopBarController>();
        Receive((1, 0, 60));
        ComeToRest();
        var goesOn = false;
        // Stands for whatever would open next. It must wait until the celebration is over, and is
        // checked both during and after it.
        Services.Resolve<IScheduledTasksManager>().Schedule(() => Task.FromResult(goesOn = true));
        Press(Popup!.Pack.BuyButton);
        while (Popup is not null) Step(1, 0.1f);
        Step(3, 0.1f);
        Assert.False(goesOn, "Something opened over the celebration.");
        Step(100, 0.1f);
        Assert.True(goesOn);
        Assert.False(Offers.HasActiveOffer);
        // The server still calls record 1 active, but the purchase is remembered here and only
        // record 2 gets through.
        Receive((1, 0, 60), (2, 1, 60));
        Assert.Equal([2], Offers.ActiveOffers.Select(static offer => offer.RecordId));
        // A second repository has only what was stored to go by, so this shows that the purchase
        // was saved.
        using var restarted = Services.Create<LTOPlayerRepository>();
        Assert.Equal([2], restarted.ActiveOffers.Select(static offer => offer.RecordId));
    }

    [Fact]
    public void Who_decides_too_late_is_told_that_the_offer_has_ended()
    {
        Receive((1, 0, 60));
        ComeToRest();
        // No step runs between the jump and the press, so the popup is still open when its offer
        // is already over.
        SystemTime.Travel(TimeSpan.FromSeconds(61));
        Press(Popup!.Pack.BuyButton);
        Step(15, 0.1f);
        Assert.Null(Popup);
        Assert.Equal(TextSet.LTOEndedDescription, SceneObject.FindFirst<InformationPopupView>()!.Paper.Description.Content);
    }

    [Fact]
    public void On_their_screen_offers_leave_when_their_time_is_up()
    {
        // The third offer has 0 seconds left and counts as ended, so two packs are shown.
        Receive((1, 0, 60), (2, 1, 2), (3, 2, 0));
        Services.Resolve<ILTOViewController>().GetResultAsync(default).AvoidUnobserved();
        Step(3);
        Assert.Equal(2, Packs);
        Receive((1, 0, 60), (2, 1, -1));
        Step(30, 0.1f);
        Assert.Equal(1, Packs);
        Receive((1, 0, -1));
        Step(30, 0.1f);
        Assert.True(SceneObject.FindFirst<LTOView>()!.NoOfferPanel.Active);
    }

    [Fact]
    public void The_lobbys_place_for_an_account_is_free_again_when_the_last_offer_ends()
    {
        using (var progress = Services.Resolve<ISeasonsProgressRepository>().GetUpdateBridge()) progress.Data.TotalLevelsCompleted = 30;
        Services.Resolve<ILobbyController>().GetResultAsync(default).AvoidUnobserved();
        Receive((1, 0, 60));
        // Intersect drops the lobby's other buttons and keeps the order of these two. While an
        // offer runs, Connect is missing.
        Assert.Equal(["Offers"], LobbyTests.Buttons.Intersect(["Offers", "Connect"]));
        // Nothing more is received: the passing of time alone has to bring Connect back.
        SystemTime.Travel(TimeSpan.FromSeconds(61));
        Step(12, 0.1f);
        Assert.Equal(["Offers", "Connect"], LobbyTests.Buttons.Intersect(["Offers", "Connect"]));
    }

    ILTOPlayerRepository Offers => Services.Resolve<ILTOPlayerRepository>();

    static LTOPopupView? Popup => SceneObject.FindFirst<LTOPopupView>();

    static int Packs => SceneObject.FindAll<LTOPackView>().Count();

    /// After as many more levels.
    void ComeToRest(int levels = 2)
    {
        // The levels must be counted before the tasks run, as the quiet break is measured in them.
        using (var progress = Services.Resolve<ISeasonsProgressRepository>().GetUpdateBridge()) progress.Data.TotalLevelsCompleted += levels;
        Services.Resolve<IMessageBus>().Post(new TriviaGameCompletedMessage());
        Services.Resolve<IScheduledTasksManager>().Execute().AvoidUnobserved();
        Step(15, 0.1f);
    }

    /// The server's record, with the seconds that are left of each offer.
    void Receive(params (int Id, int Offer, int Seconds)[] offers)
    {
        var all = Services.Resolve<ILTOBalanceRepository>().AllOffersDTO!;
        // An offer ends at its StatusModifyTime plus its Duration, so the start is reckoned back
        // from the wanted end. With a duration of 3600 and 60 seconds left, it was activated 3540
        // seconds ago; -1 makes it end a second ago. Offer is a position in AllOffersDTO, while Id
        // is the record's number.
        var record = new PlayerLimitedTimeOfferSyncDTO
        {
            Offers = [.. offers.Select(offer => new PlayerLimitedTimeOfferDTO
            {
                Id = offer.Id,
                LimitedTimeOfferId = all[offer.Offer].Id,
                Status = LimitedTimeOfferStatusTypeDTO.Activated,
                StatusModifyTime = SystemTime.Now.AddSeconds(offer.Seconds - all[offer.Offer].Duration),
            })],
        };
        Services.Resolve<IYieldSyncService>().Take(new GameSyncDTO { Data = new() { [GameDataId.PlayerLimitedTimeOffer] = record } });
        Step(3);
    }

    public override void Dispose()
    {
        // The announcer goes before the scene that it came from, and the clock is set back last so
        // that later tests don't start in the future.
        _announcer.Dispose();
        base.Dispose();
        SystemTime.Return();
    }
}
