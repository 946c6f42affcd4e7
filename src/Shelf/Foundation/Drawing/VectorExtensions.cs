using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords;

/// Directions of 2-vectors, and boxes held in a 4-vector: x min, y min, x max, y max.
public static class VectorExtensions
{
    const float DegreesToRadians = 0.017453292f, RadiansToDegrees = 57.29578f;

    public static Vector2 MinMaxMin(this Vector4 minMax) => new(minMax.X, minMax.Y);

    public static Vector2 MinMaxMax(this Vector4 minMax) => new(minMax.Z, minMax.W);

    public static Vector2 MinMaxSize(this Vector4 minMax) => minMax.MinMaxMax() - minMax.MinMaxMin();

    public static Vector4 OffsetMinMax(this Vector4 minMax, Vector2 offset) => minMax + offset.Twice();

    public static Vector4 ScaleMinMax(this Vector4 minMax, Vector2 scale) => minMax * scale.Twice();

    public static Vector4 DivideMinMax(this Vector4 minMax, Vector2 denominator) => minMax / denominator.Twice();

    /// The point at a fraction of each axis, never outside the box.
    public static Vector2 LerpMinMax(this Vector4 minMax, Vector2 t) =>
        minMax.MinMaxMin() + minMax.MinMaxSize() * Vector2.Clamp(t, Vector2.Zero, Vector2.One);

    /// The fractions at which a point lies; 0 along an axis without extent.
    public static Vector2 InverseLerpMinMax(this Vector4 minMax, Vector2 t)
    {
        return new Vector2(Fraction(minMax.X, minMax.Z, t.X), Fraction(minMax.Y, minMax.W, t.Y));

        static float Fraction(float min, float max, float value) => min == max ? 0 : Math.Clamp((value - min) / (max - min), 0, 1);
    }

    public static Vector4 ConstrainMinMaxTo(this Vector4 minMax, Vector4 constrainingMinMax)
    {
        var (min, max) = (constrainingMinMax.MinMaxMin().Twice(), constrainingMinMax.MinMaxMax().Twice());
        return Vector4.Min(Vector4.Max(minMax, min), max);
    }

    static Vector4 Twice(this Vector2 vec2) => new(vec2, vec2.X, vec2.Y);

    public static Vector2 PerpendicularVector(this Vector2 vec2) => new(vec2.Y, -vec2.X);

    public static float DegreesFromNormalizedVector(this Vector2 normalizedVector) => normalizedVector.RadiansFromNormalizedVector() * RadiansToDegrees;

    public static Vector2 RotatedByRadians(this Vector2 vec2, float radians) => vec2.RotateByDirectionVector(radians.RadiansToVector2());

    public static Vector2 RotatedByDegrees(this Vector2 vec2, float degrees) => vec2.RotateByDirectionVector(degrees.DegreesToVector2());

    public static Vector2 AbsoluteValue(this Vector2 vec2) => Vector2.Abs(vec2);

    public static Rect ToRectFromMinMax(this Vector4 vec4) => Rect.FromMinMax(vec4.MinMaxMin(), vec4.MinMaxMax());

    public static Vector4 ScaleMinMaxCentered(this Vector4 minMax, float scale)
    {
        var inward = minMax.MinMaxSize() / 2 * (1 - scale);
        return minMax + new Vector4(inward, -inward.X, -inward.Y);
    }

    public static Vector2 DegreesToVector2(this float degrees) => RadiansToVector2(degrees * DegreesToRadians);

    /// Counts from the right upwards, unlike the way back.
    public static float RadiansFromNormalizedVector(this Vector2 normalizedVector) => MathF.Atan2(normalizedVector.Y, normalizedVector.X);

    /// Turns clockwise by the angle between up and the direction.
    public static Vector2 RotateByDirectionVector(this Vector2 vec2, Vector2 normalizedDirection) =>
        vec2.X * normalizedDirection.PerpendicularVector() + vec2.Y * normalizedDirection;

    /// Counts from up to the right.
    public static Vector2 RadiansToVector2(this float radians)
    {
        var (sin, cos) = MathF.SinCos(radians);
        return new Vector2(sin, cos);
    }
}
