using KestovarWords.Engine;

namespace KestovarWords;

/// An ordered list of steps, run one after another. It stops quietly when its token is cancelled or a step says so.
public sealed class Flow(CancellationToken token, string? name = null, bool enableLogs = false)
{
    public sealed record Step(string Name, Func<Task>? Task, Action? Action);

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
