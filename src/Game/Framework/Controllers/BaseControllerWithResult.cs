using KestovarWords.Engine;

namespace KestovarWords.Framework;

public interface IControllerWithResult<TResult> : IController
{
    Task<TResult?> GetResultAsync(CancellationToken token);
    void ForceCompleteWithResult(TResult? result);
}

/// A controller that somebody waits for: it runs and ends with one result, which never changes.
public abstract class BaseControllerWithResult<TResult> : BaseController, IControllerWithResult<TResult>
{
    readonly TaskCompletionSource<TResult?> _taskSource = new();

    /// Cancelled with the caller's token of the current run, or with the controller.
    public CancellationToken ExecutionToken { get; private set; }

    /// What the controller ends with is settled, though it may still be at work.
    protected bool HasResult => _taskSource.Task.IsCompleted;

    public async Task<TResult?> GetResultAsync(CancellationToken token)
    {
        var start = StartAsync(token);
        start.AvoidUnobserved();
        await Task.WhenAny(_taskSource.Task, AbandonedAsync(start));
        if (!_taskSource.Task.IsCompleted) return default;
        await OnCompleteAsync();
        return await _taskSource.Task;
    }

    public void ForceCompleteWithResult(TResult? result) => CompleteWithResult(result);

    /// The first result wins.
    protected void CompleteWithResult(TResult? result) => _taskSource.TrySetResult(result);

    /// The controller's work. It may end before the result is known: a button can give it later.
    protected abstract Task OnStartAsync();

    protected virtual Task OnCompleteAsync() => Task.CompletedTask;

    async Task StartAsync(CancellationToken token)
    {
        if (ExecutionToken.IsCancellationRequested)
            throw new InvalidOperationException($"Attempt to get result from the disposed controller. Controller: {GetType().Name}");
        var execution = CancellationTokenSource.CreateLinkedTokenSource(token, DisposeToken);
        AddChild(execution);
        ExecutionToken = execution.Token;
        try
        {
            await OnStartAsync();
        }
        catch (Exception error) when (error is not OperationCanceledException && !ExecutionToken.IsCancellationRequested)
        {
            // Whoever waits would wait for ever. A screen that already has its result is past being stopped by this.
            if (!_taskSource.TrySetException(error)) throw;
        }
        if (ExecutionToken.IsCancellationRequested) CompleteWithResult(default);
    }

    /// A screen whose start has ended may still give its result. Once it is cancelled nobody will.
    async Task AbandonedAsync(Task start)
    {
        await start.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        var cancelled = new TaskCompletionSource();
        using (ExecutionToken.Register(cancelled.SetResult))
            await Task.WhenAny(cancelled.Task, _taskSource.Task);
        // Whoever cancels should be done before the waiting code goes on.
        if (!_taskSource.Task.IsCompleted) await Frames.Next();
    }
}
