namespace KestovarWords.Engine;

/// A short film of properties: tracks of curves, and calls at certain times.
public sealed class AnimationClip(string name, float length, bool loops = false)
{
    sealed record Track(Action<float> Set, float Start, float End, Ease Ease, float To, AnimationCurve? Curve = null, Func<float>? Read = null)
    {
        public float From { get; set; }

        public void Sample(float time)
        {
            if (Curve is not null)
            {
                Set(Curve.Evaluate(time));
                return;
            }
            var place = End > Start ? (time - Start) / (End - Start) : time >= Start ? 1 : 0;
            Set(From + (To - From) * (float)Eases.Evaluate(Ease, place));
        }
    }

    readonly List<Track> _tracks = [];
    readonly List<(float Time, Action Call)> _events = [];

    public string Name { get; } = name;

    public float Length { get; } = length;

    public bool Loops { get; } = loops;

    /// Between two times of the clip the value goes from one end to the other; before and after it rests at them.
    public AnimationClip Move(Action<float> set, float from, float to, Ease ease = Ease.OutQuad, float start = 0, float end = -1)
    {
        _tracks.Add(new Track(set, start, end < 0 ? Length : end, ease, to) { From = from });
        return this;
    }

    /// The value goes on from where it is when the clip begins.
    public AnimationClip MoveTo(Func<float> read, Action<float> set, float to, Ease ease = Ease.OutQuad, float start = 0, float end = -1)
    {
        _tracks.Add(new Track(set, start, end < 0 ? Length : end, ease, to, Read: read));
        return this;
    }

    /// The value follows a curve whose times are the clip's seconds.
    public AnimationClip Follow(Action<float> set, AnimationCurve curve)
    {
        _tracks.Add(new Track(set, 0, Length, Ease.Linear, 0, curve));
        return this;
    }

    public AnimationClip At(float time, Action call)
    {
        _events.Add((time, call));
        return this;
    }

    /// Shows the clip at a time of it.
    public void Sample(float time)
    {
        foreach (var track in _tracks) track.Sample(time);
    }

    internal void Begin()
    {
        foreach (var track in _tracks)
            if (track.Read is { } read)
                track.From = read();
        Sample(0);
    }

    /// Makes the calls that lie after one time and up to another.
    internal void CallBetween(float after, float until)
    {
        foreach (var (time, call) in _events)
            if (time > after && time <= until)
                call();
    }
}
