/*
 * Counts down seconds with the ticks of a pulser and raises Elapsed when none are left. A timer
 * subscribes and runs from its construction. Each tick goes through OnTick to Fire, which either
 * refills Left or stops the timer. The static Wait wraps a one-shot timer in a task that can be
 * cancelled.
 */
namespace KestovarWords;

/// Fires after an interval of the application's frame time, once or again and again.
public sealed class GameTimer
{
    public enum TimerMode
    {
        OnlyOnce = 0,
        ResetOnComplete = 1,
    }

    /// <summary>
    /// Length of each countdown but the first, which takes firstInterval.
    /// </summary>
    readonly float _interval;
    readonly IFramePulse _pulser;
    readonly TimerMode _mode;
    bool _isRunning;

    /// Drives the timers that are given none: set it before making one.
    public static IFramePulse? DefaultPulser { get; set; }

    public event Action? Elapsed;

    /// Seconds until the next firing.
    public double Left { get; set; }

    public GameTimer(float firstInterval, float otherIntervals, IFramePulse? pulser, TimerMode mode)
    {
        _pulser = pulser ?? throw new ArgumentNullException(nameof(pulser));
        _interval = otherIntervals;
        _mode = mode;
        Left = firstInterval;
        _isRunning = true;
        _pulser.TickEvent += OnTick;
    }

    /// <summary>
    /// DefaultPulser is read here, at construction; if it is still null, the main constructor
    /// throws.
    /// </summary>
    public GameTimer(float firstInterval, float otherIntervals) : this(firstInterval, otherIntervals, DefaultPulser, TimerMode.ResetOnComplete) { }

    public GameTimer(float interval, TimerMode mode) : this(interval, interval, DefaultPulser, mode) { }

    public GameTimer(float interval, IFramePulse? pulser) : this(interval, interval, pulser ?? DefaultPulser, TimerMode.OnlyOnce) { }

    public GameTimer(float interval, IFramePulse pulser, TimerMode mode) : this(interval, interval, pulser, mode) { }

    public GameTimer(float firstInterval, float otherIntervals, IFramePulse pulser)
        : this(firstInterval, otherIntervals, pulser, TimerMode.ResetOnComplete) { }

    public void Start()
    {
        if (_isRunning) return;
        // Removing first keeps the handler from being subscribed twice.
        _pulser.TickEvent -= OnTick;
        _pulser.TickEvent += OnTick;
        // Begins a full interval, so what was left at Stop is lost.
        Left = _interval;
        _isRunning = true;
    }

    public void Stop()
    {
        _pulser.TickEvent -= OnTick;
        _isRunning = false;
    }

    public void Reset() => Left = _interval;

    /// <summary>
    /// Changes only the current countdown; the next one takes _interval again.
    /// </summary>
    public void ResetTo(float interval) => Left = interval;

    public void Fire()
    {
        if (!_isRunning) return;
        // Time overshot is dropped: with 0.1 left and a tick of 0.5, a one-second timer starts
        // again at 1, not 0.6. State changes before Elapsed, so a handler may call ResetTo or
        // Start and have it last.
        if (_mode == TimerMode.ResetOnComplete) Left = _interval;
        else Stop();
        Elapsed?.Invoke();
    }

    public static async Task Wait(int milliseconds, IFramePulse pulser, CancellationToken token)
    {
        var done = new TaskCompletionSource<NonResult>();
        var timer = new GameTimer(milliseconds / 1000f, pulser, TimerMode.OnlyOnce);
        timer.Elapsed += Complete;
        // Runs at once if the token is already cancelled. Whichever of firing and cancelling comes
        // first settles the task; cancelling makes the await throw.
        await using var registration = token.Register(() =>
        {
            timer.Elapsed -= Complete;
            done.TrySetCanceled(token);
        });
        await done.Task;

        void Complete() => done.TrySetResult(NonResult.Value);
    }

    public static Task Wait(TimeSpan time, IFramePulse pulser, CancellationToken token) => Wait((int)time.TotalMilliseconds, pulser, token);

    void OnTick(float seconds)
    {
        if (!_isRunning) return;
        Left -= seconds;
        if (Left <= 0) Fire();
    }
}
