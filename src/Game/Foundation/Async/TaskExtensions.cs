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

    /// A task that has ended always wins over the token.
    internal static async Task<bool> EndsBefore(Task task, CancellationToken token)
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
