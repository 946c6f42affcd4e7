namespace KestovarWords.Engine;

/// A value at a time of a clip, and how the clip gets there from the key before.
public readonly record struct ClipKey(float Time, float Value, Ease Ease = Ease.OutQuad)
{
    public static implicit operator ClipKey((float Time, float Value) key) => new(key.Time, key.Value);

    public static implicit operator ClipKey((float Time, float Value, Ease Ease) key) => new(key.Time, key.Value, key.Ease);
}

/// A short film of properties: tracks that lead each from key to key, and calls at certain times.
public sealed class AnimationClip(string name, float length, bool loops = false)
{
    abstract class Track(Action<float> set)
    {
        protected Action<float> Set => set;

        public virtual void Begin() { }

        public abstract void Show(float time);
    }

    sealed class KeyTrack(Action<float> set, ClipKey[] keys, Func<float>? readStart) : Track(set)
    {
        public override void Begin()
        {
            if (readStart is not null) keys[0] = keys[0] with { Value = readStart() };
        }

        public override void Show(float time)
        {
            var next = 0;
            while (next < keys.Length && keys[next].Time <= time) next++;
            if (next == 0) Set(keys[0].Value);
            else if (next == keys.Length) Set(keys[^1].Value);
            else
            {
                var (from, to) = (keys[next - 1], keys[next]);
                Set(from.Value + (to.Value - from.Value) * (float)Eases.Evaluate(to.Ease, (time - from.Time) / (to.Time - from.Time)));
            }
        }
    }

    sealed class CurveTrack(Action<float> set, AnimationCurve curve) : Track(set)
    {
        public override void Show(float time) => Set(curve.Evaluate(time));
    }

    /// Just before the start, so that calls at time 0 are made too.
    const float BeforeStart = -1e-6f;

    readonly List<Track> _tracks = [];
    readonly List<(float Time, Action Call)> _events = [];

    public string Name { get; } = name;

    public float Length { get; } = length;

    public bool Loops { get; } = loops;

    /// The value goes from key to key, and rests before the first and after the last.
    public AnimationClip Keys(Action<float> set, params ClipKey[] keys)
    {
        _tracks.Add(new KeyTrack(set, keys, null));
        return this;
    }

    /// Between two times of the clip the value goes from one end to the other; before and after it rests at them.
    public AnimationClip Move(Action<float> set, float from, float to, Ease ease = Ease.OutQuad, float start = 0, float end = -1) =>
        Keys(set, (start, from), (end < 0 ? Length : end, to, ease));

    /// The value goes on from where it is when the clip begins.
    public AnimationClip MoveTo(Func<float> read, Action<float> set, float to, Ease ease = Ease.OutQuad, float start = 0, float end = -1)
    {
        _tracks.Add(new KeyTrack(set, [(start, 0), (end < 0 ? Length : end, to, ease)], read));
        return this;
    }

    /// The value follows a curve whose times are the clip's seconds.
    public AnimationClip Follow(Action<float> set, AnimationCurve curve)
    {
        _tracks.Add(new CurveTrack(set, curve));
        return this;
    }

    public AnimationClip At(float time, Action call)
    {
        var next = _events.FindIndex(later => later.Time > time);
        _events.Insert(next < 0 ? _events.Count : next, (time, call));
        return this;
    }

    /// Shows the clip at a time of it.
    public void Sample(float time)
    {
        foreach (var track in _tracks) track.Show(time);
    }

    internal void Begin()
    {
        foreach (var track in _tracks) track.Begin();
        Sample(0);
    }

    /// Goes on from one time since the beginning to another, and makes the calls that lie between.
    internal void Play(float before, float now)
    {
        Sample(Loops && Length > 0 ? now % Length : Math.Min(now, Length));
        if (now <= before) return;
        if (before <= 0) before = BeforeStart;
        for (var i = 0; i < _events.Count; i++)
            if (Passes(_events[i].Time, before, now))
                _events[i].Call();
    }

    bool Passes(float time, float before, float now) => Loops && Length > 0
        ? MathF.Floor((now - time) / Length) > MathF.Floor((before - time) / Length)
        : time > before && time <= now;
}
