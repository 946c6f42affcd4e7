/*
 * Checks how the popups manager orders, covers, closes and disposes popups, with small cards in
 * place of real ones. The constructor binds the fakes and the manager in one container, and Open
 * queues a card through it. Each card's controller writes its life cycle hooks to the shared Log,
 * which the tests compare with the expected order. Nothing moves until a test steps frames with
 * Step or Wait. AssertQuiet then checks that the blocker is released and that the fader agrees
 * with the popups still open.
 */
using KestovarWords.Analytics;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Framework;

namespace KestovarWords.Tests;

public class PopupsManagerTests : LoopTest
{
    /// <summary>
    /// Static because the nested controllers write to it without knowing the test instance. The
    /// constructor clears it, as xUnit makes a new instance for each test.
    /// </summary>
    static readonly List<string> Log = [];

    interface ICardView : IView;

    class CardView : BasePopupView, ICardView
    {
        public override void SetParent(Transform parent) => Transform.SetParent(parent);
        /// <summary>
        /// Opening and closing take time on purpose, so that tests can act in the middle of a move.
        /// </summary>
        protected override Task PlayOpenAnimation() => Frames.Seconds(0.4);
        protected override Task PlayCloseAnimation() => Frames.Seconds(0.4);
    }

    record Card(string Name, string FailsAt = "");

    class CardController(ICardView view, Card card) : BasePopupControllerWithResult<ICardView, bool>(view)
    {
        public override string PopupName => card.Name;
        public ICardView View => PopupView;
        public void Press(bool result) => Close(result);
        protected override Task OnOpenStart() => Say("appears");
        protected override Task OnOpenComplete() => Say("is there");
        protected override Task OnCloseStart() => Say("goes");
        protected override Task OnCloseComplete() => Say("is gone");
        protected override void OnDispose() => Say("ends");

        /// <summary>
        /// The step is logged before the exception is thrown, so a failing hook still shows up in
        /// Log. A hook that fails throws synchronously instead of returning a faulted task.
        /// </summary>
        Task Say(string step)
        {
            Log.Add($"{card.Name} {step}");
            if (step == card.FailsAt) throw new FormatException("A test fails here on purpose.");
            return Task.CompletedTask;
        }
    }

    class Layers : IPlaceholder, IBlocker, IFader
    {
        public Transform DefaultLayerPlaceholder { get; } = new SceneObject("Popups").Transform;
        public Transform OverlayLayerPlaceholder { get; } = new SceneObject("Overlays").Transform;
        public Transform Pool { get; } = new SceneObject("Pool").Transform;
        /// <summary>
        /// Both are running balances: Blocked falls when a handle from ExecuteModal is disposed,
        /// Faded falls with Hide. A handle that is forgotten or a Show without its Hide leaves a
        /// remainder that AssertQuiet finds.
        /// </summary>
        public int Blocked, Faded;
        public Transform? Bright;
        public bool IsBlocking => Blocked > 0;
        public void SetActive(bool active) { }
        public IDisposable ExecuteModal()
        {
            Blocked++;
            return new DisposableSource(() => Blocked--);
        }
        public void Show() => Faded++;
        public void Hide() => Faded--;
        public void DimBelow(Transform bright) => Bright = bright;
    }

    readonly Container _container = new("scene");
    readonly Layers _layers;
    readonly IPopupsManager _popups;
    readonly IAnalyticsContextData _analytics;

    public PopupsManagerTests()
    {
        Log.Clear();
        _layers = new Layers();
        _container.Bind<IPlaceholder>().Also<IBlocker>().Also<IFader>().ToInstance(_layers);
        // One single object serves both interfaces, so what the manager reports to its observer
        // can be read back through OpenedPopups.
        _container.Bind<IAnalyticsContextData, AnalyticsContextData>().Also<IPopupsObserver>().Single();
        _container.Bind<ICreateControllerCommand, CreateControllerCommand>();
        _container.Bind<IPopupsManager, PopupsManager>().Single();
        _container.Bind<ICardView, CardView>().ToComponentOfNewObject();
        _container.BindController<CardController>();
        _popups = _container.Resolve<IPopupsManager>();
        _analytics = _container.Resolve<IAnalyticsContextData>();
    }

