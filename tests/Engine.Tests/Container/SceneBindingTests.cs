/*
 * Checks how the container works together with scenes, components, templates and pools. Street
 * builds a scene from a lamp and an installer, and its injector is a scene container below the
 * application's. Loading is only asked for by Scenes.Load and takes effect in the steps that
 * follow. Lamp.Steps and Watchman.Last are static because the engine makes the objects, and the
 * test has no other hold on what happened to them; the constructor clears the steps before each
 * test.
 */
namespace KestovarWords.Engine.Tests;

public class SceneBindingTests : LoopTest
{
    interface ILamp;

    class Lamp : Component, ILamp
    {
        public static readonly List<string> Steps = [];
        public Bulb? Bulb;
        void Construct(Bulb bulb)
        {
            Bulb = bulb;
            Steps.Add("inject");
        }
        /// <summary>
        /// Writes "dark" if the callback came before the injection, so the expected "create" proves
        /// the order.
        /// </summary>
        protected override void OnCreate() => Steps.Add(Bulb is null ? "dark" : "create");
    }

    class Bulb;

    class Watchman(ILamp lamp) : IDisposable
    {
        public static Watchman? Last;
        public bool Disposed;
        public Lamp Lamp { get; } = (Lamp)lamp;
        public bool SawLight { get; } = ((Lamp)lamp).Bulb is not null;
        /// <summary>
        /// The property is never cleared, so it can equal null only because a destroyed component
        /// compares so. Disposed thus becomes true only if the lamp ended before its watchman.
        /// </summary>
        public void Dispose() => Disposed = Lamp == null;
    }

    class StreetInstaller : InstallerComponent
    {
        public SceneObject LampObject = null!;

        public override void InstallBindings(Container container)
        {
            // The factory runs at the start, after the bindings are made, so it may ask for the
            // lamp that is bound only on the next line.
            container.BindAll<Watchman>().ToFactory(asked => Watchman.Last = new Watchman(asked.Resolve<ILamp>())).SingleAtStart();
            container.Bind<ILamp>().To<Lamp>().ToComponentOf(LampObject).Single();
        }
    }

    class Street(Container app) : SceneDefinition
    {
        protected override void Build(Scene scene)
        {
            var lamp = new SceneObject("Lamp");
            lamp.Add<Lamp>();
            new SceneObject("Root").Add<StreetInstaller>().LampObject = lamp;
        }

        protected override IInjector CreateInjector(Scene scene) => Container.ForScene(scene, app);
    }

    /// <summary>
    /// Lets objects made for application bindings outlive a scene, on which the test of the
    /// surviving lamp rests.
    /// </summary>
    readonly Container _app = new("app") { KeepsObjectsOnSceneLoad = true };

    public SceneBindingTests()
    {
        Lamp.Steps.Clear();
        _app.Bind<Bulb>();
    }

    [Fact]
    public void A_scene_is_injected_once_before_its_callbacks_and_its_services_end_after_its_objects()
    {
        Scenes.Register("Street", () => new Street(_app));
        Scenes.Register("Empty", () => new Empty());
        Scenes.Load("Street");
        Step(3);
        // The lamp stands in the scene and is also resolved through its binding, yet it may be
        // injected only once.
        Assert.Equal(["inject", "create"], Lamp.Steps);
        var watchman = Watchman.Last!;
        Assert.True(watchman.SawLight);
        Assert.Same(watchman.Lamp, ((Container)Scenes.Active.Injector!).Resolve<ILamp>());
        Scenes.Load("Empty");
        Step(3);
        Assert.True(watchman.Disposed);
    }

    class Empty : SceneDefinition
    {
        protected override void Build(Scene scene) { }
    }

    [Fact]
    public void Every_request_gets_a_fresh_copy_of_a_template()
    {
        var template = new TemplateOf(() =>
        {
            var post = new SceneObject("Post");
            // The lamp hangs on a child of the copied object, so the search for the component has
            // to go below the root.
            new SceneObject("Light", post.Transform).Add<Lamp>();
            return post;
        });
        _app.Bind<ILamp>().ToComponentOfCopy(template);
        Assert.NotSame(_app.Resolve<ILamp>(), _app.Resolve<ILamp>());
        Assert.Equal(["inject", "create", "inject", "create"], Lamp.Steps);
    }

    [Fact]
    public void What_the_application_puts_on_a_new_object_survives_the_scene()
    {
        Scenes.Register("Empty", () => new Empty());
        _app.Bind<ILamp, Lamp>().ToComponentOfNewObject().Single();
        var lamp = (Lamp)_app.Resolve<ILamp>();
        Scenes.Load("Empty");
        Step(3);
        Assert.False(lamp.IsDestroyed);
        Assert.Equal("Lamp", lamp.Name);
    }

    class Lamps : MemoryPool<ILamp>
    {
        protected override void OnTaken(ILamp item) => ((Lamp)item).Object.SetActive(true);
        protected override void OnReturned(ILamp item) => ((Lamp)item).Object.SetActive(false);
    }

    [Fact]
    public void A_pool_gives_back_what_was_returned_unless_it_was_destroyed()
    {
        _app.BindPool<Lamps, ILamp>().ToComponentOfCopy(new TemplateOf(() =>
        {
            var made = new SceneObject("Lamp");
            made.Add<Lamp>();
            return made;
        }));
        var pool = _app.Resolve<Lamps>();
        var lamp = (Lamp)pool.Take();
        Assert.NotSame(lamp, pool.Take());
        pool.Return(lamp);
        Assert.False(lamp.Object.Active);
        // An object that already lies in the pool is refused, since it could otherwise be handed
        // to two takers.
        Assert.Throws<InvalidOperationException>(() => pool.Return(lamp));
        Assert.Same(lamp, pool.Take());
        Assert.True(lamp.Object.Active);
        pool.Return(lamp);
        EngineObject.DestroyImmediate(lamp.Object);
        // The lamp was destroyed while it lay in the pool, so the pool has to pass over it and
        // make another.
        Assert.NotSame(lamp, pool.Take());
    }
}
