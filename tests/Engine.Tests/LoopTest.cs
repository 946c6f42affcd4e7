using System.Diagnostics;

// The engine is one per process, so its tests take turns.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace KestovarWords.Engine.Tests;

/// A window-less loop that a test steps frame by frame.
public abstract class LoopTest : IDisposable
{
    /// A busy machine takes its time; only what hangs is waited for in vain.
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    protected GameLoop Loop { get; } = new();

    protected void Step(int frames = 1, float seconds = 0.1f)
    {
        for (var i = 0; i < frames; i++) Loop.Step(seconds);
    }

    /// Steps while other threads, or a server, do their part.
    protected void Until(Func<bool> condition, float seconds = 0.01f, Func<string>? tell = null)
    {
        var start = Stopwatch.GetTimestamp();
        while (!condition())
        {
            if (Stopwatch.GetElapsedTime(start) > Patience) throw new TimeoutException($"It never came. {tell?.Invoke()}");
            Step(seconds: seconds);
            Thread.Sleep(1);
        }
    }

    /// Steps until a task has given its result.
    protected T Wait<T>(Task<T> task)
    {
        Until(() => task.IsCompleted);
        return ResultOf(task);
    }

    /// What a wait has given: it must be over by now.
    protected static T ResultOf<T>(Task<T> wait)
    {
        Assert.True(wait.IsCompleted, "The wait isn't over.");
        return wait.GetAwaiter().GetResult();
    }

    public virtual void Dispose() => Loop.Dispose();
}
