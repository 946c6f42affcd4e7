/*
 * Opens the game's own popups in an otherwise empty scene and answers them with clicks and keys,
 * as a player would. The constructor loads that scene and takes the popups manager from its
 * container. Press finds a button by name, clicks where it stands and gives the popup time to
 * move. Many tests depend on when input comes: too early, in a steady row or right on the answer.
 * Frame counts therefore matter, and six frames see one popup opened or closed.
 */
using System.Numerics;
using KestovarWords.Analytics;
using KestovarWords.App;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Framework;
using KestovarWords.Net;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

/// Opens the real popups and presses their real buttons.
public class StockPopupTests : PointerTest
{
    readonly IPopupsManager _popups;

    public StockPopupTests()
    {
        var app = new Container("app");
        app.Bind<IAnalyticsContextData, AnalyticsContextData>().Also<IPopupsObserver>().Single();
        app.Bind<ICreateControllerCommand, CreateControllerCommand>();
        app.Bind<IApplicationSupport, ApplicationSupport>().ToComponentOfNewObject().Single();
        Scenes.Register("Stage", () => new Stage(app));
        Scenes.Load("Stage");
        Step(2);
        // The manager comes from the scene's container, so the scene must be loaded and stepped
        // before this line.
        _popups = ((Container)Scenes.Active.Injector!).Resolve<IPopupsManager>();
    }

    class Stage(Container app) : SceneDefinition
    {
        protected override void Build(Scene scene) => InterfaceLayers.Build();

        protected override IInjector CreateInjector(Scene scene) => Container.ForScene(scene, app);
    }

    /// <summary>
    /// Single demands exactly one button of that name, so this fails if two open popups share it.
    /// The click goes through the pointer, so a button that is asleep or covered doesn't react.
    /// </summary>
    void Press(string button)
    {
        var target = SceneObject.FindAll<TarvoButton>().Single(found => found.Name == button).Transform.Position;
        Click(target.X, target.Y);
        Step(6);
    }

    IPopupContextWithResult<IConfirmationPopupController, bool> Open() =>
        _popups.OpenWithResult<IConfirmationPopupController, bool, ConfirmationViewData>(new ConfirmationViewData("Sure?", "Really?"));

    /// A question that opens by itself.
    Task<bool> Ask() => Open().AsUnasked().WaitForResult();

    /// Where its answer will stand.
    Vector3 FindPlaceOfYes()
    {
        var question = Open();
        Step(6);
        var place = SceneObject.FindAll<TarvoButton>().Single(found => found.Name == "Yes").Transform.Position;
        question.ExecuteClose(false);
        Step(6);
        return place;
    }

    [Theory]
    [InlineData("Yes", true)]
    [InlineData("No", false)]
    [InlineData("Close", false)]
    public void A_question_returns_the_answer(string button, bool answer)
    {
        var result = Open().WaitForResult();
        Step(3);
        // Three frames in, the popup is still opening and the press is lost. The six frames inside
        // Press let it finish, so the same press then works.
        Press(button);
        Assert.False(result.IsCompleted, "Nothing can be pressed while the popup opens.");
        Press(button);
        Assert.Equal(answer, ResultOf(result));
        Assert.Empty(SceneObject.FindAll<PopupView>());
    }

