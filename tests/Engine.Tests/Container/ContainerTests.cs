/*
 * Pins down the rules of the dependency container: how long objects live, which of two nested
 * containers answers, how values reach constructors and Construct methods, and what is disposed.
 * Each test binds small nested types in the parent, the child or both, resolves them, and compares
 * identities, messages or the order of steps. xUnit makes a new instance of the class for each
 * test, so bindings don't leak from one to the next. The static counter in Fragile does outlive a
 * test, which is why its test sets it first.
 */
namespace KestovarWords.Engine.Tests;

public class ContainerTests
{
    interface IPurse;
    interface IBell;
    interface IMissing;
    class Purse : IPurse;
    class Bell : IBell, IDisposable
    {
        public int Disposed;
        public virtual void Dispose() => Disposed++;
    }
    record Shop(IPurse Purse, IBell Bell);
    record Street(Shop Shop, int Number);
    record Poor(IMissing Missing);
    record Deep(Poor Poor);

    readonly Container _app = new("app");
    readonly Container _scene;

    /// <summary>
    /// The scene has the application as its parent, so what it can't answer itself is looked for
    /// there.
    /// </summary>
    public ContainerTests() => _scene = new Container("scene", _app);

    [Fact]
    public void A_transient_is_new_for_everybody_and_a_single_is_shared()
    {
        _app.Bind<IPurse, Purse>();
        _app.Bind<IBell, Bell>().Single();
        _app.Bind<Shop>();
        Shop first = _app.Resolve<Shop>(), second = _app.Resolve<Shop>();
        Assert.NotSame(first.Purse, second.Purse);
        Assert.Same(first.Bell, second.Bell);
    }

    [Fact]
    public void A_missing_binding_names_what_is_missing_where_and_who_asked()
    {
        _app.Bind<Poor>().Single();
        _scene.Bind<Deep>();
        var error = Assert.Throws<ContainerException>(() => _scene.Resolve<Deep>());
        // Poor is a single of the application, so its needs are looked for from there and the
        // message leaves out the scene. The askers are listed from the nearest to the outermost.
        Assert.Equal("Nothing is bound to IMissing in app. Asked for by Poor, for Deep.", error.Message);
        Assert.Equal("Nothing is bound to IMissing with the identifier \"old\" in scene or app.",
            Assert.Throws<ContainerException>(() => _scene.Resolve<IMissing>("old")).Message);
        // A failure leaves nothing behind.
        _app.Bind<IMissing>().ToFactory(_ => null);
        // Null from a factory counts as an answer, so the second try builds Poor with a null
        // member instead of reporting a missing binding.
        Assert.Null(_scene.Resolve<Deep>().Poor.Missing);
    }

    /// <summary>
    /// Receives the container that makes it, which needs no binding of its own and so shows who did
    /// the work.
    /// </summary>
    record Hen(Container Container);

    [Fact]
    public void A_single_is_made_by_the_container_that_binds_it_and_a_transient_by_the_one_asked()
    {
        _app.Bind<Hen>().Single();
        _app.Bind<Purse>();
        Assert.Same(_app, _scene.Resolve<Hen>().Container);
        // Replaces the single with a transient. The binding still lies in the application, but now
        // the scene makes the object because the scene was asked.
        _app.Rebind<Hen>();
        Assert.Same(_scene, _scene.Resolve<Hen>().Container);
    }

    [Fact]
    public void The_nearest_container_wins_for_one_and_the_parents_come_first_in_lists()
    {
        var (old, young, youngest) = (new Purse(), new Purse(), new Purse());
        _app.Bind<IPurse>().ToInstance(old);
        Assert.Same(old, _scene.Resolve<IPurse>());
        _scene.Bind<IPurse>().ToInstance(young);
        Assert.Same(young, _scene.Resolve<IPurse>());
        // A second binding in the same container makes a request for one object ambiguous, as the
        // last assertion shows, while lists simply take in both.
        _scene.Bind<IPurse>().ToInstance(youngest);
        Assert.Equal([old, young, youngest], _scene.Resolve<IReadOnlyList<IPurse>>());
        Assert.Equal([old, young, youngest], _scene.Resolve<IPurse[]>());
        Assert.Equal([old], _app.ResolveAll<IPurse>());
        // A list of something that nobody bound is empty, not an error.
        Assert.Empty(_scene.Resolve<List<IBell>>());
        Assert.Contains("bound 2 times in scene", Assert.Throws<ContainerException>(() => _scene.Resolve<IPurse>()).Message);
    }

