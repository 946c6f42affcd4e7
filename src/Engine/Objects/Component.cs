/*
 * Carries a behaviour through its life on a scene object, from creation through switching on and
 * off to its end. SyncActivity compares the component's own switch with the state of its object
 * and runs OnCreate, OnEnable and OnDisable as they are due; Retire takes the component out for
 * good. These callbacks run through Guard, so an exception goes to the log instead of the caller.
 * ComponentCallbacks finds out by reflection which of the remaining callbacks a type overrides,
 * and the Call methods are the way in to those.
 */
using System.Collections;
using System.Reflection;

namespace KestovarWords.Engine;

/// A behaviour of a scene object. Override the callbacks you need: the others cost nothing.
public abstract class Component : EngineObject
{
    bool _enabled = true;
    bool _isRetiring;
    List<Routine>? _routines;

    public SceneObject Object { get; internal set; } = null!;

    public Transform Transform => Object.Transform;

    /// The object's place in the interface, or null for an object of the plain world.
    public LayoutRect? LayoutRect => Object.Transform as LayoutRect;

    /// <summary>
    /// A component has no name of its own: renaming it renames the object and so shows on its
    /// sibling components.
    /// </summary>
    public override string Name { get => Object.Name; set => Object.Name = value; }

    internal ComponentCallbacks Callbacks { get; }

    internal bool Created { get; private set; }

    /// Whether a container has given it what it asks for.
    internal bool Injected { get; set; }

    internal bool Started { get; set; }

    /// Whether the component takes part right now: switched on, on an active object.
    public bool ActiveAndEnabled { get; private set; }

    /// <summary>
    /// GetType gives the concrete subclass even while this base constructor runs, so the flags fit
    /// the final type.
    /// </summary>
    protected Component() => Callbacks = ComponentCallbacks.Of(GetType());

    public bool Enabled
    {
        get => _enabled;
        set
        {
            _enabled = value;
            // Before the component has an object, the switch is only remembered; a later
            // SyncActivity takes it into account.
            if (!IsDestroyed && Object is not null) SyncActivity();
        }
    }

    public T? Get<T>() where T : class => Object.Get<T>();

    public IEnumerable<T> GetAll<T>() where T : class => Object.GetAll<T>();

    public T? GetInChildren<T>(bool includeInactive = false) where T : class => Object.GetInChildren<T>(includeInactive);

    public T? GetInParent<T>() where T : class => Object.GetInParent<T>();

    /// Runs the routine's first step at once. Routines end with the deactivation of their object.
    public Routine StartRoutine(IEnumerator steps)
    {
        var routine = new Routine(this, steps);
        // Only the object's activity counts here, so a switched-off component on an active object
        // can still start routines. On refusal the caller gets a stopped routine, not null.
        if (!Object.Active)
        {
            Log.Warning($"{this} can't start a routine: its object is inactive.");
            routine.Stop();
            return routine;
        }
        (_routines ??= []).Add(routine);
        // The routine is listed before its first step runs, so that StopAllRoutines reaches it
        // even when called from that step.
        GameLoop.Current.Routines.Start(routine);
        return routine;
    }

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopAllRoutines()
    {
        if (_routines is null) return;
        // Goes over a copy, because Forget may take routines out of the list during the loop.
        foreach (var routine in _routines.ToArray()) routine.Stop();
    }

    internal void Forget(Routine routine) => _routines?.Remove(routine);

    protected virtual void OnCreate() { }
    protected virtual void OnEnable() { }
    protected virtual void OnStart() { }
    protected virtual void OnUpdate() { }
    protected virtual void OnLateUpdate() { }
    protected virtual void OnFixedUpdate() { }
    protected virtual void OnDisable() { }
    protected virtual void OnDestroy() { }
    protected virtual void OnSizeChanged() { }
    protected virtual void OnTransformChildrenChanged() { }
    protected virtual void OnTransformParentChanged() { }
    protected virtual void OnApplicationPause(bool paused) { }
    protected virtual void OnApplicationQuit() { }

