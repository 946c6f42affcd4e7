using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords;

/// Directions of 2-vectors, and more for boxes held in a 4-vector.
public static class SpareVectorExtensions
{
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

    const float DegreesToRadians = 0.017453292f;

    const float RadiansToDegrees = 57.29578f;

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
