/*
 * Makes tasks out of events, tokens and plain work. The event methods subscribe a handler that
 * takes itself off again when the event is raised or the token is cancelled, whichever is first;
 * the private FromEvent carries this for events without a value, and its callers choose how
 * cancellation ends the task. Run and RunLong start work on the default scheduler, and the
 * Interrupt methods give tasks that hold up their awaiter for good.
 */
namespace KestovarWords;

/// More ways to make tasks of events, tokens and work.
public static class SpareTaskUtils
{
    /// <summary>
    /// Typed as Task&lt;object?&gt;, so it also fits the generic DontReturnIf methods used below.
    /// </summary>
    public static readonly Task<object?> CompletedTask = Task.FromResult<object?>(null);

    public static readonly TaskScheduler DefaultScheduler = TaskScheduler.Default;

    /// Ends with the next time the event is raised; cancelled with the token.
    public static Task FromEvent(Action<Action> subscribe, Action<Action> unsubscribe, CancellationToken token = default) =>
        FromEvent(subscribe, unsubscribe, token, static (source, cancelled) => source.TrySetCanceled(cancelled));

    /// <summary>
    /// The same course as the private FromEvent, with the value of the event as result.
    /// </summary>
    public static Task<T> FromEvent<T>(Action<Action<T>> subscribe, Action<Action<T>> unsubscribe, CancellationToken token = default)
    {
        var source = new TaskCompletionSource<T>();
        CancellationTokenRegistration registration = default;
        // Subscribing comes before registering: a token that is cancelled already runs its
        // callback inside Register, and that has to find a handler to take off.
        subscribe(Handle);
        // The event may have been raised during subscribe; then there is nothing left to cancel.
        if (!source.Task.IsCompleted)
            registration = token.Register(() =>
            {
                if (source.TrySetCanceled(token)) unsubscribe(Handle);
            });
        return source.Task;

        void Handle(T value)
        {
            // Frees the token from the callback, which matters for a token that outlives many
            // events.
            registration.Dispose();
            unsubscribe(Handle);
            source.TrySetResult(value);
        }
    }

    /// Like FromEvent, but a cancelled token completes it.
    public static Task FromEventSafe(Action<Action> subscribe, Action<Action> unsubscribe, CancellationToken token) =>
        FromEvent(subscribe, unsubscribe, token, static (source, _) => source.TrySetResult());

    /// <summary>
    /// For events whose handlers return a task. The raiser gets a completed one back, so it doesn't
    /// wait for whoever awaits the event.
    /// </summary>
    public static Task FromEventSafe(Action<Func<Task>> subscribe, Action<Func<Task>> unsubscribe, CancellationToken token)
    {
        // Keeps the very delegate that was subscribed, since unsubscribing the inner Action would
        // match nothing. It is set while subscribing, before it can be needed.
        Func<Task>? handler = null;
        Action<Action> subscribeRaised = raised => subscribe(handler = () =>
        {
            raised();
            return CompletedTask;
        });
        return FromEventSafe(subscribeRaised, _ => unsubscribe(handler!), token);
    }

    /// Ends cancelled with the token, and never otherwise.
    public static Task FromCancellationToken(CancellationToken token, Task? discarded = null)
    {
        // Reading Exception marks the failure as observed, so it isn't reported later as
        // unobserved.
        discarded?.ContinueWith(static failed => failed.Exception, TaskContinuationOptions.OnlyOnFaulted);
        return new TaskCompletionSource().Task.WaitAsync(token);
    }

    public static Task FromException(Exception error) => Task.FromException(error);

    /// Cancelled when the task completes normally.
    public static CancellationTokenSource CancelOnTaskCompletedSource(Task task)
    {
        var source = new CancellationTokenSource();
        // If the task fails or is cancelled, the source stays uncancelled.
        task.ContinueWith(_ => source.Cancel(), TaskContinuationOptions.OnlyOnRanToCompletion);
        return source;
    }

    /// <summary>
    /// Task.Run unwraps the inner task, so the result ends when the asynchronous work does. The
    /// token only keeps work from starting; once running, the work must watch it itself.
    /// </summary>
    public static Task Run(Func<Task> work, CancellationToken token = default) => Task.Run(work, token);

    public static Task<T> Run<T>(Func<Task<T>> work, CancellationToken token = default) => Task.Run(work, token);

    public static Task Run(Action work, CancellationToken token = default) => Task.Run(work, token);

    public static Task<T> Run<T>(Func<T> work, CancellationToken token = default) => Task.Run(work, token);

    /// For work that keeps a thread busy for long.
    public static Task RunLong(Action work, CancellationToken token = default) =>
        Task.Factory.StartNew(work, token, TaskCreationOptions.LongRunning | TaskCreationOptions.DenyChildAttach, DefaultScheduler);

    /// <summary>
    /// Unlike Run, this doesn't unwrap: work that returns a task would count as done at its first
    /// real await. The scheduler is named because StartNew would otherwise take the current one.
    /// </summary>
    public static Task<T> RunLong<T>(Func<T> work, CancellationToken token = default) =>
        Task.Factory.StartNew(work, token, TaskCreationOptions.LongRunning | TaskCreationOptions.DenyChildAttach, DefaultScheduler);

    /// Never ends when the token is cancelled.
    public static Task InterruptIfCanceled(CancellationToken token) => CompletedTask.DontReturnIfCancelled(token);

    /// <summary>
    /// Never ends, as the condition always holds.
    /// </summary>
    public static Task Interrupt() => CompletedTask.DontReturnIf(static () => true);

    /// <summary>
    /// Asks before the first delay, so a condition that is false returns at once. With the default
    /// a change is noticed up to about 100 milliseconds late. A token cancelled during a delay
    /// makes the await throw.
    /// </summary>
    public static async Task WaitWhile(Func<bool> condition, int checkDelay = 100, CancellationToken token = default)
    {
        while (condition() && !token.IsCancellationRequested) await Task.Delay(checkDelay, token);
    }

    static Task FromEvent(
        Action<Action> subscribe, Action<Action> unsubscribe, CancellationToken token,
        Func<TaskCompletionSource, CancellationToken, bool> endCancelled)
    {
        var source = new TaskCompletionSource();
        CancellationTokenRegistration registration = default;
        subscribe(Handle);
        if (!source.Task.IsCompleted)
            registration = token.Register(() =>
            {
                // Unsubscribes only if this call ended the task; otherwise Handle was first and
                // has done so.
                if (endCancelled(source, token)) unsubscribe(Handle);
            });
        return source.Task;

        void Handle()
        {
            registration.Dispose();
            unsubscribe(Handle);
            source.TrySetResult();
        }
    }
}