    [Theory]
    [InlineData(3)]
    [InlineData(10)]
    public void Steady_clicking_answers_nothing_that_opens_by_itself(int framesBetween)
    {
        var yes = FindPlaceOfYes();
        var result = Ask();
        // The last one that was meant for what lies below.
        Click(yes.X, yes.Y);
        // Click takes a frame itself, hence the Step of one less: ten clicks, 3 or 10 frames
        // apart. They go on from a click made before the question could be seen, so none may count
        // as an answer.
        for (var i = 0; i < 10; i++)
        {
            Click(yes.X, yes.Y);
            Step(framesBetween - 1);
        }
        // The back key is taken, but it doesn't answer the question either. After a pause of
        // twelve frames a single press is enough.
        Assert.True(_popups.OnEscapeClickEventHandler());
        Step(12);
        Assert.False(result.IsCompleted);
        Press("Yes");
        Assert.True(ResultOf(result));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(6)]
    public void Who_aims_at_answers_is_heard_however_quickly_he_presses(int framesBetween)
    {
        var yes = FindPlaceOfYes();
        var result = AskTwiceAsync();
        // As soon as he can see it, long before it listens.
        Step(3);
        // At 6 frames apart this clicks at frames 0, 6, 12, 18 and 24, at 1 in each of the 25
        // frames. That has to answer two questions.
        for (var frame = 0; frame < 25; frame += framesBetween)
        {
            Click(yes.X, yes.Y);
            Step(framesBetween - 1);
        }
        Assert.True(ResultOf(result));

        // The second question is asked only after a yes to the first, so the result is true only
        // if both were heard.
        async Task<bool> AskTwiceAsync() => await Ask() && await Ask();
    }

    [Fact]
    public void Who_has_clicked_on_from_before_is_heard_as_soon_as_he_aims()
    {
        // These clicks fall far from the buttons, one before the question and 15 while it is open.
        // The first click on "Yes" must count at once, without the pause that steady clicking on
        // the same place needs.
        Click(0, -1000);
        var result = Ask();
        for (var i = 0; i < 15; i++) Click(0, -1000);
        Press("Yes");
        Assert.True(ResultOf(result));
    }

    [Theory]
    [InlineData(null, true)]
    [InlineData(Key.Enter, true)]
    [InlineData(Key.Escape, false)]
    public void A_statement_has_one_answer_and_the_back_key_agrees_to_nothing(Key? key, bool agrees)
    {
        var popup = _popups.OpenWithResult<IConfirmationPopupController, bool, ConfirmationViewData>(ModalsPresets.AlreadyPlayingModalSetup);
        Step(6);
        // Buttons without a text are left out. The one that remains is named "OK" and reads
        // "Proceed", so Press uses the name and not the label.
        var labels = SceneObject.FindAll<TarvoButton>().Where(button => button.Text != null).Select(button => button.Text!.Content);
        Assert.Equal(["Proceed"], labels);
        if (key is { } struck) Keyboard.ReportKey(struck, released: true);
        else Press("OK");
        Step(6);
        Assert.Equal(agrees, ResultOf(popup.WaitForResult()));
    }

    /// <summary>
    /// Adds the tester's popups to the container of the scene that is active now, so call it before
    /// opening one of them.
    /// </summary>
    static void BringPickers() => ((Container)Scenes.Active.Injector!).Install(new SceneObject("Pickers").Add<EnvironmentPickersInstaller>());

    [Theory]
    [InlineData(EnvironmentType.Development)]
    [InlineData(EnvironmentType.Production)]
    [InlineData(EnvironmentType.Stage)]
    [InlineData(EnvironmentType.Acceptance)]
    [InlineData(EnvironmentType.PreProd)]
    public void A_tester_is_asked_for_the_servers_until_there_is_an_answer(EnvironmentType answer)
    {
        BringPickers();
        var chosen = _popups.AskForEnvironmentAsync();
        Step(6);
        // The back key closes the question without a choice, and it is asked again. Twelve frames
        // cover the closing and the new opening.
        Assert.True(_popups.OnEscapeClickEventHandler());
        Step(12);
        Press($"{answer}");
        Assert.Equal(answer, ResultOf(chosen));
    }

    [Theory]
    [InlineData("Remote configuration", "easy", null)]
    [InlineData("Default", "easy", "default")]
    [InlineData("Use", "easy", "easy")]
    [InlineData("Use", "", "")]
    public void A_tester_chooses_the_variant_of_the_rules(string button, string lastName, string? name)
    {
        BringPickers();
        var popup = _popups.OpenWithResult<IABEnvironmentsPopupController, string?, string>(lastName);
        Step(6);
        SceneObject.FindFirst<Toggle>()!.IsOn = true;
        Press(button);
        Assert.Equal((name, true), (ResultOf(popup.WaitForResult()), popup.GetController().IsDontShowSet));
    }

