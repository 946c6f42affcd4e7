using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Asks its owner once a second how much time is left, and says once when it is up.
public class SimpleClockMechanism : Component
{
    const float UpdateInterval = 1;

    Func<TimeSpan>? _getTimeRemaining;
    Func<bool>? _shouldStopTicking;
    Action? _onTimeUp;
    bool _onTimeUpFired;
    float _untilTick;

    public bool Ticking { get; private set; }

    /// A clock that still ticks has to be stopped first.
    public void Initialize(Func<TimeSpan>? getTimeRemaining, Func<bool>? shouldStopTicking, Action? onTimeUp)
    {
        (_getTimeRemaining, _shouldStopTicking, _onTimeUp) = (getTimeRemaining, shouldStopTicking, onTimeUp);
        (_onTimeUpFired, Ticking) = (false, false);
    }

    /// Shows the time at once. Whether it is up is found out in the next frame, so that an owner who starts a clock
    /// in answer to it never goes round in circles.
    public void StartTicking()
    {
        (Ticking, _untilTick) = (true, 0);
        if (_shouldStopTicking?.Invoke() != true) ShowRemaining();
    }

    public void StopTicking() => Ticking = false;

    protected virtual void OnTick(TimeSpan remaining) { }

    protected override void OnUpdate()
    {
        if (!Ticking || (_untilTick -= Time.Delta) > 0) return;
        _untilTick += UpdateInterval;
        if (_shouldStopTicking?.Invoke() != true)
        {
            ShowRemaining();
            return;
        }
        Ticking = false;
        if (_onTimeUp is null || _onTimeUpFired) return;
        // The owner may start the clock anew from here.
        _onTimeUpFired = true;
        _onTimeUp();
    }

    void ShowRemaining()
    {
        if (_getTimeRemaining?.Invoke() is { } remaining) OnTick(remaining < TimeSpan.Zero ? TimeSpan.Zero : remaining);
    }
}

public enum ClockFormat
{
    ShortDuration = 0,
    LongDuration = 1,
    ShortCharacterDuration = 2,
}

/// Counts down in words or figures.
public class SimpleClock : SimpleClockMechanism
{
    public TarvoTextMesh TimeText { get; set; } = null!;

    public ClockFormat Format { get; set; }

    public void SetText(TimeSpan time)
    {
        time = time < TimeSpan.Zero ? TimeSpan.Zero : time;
        TimeText.Content = Format switch
        {
            ClockFormat.ShortDuration => TextFormatter.ShortDuration(time),
            ClockFormat.LongDuration => TextFormatter.LongDuration(time),
            ClockFormat.ShortCharacterDuration => TextFormatter.ShortCharacterDuration(time),
            _ => TimeText.Content,
        };
    }

    protected override void OnTick(TimeSpan remaining) => SetText(remaining);
}
