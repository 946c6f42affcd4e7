using KestovarWords.Engine;

namespace KestovarWords.Tutorials;

public interface ITutorial
{
    /// The name under which its completion is stored.
    string TutorialName { get; }

    bool IsAvailable { get; }
    bool IsCompleted { get; }
    bool IsBlocked { get; }

    /// Whether the event should start the tutorial.
    bool CheckEventCondition(IGameEvent? happened);

    Task<bool> TryExecute(IGameEvent? happened, CancellationToken token);
    Task Execute(CancellationToken token);
}

public interface IFtueExecutor
{
    void SubscribeTutorial(Type eventType, ITutorial tutorial);
    void UnsubscribeTutorial(Type eventType, ITutorial tutorial);

    /// Starts the first waiting tutorial that takes the event; true when one ran to its end.
    Task<bool> Execute(IGameEvent happened, CancellationToken token);
}

/// Knows which tutorials wait for what, by the exact class of the event.
public sealed class FtueExecutor : IFtueExecutor
{
    readonly Dictionary<Type, List<ITutorial>> _waitingTutorials = [];

    /// A tutorial that runs isn't started again by the next event.
    readonly HashSet<ITutorial> _running = [];

    public void SubscribeTutorial(Type eventType, ITutorial tutorial)
    {
        _waitingTutorials.CreateOrAddToList(eventType, tutorial);
        Log.Info($"Subscribed tutorial {tutorial.TutorialName} for event {eventType.Name}");
    }

    public void UnsubscribeTutorial(Type eventType, ITutorial tutorial)
    {
        if (!_waitingTutorials.TryGetValue(eventType, out var waiting)) return;
        if (waiting.Remove(tutorial)) Log.Info($"Unsubscribed tutorial {tutorial.TutorialName} from event {eventType.Name}");
        if (waiting.Count == 0) _waitingTutorials.Remove(eventType);
    }

    public async Task<bool> Execute(IGameEvent happened, CancellationToken token)
    {
        var eventType = happened.GetType();
        var tutorial = _waitingTutorials.GetValueOrDefault(eventType)
            ?.Find(waiting => !_running.Contains(waiting) && waiting.IsAvailable && waiting.CheckEventCondition(happened));
        if (tutorial is null) return false;
        Log.Info($"Start tutorial {tutorial.TutorialName} on event {eventType.Name}");
        _running.Add(tutorial);
        try
        {
            await tutorial.Execute(token);
        }
        finally
        {
            _running.Remove(tutorial);
        }
        if (tutorial.IsCompleted) UnsubscribeTutorial(eventType, tutorial);
        return true;
    }
}
