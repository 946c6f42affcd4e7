using KestovarWords.Engine;

namespace KestovarWords;

/// Ways of waiting for a task that a token or a time-out may cut short. An abandoned task runs on; its failure is still logged.
/// A wait that ends on the main thread goes on there at once: a detour over the thread pool would cost the game a frame.
public static class TaskExtensions
{
    /// For tasks that nobody awaits: their failures go to the log.
    public static void AvoidUnobserved(this Task task)
    {
        if (task.IsCompletedSuccessfully) return;
        task.ContinueWith(
            static failed => Log.Exception(failed.Exception!), CancellationToken.None,
            TaskContinuationOptions.OnlyOnFaulted | TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
    }

    /// Ends cancelled as soon as the token is.
    public static async Task WithFastCancellation(this Task task, CancellationToken token)
    {
        if (!await EndsBefore(task, token)) throw new OperationCanceledException(token);
        await task;
    }

    public static async Task<T> WithFastCancellation<T>(this Task<T> task, CancellationToken token)
    {
        if (!await EndsBefore(task, token)) throw new OperationCanceledException(token);
        return await task;
    }

    /// Completes as soon as the token is cancelled.
    public static async Task WithFastCancellationSafe(this Task task, CancellationToken token)
    {
        if (await EndsBefore(task, token)) await task;
    }

    /// Completes with the given value as soon as the token is cancelled.
    public static async Task<T?> WithFastCancellationSafe<T>(this Task<T> task, CancellationToken token, T? cancelValue = default) =>
        await EndsBefore(task, token) ? await task : cancelValue;

    public static async Task SkipCancelException(this Task task)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException)
        {
        }
    }

    public static async Task<T?> SkipCancelException<T>(this Task<T> task)
    {
        try
        {
            return await task;
        }
        catch (OperationCanceledException)
        {
            return default;
        }
    }

    /// Never ends when the token is cancelled by the time the task completes: the caller's rest doesn't run.
    public static Task DontReturnIfCancelled(this Task task, CancellationToken token) => task.DontReturnIf(() => token.IsCancellationRequested);

    public static Task<T> DontReturnIfCancelled<T>(this Task<T> task, CancellationToken token) =>
        task.DontReturnIf(_ => token.IsCancellationRequested);

    public static Task DontReturnIf(this Task task, Func<bool> condition)
    {
        var source = new TaskCompletionSource();
        task.ContinueWith(
            ended =>
            {
                if (ended.IsFaulted) source.SetException(ended.Exception!.Flatten().InnerExceptions[0]);
                else if (ended.IsCanceled) source.SetCanceled();
                else if (!condition()) source.SetResult();
            }, TaskContinuationOptions.ExecuteSynchronously);
        return source.Task;
    }

    public static Task<T> DontReturnIf<T>(this Task<T> task, Func<T, bool> condition)
    {
        var source = new TaskCompletionSource<T>();
        task.ContinueWith(
            ended =>
            {
                if (ended.IsFaulted) source.SetException(ended.Exception!.Flatten().InnerExceptions[0]);
                else if (ended.IsCanceled) source.SetCanceled();
                else if (!condition(ended.Result)) source.SetResult(ended.Result);
            }, TaskContinuationOptions.ExecuteSynchronously);
        return source.Task;
    }

    /// A task that has ended always wins over the token.
    static async Task<bool> EndsBefore(Task task, CancellationToken token)
    {
        if (task.IsCompleted) return true;
        var cancelled = new TaskCompletionSource();
        using (token.Register(static source => ((TaskCompletionSource)source!).TrySetResult(), cancelled))
            await Task.WhenAny(task, cancelled.Task);
        if (task.IsCompleted) return true;
        task.AvoidUnobserved();
        return false;
    }
}
