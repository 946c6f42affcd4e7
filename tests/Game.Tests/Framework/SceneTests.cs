/*
 * Loads a small scene through the real load command and checks what the framework does around it:
 * parameters, events, overlays, views and clean-up. The constructor fills an application container
 * and registers the scene "Street", whose own container is made from it on each load. Street's
 * root starts a StreetController if a Season was handed over, and the controller leaves itself in
 * a static field for the tests. A load needs a few frames, so tests step before they look at the
 * result.
 */
using System.Runtime.CompilerServices;
using KestovarWords.App;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Framework;

namespace KestovarWords.Tests;

/// Two small scenes with everything that the framework gives a scene.
public class SceneTests : LoopTest
{
    record Season(int Number);

    class StreetController(Season season) : BaseController, ISceneRootController
    {
        /// <summary>
        /// Set in StartAsync and not in the constructor, so it stays null unless the scene root
        /// really starts the controller. Tests reset it to tell one load from the next.
        /// </summary>
        public static StreetController? Last;
        public readonly List<string> Events = [];
        public int Season => season.Number;
        public Task StartAsync()
        {
            Last = this;
            return Task.CompletedTask;
        }
        public void HandleSceneEvent(string name, string parameter) => Events.Add($"{name}:{parameter}");
        protected override void OnDispose() { }
    }

    class StreetRoot : BaseSceneRoot<StreetController, Season>;

    class Installer : InstallerComponent
    {
        public override void InstallBindings(Container container) => container.BindController<StreetController>();
    }

    class Street(Container app) : SceneDefinition
    {
        protected override void Build(Scene scene)
        {
            InterfaceLayers.Build();
            var root = new SceneObject("Root");
            // The installer binds the controller that StreetRoot needs, in the container of the
            // scene and not in that of the application.
            root.Add<Installer>();
            root.Add<StreetRoot>();
        }

        protected override IInjector CreateInjector(Scene scene) => Container.ForScene(scene, app);
    }

    readonly Container _app = new("app") { KeepsObjectsOnSceneLoad = true };
    readonly ILoadSceneCommand _load;

    public SceneTests()
    {
        StreetController.Last = null;
        _app.Install(new GlobalInfrastructureInstaller());
        _app.Install(new InfrastructureInstaller());
        _load = _app.Resolve<ILoadSceneCommand>();
        // Registers a factory, so each load builds a new Street on the same application container.
        Scenes.Register("Street", () => new Street(_app));
    }

    static Container SceneContainer => (Container)Scenes.Active.Injector!;

    [Fact]
    public void A_scene_gets_its_parameters_and_its_events_and_ends_with_its_objects()
    {
        var progress = new List<float>();
        var loaded = _load.ExecuteAsync("Street", new Season(4), LoadSceneMode.Single, progress.Add, default);
        Step(3);
        Assert.True(ResultOf(loaded));
        Assert.Equal([0, 1], progress);
        var first = StreetController.Last!;
        Assert.Equal(4, first.Season);
        // The text is split at the dot into name and parameter. The second message has no dot and
        // never reaches the controller, which is why Events holds one entry.
        SceneObject.Find("Root")!.SendMessage("HandleSceneEvent", "LogClick.Shop");
        SceneObject.Find("Root")!.SendMessage("HandleSceneEvent", "LogClick");
        Assert.Equal(["LogClick:Shop"], first.Events);

        // The parameters are gone: the second scene comes up without any logic.
        StreetController.Last = null;
        // This overload passes no parameters. The old controller must be dead and no new one
        // started, which shows that the first Season was used up.
        _load.ExecuteAsync("Street", LoadSceneMode.Single, default).AvoidUnobserved();
        Step(3);
        Assert.True(first.IsControllerDead);
        Assert.Null(StreetController.Last);
    }

    [Fact]
    public void What_waits_for_the_next_scene_can_be_seen_as_whatever_it_is()
    {
        var bucket = new DataBucket();
        bucket.Put<object>(new Season(4));
        Assert.False(bucket.TryTakeAnyOf<int>(out _));
        // The order matters: TryTakeAnyOf finds the object by its real type and leaves it in the
        // bucket, so TryTake can still get the same object under the type it was put in with.
        Assert.True(bucket.TryTakeAnyOf<Season>(out var seen) && bucket.TryTake<object>(out var taken) && ReferenceEquals(seen, taken));
    }

    [Fact]
    public void An_unknown_scene_is_refused_at_once() =>
        Assert.Throws<ArgumentException>(() => ResultOf(_load.ExecuteAsync("Moon", LoadSceneMode.Single, default)));

