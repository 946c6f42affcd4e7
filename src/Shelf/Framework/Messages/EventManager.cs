using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// An event that any component can listen to.
public readonly record struct EventKey(string Name);

/// An event that brings something with it. The plain one of the same name is another event.
public readonly record struct EventKey<T>(string Name);

/// Tells all listening components that something has happened. Who comes or goes meanwhile doesn't change who hears of it.
public static class EventManager
{
    static readonly List<EventListeningBehaviour> Listeners = [];

    public static void Trigger(EventKey key)
    {
        foreach (var listener in Alive()) listener.OnTrigger(key);
    }

    public static void Trigger<T>(EventKey<T> key, T data)
    {
        foreach (var listener in Alive()) listener.OnTrigger(key, data);
    }

    public static Action Action(EventKey key) => () => Trigger(key);

    public static Action Action<T>(EventKey<T> key, T data) => () => Trigger(key, data);

    public static Action ActionByName(string name) => Action(new EventKey(name));

    public static Action ActionByName<T>(string name, T data) => Action(new EventKey<T>(name), data);

    public static void ClearAllOnSceneLoad() => Listeners.RemoveAll(static listener => !listener.NotDestroyedOnLoad);

    internal static void Add(EventListeningBehaviour listener)
    {
        if (!Listeners.Contains(listener)) Listeners.Add(listener);
    }

    static EventListeningBehaviour[] Alive()
    {
        Listeners.RemoveAll(static listener => listener.IsDestroyed);
        return [.. Listeners];
    }
}

/// Has one action for each event that it listens to.
public class EventListeningBehaviour : Component
{
    readonly Dictionary<object, Delegate> _actions = [];

    public bool NotDestroyedOnLoad { get; private set; }

    public void Listen(EventKey key, Action action) => Listen((object)key, action);

    public void Listen<T>(EventKey<T> key, Action<T> action) => Listen((object)key, action);

    public void Ignore(EventKey key) => _actions.Remove(key);

    public void Ignore<T>(EventKey<T> key) => _actions.Remove(key);

    public void IgnoreAllEvents() => _actions.Clear();

    public void DontDestroyOnLoad()
    {
        Object.KeepOnSceneLoad();
        NotDestroyedOnLoad = true;
    }

    /// Whether there was an action for the event.
    public bool OnTrigger(EventKey key) => !IsDestroyed && (_actions.GetValueOrDefault(key) as Action).SafeInvoke();

    public bool OnTrigger<T>(EventKey<T> key, T data) => !IsDestroyed && (_actions.GetValueOrDefault(key) as Action<T>).SafeInvoke(data);

    protected override void OnCreate() => EventManager.Add(this);

    /// Also hears of events while its object has never been active.
    void Listen(object key, Delegate action)
    {
        EventManager.Add(this);
        _actions[key] = action;
    }
}
