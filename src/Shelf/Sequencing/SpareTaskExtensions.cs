using System.Collections;

namespace KestovarWords;

/// More ways of waiting for a task.
public static class SpareTaskExtensions
{
    public static async Task<T?> WithTimeout<T>(this Task<T> task, TimeSpan timeout, CancellationToken token)
    {
        if (timeout <= TimeSpan.Zero) throw new ArgumentOutOfRangeException(nameof(timeout), "Can't be zero or less");
        using var delayEnd = CancellationTokenSource.CreateLinkedTokenSource(token);
        var first = await Task.WhenAny(task, Task.Delay(timeout, delayEnd.Token));
        if (first == task || task.IsCompleted)
        {
            await delayEnd.CancelAsync();
            if (!token.IsCancellationRequested) return await task;
        }
        task.AvoidUnobserved();
        return token.IsCancellationRequested ? default : throw new TimeoutException();
    }

    public static Task<T> WithCancellation<T>(this Task<T> task, CancellationToken token) => task.WaitAsync(token);

    /// A routine that lasts as long as the task, one frame at least.
    public static IEnumerator AsRoutine(this Task task, CancellationToken token = default)
    {
        do
        {
            yield return null;
            if (task.IsFaulted) throw task.Exception!;
        }
        while (!task.IsCompleted && !token.IsCancellationRequested);
    }

    /// Blocks the thread until the task has ended in any way. Never call it where the task has to be completed.
    public static void WaitSafe(this Task task) => ((IAsyncResult)task).AsyncWaitHandle.WaitOne();
}