    internal void CallStart() => Guard(static c => c.OnStart());
    internal void CallUpdate() => Guard(static c => c.OnUpdate());
    internal void CallLateUpdate() => Guard(static c => c.OnLateUpdate());
    internal void CallFixedUpdate() => Guard(static c => c.OnFixedUpdate());
    internal void CallSizeChanged() => Guard(static c => c.OnSizeChanged());
    internal void CallChildrenChanged() => Guard(static c => c.OnTransformChildrenChanged());
    internal void CallParentChanged() => Guard(static c => c.OnTransformParentChanged());
    internal void CallQuit() => Guard(static c => c.OnApplicationQuit());
    internal void CallPause(bool paused)
    {
        // Two fixed lambdas instead of one that captures the flag, which would allocate a closure
        // with each call.
        if (paused) Guard(static c => c.OnApplicationPause(true));
        else Guard(static c => c.OnApplicationPause(false));
    }

    /// Brings the component in step with its object and its own switch.
    internal void SyncActivity()
    {
        // OnCreate waits for the first time the object is active and runs even if the component is
        // switched off. Created is set first, so that a nested SyncActivity can't run it twice.
        if (Object.Active && !Created && !IsDestroyed)
        {
            Created = true;
            Guard(static c => c.OnCreate());
        }
        // Worked out only after OnCreate, which may itself have changed the switch or the object.
        var active = _enabled && Object.Active && Created && !IsDestroyed;
        if (active == ActiveAndEnabled) return;
        // Set before the callback, so that OnEnable and OnDisable see the new state and a nested
        // call with nothing to change returns above.
        ActiveAndEnabled = active;
        if (this is Layered) GameLoop.Current.TreeVersion++;
        if (active)
        {
            GameLoop.Current.Join(this);
            Guard(static c => c.OnEnable());
        }
        else
        {
            GameLoop.Current.Leave(this);
            Guard(static c => c.OnDisable());
        }
    }

    internal override void DestroyNow()
    {
        if (IsDestroyed) return;
        // Retire comes before the removal, so that the last callbacks run while the object still
        // holds the component.
        Retire();
        Object.Remove(this);
    }

    internal void Retire()
    {
        // Its last callbacks may destroy it or its object once more.
        if (_isRetiring) return;
        _isRetiring = true;
        StopAllRoutines();
        if (ActiveAndEnabled)
        {
            ActiveAndEnabled = false;
            if (this is Layered) GameLoop.Current.TreeVersion++;
            GameLoop.Current.Leave(this);
            Guard(static c => c.OnDisable());
        }
        // A component whose object was never active had no OnCreate and gets no OnDestroy either.
        // IsDestroyed turns true only afterwards, so OnDestroy still sees false.
        if (Created) Guard(static c => c.OnDestroy());
        IsDestroyed = true;
    }

    /// One failing callback is logged and ends only itself.
    void Guard(Action<Component> callback)
    {
        try
        {
            callback(this);
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
        }
    }
}

/// Which callbacks a component type overrides, looked up once for each type.
sealed class ComponentCallbacks
{
    /// <summary>
    /// Shared by all components and kept for the life of the process; read and written only under
    /// the lock in Of.
    /// </summary>
    static readonly Dictionary<Type, ComponentCallbacks> Known = [];

    public readonly bool Start, Update, LateUpdate, FixedUpdate, SizeChanged, ChildrenChanged, ParentChanged, Pause, Quit;

    ComponentCallbacks(Type type)
    {
        Start = Overrides("OnStart");
        Update = Overrides("OnUpdate");
        LateUpdate = Overrides("OnLateUpdate");
        FixedUpdate = Overrides("OnFixedUpdate");
        SizeChanged = Overrides("OnSizeChanged");
        ChildrenChanged = Overrides("OnTransformChildrenChanged");
        ParentChanged = Overrides("OnTransformParentChanged");
        Pause = Overrides("OnApplicationPause");
        Quit = Overrides("OnApplicationQuit");

        bool Overrides(string name)
        {
            // Climbs from the concrete type and stops short of Component, whose empty versions
            // must not count. DeclaredOnly keeps them from being found through inheritance, and an
            // override in a class halfway up still counts for its subclasses.
            for (var t = type; t != typeof(Component); t = t.BaseType!)
                if (t.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly) is not null)
                    return true;
            return false;
        }
    }

    public static ComponentCallbacks Of(Type type)
    {
        lock (Known)
        {
            if (!Known.TryGetValue(type, out var callbacks)) Known[type] = callbacks = new ComponentCallbacks(type);
            return callbacks;
        }
    }
}
