using KestovarWords.Engine;

namespace KestovarWords;

/// An ordered list of steps, run one after another. It stops quietly when its token is cancelled or a step says so.
public sealed class Flow(CancellationToken token, string? name = null, bool enableLogs = false)
{
    public sealed record Step(string Name, Func<Task>? Task, Action? Action)
    {
        public bool IsTask => Task is not null;
    }

    readonly List<Step> _steps = [];

    public string Name { get; } = name ?? "";

    public Flow WithTask(Func<Task> task, string? name = null)
    {
        _steps.Add(new Step(name ?? NextName, task, null));
        return this;
    }

    public Flow WithVoid(Action action, string? name = null)
    {
        _steps.Add(new Step(name ?? NextName, null, action));
        return this;
    }

    public Flow WithFlow(Flow flow, string? name = null) => WithTask(flow.Run, name);

    public async Task Run()
    {
        foreach (var step in _steps)
        {
            if (token.IsCancellationRequested) return;
            try
            {
                if (step.Task is { } start) await start();
                else step.Action!();
            }
            catch (FlowCanceledException)
            {
                return;
            }
        }
    }

    public void Debug(string text)
    {
        if (enableLogs) Log.Info(text);
    }

    string NextName => $"Step #{_steps.Count}";
}

/// A step throws it to end its flow without an error.
public class FlowCanceledException : Exception
{
    public FlowCanceledException(string message) : base(message) { }

    public FlowCanceledException(string message, Exception inner) : base(message, inner) { }
}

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
    readonly SortedDictionary<TPriority, Flow.Step> _steps = [];

    public IFlowBuilder<TPriority> WithVoid(Action action, TPriority priority, string? name = null) =>
        AddStep(priority, new Flow.Step(name ?? $"Step priority: {priority}", null, action));

    public IFlowBuilder<TPriority> WithTask(Func<Task> task, TPriority priority, string? name = null) =>
        AddStep(priority, new Flow.Step(name ?? $"Step priority: {priority}", task, null));

    public IReadOnlyFlow Build(CancellationToken token, string? name = null)
    {
        var flow = new Flow(token, name);
        foreach (var step in _steps.Values)
            if (step.Task is { } task) flow.WithTask(task, step.Name);
            else flow.WithVoid(step.Action!, step.Name);
        _steps.Clear();
        return new ReadOnlyFlow(flow);
    }

    FlowBuilder<TPriority> AddStep(TPriority priority, Flow.Step step)
    {
        if (_steps.ContainsKey(priority)) Log.Warning($"Step with priority '{priority}' existed and was removed.");
        Log.Info($"Step #{_steps.Count} with priority '{priority}' was added.");
        _steps[priority] = step;
        return this;
    }
}
