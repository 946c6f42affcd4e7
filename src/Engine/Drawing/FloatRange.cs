namespace KestovarWords.Engine;

/// Any value between two; a plain number stands for itself.
public readonly record struct FloatRange(float Min, float Max)
{
    public static implicit operator FloatRange(float value) => new(value, value);

    public static implicit operator FloatRange((float Min, float Max) range) => new(range.Min, range.Max);

    public float Draw() => Min + (Max - Min) * Random.Shared.NextSingle();
}
