/*
 * Checks tutorials from the event that starts one to the record that it is over. A test puts
 * _target into HighlightableObjectCache under the name that a page looks for, hands an event made
 * by Begin to the executor and steps the loop while the popup opens. Events collects the clicks on
 * the target as well as the names sent to analytics. A target that a page lifts has a Canvas of
 * its own, and loses it when it sinks back.
 */
using KestovarWords.Analytics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.Settings;
using KestovarWords.Tutorials;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

public class TutorialTests : FeatureTest
{
    /// <summary>
    /// Counted in steps of the loop: enough for a page to finish opening, or for the popup to
    /// close.
    /// </summary>
    const int OpeningTime = 20;

    readonly IFtueExecutor _executor;
    readonly TarvoButton _target;

    FtuePopupView? Popup => SceneObject.FindFirst<FtuePopupView>();

    public TutorialTests()
    {
        _executor = Services.Resolve<IFtueExecutor>();
        // Lies at a height of 900 and is 100 wide and high, so the taps at (0, 0) miss it.
        _target = Place("target", 0, 900, 100, 100).Add<TarvoButton>(button => button.UiEventName = "");
        _target.SetAction(() => Events.Add("clicked"));
    }

    public override void Dispose()
    {
        base.Dispose();
        // The cache is static and would pass this test's button on to the next test.
        HighlightableObjectCache.Clear();
    }

    protected override void BindStandIns(Container scene) => LeaveOut<IAnalyticsDispatcher>(scene, name => Events.Add($"{name}"));

    static LevelStartEvent Begin(int level, GameModes mode = GameModes.Regular) => new() { LevelNumber = level, GameMode = mode };

    /// <summary>
    /// The mode counts as well as the number: level 4 teaches a power-up in a regular game, but the
    /// daily challenge in that mode. Null means no tutorial, so there is no popup and the task is
    /// over already. Otherwise the task waits for the player.
    /// </summary>
    [Theory]
    [InlineData(3, GameModes.Regular, null)]
    [InlineData(4, GameModes.Regular, FtueTextSet.RevealRandomPowerUpLangKey)]
    [InlineData(8, GameModes.Regular, FtueTextSet.RevealSpecificPowerUpLangKey)]
    [InlineData(17, GameModes.Regular, FtueTextSet.RemoveAdsLangKey)]
    [InlineData(4, GameModes.DailyChallenge, FtueTextSet.DailyChallengeFtueStep1LangKey)]
    [InlineData(20, GameModes.Marbix, FtueTextSet.MarbixJackpotFtueStep1LangKey)]
    [InlineData(20, GameModes.FinalKestovarAlt, null)]
    public void Each_level_teaches_what_is_new_in_it(int level, GameModes mode, string? text)
    {
        var running = _executor.Execute(Begin(level, mode), default);
        Step(OpeningTime);
        Assert.Equal(text, Popup?.Description.Content);
        Assert.Equal(text is null, running.IsCompleted);
    }

    [Fact]
    public void Each_tap_goes_on_until_the_tutorial_is_over_for_good()
    {
        HighlightableObjectCache.Add(_target, HighlightableObject.InputCircle, _target);
        var running = _executor.Execute(Begin(20, GameModes.Marbix), default);
        Step(OpeningTime);
        Click(0, 0);
        // Still playing: who touches the next panel so soon hasn't read it.
        Press(0, 0);
        // The finger stays down until the page has opened. Its release must not turn the page
        // either, because the press came too early.
        Step(OpeningTime);
        Release(0, 0);
        Step(1);
        Assert.Equal(FtueTextSet.MarbixJackpotFtueStep2LangKey, Popup!.Description.Content);
        Assert.Equal(FtuePopupView.LiftedOrder, _target.Get<Canvas>()!.SortingOrder);
        // A swipe that was meant for the lantern turns no page.
        Press(0, 0);
        Move(200, 0);
        Release(200, 0);
        Step(1);
        Assert.Equal(FtueTextSet.MarbixJackpotFtueStep2LangKey, Popup.Description.Content);
        // Also a tap on what is lifted: it gives way, and does nothing else.
        Press(_target);
        Step(1);
        Assert.Equal(FtueTextSet.MarbixJackpotFtueStep3LangKey, Popup.Description.Content);
        // The third page doesn't lift the target, so the Canvas has to go as soon as the page
        // turns.
        Assert.Null(_target.Get<Canvas>());
        Step(OpeningTime);
        // Enter does the same as a tap, and the third page is the last.
        Keyboard.ReportKey(Key.Enter, released: true);
        Step(OpeningTime);
        Assert.True(running.IsCompleted);
        Assert.Null(Popup);
        Assert.DoesNotContain("clicked", Events);
        Assert.Contains("MarbixJackpotFtue", Events);
        Assert.Contains("MarbixJackpotFtue", Services.Resolve<IFtueProgressRepository>().CompletedTutorialNames);

        // Another level in the same mode: the name that was stored above keeps the tutorial from
        // coming back.
        _executor.Execute(Begin(21, GameModes.Marbix), default).AvoidUnobserved();
        Step(OpeningTime);
        Assert.Null(Popup);
    }

