using KestovarWords.Collections;
using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// Steps that run one at a time. Each calls the given action when it is done.
public sealed class ActionQueue
{
    readonly Queue<Action<Action>> _queue = [];
    bool _paused;
    bool _continueOnUnpause;

    public bool InProgress { get; private set; }

    public bool IsEmpty => _queue.Count == 0;

    public void Enqueue(Action<Action> step) => _queue.Enqueue(step);

    public void EnqueueImmediateConsuming(Action? action) => Enqueue(resume =>
    {
        action?.Invoke();
        resume();
    });

    public void EnqueueDelay(Component component, float delay) => Enqueue(resume => component.Schedule(delay, resume));

    /// Steps wait for it when the queue was idle.
    public void Start()
    {
        if (!InProgress) Continue();
    }

    public void Continue()
    {
        InProgress = true;
        if (_paused)
        {
            _continueOnUnpause = true;
            return;
        }
        InProgress = !IsEmpty;
        _queue.Consume(Continue);
    }

    public void Pause() => _paused = true;

    public void Unpause()
    {
        _paused = false;
        if (!_continueOnUnpause) return;
        _continueOnUnpause = false;
        Continue();
    }
}

/// Counts keys to something shared: it is locked from the first key given out until the last has come back.
public sealed class GroupLock
{
    int _lockCount;
    int _hardKeyCount;

    public event Action? OnLock;
    public event Action? OnUnlock;

    public bool PermanentLock { get; set; }

    public bool IsLocked => _lockCount > 0 || PermanentLock;

    public bool IsHardLocked => _hardKeyCount > 0 || PermanentLock;

    /// Call the key once to give it back.
    public Action GetNewKey(bool hardKey = true)
    {
        if (_lockCount <= 0) OnLock?.Invoke();
        _lockCount++;
        if (hardKey) _hardKeyCount++;
        return () => Unlock(hardKey);
    }

    public void Unlock(bool hardKey)
    {
        _lockCount--;
        if (hardKey) _hardKeyCount--;
        if (_lockCount > 0) return;
        _lockCount = _hardKeyCount = 0;
        OnUnlock?.Invoke();
    }
}
