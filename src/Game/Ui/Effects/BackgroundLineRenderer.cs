/*
 * Draws a wavy line from just left of a rectangle to just right of it, at the height of the line's
 * own object. The public Init picks a random phase, from which the internal one works out points
 * and widths.
 */
using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// A wavy line across a rectangle that grows thinner towards the right. No two are alike.
public sealed class BackgroundLineRenderer : Component
{
    const float Overhang = 1;

    public LineRenderer Line { get; set; } = null!;

    /// <summary>
    /// At least 1, since the loop divides by it.
    /// </summary>
    public int Segments { get; set; } = 40;

    /// Height of the waves.
    public float DivergenceIntensity { get; set; } = 1;

    public float Width { get; set; } = 1;

    public float Brightness { get; set; } = 1;

    public void Init(LayoutRect rect, Color color) => Init(rect, color, System.Random.Shared.NextSingle());

    internal void Init(LayoutRect rect, Color color, float phase)
    {
        var (lowerLeft, upperRight) = (rect.TransformPoint(new Vector3(rect.Rect.Min, 0)), rect.TransformPoint(new Vector3(rect.Rect.XMax, rect.Rect.YMax, 0)));
        var height = Line.Transform.Position.Y;
        var start = new Vector3(lowerLeft.X - Overhang, height, lowerLeft.Z);
        var end = new Vector3(upperRight.X + Overhang, height, upperRight.Z);
        var widths = new (float, float)[Segments + 1];
        (Line.UsesWorldSpace, Line.PointCount) = (true, Segments + 1);
        for (var i = 0; i <= Segments; i++)
        {
            var t = (float)i / Segments;
            // For a phase from 0 to 1 the cosine falls from 1 to about 0.44, so the wave, and the
            // width below, stays above zero.
            var wave = 0.32f * MathF.Sin((t + phase) * 10) + MathF.Cos(1.113f * phase);
            Line.SetPoint(i, Vector3.Lerp(start, end, t) + Vector3.UnitY * wave * DivergenceIntensity);
            // The power is 1 at t = 0, about 0.56 at 0.5 and 0 at 1.
            widths[i] = (t, Width * (wave + 1) * 0.5f * MathF.Pow(1 - t, MathF.Sin(2 * t)));
        }
        Line.WidthCurve = AnimationCurve.Linear(widths);
        Line.SetColors(color.WithAlpha(Brightness), color.WithAlpha(Brightness));
    }
}
