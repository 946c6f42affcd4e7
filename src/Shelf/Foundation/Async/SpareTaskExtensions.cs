/*
 * Extends tasks with timeouts, cancellation and conditions on whether the awaiting code goes on.
 * None of these methods stops the underlying work: they only decide when and how the caller hears
 * of it. They differ in what a cancelled token means: a default result, a cancelled task, or a
 * task that never ends.
 */
using System.Collections;
using static KestovarWords.TaskExtensions;

namespace KestovarWords;

/// More ways of waiting for a task.
public static class SpareTaskExtensions
{
    /// <summary>
    /// Gives the result in time, the default when the token is cancelled, and a TimeoutException
    /// otherwise. A failure of the task itself is rethrown by the await.
    /// </summary>
    public static async Task<T?> WithTimeout<T>(this Task<T> task, TimeSpan timeout, CancellationToken token)
    {
        if (timeout <= TimeSpan.Zero) throw new ArgumentOutOfRangeException(nameof(timeout), "Can't be zero or less");
        // Linked to the token, so that cancelling it ends the delay early, and cancelled below so
        // that no timer is left running once the task is done.
        using var delayEnd = CancellationTokenSource.CreateLinkedTokenSource(token);
        var first = await Task.WhenAny(task, Task.Delay(timeout, delayEnd.Token));
        // The second check lets a task win that completed just after the delay did.
        if (first == task || task.IsCompleted)
        {
            await delayEnd.CancelAsync();
            if (!token.IsCancellationRequested) return await task;
        }
        task.AvoidUnobserved();
        return token.IsCancellationRequested ? default : throw new TimeoutException();
    }

    /// <summary>
    /// The first check matters for a finished task: WaitAsync would return it as it is, even with a
    /// cancelled token.
    /// </summary>
    public static Task<T> WithCancellation<T>(this Task<T> task, CancellationToken token) =>
        token.IsCancellationRequested ? Task.FromCanceled<T>(token) : task.WaitAsync(token);

    /// A routine that lasts as long as the task, one frame at least.
    public static IEnumerator AsRoutine(this Task task, CancellationToken token = default)
    {
        do
        {
            yield return null;
            // Checked after the yield, so a task that has failed already throws on the second
            // step. A cancelled task just ends the routine.
            if (task.IsFaulted && !token.IsCancellationRequested) throw task.Exception!;
        }
        while (!task.IsCompleted && !token.IsCancellationRequested);
    }

    /// Blocks the thread until the task has ended in any way. Never call it where the task has to be completed.
    public static void WaitSafe(this Task task) => ((IAsyncResult)task).AsyncWaitHandle.WaitOne();

    /// Ends cancelled as soon as the token is.
    public static async Task WithFastCancellation(this Task task, CancellationToken token)
    {
        // Only the waiting is given up. The await below is for the task's own failure, which has
        // to reach the caller.
        if (!await EndsBefore(task, token)) throw new OperationCanceledException(token);
        await task;
    }

    public static async Task<T> WithFastCancellation<T>(this Task<T> task, CancellationToken token)
    {
        if (!await EndsBefore(task, token)) throw new OperationCanceledException(token);
        return await task;
    }

    /// <summary>
    /// A cancelled Task&lt;int&gt; gives 0, which can't be told from a real 0. Other exceptions
    /// pass through.
    /// </summary>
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

    /// <summary>
    /// The condition is asked once, when the task has completed normally. If it holds, the source
    /// is left open and whoever awaits it never goes on; failure and cancellation are passed on
    /// without asking.
    /// </summary>
    public static Task DontReturnIf(this Task task, Func<bool> condition)
    {
        var source = new TaskCompletionSource();
        task.ContinueWith(
            ended =>
            {
                // Takes the first inner exception, so an await throws that one and not an
                // AggregateException.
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
}