    [Fact]
    public void Two_installers_that_bind_the_same_class_mean_one_binding()
    {
        _app.Bind<IBell, Bell>().Single();
        _app.Bind<IBell, Bell>().SingleAtStart();
        _app.Start();
        // Unlike two instances bound to one contract, the repeated class leaves a single entry, so
        // asking for one object isn't ambiguous.
        Assert.Same(_app.Resolve<IBell>(), Assert.Single(_app.ResolveAll<IBell>()));
    }

    class Loud : Bell, IPurse;

    [Fact]
    public void One_object_can_stand_behind_several_contracts_and_identifiers_tell_bindings_apart()
    {
        _app.BindAll<Loud>().Single();
        _app.Bind<IPurse, Purse>("spare");
        Assert.Same(_app.Resolve<IBell>(), _app.Resolve<IPurse>());
        Assert.Same(_app.Resolve<IBell>(), _app.Resolve<Loud>());
        Assert.IsType<Purse>(_app.Resolve<IPurse>("spare"));
        // The compiler accepts this although Purse is no IBell; the mismatch shows only when the
        // binding is resolved.
        _app.Bind<IBell>("broken").To<Purse>();
        Assert.Throws<ContainerException>(() => _app.Resolve<IBell>("broken"));
    }

    class Web
    {
        public Ping? Ping;
        public bool PingWasReady;
        void Construct(Ping ping) => (Ping, PingWasReady) = (ping, ping.Ready);
    }

    class Ping
    {
        [Inject] readonly Web _web = null!;
        public Web Web => _web;
        public bool Ready;
        /// <summary>
        /// Injected members are set before Construct runs, so the field is already there to be
        /// looked at.
        /// </summary>
        void Construct() => Ready = _web is not null;
    }

    [Fact]
    public void Two_singles_can_refer_to_each_other_outside_their_constructors()
    {
        _app.Bind<Web>().SingleAtStart();
        _app.Bind<Ping>().Single();
        // Start makes Web, whose Construct needs Ping. Ping is made meanwhile, gets the unfinished
        // Web into its field, runs its own Construct and only then is handed to Web. With
        // constructor parameters on both sides neither could be made first.
        _app.Start();
        var web = _app.Resolve<Web>();
        Assert.Same(web, web.Ping!.Web);
        Assert.True(web.PingWasReady);
    }

    class BaseScreen
    {
        public readonly List<string> Steps = [];
        [Inject] protected IPurse Purse { get; private init; } = null!;
        protected void Construct(IBell bell) => Steps.Add($"base {bell is not null} {Purse is not null}");
    }

    class Screen : BaseScreen
    {
        /// <summary>
        /// No int is bound in the test, so the default of 7 is used, which gives "Harbour 7".
        /// </summary>
        void Construct([Inject("title")] string title, int level = 7) => Steps.Add($"{title} {level}");
    }

    [Fact]
    public void Members_come_before_Construct_and_the_base_class_before_the_derived()
    {
        _app.Bind<IPurse, Purse>();
        _app.Bind<IBell, Bell>();
        _app.Bind<string>("title").ToInstance("Harbour");
        Assert.Equal(["base True True", "Harbour 7"], _app.Create<Screen>().Steps);
    }

    class Fragile
    {
        public static int Failures;
        void Construct()
        {
            // Compares before it counts down: with 1 the first call throws and leaves 0, and the
            // second passes and leaves -1.
            if (Failures-- > 0) throw new FormatException("broken");
        }
    }

    [Fact]
    public void A_single_whose_Construct_fails_is_made_anew_next_time()
    {
        Fragile.Failures = 1;
        _app.Bind<Fragile>().Single();
        Assert.Throws<FormatException>(() => _app.Resolve<Fragile>());
        Assert.Same(_app.Resolve<Fragile>(), _app.Resolve<Fragile>());
        // Below zero means that Construct ran again after the failure; a half-made object kept
        // from the first try would have left 0.
        Assert.True(Fragile.Failures < 0);
    }

    record Chicken(Egg Egg);
    record Egg(Chicken Chicken);

