using System.Reflection;

namespace KestovarWords.Engine;

/// A named thing in a scene: a place in the tree, an active flag and the components that make it something.
public sealed class SceneObject : EngineObject
{
    [ThreadStatic] static int _buildDepth;

    readonly List<Component> _components = [];
    Scene? _scene;
    bool _held;

    public Transform Transform { get; private set; }

    /// The object's place in the interface, or null for an object of the plain world.
    public LayoutRect? LayoutRect => Transform as LayoutRect;

    public int Layer { get; set; }

    public bool ActiveSelf { get; private set; } = true;

    /// Whether the object and all above it are active.
    public bool Active { get; private set; }

    public IReadOnlyList<Component> Components => _components;

    public SceneObject(string name, Transform? parent = null) : this(name, parent, new Transform()) { }

    public static SceneObject WithRect(string name, Transform? parent = null) => new(name, parent, new LayoutRect());

    SceneObject(string name, Transform? parent, Transform transform)
    {
        Name = name;
        Transform = transform;
        transform.Object = this;
        _held = _buildDepth > 0;
        if (parent != null) transform.SetParent(parent, keepWorld: false);
        else (_scene = Scenes.Active).Roots.Add(this);
        RefreshActive();
    }

    public Scene Scene => Transform.Parent is { } parent ? parent.Object.Scene : _scene!;

    public T Add<T>() where T : Component, new() => Attach(new T());

    public Component Add(Type type) => Attach((Component)Activator.CreateInstance(type)!);

    /// Adds a component that its maker has already given what it needs.
    public T Attach<T>(T component) where T : Component
    {
        component.Object = this;
        _components.Add(component);
        component.SyncActivity();
        return component;
    }

    /// Adds a component and sets it up before its creation callback can run.
    public T Add<T>(Action<T> setUp) where T : Component, new()
    {
        var component = new T { Object = this };
        setUp(component);
        return Attach(component);
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found && !component.IsDestroyed)
                return found;
        return Transform as T;
    }

    public Component? Get(Type type) => _components.Find(component => type.IsInstanceOfType(component));

    public IEnumerable<T> GetAll<T>() where T : class => _components.OfType<T>();

    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !Active) return null;
        if (Get<T>() is { } own) return own;
        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform[i].Object.GetInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    /// All matching components of the tree below and including this object, in the order in which it is drawn.
    public IEnumerable<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !Active) yield break;
        foreach (var component in _components.OfType<T>().ToArray()) yield return component;
        foreach (var child in Transform.Children.ToArray())
            foreach (var found in child.Object.GetAllInChildren<T>(includeInactive))
                yield return found;
    }

    public T? GetInParent<T>() where T : class
    {
        for (Transform? at = Transform; at != null; at = at.Parent)
            if (at.Object.Get<T>() is { } found)
                return found;
        return null;
    }

    public void SetActive(bool active)
    {
        if (IsDestroyed) return;
        if (ActiveSelf == active) return;
        ActiveSelf = active;
        RefreshActive();
        Layout.ChildChanged(Transform);
    }

    /// Keeps the whole tree when scenes change.
    public void KeepOnSceneLoad()
    {
        if (Transform.Parent != null) throw new InvalidOperationException($"Only an object without a parent survives a scene load; {this} has one.");
        MoveTo(Scenes.Lasting);
    }

    /// Calls a method by name on every component that has it. A receiver's error never stops the sender.
    public bool SendMessage(string method, object? argument = null)
    {
        var received = false;
        foreach (var component in _components.ToArray())
        {
            var target = component.GetType().GetMethod(method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
            if (target is null) continue;
            received = true;
            try
            {
                target.Invoke(component, target.GetParameters().Length == 0 ? [] : [argument]);
            }
            catch (TargetInvocationException error)
            {
                Log.Exception(error.InnerException ?? error, component);
            }
        }
        return received;
    }

    public static SceneObject? Find(string name) => FindAll(name).FirstOrDefault();

    public static IEnumerable<SceneObject> FindAll(string name, bool includeInactive = false) => All(includeInactive).Where(found => found.Name == name);

    public static T? FindFirst<T>(bool includeInactive = false) where T : class =>
        All(includeInactive).Select(found => found.Get<T>()).FirstOrDefault(found => found is not null);

    public static IEnumerable<T> FindAll<T>(bool includeInactive = false) where T : class =>
        All(includeInactive).SelectMany(found => found.GetAll<T>());

    static IEnumerable<SceneObject> All(bool includeInactive)
    {
        var open = new Stack<SceneObject>(Scenes.AllRoots.Reverse());
        while (open.TryPop(out var found))
        {
            if (!includeInactive && !found.Active) continue;
            yield return found;
            for (var i = found.Transform.ChildCount - 1; i >= 0; i--) open.Push(found.Transform[i].Object);
        }
    }

    /// While a tree is being built its callbacks are held back, so that they find it whole and injected.
    internal static SceneObject BuildHeld(Func<SceneObject> build)
    {
        _buildDepth++;
        try
        {
            return build();
        }
        finally
        {
            _buildDepth--;
        }
    }

    internal void Release()
    {
        _held = false;
        RefreshActive();
    }

    internal void ParentChanged(Transform? before)
    {
        if (Transform.Parent != null)
        {
            _scene?.Roots.Remove(this);
            _scene = null;
            _held = false;
        }
        else
        {
            (_scene = before?.Object.Scene ?? Scenes.Active).Roots.Add(this);
            _held = _buildDepth > 0;
        }
        RefreshActive();
    }

    internal void MoveTo(Scene scene)
    {
        _scene?.Roots.Remove(this);
        (_scene = scene).Roots.Add(this);
    }

    void RefreshActive()
    {
        var active = ActiveSelf && !_held && !IsDestroyed && (Transform.Parent is not { } parent || parent.Object.Active);
        if (active == Active) return;
        Active = active;
        if (!active)
            foreach (var component in _components)
                component.StopAllRoutines();
        // A callback may switch the object again or change the tree: then the nested call has done the rest.
        for (var i = 0; i < _components.Count; i++)
        {
            _components[i].SyncActivity();
            if (Active != active || IsDestroyed) return;
        }
        for (var i = 0; i < Transform.ChildCount;)
        {
            var child = Transform[i];
            child.Object.RefreshActive();
            if (Active != active || IsDestroyed) return;
            i = IndexAfter(i, child);
        }
    }

    /// A child whose callbacks have changed the order may have pushed another one past the walk:
    /// then it begins again, which costs nothing for those already done.
    int IndexAfter(int index, Transform child) =>
        index < Transform.ChildCount && ReferenceEquals(Transform[index], child) ? index + 1 : 0;

    internal void Remove(Component component) => _components.Remove(component);

    internal override void DestroyNow()
    {
        if (IsDestroyed) return;
        Retire();
        if (Transform.Parent is { } parent) parent.Release(Transform);
        else _scene?.Roots.Remove(this);
    }

    void Retire()
    {
        if (IsDestroyed) return;
        for (var i = 0; i < _components.Count; i++) _components[i].Retire();
        for (var i = 0; i < Transform.ChildCount;)
        {
            var child = Transform[i];
            child.Object.Retire();
            i = IndexAfter(i, child);
        }
        Active = false;
        IsDestroyed = true;
        Transform.Retire();
    }
}