    IPopupContextWithResult<CardController, bool> Open(string name, string failsAt = "") =>
        _popups.OpenWithResult<CardController, bool, Card>(new Card(name, failsAt));

    /// Each move of a popup lasts 0.4 seconds.
    void Wait(int moves) => Step(moves * 5 + 1);

    /// <summary>
    /// Expects one fade for each popup in the list: "A, B" splits into two names, so Faded must be
    /// 2 while Blocked must be back at 0.
    /// </summary>
    void AssertQuiet(string openPopups)
    {
        Assert.Equal(openPopups, _analytics.OpenedPopups);
        Assert.Equal((0, openPopups == "" ? 0 : openPopups.Split(", ").Length), (_layers.Blocked, _layers.Faded));
    }

    [Fact]
    public void Popups_open_one_after_the_other_and_the_covered_one_returns()
    {
        Open("A");
        var b = Open("B");
        Step(2);
        Assert.Equal(1, _layers.Blocked);
        // Three moves follow one another: A opens, A closes to make room, B opens. A isn't
        // disposed when it is covered, so "A ends" is missing from the log.
        Wait(3);
        Assert.Equal(["A appears", "A is there", "A goes", "A is gone", "B appears", "B is there"], Log);
        AssertQuiet("A, B");
        Log.Clear();
        var result = b.WaitForResult();
        b.GetController().Press(true);
        // Both closes come in the same frame, the second with the opposite result. The popup
        // closes once and the result is false, that of the later call.
        b.ExecuteClose(false);
        Wait(2);
        Assert.Equal(["B goes", "B is gone", "B ends", "A appears", "A is there"], Log);
        Assert.False(ResultOf(result));
        Assert.True(b.WaitForCloseCompleteAsync().IsCompleted);
        AssertQuiet("A");
    }

    [Fact]
    public void An_overlay_covers_nothing_and_the_back_key_takes_it_first()
    {
        var a = Open("A");
        // AsOverlay has to come before B starts to open, because a popup that is already there
        // stays what it is.
        var b = Open("B").AsOverlay();
        Wait(2);
        Assert.Equal(_layers.DefaultLayerPlaceholder, a.GetController().View.Transform.Parent);
        Assert.Equal(_layers.OverlayLayerPlaceholder, b.GetController().View.Transform.Parent);
        Log.Clear();
        // Ten presses while B is closing are all taken, yet they close B alone. A needs a press of
        // its own once B has gone.
        for (var i = 0; i < 10; i++) Assert.True(_popups.OnEscapeClickEventHandler());
        Wait(1);
        Assert.Equal(["B goes", "B is gone", "B ends"], Log);
        Assert.True(_popups.OnEscapeClickEventHandler());
        Wait(1);
        Assert.False(_popups.OnEscapeClickEventHandler());
        AssertQuiet("");
    }

    [Fact]
    public void A_popup_that_closes_itself_while_it_opens_is_closed_once_it_is_there()
    {
        var a = Open("A");
        // This close comes before A has even appeared. It is kept until the opening is complete,
        // so the log shows the full opening first and then one close.
        a.ExecuteClose(true);
        Step(2);
        a.GetController().Press(true);
        Assert.True(_popups.OnEscapeClickEventHandler());
        Wait(2);
        Assert.Equal(["A appears", "A is there", "A goes", "A is gone", "A ends"], Log);
        Assert.True(ResultOf(a.WaitForResult()));
        AssertQuiet("");
    }