    [Fact]
    public void A_tap_on_the_button_that_the_last_page_points_at_presses_it()
    {
        HighlightableObjectCache.Add(_target, HighlightableObject.ShopButton, _target);
        _executor.Execute(Begin(17), default).AvoidUnobserved();
        Step(OpeningTime);
        // On the last page a tap on the lifted button does two things: it ends the tutorial and
        // goes on to the button.
        Press(_target);
        Step(OpeningTime);
        Assert.Null(Popup);
        // Other events may stand beside it, but "clicked" has to be there exactly once.
        Assert.Single(Events, "clicked");
    }

    [Fact]
    public void The_back_key_presses_nothing_at_which_an_earlier_page_pointed()
    {
        HighlightableObjectCache.Add(_target, HighlightableObject.InputCircle, _target);
        _executor.Execute(Begin(20, GameModes.Marbix), default).AvoidUnobserved();
        Step(OpeningTime);
        Click(0, 0);
        Step(OpeningTime);
        // Turns the second page, which points at the target. The back key then closes the third,
        // so this earlier tap must not be passed on as a click.
        Press(_target);
        Services.Resolve<IPopupsManager>().OnEscapeClickEventHandler();
        Step(OpeningTime);
        Assert.Null(Popup);
        Assert.DoesNotContain("clicked", Events);
    }

    [Fact]
    public void The_back_key_ends_a_tutorial_and_lets_everything_sink_back()
    {
        HighlightableObjectCache.Add(_target, HighlightableObject.DailyChallengeGameStars, _target);
        var running = _executor.Execute(Begin(5, GameModes.DailyChallenge), default);
        Step(OpeningTime);
        // The first page has lifted the target; without this check its Canvas being gone later
        // would prove nothing.
        Assert.NotNull(_target.Get<Canvas>());
        Services.Resolve<IPopupsManager>().OnEscapeClickEventHandler();
        Step(OpeningTime);
        Assert.True(running.IsCompleted);
        Assert.Null(_target.Get<Canvas>());
        // Ending it by the back key counts as completed, so the player isn't taught the same
        // again.
        Assert.Contains("DailyChallengeInitialFtue", Services.Resolve<IFtueProgressRepository>().CompletedTutorialNames);
    }

    [Fact]
    public void A_tutorial_that_is_called_off_takes_its_popup_along()
    {
        using var level = new CancellationTokenSource();
        var running = _executor.Execute(Begin(5, GameModes.DailyChallenge), level.Token);
        Step(OpeningTime);
        // The token belongs to the level. Once it is cancelled, nobody is left to tap, so the
        // tutorial has to end and close its popup by itself.
        level.Cancel();
        Step(OpeningTime);
        Assert.True(running.IsCompleted);
        Assert.Null(Popup);
    }

    [Fact]
    public void A_popup_that_covers_a_tutorial_has_nothing_shining_through()
    {
        HighlightableObjectCache.Add(_target, HighlightableObject.DailyChallengeGameStars, _target);
        _executor.Execute(Begin(5, GameModes.DailyChallenge), default).AvoidUnobserved();
        Step(OpeningTime);
        var popups = Services.Resolve<IPopupsManager>();
        popups.Open<IQuitPopupController>();
        Step(2 * OpeningTime);
        // With its own Canvas the target would be drawn above the popup that covers the tutorial.
        // It sinks back while covered and is lifted again afterwards.
        Assert.Null(_target.Get<Canvas>());
        // Closes the quit popup, which is on top, and leaves the tutorial below it running.
        popups.OnEscapeClickEventHandler();
        Step(2 * OpeningTime);
        Assert.NotNull(_target.Get<Canvas>());
    }
}
