namespace KestovarWords.Framework;

/// Something that the whole running screen has to react to.
public abstract class ApplicationEvent;

/// The player wants to go home.
public sealed class HomeButtonClickEvent : ApplicationEvent;

public interface ISubscriber<in T>
{
    void OnReceiveUpdateAsync(T update);
}

/// Says by its type argument which application event a class handles.
public interface IApplicationEventSubscriber<in T> : ISubscriber<T>;

public interface IApplicationEventSubscriberRegistrar
{
    void RemoveSubscriber(object subscriber);

    /// Registers the object for every event that its class declares.
    void AddSubscribersSource(object subscriber);

    void AddSubscriber(Type type, object subscriber);
}

public interface IApplicationEventPublisher
{
    void PublishUpdate<T>(T update) where T : ApplicationEvent;
}

/// Created by the game's root, which hands it out through the two static holders below.
public sealed class ApplicationEventBus : IApplicationEventSubscriberRegistrar, IApplicationEventPublisher
{
    readonly SubscriberRegistrar _registrar = new();

    public void RemoveSubscriber(object subscriber) => _registrar.RemoveSubscriber(subscriber);

    public void AddSubscribersSource(object subscriber)
    {
        foreach (var contract in subscriber.GetType().GetInterfaces())
            if (contract.IsGenericType && contract.GetGenericTypeDefinition() == typeof(IApplicationEventSubscriber<>))
                AddSubscriber(contract.GetGenericArguments()[0], subscriber);
    }

    public void AddSubscriber(Type type, object subscriber) => _registrar.AddSubscriber(type, subscriber);

    public void PublishUpdate<T>(T update) where T : ApplicationEvent => _registrar.PublishUpdates(update);

    public void UnsubscribeAll() => _registrar.UnsubscribeAll();
}

/// Knows who handles which event, and stops events that set off each other without end.
public sealed class SubscriberRegistrar
{
    const int MaxOpenEventCount = 6;

    static readonly Stack<string> OpenEvents = new();

    readonly Dictionary<Type, List<object>> _subscribers = [];

    /// A second object of the same class is refused: the first should have been removed.
    public void AddSubscriber(Type type, object subscriber)
    {
        var known = SubscribersOf(type);
        if (known.Exists(other => other.GetType() == subscriber.GetType()))
            throw new InvalidOperationException(
                $"Subscribers have not been cleaned up. There are two subscribers of type {subscriber.GetType().FullName}");
        known.Add(subscriber);
    }

    /// Here, any number may be of one class.
    public void AddSubscriber<T>(ISubscriber<T> subscriber) => SubscribersOf(typeof(T)).Add(subscriber);

    public void RemoveSubscriber(object subscriber)
    {
        foreach (var known in _subscribers.Values) known.Remove(subscriber);
    }

    public void PublishUpdates<T>(T update) where T : notnull
    {
        if (OpenEvents.Count > MaxOpenEventCount)
            throw new InsufficientExecutionStackException(
                $"SubscriberRegistrar stack overflow: Too many events. Here are the recent ones: {string.Join(", ", OpenEvents)}");
        OpenEvents.Push(update.GetType().Name);
        try
        {
            if (!_subscribers.TryGetValue(update.GetType(), out var known)) return;
            foreach (var subscriber in known.ToArray()) ((ISubscriber<T>)subscriber).OnReceiveUpdateAsync(update);
        }
        finally
        {
            OpenEvents.TryPop(out _);
        }
    }

    public void UnsubscribeAll()
    {
        _subscribers.Clear();
        OpenEvents.Clear();
    }

    List<object> SubscribersOf(Type type)
    {
        if (!_subscribers.TryGetValue(type, out var known)) _subscribers[type] = known = [];
        return known;
    }
}

/// Where the running game's screens register for application events.
public static class ApplicationEventRegistrar
{
    public static IApplicationEventSubscriberRegistrar? ApplicationEventsSource { get; private set; }

    public static void Setup(IApplicationEventSubscriberRegistrar registrar) => ApplicationEventsSource = registrar;

    public static void Unregister() => ApplicationEventsSource = null;
}

/// Where application events are published.
public static class DomainEventRegistrar
{
    public static IApplicationEventPublisher? ApplicationEventsPublisher { get; private set; }

    public static void Setup(IApplicationEventPublisher publisher) => ApplicationEventsPublisher = publisher;

    public static void Unregister() => ApplicationEventsPublisher = null;
}