    [Fact]
    public void A_popup_asked_for_during_a_close_opens_after_it()
    {
        var a = Open("A");
        Wait(1);
        a.ExecuteClose(true);
        Step();
        Open("B");
        Wait(2);
        Assert.Equal("B is there", Log[^1]);
        AssertQuiet("B");
    }

    [Theory]
    [InlineData("appears")]
    [InlineData("is there")]
    public void A_popup_that_fails_to_open_is_gone_and_the_one_below_returns(string failsAt)
    {
        Open("A");
        var b = Open("B", failsAt);
        var result = b.WaitForResult();
        // Four moves at most: A opens, A closes, B tries to open, A opens again. Whoever waits for
        // B gets false instead of an exception.
        Wait(4);
        Assert.Equal(["B ends", "A appears", "A is there"], Log[^3..]);
        Assert.False(ResultOf(result));
        AssertQuiet("A");
    }

    [Fact]
    public void A_failing_hook_neither_keeps_a_popup_nor_stops_the_next()
    {
        // The hook fails each time A goes: first when B covers it, then when it is closed for
        // good. Both times the steps after it still run.
        var a = Open("A", "goes");
        Open("B");
        Wait(3);
        Assert.Equal("B is there", Log[^1]);
        // Closing what is covered shows nothing again.
        a.ExecuteClose(true);
        Wait(1);
        Assert.Equal(["A goes", "A is gone", "A ends"], Log[^3..]);
        Assert.True(ResultOf(a.WaitForResult()));
        AssertQuiet("B");
    }

    [Fact]
    public void All_popups_can_be_closed_at_once()
    {
        Open("A");
        Open("B", "goes");
        Open("C").AsOverlay();
        Wait(4);
        var closing = _popups.CloseAllAsync();
        Wait(2);
        // The exception of a faulted task is itself an AggregateException. The one inside it is
        // what CloseAllAsync gathered, here from B's failing hook.
        Assert.IsType<AggregateException>(closing.Exception!.InnerException);
        Assert.All(["A ends", "B ends", "C ends"], step => Assert.Contains(step, Log));
        AssertQuiet("");
    }

    [Fact]
    public void A_popup_that_is_there_can_no_longer_become_an_overlay()
    {
        var a = Open("A");
        Wait(1);
        a.AsOverlay().ExecuteClose(true);
        Wait(1);
        Assert.False(_popups.OnEscapeClickEventHandler());
        AssertQuiet("");
    }

    [Fact]
    public void Popups_let_go_of_what_they_hold_and_of_those_who_wait_when_their_scene_ends()
    {
        var a = Open("A");
        Wait(1);
        a.ExecuteClose(true);
        var b = Open("B");
        // Covers a popup that is closing, one that hasn't started to open, and a call that closes
        // them all. Dispose must release each of these waits.
        Task[] waits = [a.WaitForResult(), a.WaitForCloseCompleteAsync(), b.WaitForResult(), b.WaitForOpenStartAsync(), _popups.CloseAllAsync()];
        Step();
        ((IDisposable)_popups).Dispose();
        Assert.Equal(["A ends", "B ends"], Log[^2..].Order());
        var late = Open("C").WaitForResult();
        // Dispose doesn't cancel the waits on the spot. They end as cancelled in the frames that
        // follow, and so does the wait for C, which was asked for after the end and never appears.
        Assert.All(waits, wait => Assert.False(wait.IsCompleted));
        Wait(2);
        Assert.All([.. waits, late], wait => Assert.True(wait.IsCanceled));
        Assert.Equal(["A ends", "B ends"], Log[^2..].Order());
        Assert.Equal("", _analytics.OpenedPopups);
    }

    [Fact]
    public void A_controller_that_is_no_popup_is_refused()
    {
        // The type is bound first, so that the refusal can't be put down to a missing binding.
        _container.Bind<AnalyticsContextData>();
        var error = Assert.Throws<InvalidOperationException>(() => _popups.Open<AnalyticsContextData>());
        Assert.Contains("AnalyticsContextData", error.Message);
    }
}
