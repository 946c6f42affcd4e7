using KestovarWords.App;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Framework;
using KestovarWords.Phone;
using KestovarWords.Tutorials;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

/// The game's own scene with the real installers of all features, but nothing runs in it: a test opens what it tries.
public abstract class FeatureTest : PointerTest
{
    readonly DataFolder _folder = new();

    protected Container Services { get; }

    protected FeatureTest()
    {
        Preferences.Open(null);
        // A lantern that an earlier test has put up alone would still be what tutorials point at.
        HighlightableObjectCache.Clear();
        var application = GameApplication.Start(new LaunchOptions(), new PhoneInstaller());
        Scenes.Register("Feature", () => new Stage(application, BindStandIns));
        Scenes.Load("Feature");
        Step(2);
        Services = (Container)Scenes.Active.Injector!;
    }

    sealed class Stage(Container application, Action<Container> bindStandIns) : GameScene(application)
    {
        protected override void BuildRoot(UILayout layout) =>
            new SceneObject("Root").With<InputHandler>().With<GameFlowInstaller>().With<StandInsInstaller>(it => it.BindStandIns = bindStandIns);
    }

    /// Comes last, so that what it says holds.
    sealed class StandInsInstaller : InstallerComponent
    {
        public Action<Container> BindStandIns { get; set; } = null!;

        public override void InstallBindings(Container container) => BindStandIns(container);
    }

    /// Replaces what a test leaves out or wants to hear: `scene.Rebind<IAdStrategy>()…`. Runs before the test's own constructor.
    protected virtual void BindStandIns(Container scene) { }

    /// A part that takes every call and does nothing, but may tell of it.
    protected static void LeaveOut<T>(Container scene, Action<object?>? hear = null) where T : class =>
        scene.Rebind<T>().ToInstance(Bystander.Of(typeof(T), hear));

    protected void Press(Component target)
    {
        var place = target.Transform.Position;
        Click(place.X, place.Y);
    }

    protected void Press(string button) => Press(SceneObject.FindAll<TarvoButton>().Single(found => found.Name == button));

    public override void Dispose()
    {
        base.Dispose();
        _folder.Dispose();
    }
}
