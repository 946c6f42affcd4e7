/*
 * Checks the life of a controller: how it disposes of itself and its children, how it hands out a
 * result, and how the create command passes parameters to it. Screen is a scripted controller
 * whose start phase is a delegate given by the test, and its Log records endings in order. Tasks
 * that depend on frames only advance when a test calls Step, so a check before a Step sees the
 * task still pending.
 */
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Framework;

namespace KestovarWords.Tests;

public class ControllerTests : LoopTest
{
    /// <summary>
    /// Writes its name when it is disposed, so a name that is missing or doubled in the log shows a
    /// child forgotten or ended twice.
    /// </summary>
    class Child(List<string> log, string name) : IDisposable
    {
        public void Dispose() => log.Add(name);
    }

    /// <summary>
    /// Opens the protected members of the base class to the tests. The delegate receives the screen
    /// itself, so a script can press a result in the middle of the start.
    /// </summary>
    class Screen(Func<Screen, Task> start) : BaseControllerWithResult<int>
    {
        public readonly List<string> Log = [];
        public int Completions;

        public Screen() : this(_ => Task.CompletedTask) { }

        /// <summary>
        /// Children write to the log of their screen, which puts its ending and theirs into one
        /// order.
        /// </summary>
        public void Own(string name) => Own(new Child(Log, name));
        public void Own(IDisposable child) => AddChild(child);
        public void LetGo(IDisposable child, bool dispose) => RemoveChild(child, dispose);
        public void Press(int result) => CompleteWithResult(result);
        protected override Task OnStartAsync() => start(this);
        protected override Task OnCompleteAsync()
        {
            Completions++;
            return Task.CompletedTask;
        }
        /// <summary>
        /// Notes the flag at this moment because it must still be false here and turn true only
        /// once disposal is through.
        /// </summary>
        protected override void OnDispose() => Log.Add($"dispose, dead: {IsControllerDead}");
    }

    [Fact]
    public void A_controller_ends_once_before_its_children_and_they_in_order()
    {
        var screen = new Screen();
        screen.Own("first");
        screen.Own("second");
        screen.Dispose();
        // The second call must change nothing, so each entry appears only once.
        screen.Dispose();
        Assert.Equal(["dispose, dead: False", "first", "second"], screen.Log);
        Assert.True(screen.IsControllerDead);
    }

    [Fact]
    public void What_a_controller_has_let_go_outlives_it_unless_it_ended_with_that()
    {
        var screen = new Screen();
        Child[] children = [new(screen.Log, "kept"), new(screen.Log, "ended")];
        foreach (var child in children) screen.Own(child);
        // A child let go without dispose belongs to the caller again, so "kept" never shows up.
        // The other one ends at once, ahead of the screen, and not a second time with it.
        screen.LetGo(children[0], dispose: false);
        screen.LetGo(children[1], dispose: true);
        screen.Dispose();
        Assert.Equal(["ended", "dispose, dead: False"], screen.Log);
    }

    [Fact]
    public void One_part_that_fails_to_end_keeps_no_other_from_it()
    {
        var screen = new Screen();
        // Failures come from two sides, a callback on the token and the first child. Neither may
        // escape from Dispose or keep "level" from being ended.
        screen.DisposeToken.Register(() => throw new FormatException("A test fails here on purpose."));
        screen.Own(new DisposableSource(() => throw new FormatException("A test fails here on purpose.")));
        screen.Own("level");
        screen.Dispose();
        Assert.Equal("level", screen.Log[^1]);
    }

    [Fact]
    public void The_first_result_wins_and_comes_before_the_start_has_ended()
    {
        var screen = new Screen(async screen =>
        {
            // Pressed before the first await, so the result is there as soon as GetResultAsync
            // returns, while the start is still waiting for its frame.
            screen.Press(1);
            await Frames.Next();
            screen.Press(2);
        });
        var result = screen.GetResultAsync(default);
        Assert.Equal(1, ResultOf(result));
        // Lets the first start run on to its second press, which comes too late to change
        // anything.
        Step();
        Assert.Equal(1, ResultOf(screen.GetResultAsync(default)));
        // Each call to GetResultAsync goes through a completion of its own.
        Assert.Equal(2, screen.Completions);
    }

