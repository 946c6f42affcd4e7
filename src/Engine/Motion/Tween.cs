namespace KestovarWords.Engine;

/// One change over time. It never completes inside the call that starts it, and vanishes with what it moves.
public sealed class Tween
{
    readonly Func<Action<double>> _begin;
    Action<double>? _apply;
    Ease _ease = Ease.OutQuad;
    AnimationCurve? _curve;
    double _elapsed;
    int _loops;
    bool _pingPong;

    /// Never given to another tween.
    public int Id { get; }

    /// What the tween moves, if it is an object.
    public EngineObject? Target { get; }

    /// Seconds before the movement begins; may change while the tween runs.
    public double Delay { get; set; }

    public double Duration { get; }

    /// Seconds of all runs together, without the delay.
    internal double Length => Duration * Math.Max(1, _loops);

    public bool IsAlive { get; private set; } = true;

    /// Runs when the delay has passed.
    public Action? Started { get; set; }

    /// There is one: a later one replaces it.
    public Action? Completed { get; set; }

    internal Tween(int id, EngineObject? target, double duration, Func<Action<double>> begin) =>
        (Id, Target, Duration, _begin) = (id, target, Math.Max(0, duration), begin);

    public Tween SetDelay(double seconds)
    {
        Delay = seconds;
        return this;
    }

    public Tween SetEase(Ease ease)
    {
        (_ease, _curve) = (ease, null);
        return this;
    }

    public Tween SetEase(AnimationCurve curve)
    {
        (_ease, _curve) = (Ease.Curve, curve);
        return this;
    }

    /// Runs that many times in all; -1 is for ever. With ping-pong every second run goes back.
    public Tween SetLoops(int count, bool pingPong = false)
    {
        (_loops, _pingPong) = (count, pingPong);
        return this;
    }

    public Tween OnStart(Action action)
    {
        Started = action;
        return this;
    }

    public Tween OnComplete(Action? action)
    {
        Completed = action;
        return this;
    }

    /// Stops where it is.
    public void Cancel(bool complete = false)
    {
        if (!IsAlive) return;
        IsAlive = false;
        if (complete) Completed?.Invoke();
    }

    /// Jumps to the end and completes.
    public void Complete()
    {
        if (!IsAlive) return;
        Begin();
        Show(_pingPong && _loops % 2 == 0 && _loops > 0 ? 0 : 1);
        Cancel(complete: true);
    }

    internal bool Moves(EngineObject target) =>
        ReferenceEquals(Target, target) || target is SceneObject && Target is Component part && ReferenceEquals(part.Object, target);

    internal void Advance(double seconds)
    {
        if (Target is { IsDestroyed: true })
        {
            IsAlive = false;
            return;
        }
        _elapsed += seconds;
        var time = _elapsed - Delay;
        if (time < 0) return;
        Begin();
        if (!IsAlive) return;
        var runs = Duration > 0 ? time / Duration : double.PositiveInfinity;
        if (_loops >= 0 && runs >= Math.Max(1, _loops))
        {
            Complete();
            return;
        }
        var run = Duration > 0 ? Math.Floor(runs) : 0;
        var place = Duration > 0 ? runs - run : 1;
        Show(_pingPong && run % 2 == 1 ? 1 - place : place);
    }

    void Begin()
    {
        if (_apply is not null) return;
        _apply = _begin();
        Started?.Invoke();
    }

    void Show(double place)
    {
        _apply!(_curve is null ? Eases.Evaluate(_ease, place) : _curve.Evaluate((float)place));
    }
}
