namespace KestovarWords.Engine;

public record struct ColorKey(Color Color, float Time);

public record struct AlphaKey(float Alpha, float Time);

/// Colours along a way from 0 to 1, with opacities that change at places of their own.
public sealed class ColorGradient
{
    ColorKey[] _colorKeys = [new(Color.White, 0), new(Color.White, 1)];
    AlphaKey[] _alphaKeys = [new(1, 0), new(1, 1)];

    public ColorGradient() { }

    public ColorGradient(params ColorKey[] colors) => ColorKeys = colors;

    /// Sorted by time. Changing an element changes nothing: set the whole list.
    public ColorKey[] ColorKeys
    {
        get => (ColorKey[])_colorKeys.Clone();
        set => SetKeys(value, _alphaKeys);
    }

    public AlphaKey[] AlphaKeys
    {
        get => (AlphaKey[])_alphaKeys.Clone();
        set => SetKeys(_colorKeys, value);
    }

    /// The same without a copy, for those who read it while a mesh is built.
    public ReadOnlySpan<ColorKey> Colors => _colorKeys;

    public void SetKeys(ColorKey[] colors, AlphaKey[] alphas)
    {
        if (colors.Length == 0 || alphas.Length == 0) throw new ArgumentException("A gradient needs at least one colour and one opacity.");
        _colorKeys = [.. colors.OrderBy(key => key.Time)];
        _alphaKeys = [.. alphas.OrderBy(key => key.Time)];
    }

    public Color Evaluate(float time)
    {
        var next = 0;
        while (next < _colorKeys.Length && _colorKeys[next].Time <= time) next++;
        Color color;
        if (next == 0) color = _colorKeys[0].Color;
        else if (next == _colorKeys.Length) color = _colorKeys[^1].Color;
        else
        {
            var (a, b) = (_colorKeys[next - 1], _colorKeys[next]);
            color = Color.Lerp(a.Color, b.Color, (time - a.Time) / (b.Time - a.Time));
        }
        return color.WithAlpha(EvaluateAlpha(time));
    }

    float EvaluateAlpha(float time)
    {
        var next = 0;
        while (next < _alphaKeys.Length && _alphaKeys[next].Time <= time) next++;
        if (next == 0) return _alphaKeys[0].Alpha;
        if (next == _alphaKeys.Length) return _alphaKeys[^1].Alpha;
        var (a, b) = (_alphaKeys[next - 1], _alphaKeys[next]);
        return a.Alpha + (b.Alpha - a.Alpha) * (time - a.Time) / (b.Time - a.Time);
    }
}
