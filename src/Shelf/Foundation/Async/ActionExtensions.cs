/*
 * Helpers for calling optional callbacks and for running queued actions one after another.
 * SafeInvoke tells whether there was a callback, not how it went. On a queue, a step calls Consume
 * when it is done, so the chain goes on without a loop around it.
 */
using KestovarWords.Collections;
using KestovarWords.Engine;

namespace KestovarWords;

/// Calls callbacks that may be missing, and says whether there was one.
public static class ActionExtensions
{
    /// <summary>
    /// Returns after the callback has run; an exception from it reaches the caller instead of a
    /// result.
    /// </summary>
    public static bool SafeInvoke(this Action? action)
    {
        action?.Invoke();
        return action is not null;
    }

    public static bool SafeInvoke<T>(this Action<T>? action, T parameter)
    {
        action?.Invoke(parameter);
        return action is not null;
    }

    public static bool SafeInvoke<T1, T2>(this Action<T1, T2>? action, T1 parameter1, T2 parameter2)
    {
        action?.Invoke(parameter1, parameter2);
        return action is not null;
    }

    public static bool SafeInvoke<T1, T2, T3>(this Action<T1, T2, T3>? action, T1 parameter1, T2 parameter2, T3 parameter3)
    {
        action?.Invoke(parameter1, parameter2, parameter3);
        return action is not null;
    }

    public static bool SafeInvoke<T1, T2, T3, T4>(this Action<T1, T2, T3, T4>? action, T1 parameter1, T2 parameter2, T3 parameter3, T4 parameter4)
    {
        action?.Invoke(parameter1, parameter2, parameter3, parameter4);
        return action is not null;
    }
}

/// Chains of steps on a queue: one Consume starts a chain, and each of these steps starts the next.
public static class EventCallbackQueueExtensions
{
    /// <summary>
    /// Consume comes after the action, so steps keep their order. If the action throws, Consume
    /// isn't reached and the chain stops there.
    /// </summary>
    public static void EnqueueImmediateConsuming(this Queue<Action> q, Action action) => q.Enqueue(() =>
    {
        action();
        q.Consume();
    });

    /// <summary>
    /// Queued as A, delay, B, one Consume runs A, A's step starts the delay, and its end starts B.
    /// </summary>
    public static void EnqueueDelay(this Queue<Action> q, Component component, float delay) =>
        q.Enqueue(() => component.Schedule(delay, q.Consume));

    /// <summary>
    /// Also takes elements that dequeueAction adds meanwhile, so an action that keeps adding keeps
    /// this running.
    /// </summary>
    public static void DequeueAll<T>(this Queue<T> queue, Action<T> dequeueAction)
    {
        while (queue.TryDequeue(out var element)) dequeueAction(element);
    }
}