    [Fact]
    public void What_lies_below_the_topmost_popup_is_asleep_and_the_scenery_no_darker_than_before()
    {
        var lifted = Recorded(Place("Lifted", 500, 1000, 100, 100));
        // Lifts the object above the popup's cover and lets it receive clicks, so it can be
        // clicked while the first popup is open.
        ObjectHighlighter.HighlightObjects([lifted.Transform], order: 2, SortingLayerIds.Modals, addReceivers: true);
        _popups.Open<IInformationPopupController, InfoModalData>(ModalsPresets.DataRestoredModalSetup.Data);
        Step(6);
        Click(500, 1000);
        Assert.Contains("click Lifted", TakeEvents());
        // A full cover leaves 0.22 of the light, a darkness of 0.78. Two full covers would make 1
        // - 0.22 * 0.22 = 0.95, so a second popup that simply added its own would fail the check
        // below.
        var night = Night();

        var above = _popups.Open<IInformationPopupController, InfoModalData>(ModalsPresets.GenericErrorModalSetup.Data).AsOverlay();
        // Checked in each frame of the opening, because the darkness could also jump while one
        // cover takes over from the other.
        for (var i = 0; i < 6; i++)
        {
            Step();
            Assert.Equal(night, Night(), 0.01);
        }
        Click(500, 1000);
        Assert.DoesNotContain("click Lifted", TakeEvents());

        above.ExecuteClose();
        Step(6);
        Click(500, 1000);
        Assert.Contains("click Lifted", TakeEvents());

        // The picture of a cover takes 78% of the light.
        static double Night() =>
            1 - SceneObject.FindAll<Image>().Where(static image => image.Object.Name == "Fade").Aggregate(1.0, static (light, image) => light * (1 - 0.78 * image.Color.A));
    }

    [Theory]
    [InlineData("Retry", true, false)]
    [InlineData("Quit", false, true)]
    public void Trying_again_or_leaving(string button, bool retries, bool quits)
    {
        var popup = _popups.OpenWithResult<IRetryPopupController, bool, InfoModalData>(ModalsPresets.ConnectionErrorModalSetup.Data);
        Step(6);
        Press(button);
        // Leaving does more than return false: it also asks the loop to quit.
        Assert.Equal((retries, quits), (ResultOf(popup.WaitForResult()), Loop.QuitRequested));
    }

    /// Lets nothing through the first time.
    sealed class RefusingOnce : INetworkCommandExecutionStrategy
    {
        public int Attempts { get; private set; }

        /// <summary>
        /// Counts the attempt first, then fails the first with a connection error. Later ones
        /// return a CountryDTO, and the cast through object throws for a command that expects
        /// another response.
        /// </summary>
        public Task<ExecutionOperationResult<TResponse>> ExecuteAsync<TResponse>(NetworkCommand<TResponse> command, Action<ulong, int>? onProgress)
            where TResponse : class =>
            Task.FromResult(++Attempts == 1
                ? ExecutionOperationResult<TResponse>.Failed(new ServiceOperationError { Code = ErrorCode.ConnectionError })
                : ExecutionOperationResult<TResponse>.Success((TResponse)(object)new CountryDTO { Name = "Austria" }));
    }

    [Fact]
    public void A_call_that_must_succeed_is_explained_and_tried_again()
    {
        var gate = new RefusingOnce();
        var scene = (Container)Scenes.Active.Injector!;
        scene.BindViewTemplate<IProcessingOverlayView>(new ProcessingOverlayTemplate());
        scene.Bind<IInstantiateViewCommand, InstantiateViewCommand>();
        scene.BindController<IProcessingOverlayController, ProcessingOverlayController>();
        var result = new NetworkCommandExecutionStrategyBuilder(gate, _popups, new CreateControllerCommand(scene), null!)
            .WithDefaultHandlingAndRetry().Build().ExecuteAsync(new GetCountryNetworkCommand());
        Step(6);
        Assert.Equal(ModalsPresets.ConnectionErrorModalSetup.Data.Title, SceneObject.FindFirst<MessagePaper>()!.GableTitle.Content);
        // The failure is explained first and closed with "OK". A second popup then offers "Retry",
        // and until that is pressed no new attempt may be made.
        Press("OK");
        Step(6);
        Assert.Equal(1, gate.Attempts);
        Press("Retry");
        Assert.Equal("Austria", ResultOf(result).Response!.Name);
        // The overlay shown during the call is removed a frame after the result is there.
        Step();
        Assert.Empty(SceneObject.FindAll<ProcessingOverlayView>());
    }

