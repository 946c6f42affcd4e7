namespace KestovarWords.Engine;

/// Movements laid out in time, with one end for all.
public sealed class TweenSequence
{
    readonly List<Tween> _tweens = [];
    Tween _end = Tweens.Wait(0, static () => { });

    /// Seconds until everything is over.
    public double Length
    {
        get => _end.Delay;
        private set
        {
            // Always the youngest tween, so that in the last frame it ends after all others.
            var completed = _end.Completed;
            _end.Cancel();
            _end = Tweens.Wait(0, completed).SetDelay(value);
        }
    }

    public bool IsAlive => _end.IsAlive;

    /// After all that was added so far.
    public TweenSequence Append(Tween tween) => Insert(Length, tween);

    public TweenSequence Insert(double at, Tween tween)
    {
        tween.Delay += at;
        _tweens.Add(tween);
        Length = Math.Max(Length, tween.Delay + tween.Length);
        return this;
    }

    public TweenSequence AppendInterval(double seconds)
    {
        Length += seconds;
        return this;
    }

    public TweenSequence AppendCallback(Action action) => InsertCallback(Length, action);

    public TweenSequence InsertCallback(double at, Action action) => Insert(at, Tweens.Wait(0, action));

    public TweenSequence OnComplete(Action? action)
    {
        _end.Completed = action;
        return this;
    }

    public void Cancel(bool complete = false)
    {
        foreach (var tween in _tweens.ToArray()) tween.Cancel(complete);
        _end.Cancel(complete);
    }
}
