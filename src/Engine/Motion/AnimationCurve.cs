namespace KestovarWords.Engine;

/// A point of a curve and its slopes before and behind.
public record struct CurveKey(float Time, float Value, float InTangent = 0, float OutTangent = 0);

/// A value over time, smooth between its keys and flat beyond them.
public sealed class AnimationCurve
{
    public IReadOnlyList<CurveKey> Keys { get; }

    public AnimationCurve(params CurveKey[] keys)
    {
        if (keys.Length == 0) throw new ArgumentException("A curve needs at least one key.", nameof(keys));
        Keys = [.. keys.OrderBy(key => key.Time)];
    }

    /// Straight from key to key.
    public static AnimationCurve Linear(params (float Time, float Value)[] points)
    {
        var keys = new CurveKey[points.Length];
        for (var i = 0; i < points.Length; i++)
            keys[i] = new CurveKey(points[i].Time, points[i].Value, i > 0 ? Slope(i - 1) : 0, i < points.Length - 1 ? Slope(i) : 0);
        return new AnimationCurve(keys);

        float Slope(int i) => (points[i + 1].Value - points[i].Value) / (points[i + 1].Time - points[i].Time);
    }

    /// Level at every key, so that the value swings softly from one to the next.
    public static AnimationCurve EaseInOut(params (float Time, float Value)[] points) =>
        new([.. points.Select(point => new CurveKey(point.Time, point.Value))]);

    public static AnimationCurve Constant(float value) => new(new CurveKey(0, value));

    public float Evaluate(float time)
    {
        var last = Keys.Count - 1;
        if (time <= Keys[0].Time) return Keys[0].Value;
        if (time >= Keys[last].Time) return Keys[last].Value;
        var i = 1;
        while (Keys[i].Time < time) i++;
        var (from, to) = (Keys[i - 1], Keys[i]);
        var span = to.Time - from.Time;
        var t = (time - from.Time) / span;
        var (t2, t3) = (t * t, t * t * t);
        return (2 * t3 - 3 * t2 + 1) * from.Value
            + (t3 - 2 * t2 + t) * span * from.OutTangent
            + (3 * t2 - 2 * t3) * to.Value
            + (t3 - t2) * span * to.InTangent;
    }
}
