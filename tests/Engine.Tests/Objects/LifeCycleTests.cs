/*
 * Checks the order in which components, templates, routines and scenes get their callbacks, also
 * when a callback throws, moves or destroys its own object. Small components write what they are
 * told to the shared list Calls, which the constructor empties before each test. The tests then
 * compare the list with the expected order or count entries in it.
 */
using System.Collections;

namespace KestovarWords.Engine.Tests;

public class LifeCycleTests : LoopTest
{
    /// <summary>
    /// Static, so that nested components and scenes can write to it without a reference to the
    /// test. This works because the tests take turns.
    /// </summary>
    static readonly List<string> Calls = [];

    public LifeCycleTests() => Calls.Clear();

    sealed class Witness : Component
    {
        /// <summary>
        /// Set in the callback given to Add, which runs before OnCreate, so the first note carries
        /// it already.
        /// </summary>
        public string Tag = "";
        public bool Fails;

        void Note(string what) => Calls.Add(Tag + what);
        protected override void OnCreate() => Note("create");
        protected override void OnEnable() => Note("enable");
        protected override void OnStart() => Note("start");
        protected override void OnUpdate()
        {
            Note("update");
            // Notes before it throws, so the call is recorded even when it fails.
            if (Fails) throw new InvalidOperationException("on purpose");
        }
        protected override void OnLateUpdate() => Note("late");
        protected override void OnDisable() => Note("disable");
        protected override void OnDestroy() => Note("destroy");
    }

    [Fact]
    public void Callbacks_come_in_the_promised_order()
    {
        var thing = new SceneObject("Thing");
        thing.Add<Witness>();
        Step();
        EngineObject.Destroy(thing);
        // Destroy only marks the object; it lives through the next frame, which is why the list
        // shows a second update and late.
        Assert.True(thing != null);
        Step();
        // The variable still holds its reference. The comparison is the engine's own operator,
        // which treats a destroyed object as null; a pattern such as is null would not.
        Assert.True(thing == null);
        Assert.Equal("create enable start update late update late disable destroy", string.Join(' ', Calls));
    }

    [Fact]
    public void A_template_runs_its_callbacks_only_when_the_tree_stands_injected_under_its_parent()
    {
        var parent = new SceneObject("Parent");
        parent.SetActive(false);
        var injector = new Recorder();
        var template = new TemplateOf(() =>
        {
            var root = new SceneObject("Root");
            root.Add<Witness>(w => w.Tag = "root-");
            new SceneObject("Child", root.Transform).Add<Witness>(w => w.Tag = "child-");
            return root;
        });

        template.Instantiate(parent.Transform, injector);
        // The tree is built and injected, but under an inactive parent no component has been
        // created yet.
        Assert.Equal(["inject"], Calls);
        parent.SetActive(true);
        // A parent is created and enabled before its child is created, so a child can rely on a
        // root that is ready.
        Assert.Equal(["inject", "root-create", "root-enable", "child-create", "child-enable"], Calls);
    }

    sealed class Recorder : IInjector
    {
        public void InjectTree(SceneObject root) => Calls.Add("inject");
    }

    [Fact]
    public void A_failing_callback_ends_only_itself()
    {
        // Made first, so that its exception comes before the other's turn in the frame.
        new SceneObject("Bad").Add<Witness>(w => w.Fails = true);
        new SceneObject("Good").Add<Witness>(w => w.Tag = "good-");
        Step(2);
        Assert.Equal(2, Calls.Count(call => call == "good-update"));
    }

    /// <summary>
    /// Changes the order of the siblings while the parent is still going through them.
    /// </summary>
    sealed class Climber : Component
    {
        protected override void OnEnable() => Transform.SetAsLastSibling();
        protected override void OnDisable() => Transform.SetAsLastSibling();
    }

    [Fact]
    public void A_child_that_changes_places_keeps_no_other_from_being_woken_or_destroyed()
    {
        var parent = new SceneObject("Parent");
        parent.SetActive(false);
        new SceneObject("Climber", parent.Transform).Add<Climber>();
        foreach (var tag in new[] { "a-", "b-" })
            new SceneObject(tag, parent.Transform).Add<Witness>(w => w.Tag = tag);
        // Waking the climber turns climber, a, b into a, b, climber. A walk by index over the live
        // list would then pass over a.
        parent.SetActive(true);
        EngineObject.DestroyImmediate(parent);
        // Sorted, because only the number of calls matters here: each must come exactly once.
        Assert.Equal(["a-create", "a-destroy", "a-disable", "a-enable", "b-create", "b-destroy", "b-disable", "b-enable"], Calls.Order());
    }

    sealed class Quitter : Component
    {
        /// <summary>
        /// Enters the destruction again while it is under way, since disabling is part of it.
        /// </summary>
        protected override void OnDisable() => DestroyImmediate(Object);
        protected override void OnDestroy() => Calls.Add("destroy");
    }

    [Fact]
    public void What_destroys_itself_on_its_way_out_is_destroyed_once()
    {
        var quitter = new SceneObject("Quitter").Add<Quitter>();
        EngineObject.DestroyImmediate(quitter.Object);
        Assert.Equal(["destroy"], Calls);
    }

    [Fact]
    public void Routines_take_their_first_step_at_once_and_end_with_their_object()
    {
        var host = new SceneObject("Host").Add<Witness>();
        var steps = 0;
        host.StartRoutine(Count());
        // StartRoutine runs up to the first yield before it returns, without a step.
        Assert.Equal(1, steps);
        Step(3);
        Assert.Equal(1, steps);
        // After 0.3 seconds the wait of 0.45 still holds; it is over in the fifth step.
        Step(3);
        Assert.Equal(2, steps);
        host.Object.SetActive(false);
        host.Object.SetActive(true);
        Step(10);
        // Switching the object off ended the routine for good. Waking it again doesn't resume it,
        // though a full second has passed.
        Assert.Equal(2, steps);

        IEnumerator Count()
        {
            while (true)
            {
                steps++;
                yield return new WaitSeconds(0.45f);
            }
        }
    }

    [Fact]
    public void A_scene_is_gone_before_the_next_one_is_made()
    {
        Scenes.Register("First", () => new TestScene("first-"));
        Scenes.Register("Second", () => new TestScene("second-"));
        Scenes.Load("First");
        Step(3);
        Calls.Clear();
        var loading = Scenes.Load("Second");
        Step();
        Assert.Equal(0.9f, loading.Progress);
        // The old scene still ran in the frame just stepped, so its updates are cleared away
        // before the change itself is watched.
        Calls.Clear();
        Step();
        Assert.True(loading.IsDone);
        // The old objects go first, then what the old scene holds, and only then is the new one
        // built. Later calls of the new scene are cut off by Take.
        Assert.Equal(["first-disable", "first-destroy", "first-disposed", "second-build", "second-create"], Calls.Take(5));
        // An unknown name fails in the call itself, not in a later frame.
        Assert.Throws<ArgumentException>(() => Scenes.Load("Third"));
    }

    /// <summary>
    /// Serves as its own injector, so its single Dispose stands for the end of both.
    /// </summary>
    sealed class TestScene(string tag) : SceneDefinition, IInjector, IDisposable
    {
        protected override void Build(Scene scene)
        {
            Calls.Add(tag + "build");
            new SceneObject("Root").Add<Witness>(w => w.Tag = tag);
        }

        protected override IInjector CreateInjector(Scene scene) => this;
        public void InjectTree(SceneObject root) { }
        public void Dispose() => Calls.Add(tag + "disposed");
    }
}
