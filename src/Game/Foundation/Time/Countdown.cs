/*
 * Watches a target time on SystemTime and raises events as it comes nearer. Start stores the
 * target and subscribes to the frame pulse; each elapsed interval then recomputes what remains
 * from the clock, so late frames add no drift to the reported values. The run ends through
 * StopWith, whether the time is up or Stop is called, while Reset ends it without an event.
 */
namespace KestovarWords;

/// Counts down to a time of the game's clock and tells what remains.
public sealed class Countdown : IDisposable
{
    public const float DefaultUpdateIntervalS = 1;
    public const float DefaultExpirationThresholdS = 1;

    readonly IFramePulse _pulser;
    readonly float _updateInterval;
    readonly TimeSpan _expirationThreshold;
    DateTime? _zeroTime;
    float _untilUpdate;
    bool _shouldUpdate;

    public event Action<TimeSpan>? Updated;
    public event Action<TimeSpan>? Started;
    public event Action<TimeSpan>? Resumed;
    public event Action<TimeSpan>? Paused;
    public event Action<TimeSpan>? Stopped;

    public Countdown(
        IFramePulse pulser, float updateInterval = DefaultUpdateIntervalS, float expirationThreshold = DefaultExpirationThresholdS)
    {
        if (expirationThreshold < 0) throw new ArgumentOutOfRangeException(nameof(expirationThreshold), "Can't be less than zero");
        (_pulser, _updateInterval, _expirationThreshold) = (pulser, updateInterval, TimeSpan.FromSeconds(expirationThreshold));
    }

    /// False when the time has already come.
    public bool Start(DateTime zeroTime)
    {
        var remaining = zeroTime - SystemTime.Now;
        if (remaining <= TimeSpan.Zero)
        {
            // Stopped is raised here without Started before it, and its argument is zero or
            // negative.
            StopWith(remaining);
            return false;
        }
        _shouldUpdate = true;
        _zeroTime = zeroTime;
        Started?.Invoke(remaining);
        Report(remaining);
        Run();
        return true;
    }

    public void Pause()
    {
        // Only the reports pause: the target time stays, so Resume finds less left, or raises
        // Stopped if the time has passed.
        if (RemainingOrStop() is not { } remaining) return;
        Rest();
        Report(remaining);
        Paused?.Invoke(remaining);
    }

    public void Resume()
    {
        if (RemainingOrStop() is not { } remaining) return;
        _shouldUpdate = true;
        Resumed?.Invoke(remaining);
        Report(remaining);
        Run();
    }

    public void Stop()
    {
        if (_zeroTime is { } zeroTime) StopWith(zeroTime - SystemTime.Now);
    }

    public void Reset()
    {
        Rest();
        _zeroTime = null;
    }

    public void Dispose() => Rest();

    void Run()
    {
        // Unsubscribes first, so starting or resuming a running countdown doesn't make it tick
        // twice per frame.
        Rest();
        _untilUpdate = _updateInterval;
        _pulser.TickEvent += OnTick;
    }

    void Rest() => _pulser.TickEvent -= OnTick;

    void OnTick(float seconds)
    {
        _untilUpdate -= seconds;
        if (_untilUpdate > 0) return;
        _untilUpdate = _updateInterval;
        if (RemainingOrStop() is { } remaining) Report(remaining);
    }

    TimeSpan? RemainingOrStop()
    {
        if (_zeroTime is not { } zeroTime) return null;
        var remaining = zeroTime - SystemTime.Now;
        if (remaining > TimeSpan.Zero) return remaining;
        StopWith(remaining);
        return null;
    }

    void StopWith(TimeSpan remaining)
    {
        // Clears the state before the event, so that a handler of Stopped can call Start again
        // without its new target being wiped.
        Reset();
        Stopped?.Invoke(remaining);
    }

    /// Below the threshold it reports once more, with the threshold itself.
    void Report(TimeSpan remaining)
    {
        if (!_shouldUpdate) return;
        // With a threshold of 1 s, 0.4 s left is reported as 1 s; after that Updated stays silent
        // until Start or Resume sets the flag again.
        _shouldUpdate = remaining >= _expirationThreshold;
        Updated?.Invoke(_shouldUpdate ? remaining : _expirationThreshold);
    }
}