    [Fact]
    public void A_failed_start_reaches_whoever_waits_unless_there_is_a_result()
    {
        var screen = new Screen(_ => throw new FormatException("A test fails here on purpose."));
        Assert.Throws<FormatException>(() => ResultOf(screen.GetResultAsync(default)));
        // Once a result is set, a later error in the start no longer reaches the one who waits.
        screen = new Screen(screen =>
        {
            screen.Press(4);
            throw new FormatException("A test fails here on purpose.");
        });
        Assert.Equal(4, ResultOf(screen.GetResultAsync(default)));
    }

    [Fact]
    public void A_cancelled_run_gives_the_default_once_its_start_returns()
    {
        using var caller = new CancellationTokenSource();
        var screen = new Screen(screen => Frames.Seconds(0.25));
        var result = screen.GetResultAsync(caller.Token);
        // Cancelling does not cut the start short: the result stays open after one frame and turns
        // into the default only when the quarter second is over. The completion still runs once.
        caller.Cancel();
        Step();
        Assert.False(result.IsCompleted);
        Step(3);
        Assert.Equal(0, ResultOf(result));
        Assert.Equal(1, screen.Completions);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nobody_waits_for_a_screen_that_is_gone(bool startFails)
    {
        // A start that returns or is cancelled without a result leaves the wait open, as the
        // result may come later.
        var screen = new Screen(screen => startFails ? Task.FromCanceled(new CancellationToken(true)) : Task.CompletedTask);
        var result = screen.GetResultAsync(default);
        Step();
        Assert.False(result.IsCompleted);
        screen.Dispose();
        // Disposal does not end the wait on the spot. It ends within the next two frames with the
        // default, and OnCompleteAsync is not called.
        Assert.False(result.IsCompleted);
        Step(2);
        Assert.Equal(0, ResultOf(result));
        Assert.Equal(0, screen.Completions);
        // Asking a screen that is already disposed ends in the same way instead of hanging.
        var late = screen.GetResultAsync(default);
        Step(2);
        Assert.Equal(0, ResultOf(late));
    }

    record Level(int Number);
    record Word(Level Level);
    class Grid(Level level, ICreateControllerCommand create) : BaseController
    {
        public int Number => level.Number;
        /// <summary>
        /// Made while Grid itself is under construction, so the parameter given for Grid must still
        /// be in force for this nested call.
        /// </summary>
        public Word Word { get; } = create.Execute<Word>();
        protected override void OnDispose() { }
    }

    [Fact]
    public void Parameters_reach_a_controller_and_what_it_makes_and_are_gone_afterwards()
    {
        var container = new Container("app");
        container.Bind<ICreateControllerCommand, CreateControllerCommand>();
        container.BindController<Grid>();
        container.BindController<Word>();
        container.Bind<Level>().ToInstance(new Level(1));
        var create = container.Resolve<ICreateControllerCommand>();
        // The parameter goes before the bound Level(1), both in Grid and in the Word that it
        // makes.
        var grid = create.Execute<Grid, Level>(new Level(7));
        Assert.Equal((7, 7), (grid.Number, grid.Word.Level.Number));
        // Afterwards Level cannot be resolved at all, not even the instance bound above, and so a
        // Grid without a parameter fails.
        Assert.False(container.TryResolve<Level>(out _));
        Assert.Throws<ContainerException>(() => create.Execute<Grid>());
        // The type passed in is what gets resolved. It exists in the container but is no Grid, so
        // the cast fails.
        Assert.Throws<InvalidCastException>(() => create.Execute<Grid>(typeof(ICreateControllerCommand)));
    }
}