    [Fact]
    public void A_long_title_moves_onto_the_paper_and_a_long_text_makes_it_grow()
    {
        var notice = ModalsPresets.RegionChangedModalSetup.Data;
        _popups.Open<IInformationPopupController, InfoModalData>(notice);
        Step(6);
        var paper = SceneObject.FindFirst<MessagePaper>()!;
        Assert.Equal((false, true), (paper.GableTitle.Object.Active, paper.PaperTitle.Object.Active));
        var height = paper.LayoutRect!.Size.Y;
        // The short title goes back to the gable, and the paper must lose at least 300 of its
        // height without falling below 400.
        paper.Write("Hello", "Good evening.");
        Assert.Equal((true, false), (paper.GableTitle.Object.Active, paper.PaperTitle.Object.Active));
        Assert.InRange(paper.LayoutRect.Size.Y, 400, height - 300);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_popup_whose_movement_is_cut_short_holds_up_no_other(bool gone)
    {
        _popups.OpenWithResult<IRetryPopupController, bool, InfoModalData>(ModalsPresets.ConnectionErrorModalSetup.Data);
        Step(3);
        var first = SceneObject.FindFirst<PopupView>()!;
        // Stops the opening half way, either by destroying the popup or by cancelling its
        // movement. In the second case the popup must still reach its full size.
        if (gone) EngineObject.Destroy(first.Object);
        else Tweens.Cancel(first.Object);
        Step(2);
        if (!gone) Assert.Equal(1, first.Transform.LocalScale.X);
        _popups.Open<IInformationPopupController, InfoModalData>(ModalsPresets.DataRestoredModalSetup.Data);
        // Twelve frames are enough for two moves: the first popup, if it is still there, makes
        // room, then the second opens.
        Step(12);
        Assert.True(SceneObject.FindFirst<InformationPopupView>()!.Transform.LocalScale.X == 1);
        Press("OK");
        Step(6);
        // A popup that only lost its movement returns once the one above is closed. One that was
        // destroyed doesn't.
        Assert.Equal(gone, SceneObject.FindFirst<PopupView>() == null);
    }

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Escape)]
    public void A_key_presses_the_only_answer_as_soon_as_a_click_could(Key key)
    {
        _popups.Open<IInformationPopupController, InfoModalData>(ModalsPresets.DataRestoredModalSetup.Data);
        Step(3);
        // The first strike comes three frames into the opening and is lost, the second finds the
        // popup ready and closes it.
        Strike();
        Assert.Single(SceneObject.FindAll<PopupView>());
        Strike();
        Assert.Empty(SceneObject.FindAll<PopupView>());

        void Strike()
        {
            Keyboard.ReportKey(key, released: true);
            Step(6);
        }
    }

    [Fact]
    public void Ten_presses_of_the_back_key_close_the_popup_once()
    {
        _popups.Open<IInformationPopupController, InfoModalData>(ModalsPresets.ConnectionErrorNoSeasonsModalSetup.Data);
        Step(6);
        for (var i = 0; i < 10; i++)
        {
            Assert.True(_popups.OnEscapeClickEventHandler());
            // Steps after presses 0, 3, 6 and 9, so some presses share a frame and others come
            // while the popup is closing. All ten are taken, and the back key is free again only
            // when the popup is gone.
            if (i % 3 == 0) Step();
        }
        Step(6);
        Assert.False(_popups.OnEscapeClickEventHandler());
        Assert.Empty(SceneObject.FindAll<PopupView>());
    }
}
