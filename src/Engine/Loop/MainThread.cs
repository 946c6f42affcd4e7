namespace KestovarWords.Engine;

/// Brings what other threads and awaited tasks hand over back to the main thread, once a frame.
public sealed class MainThread : SynchronizationContext
{
    static MainThread? _current;

    readonly int _threadId = Environment.CurrentManagedThreadId;
    readonly Lock _lock = new();
    List<(SendOrPostCallback Callback, object? State)> _waiting = [];
    List<(SendOrPostCallback Callback, object? State)> _running = [];

    public static bool IsCurrent => _current?._threadId == Environment.CurrentManagedThreadId;

    /// Runs the action on the main thread in its next frame. May be called from anywhere.
    public static void Post(Action action) =>
        (_current ?? throw new InvalidOperationException("No game loop runs.")).Post(static state => ((Action)state!)(), action);

    internal static MainThread Install()
    {
        _current = new MainThread();
        SetSynchronizationContext(_current);
        return _current;
    }

    public override void Post(SendOrPostCallback callback, object? state)
    {
        lock (_lock) _waiting.Add((callback, state));
    }

    public override void Send(SendOrPostCallback callback, object? state)
    {
        if (Environment.CurrentManagedThreadId == _threadId)
        {
            callback(state);
            return;
        }
        using var done = new ManualResetEventSlim();
        Post(_ =>
        {
            try
            {
                callback(state);
            }
            finally
            {
                done.Set();
            }
        }, null);
        done.Wait();
    }

    public override SynchronizationContext CreateCopy() => this;

    /// Runs what was waiting when the call began; what that adds waits for the next frame.
    internal void Pump()
    {
        lock (_lock) (_running, _waiting) = (_waiting, _running);
        for (var i = 0; i < _running.Count; i++)
        {
            var (callback, state) = _running[i];
            try
            {
                callback(state);
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
        _running.Clear();
    }
}
