/*
 * Darkens, greys and overlays single colours, and applies such changes to the keys of gradients.
 * The colour methods return new values, whereas Desaturate and Lerp overwrite the gradient they
 * are called on; Clone first if the old keys are still needed.
 */
using KestovarWords.Engine;

namespace KestovarWords;

/// Computing with colours.
public static class SpareColorExtensions
{
    /// <summary>
    /// The three weights add up to 1, so a colour that is already grey keeps its brightness.
    /// </summary>
    public const float RED_GREY_SCALE_WEIGHT = 0.299f;
    public const float GREEN_GREY_SCALE_WEIGHT = 0.587f;
    public const float BLUE_GREY_SCALE_WEIGHT = 0.114f;

    public static Color DarkOut(this Color colour, float scaleFactor = 0.6f) =>
        new(colour.R * scaleFactor, colour.G * scaleFactor, colour.B * scaleFactor, colour.A);

    /// The colour seen where one lies over another.
    public static Color PreAlphaBlend(this Color color, Color destColor)
    {
        var alpha = color.A + destColor.A - color.A * destColor.A;
        // Both colours are fully transparent here, and Blend would divide by 0.
        if (alpha == 0) return Color.Clear;
        return new Color(Blend(color.R, destColor.R), Blend(color.G, destColor.G), Blend(color.B, destColor.B), alpha);

        // Dividing by alpha undoes the weighting. With both alphas 0.5, alpha is 0.75, and a
        // channel of 1 over 0 gives 0.5 / 0.75, about 0.67.
        float Blend(float over, float under) => (over * color.A + under * destColor.A - under * color.A * destColor.A) / alpha;
    }

    public static Color Desaturated(this Color colour, float percent = 1)
    {
        var grey = RED_GREY_SCALE_WEIGHT * colour.R + GREEN_GREY_SCALE_WEIGHT * colour.G + BLUE_GREY_SCALE_WEIGHT * colour.B;
        return Color.Lerp(colour, new Color(grey, grey, grey, colour.A), percent);
    }

    public static Color SetAlpha(this Color color, float newAlpha) => color.WithAlpha(newAlpha);
}

/// Copying, greying and blending gradients.
public static class GradientExtensions
{
    public static ColorGradient Clone(this ColorGradient gradient)
    {
        var copy = new ColorGradient();
        copy.SetKeys(gradient.ColorKeys, gradient.AlphaKeys);
        return copy;
    }

    /// <summary>
    /// Only the colour keys are replaced; times and alpha keys stay.
    /// </summary>
    public static void Desaturate(this ColorGradient gradient, float percent = 1) =>
        gradient.ColorKeys = [.. gradient.ColorKeys.Select(key => key with { Color = key.Color.Desaturated(percent) })];

    public static void Lerp(this ColorGradient gradient, ColorGradient start, ColorGradient end, float val)
    {
        if (val is <= 0 or >= 1)
        {
            var source = val <= 0 ? start : end;
            gradient.SetKeys(source.ColorKeys, source.AlphaKeys);
            return;
        }
        // Key times for colour and alpha both come from the gradient with more alpha keys, or from
        // end on a tie.
        var template = start.AlphaKeys.Length > end.AlphaKeys.Length ? start : end;
        // Both key lists are complete before SetKeys runs, so gradient may itself be start or end.
        gradient.SetKeys(
            [.. template.ColorKeys.Select(key => key with { Color = BlendAt(key.Time) })],
            [.. template.AlphaKeys.Select(key => key with { Alpha = BlendAt(key.Time).A })]);

        Color BlendAt(float time) => Color.Lerp(start.Evaluate(time), end.Evaluate(time), val);
    }
}
