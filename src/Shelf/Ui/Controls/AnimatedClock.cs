using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// A clock that can run from the time it shows to another one while it doesn't tick.
public class AnimatedClock : SimpleClock
{
    TimeSpan _currentlyDisplayedTime;
    Tween? _run;

    public new void SetText(TimeSpan time)
    {
        _currentlyDisplayedTime = time < TimeSpan.Zero ? TimeSpan.Zero : time;
        base.SetText(time);
    }

    /// A ticking clock goes its own way, and never says that it is done.
    public void AnimateText(TimeSpan target, float seconds, Action? onComplete = null)
    {
        if (Ticking) return;
        _run?.Cancel();
        _run = SpareTweenHelper.TweenTimespan(Object, SetText, _currentlyDisplayedTime, target, seconds).OnComplete(onComplete);
    }

    protected override void OnTick(TimeSpan remaining)
    {
        _run?.Cancel();
        SetText(remaining);
    }
}