    class Notice : BaseView, IProcessingOverlayView
    {
        public string Text = "";
        public void SetText(string text) => Text = text;
    }

    [Fact]
    public void A_view_that_is_gone_counts_as_none()
    {
        var views = new GetViewCommand(_app);
        var notice = new SceneObject("Notice").Add<Notice>();
        views.CheckIsViewValid<IProcessingOverlayView>(notice);
        // The C# reference isn't null after this, but the engine object behind it is gone. The
        // check has to notice that and name the view and its instance in the message.
        EngineObject.DestroyImmediate(notice.Object);
        var error = Assert.Throws<InvalidOperationException>(() => views.CheckIsViewValid<IProcessingOverlayView>(notice, "Wide"));
        Assert.EndsWith("View: IProcessingOverlayView, InstanceId: Wide", error.Message);
    }

    [Fact]
    public void What_is_made_with_new_finds_the_applications_services()
    {
        LoadStreet();
        // The street's own container is active at this point, yet the static Resolve must answer
        // with that of the application.
        Assert.Same(_app, InjectionContainerExtensions.Resolve<Container>());
    }

    [Fact]
    public void Every_overlay_ends_with_its_own_handle()
    {
        // The application's template is replaced before the load, so that the overlays of the new
        // scene are plain Notices whose text can be read.
        _app.Unbind<ViewTemplate<IProcessingOverlayView>>();
        _app.BindViewTemplate<IProcessingOverlayView>(new TemplateOf(() =>
        {
            var notice = SceneObject.WithRect("Notice");
            notice.Add<Notice>();
            return notice;
        }));
        _load.ExecuteAsync("Street", new Season(1), LoadSceneMode.Single, _ => { }, default);
        Step(3);
        var show = SceneContainer.Resolve<IShowOverlayCommand>();
        var first = show.ExecuteModal("Saving");
        using var second = show.ExecuteModal();
        // Two overlays are open and the first handle is disposed. Only the second may remain,
        // which was shown without a text.
        first.Dispose();
        Step();
        Assert.Equal([""], SceneObject.FindAll<Notice>().Select(notice => notice.Text));

        var layout = SceneContainer.Resolve<IUILayout>();
        var controller = SceneContainer.Resolve<IProcessingOverlayController>();
        // The controller keeps one view of its own in the pool and moves it to the placeholder
        // while it shows. There it stands beside the second overlay, which makes 2, and disposing
        // the handle brings it back.
        Assert.Equal(1, layout.Pool.ChildCount);
        using (controller.Show("Loading")) Assert.Equal(2, layout.ProcessingPlaceholder.ChildCount);
        Assert.Equal(1, layout.Pool.ChildCount);
        controller.Dispose();
        Step();
        // Disposing the controller removes its pooled view but not the overlay of the second
        // handle, which belongs to someone else.
        Assert.Equal((0, 1), (layout.Pool.ChildCount, layout.ProcessingPlaceholder.ChildCount));
    }

    [Fact]
    public void Nothing_of_an_old_scene_stays_alive()
    {
        var old = Enumerable.Range(0, 3).Select(_ => VisitStreet()).ToArray();
        // Replaces the scene of the third visit, which would otherwise still be active and alive.
        LoadStreet();
        for (var i = 0; i < 3; i++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }
        Assert.All(old, scene => Assert.False(scene.IsAlive));
    }

    /// Leaves in the middle of things: one popup is open, another one about to open, and a service of the application waits for it.
    [MethodImpl(MethodImplOptions.NoInlining)]
    WeakReference VisitStreet()
    {
        LoadStreet();
        var popups = _app.Resolve<IPopupsManager>();
        popups.Open<IInformationPopupController, InfoModalData>(ModalsPresets.DataRestoredModalSetup.Data);
        Step(6);
        // The second popup has to wait until the first has closed. Two frames later that close is
        // still under way, and the scene is left in this state.
        popups.Open<IInformationPopupController, InfoModalData>(ModalsPresets.DataRestoredModalSetup.Data).WaitForCloseCompleteAsync().AvoidUnobserved();
        Step(2);
        _app.Resolve<IShowOverlayCommand>().ExecuteModal("Waiting");
        // Only a weak reference may leave this method. Returning the container itself would keep
        // alive what the test wants to see collected.
        return new WeakReference(SceneContainer);
    }

    void LoadStreet()
    {
        _load.ExecuteAsync("Street", new Season(1), LoadSceneMode.Single, _ => { }, default).AvoidUnobserved();
        Step(3);
    }
}
