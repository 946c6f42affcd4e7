namespace KestovarWords.Framework;

/// News that one part of the game has for any other.
public interface IMessage
{
    object? Sender { get; set; }
}

/// Carries messages between parts that don't know each other. Who listens hears exactly the type he asked for.
public interface IMessageBus
{
    void Post<TMessage>(TMessage message) where TMessage : IMessage;
    void Subscribe<TMessage>(Action<TMessage> handler) where TMessage : IMessage;
    void Unsubscribe<TMessage>(Action<TMessage> handler) where TMessage : IMessage;
}

public sealed class MessageBus : IMessageBus
{
    readonly Dictionary<Type, List<Delegate>> _eventsActionsMap = [];

    /// Who comes or goes during the delivery doesn't change who hears this message.
    public void Post<TMessage>(TMessage message) where TMessage : IMessage
    {
        if (!_eventsActionsMap.TryGetValue(typeof(TMessage), out var handlers)) return;
        foreach (var handler in handlers.ToArray()) ((Action<TMessage>)handler)(message);
    }

    public void Subscribe<TMessage>(Action<TMessage> handler) where TMessage : IMessage
    {
        if (!_eventsActionsMap.TryGetValue(typeof(TMessage), out var handlers)) _eventsActionsMap[typeof(TMessage)] = handlers = [];
        handlers.Add(handler);
    }

    public void Unsubscribe<TMessage>(Action<TMessage> handler) where TMessage : IMessage =>
        _eventsActionsMap.GetValueOrDefault(typeof(TMessage))?.Remove(handler);
}
