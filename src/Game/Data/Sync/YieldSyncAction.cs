using KestovarWords.Engine;

namespace KestovarWords.Data;

public enum CallTimes
{
    Always = 0,

    /// Once, then it is dropped.
    Once = 1,
}

/// Names of actions that aren't about one slot.
public enum SyncActionId
{
    InventoryDataSync = 0,
    BalanceSync = 1,
    MasteryChallengeBalanceSync = 2,
    DailyChallengeSync = 3,
    CheatSync = 4,
    LimitedTimeOfferSync = 5,
}

/// Something to do before or after a synchronisation. Only one of each name waits at a time.
public sealed class YieldSyncAction<TContext>
{
    public Func<TContext, Task>? Task { get; }

    public Action<TContext>? Action { get; }

    public string Id { get; }

    public CallTimes CallTimes { get; }

    public bool IsTask => Task is not null;

    public YieldSyncAction(Func<TContext, Task> task, string id, CallTimes callTimes) => (Task, Id, CallTimes) = (task, id, callTimes);

    public YieldSyncAction(Action<TContext> action, string id, CallTimes callTimes) => (Action, Id, CallTimes) = (action, id, callTimes);
}

/// The actions that wait for a synchronisation, in the order in which they were registered.
sealed class ActionsContainer<TContext>(string tag)
{
    readonly List<YieldSyncAction<TContext>> _actions = [];

    /// An action takes the place of an earlier one with its name.
    public void AddAction(YieldSyncAction<TContext> action)
    {
        var index = _actions.FindIndex(existing => existing.Id == action.Id);
        if (index < 0)
        {
            _actions.Add(action);
            return;
        }
        if (action.CallTimes == CallTimes.Always) Log.Warning($"Action with id '{action.Id}' existed and will be replaced to the new one.");
        _actions[index] = action;
    }

    public void Remove(YieldSyncAction<TContext> action) => _actions.Remove(action);

    public Flow GetActionsFlow(TContext context, CancellationToken token)
    {
        var flow = new Flow(token, tag);
        foreach (var action in _actions)
            if (action.Task is { } task) flow.WithTask(() => task(context), action.Id);
            else flow.WithVoid(() => action.Action!(context), action.Id);
        return flow;
    }

    public void RemoveAllWith(CallTimes times) => _actions.RemoveAll(action => action.CallTimes == times);

    public IReadOnlyList<YieldSyncAction<TContext>> TakeAllWith(CallTimes times)
    {
        var taken = _actions.FindAll(action => action.CallTimes == times);
        RemoveAllWith(times);
        return taken;
    }

    public bool Contains(string id) => _actions.Exists(action => action.Id == id);
}