    class Room
    {
        public readonly Room? Inner;
        public Room(Container container, Depth depth)
        {
            // Each room asks for another with a depth one lower, so a depth of 2 gives three
            // rooms, and the innermost has no Inner.
            if (depth.Value > 0) Inner = container.ResolveWith<Room, Depth>(new Depth(depth.Value - 1));
        }
    }

    record Depth(int Value);

    [Fact]
    public void A_circle_is_an_error_but_a_transient_may_recur_below_new_parameters()
    {
        _app.Bind<Chicken>();
        _app.Bind<Egg>().Single();
        _app.Bind<Room>();
        Assert.Equal("Chicken needs itself. Asked for by Egg, for Chicken.", Assert.Throws<ContainerException>(() => _app.Resolve<Chicken>()).Message);
        Assert.NotNull(_app.ResolveWith<Room, Depth>(new Depth(2)).Inner!.Inner);
        _app.Rebind<Room>().Single();
        Assert.Throws<ContainerException>(() => _app.ResolveWith<Room, Depth>(new Depth(2)));
    }

    [Fact]
    public void A_parameter_is_seen_by_one_creation_and_all_made_during_it()
    {
        _app.Bind<IPurse, Purse>();
        _app.Bind<IBell, Bell>();
        _scene.Bind<Shop>();
        _scene.Bind<Street>();
        _scene.Bind<int>().ToInstance(1);
        var shop = new Shop(new Purse(), new Bell());
        Assert.Same(shop, _scene.ResolveWith<Street, Shop>(shop).Shop);
        // The parameter goes before the bound 1, but only for this call; the next request gets 1
        // again.
        Assert.Equal(5, _scene.ResolveWith<Street, int>(5).Number);
        Assert.Equal(1, _scene.Resolve<Street>().Number);
        Assert.Throws<ContainerException>(() => _scene.ResolveWith<IMissing, int>(5));
        Assert.Equal(1, _scene.Resolve<int>());
        // What the application shares must not depend on who was first to ask.
        _app.Bind<Poor>().Single();
        // The parameter would fit what Poor lacks, yet a single of the application doesn't get to
        // see it, so the creation fails.
        Assert.Throws<ContainerException>(() => _scene.ResolveWith<Poor, IMissing>(null!));
    }

    [Fact]
    public void Arguments_go_to_the_object_itself()
    {
        _app.Bind<IPurse, Purse>();
        _app.Bind<IBell, Bell>();
        _app.Bind<Shop>();
        Assert.Equal(3, _app.Create<Street>(3).Number);
        _app.Bind<Street>().WithArguments(4);
        // Bound arguments serve each creation anew, so both transients get the 4.
        Assert.Equal((4, 4), (_app.Resolve<Street>().Number, _app.Resolve<Street>().Number));
        // An argument that nothing takes is an error, which catches calls with a wrong or
        // superfluous value.
        Assert.Contains("no use for the argument String", Assert.Throws<ContainerException>(() => _app.Create<Purse>("coins")).Message);
    }

    class Logged(List<string> log, string name) : IDisposable
    {
        public void Dispose()
        {
            log.Add(name);
            // Being the youngest, this one is disposed first, so "first" reaches the log only if
            // the container carries on after the exception and keeps it to itself.
            if (name == "third") throw new FormatException("A failing one doesn't keep the others alive.");
        }
    }

    [Fact]
    public void Singles_bound_as_disposable_end_with_the_container_the_youngest_first()
    {
        List<string> log = [];
        foreach (var name in (string[])["first", "never made", "third"])
            _app.Bind<Logged>(name).Also<IDisposable>().WithArguments(log, name).Single();
        // Lacks the contract IDisposable in its binding, so the container leaves it alone although
        // the class has a Dispose. "never made" is missing from the log for another reason: nobody
        // resolved it.
        _app.Bind<Logged>("owned by others").WithArguments(log, "owned by others").Single();
        foreach (var name in (string[])["first", "third", "owned by others"]) _app.Resolve<Logged>(name);
        _app.Dispose();
        // A second Dispose must do nothing, or names would appear twice in the log.
        _app.Dispose();
        Assert.Equal(["third", "first"], log);
        Assert.Throws<ObjectDisposedException>(() => _app.Resolve<Logged>("first"));
    }
}
