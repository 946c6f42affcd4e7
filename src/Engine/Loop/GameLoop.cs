namespace KestovarWords.Engine;

/// Places in a frame where the engine's own parts take their turn.
public enum Phase
{
    Input,
    Motion,
    Layout,
    PreDraw,
    Draw,
}

/// Runs everything, frame by frame. A test steps it by hand and gives the seconds; the program steps it with its window.
public sealed class GameLoop : IDisposable
{
    const int PhaseCount = (int)Phase.Draw + 1;

    readonly SynchronizationContext? _contextBefore = SynchronizationContext.Current;
    readonly MainThread _mainThread;
    readonly ComponentList _updates = new(static component => component.CallUpdate());
    readonly ComponentList _lateUpdates = new(static component => component.CallLateUpdate());
    readonly ComponentList _fixedUpdates = new(static component => component.CallFixedUpdate());
    readonly List<Component> _starts = [];
    readonly List<EngineObject> _destroyed = [];
    readonly List<Action>[] _phases = [.. Enumerable.Range(0, PhaseCount).Select(_ => new List<Action>())];
    List<Action> _betweenFrames = [];
    double _fixedTime;

    /// The one that runs. Only the program's start and end, and what goes on beside the game, may find none.
    public static GameLoop Current { get; private set; } = null!;

    internal RoutineRunner Routines { get; } = new();

    internal FrameWaits Waits { get; } = new();

    /// Changes with every change of the tree, so that draw and hit orders can be kept between frames.
    public int TreeVersion { get; internal set; }

    /// What lies in front of what: for drawing and for the pointer.
    public DrawOrder DrawOrder { get; } = new();

    public Painter Painter { get; }

    public bool IsPaused { get; private set; }

    public bool QuitRequested { get; private set; }

    public event Action<bool>? Paused;

    public GameLoop()
    {
        Current?.Dispose();
        Current = this;
        _mainThread = MainThread.Install();
        Time.Reset();
        Scenes.Reset();
        Layout.Reset();
        PointerInput.Reset();
        Keyboard.Reset();
        On(Phase.Input, Keyboard.Run);
        On(Phase.Input, PointerInput.Run);
        Tweens.Reset();
        Animations.Reset();
        On(Phase.Motion, Tweens.Advance);
        On(Phase.Motion, Animations.Advance);
        On(Phase.Layout, Layout.Run);
        Audio.Reset();
        On(Phase.PreDraw, Audio.Tell);
        Paused += Audio.SetPaused;
        Paused += _ => PointerInput.Drop();
        Painter = new Painter(DrawOrder);
        On(Phase.Draw, Painter.Draw);
    }

    /// Adds a step to a phase of every frame.
    public void On(Phase phase, Action step) => _phases[(int)phase].Add(step);

    public void Step(float seconds)
    {
        RunBetweenFrames();
        Time.Advance(seconds, IsPaused);
        Run(Phase.Input);
        RunStarts();
        RunFixedSteps();
        _updates.Run();
        Routines.ResumeDue();
        Run(Phase.Motion);
        _mainThread.Pump();
        Waits.CompleteDue();
        _lateUpdates.Run();
        RunStarts();
        DestroyMarked();
        Run(Phase.Layout);
        Run(Phase.PreDraw);
        Run(Phase.Draw);
        Routines.ResumeEndOfFrame();
        Waits.CompleteEndOfFrame();
        // What is replaced at the end of a frame is never drawn beside what replaces it.
        DestroyMarked();
    }

    /// The window was minimised or restored. True and false strictly alternate.
    public void SetPaused(bool paused)
    {
        if (paused == IsPaused) return;
        IsPaused = paused;
        foreach (var component in SceneObject.FindAll<Component>().ToArray())
            if (component.Callbacks.Pause && component.Created)
                component.CallPause(paused);
        Paused?.Invoke(paused);
    }

    /// Ends the program after the current frame.
    public void RequestQuit() => QuitRequested = true;

    /// Pause, quit event, then every scene goes: the same order however the game ends.
    public void Quit()
    {
        SetPaused(true);
        foreach (var component in SceneObject.FindAll<Component>().ToArray())
            if (component.Callbacks.Quit && component.Created)
                component.CallQuit();
        Scenes.Reset();
        _mainThread.Pump();
        Audio.WaitUntilClosed();
    }

    public void Dispose()
    {
        if (Current != this) return;
        Scenes.Reset();
        SynchronizationContext.SetSynchronizationContext(_contextBefore);
        Current = null!;
    }

    internal void BetweenFrames(Action action) => _betweenFrames.Add(action);

    internal void DestroyLater(EngineObject target) => _destroyed.Add(target);

    internal void Join(Component component)
    {
        if (!component.Started)
        {
            if (component.Callbacks.Start) _starts.Add(component);
            else component.Started = true;
        }
        if (component.Callbacks.Update) _updates.Add(component);
        if (component.Callbacks.LateUpdate) _lateUpdates.Add(component);
        if (component.Callbacks.FixedUpdate) _fixedUpdates.Add(component);
    }

    internal void Leave(Component component)
    {
        if (!component.Started) _starts.Remove(component);
        if (component.Callbacks.Update) _updates.Remove(component);
        if (component.Callbacks.LateUpdate) _lateUpdates.Remove(component);
        if (component.Callbacks.FixedUpdate) _fixedUpdates.Remove(component);
    }

    void RunBetweenFrames()
    {
        if (_betweenFrames.Count == 0) return;
        var actions = _betweenFrames;
        _betweenFrames = [];
        foreach (var action in actions) action();
    }

    void RunStarts()
    {
        while (_starts.Count > 0)
        {
            var component = _starts[0];
            _starts.RemoveAt(0);
            component.Started = true;
            component.CallStart();
        }
    }

    void RunFixedSteps()
    {
        _fixedTime += Time.Delta;
        for (; _fixedTime >= Time.FixedDelta; _fixedTime -= Time.FixedDelta) _fixedUpdates.Run();
    }

    void Run(Phase phase)
    {
        var steps = _phases[(int)phase];
        for (var i = 0; i < steps.Count; i++)
        {
            try
            {
                steps[i]();
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
    }

    void DestroyMarked()
    {
        for (var i = 0; i < _destroyed.Count; i++) EngineObject.DestroyImmediate(_destroyed[i]);
        _destroyed.Clear();
    }
}

/// Components that want a call each frame, in the order in which they were switched on.
sealed class ComponentList(Action<Component> call)
{
    readonly List<Component?> _components = [];
    bool _hasGaps;

    public void Add(Component component) => _components.Add(component);

    public void Remove(Component component)
    {
        var index = _components.IndexOf(component);
        if (index < 0) return;
        _components[index] = null;
        _hasGaps = true;
    }

    public void Run()
    {
        // What joins during the walk has its first call in the next frame.
        var count = _components.Count;
        for (var i = 0; i < count; i++)
            if (_components[i] is { Started: true } component)
                call(component);
        if (!_hasGaps) return;
        _components.RemoveAll(static component => component is null);
        _hasGaps = false;
    }
}
