namespace KestovarWords;

/// A timer that its owner moves on by hand, once a frame.
public sealed class BaseTimer(Action? callbackTimerEnd = null)
{
    public bool IsEnabled;
    public bool IsLoop;
    public bool IsReverse;

    /// Seconds of one cycle.
    public float TickTime;

    /// How far the cycle has come; falls from 1 to 0 in reverse.
    public float Percent;

    Action? _callbackEachTick;

    public float CurrentTime { get; private set; }

    public void AddCallbackOfEachTick(Action callback) => _callbackEachTick = callback;

    public void Start(float time, bool reverse = false)
    {
        TickTime = time;
        IsReverse = reverse;
        CurrentTime = 0;
        IsEnabled = time > 0;
    }

    public void Stop(bool withCallback = false)
    {
        IsEnabled = false;
        if (withCallback) callbackTimerEnd?.Invoke();
    }

    public void ResetCurrentTick() => CurrentTime = 0;

    public void Update(float dt)
    {
        if (!IsEnabled) return;
        CurrentTime += dt;
        var progress = CurrentTime >= TickTime ? 1 : CurrentTime / TickTime;
        Percent = IsReverse ? 1 - progress : progress;
        _callbackEachTick?.Invoke();
        // The callback may have changed the time.
        if (CurrentTime < TickTime) return;
        CurrentTime = 0;
        IsEnabled = IsLoop;
        callbackTimerEnd?.Invoke();
    }
}
