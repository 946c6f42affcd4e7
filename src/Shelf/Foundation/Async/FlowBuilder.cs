/*
 * Puts together a Flow from steps that are registered in whatever order and sorted by priority.
 * WithVoid and WithTask store a step through AddStep, and Build hands the steps to a new Flow in
 * ascending order, behind a wrapper that can only run it. Steps added as 30, 10, 20 are handed
 * over as 10, 20, 30.
 */
using KestovarWords.Engine;

namespace KestovarWords;

/// A flow that can be run but not changed.
public interface IReadOnlyFlow
{
    Task RunAsync();
}

public sealed class ReadOnlyFlow(Flow flow) : IReadOnlyFlow
{
    public Task RunAsync() => flow.Run();
}

public interface IFlowBuilder<in TPriority>
{
    IFlowBuilder<TPriority> WithVoid(Action action, TPriority priority, string? name = null);
    IFlowBuilder<TPriority> WithTask(Func<Task> task, TPriority priority, string? name = null);
    IReadOnlyFlow Build(CancellationToken token, string? name = null);
}

/// Collects steps by priority, whatever the order in which they come.
public sealed class FlowBuilder<TPriority> : IFlowBuilder<TPriority> where TPriority : notnull
{
    /// <summary>
    /// Sorted by the default comparer, so TPriority has to be comparable. A priority holds one step
    /// at a time.
    /// </summary>
    readonly SortedDictionary<TPriority, Flow.Step> _steps = [];

    public IFlowBuilder<TPriority> WithVoid(Action action, TPriority priority, string? name = null) =>
        AddStep(priority, new Flow.Step(name ?? $"Step priority: {priority}", null, action));

    public IFlowBuilder<TPriority> WithTask(Func<Task> task, TPriority priority, string? name = null) =>
        AddStep(priority, new Flow.Step(name ?? $"Step priority: {priority}", task, null));

    /// <summary>
    /// A step has either a Task or an Action, and Task being null tells which.
    /// </summary>
    public IReadOnlyFlow Build(CancellationToken token, string? name = null)
    {
        var flow = new Flow(token, name);
        foreach (var step in _steps.Values)
            if (step.Task is { } task) flow.WithTask(task, step.Name);
            else flow.WithVoid(step.Action!, step.Name);
        // Empties the builder for the next flow; the one just built has its steps already.
        _steps.Clear();
        return new ReadOnlyFlow(flow);
    }

    FlowBuilder<TPriority> AddStep(TPriority priority, Flow.Step step)
    {
        if (_steps.ContainsKey(priority)) Log.Warning($"Step with priority '{priority}' existed and was removed.");
        Log.Info($"Step #{_steps.Count} with priority '{priority}' was added.");
        // The indexer replaces a step of the same priority, where Add would throw. The warning
        // above is the only sign of it.
        _steps[priority] = step;
        return this;
    }
}

public static class SpareFlow
{
    /// Another flow as one step.
    public static Flow WithFlow(this Flow flow, Flow step, string? name = null) => flow.WithTask(step.Run, name);
}
