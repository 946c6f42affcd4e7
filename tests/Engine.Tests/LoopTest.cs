// The engine is one per process, so its tests take turns.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace KestovarWords.Engine.Tests;

/// A window-less loop that a test steps frame by frame.
public abstract class LoopTest : IDisposable
{
    protected GameLoop Loop { get; } = new();

    protected void Step(int frames = 1, float seconds = 0.1f)
    {
        for (var i = 0; i < frames; i++) Loop.Step(seconds);
    }

    /// What a wait has given: it must be over by now.
    protected static T ResultOf<T>(Task<T> wait)
    {
        Assert.True(wait.IsCompleted, "The wait isn't over.");
        return wait.GetAwaiter().GetResult();
    }

    public virtual void Dispose() => Loop.Dispose();
}
