namespace KestovarWords;

/// Hands actions of worker threads to the main thread, one a frame, so that a burst of them never stalls the window.
public sealed class ThreadDispatcher : IDisposable
{
    readonly Queue<Action> _dispatcherQueue = [];
    readonly Lock _locker = new();
    IPersistentRoot? _persistentRoot;
    Thread? _mainThread;

    public bool IsMainThread => Thread.CurrentThread == _mainThread;

    public void Construct(IPersistentRoot persistentRoot)
    {
        _persistentRoot = persistentRoot;
        _mainThread = Thread.CurrentThread;
        persistentRoot.Updated += Dispatch;
        persistentRoot.ApplicationQuit += Dispose;
    }

    /// May be called from any thread.
    public void Invoke(Action action)
    {
        ArgumentNullException.ThrowIfNull(action);
        lock (_locker) _dispatcherQueue.Enqueue(action);
    }

    /// What is still waiting never runs.
    public void Dispose()
    {
        if (_persistentRoot is null) return;
        _persistentRoot.Updated -= Dispatch;
        _persistentRoot.ApplicationQuit -= Dispose;
    }

    /// The action runs outside the lock: it may wait for a worker that has something to hand over itself.
    void Dispatch(float seconds)
    {
        Action? action;
        lock (_locker) _dispatcherQueue.TryDequeue(out action);
        action?.Invoke();
    }
}
