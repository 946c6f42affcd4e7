/*
 * Evaluates a cubic Bezier curve either by its raw parameter or by the fraction of its length. For
 * the second way, InitializeArcLengthParameterization must run first: it samples the curve into a
 * table of running lengths, which AtArcLength searches and interpolates. Points and table are
 * stored without Offset, which is added when a position is read, so moving the whole curve needs
 * no new measuring. MoveEnd and MoveControl rebuild an existing table.
 */
using System.Numerics;

namespace KestovarWords;

/// A cubic curve from start to end. Measured once, it can be walked at an even speed.
public sealed class BezierCurve
{
    public record struct PolyPoint(Vector2 Pos, Vector2 Tan, float ArcLength);

    /// Start, its control point, the end's control point, end; all without the offset.
    readonly Vector2[] _bezierPoints;
    /// <summary>
    /// Null until the first measuring; its length is the number of samples that MeasureAgain uses
    /// again.
    /// </summary>
    PolyPoint[]? _polyPoints;

    public BezierCurve(Vector2 start, Vector2 startTangent, Vector2 end, Vector2 endTangent) =>
        _bezierPoints = [start, start - startTangent, end - endTangent, end];

    /// <summary>
    /// Sum of the straight pieces between samples, so it depends on their number; 0 before
    /// measuring.
    /// </summary>
    public float ArcLength { get; private set; }

    /// Moves the whole curve.
    public Vector2 Offset { get; set; }

    /// Moving an end keeps its tangent.
    public Vector2 Start { get => _bezierPoints[0] + Offset; set => MoveEnd(0, 1, value - Offset); }

    public Vector2 End { get => _bezierPoints[3] + Offset; set => MoveEnd(3, 2, value - Offset); }

    /// From the control point towards the start.
    public Vector2 StartTangent { get => _bezierPoints[0] - _bezierPoints[1]; set => _bezierPoints[1] = _bezierPoints[0] - value; }

    public Vector2 EndTangent { get => _bezierPoints[3] - _bezierPoints[2]; set => _bezierPoints[2] = _bezierPoints[3] - value; }

    /// The handle beyond the start.
    public Vector2 StartTangentPos { get => Start + StartTangent; set => MoveControl(1, _bezierPoints[0] - (value - Start)); }

    public Vector2 EndTangentPos { get => End + EndTangent; set => MoveControl(2, _bezierPoints[3] - (value - End)); }

    public Vector2 GetPosAtT(float t) => Calculate2DBezierPoint(t, _bezierPoints, 0) + Offset;

    public Vector2 GetTangentAtT(float t) => Calculate2DBezierTangent(t, _bezierPoints, 0);

    /// Measures the curve along so many points.
    public void InitializeArcLengthParameterization(int numPolyPoints)
    {
        ArcLength = 0;
        _polyPoints = new PolyPoint[numPolyPoints];
        for (var i = 0; i < numPolyPoints; i++)
        {
            // Needs at least two points, as one would divide 0 by 0. Five give t = 0, 0.25, 0.5,
            // 0.75 and 1.
            var t = (float)i / (numPolyPoints - 1);
            var position = Calculate2DBezierPoint(t, _bezierPoints, 0);
            if (i > 0) ArcLength += Vector2.Distance(_polyPoints[i - 1].Pos, position);
            // Each sample holds the length up to itself, so the lengths never fall and the last
            // equals ArcLength.
            _polyPoints[i] = new PolyPoint(position, GetTangentAtT(t), ArcLength);
        }
    }

    /// The place at a fraction of the curve's length.
    public Vector2 GetPosAtArcLengthT(float t) => AtArcLength(t).Pos + Offset;

    public Vector2 GetTangentAtArcLengthT(float t) => AtArcLength(t).Tan;

    /// <summary>
    /// The four weights add up to 1; at t = 0.5 they are 1/8, 3/8, 3/8 and 1/8. A t outside 0 to 1
    /// gives the nearer end.
    /// </summary>
    public static float Calculate1DBezierValue(float t, float p0, float p1, float p2, float p3)
    {
        if (t <= 0) return p0;
        if (t >= 1) return p3;
        var u = 1 - t;
        return u * u * u * p0 + 3 * u * u * t * p1 + 3 * u * t * t * p2 + t * t * t * p3;
    }

    public static Vector2 Calculate2DBezierPoint(float t, Vector2 p0, Vector2 p1, Vector2 p2, Vector2 p3) =>
        new(Calculate1DBezierValue(t, p0.X, p1.X, p2.X, p3.X), Calculate1DBezierValue(t, p0.Y, p1.Y, p2.Y, p3.Y));

    public static Vector2 Calculate2DBezierPoint(float t, Vector2[] points, int start) =>
        Calculate2DBezierPoint(t, points[start], points[start + 1], points[start + 2], points[start + 3]);

    public static Vector2 Calculate2DBezierTangent(float t, Vector2 p0, Vector2 p1, Vector2 p2, Vector2 p3)
    {
        if (t <= 0) return p1 - p0;
        if (t >= 1) return p3 - p2;
        var u = 1 - t;
        return 3 * u * u * (p1 - p0) + 6 * u * t * (p2 - p1) + 3 * t * t * (p3 - p2);
    }

    public static Vector2 Calculate2DBezierTangent(float t, Vector2[] points, int start) =>
        Calculate2DBezierTangent(t, points[start], points[start + 1], points[start + 2], points[start + 3]);

    void MoveEnd(int end, int control, Vector2 point)
    {
        if (_bezierPoints[end] == point) return;
        // The control point must move first, because the shift is taken from the end's old place.
        _bezierPoints[control] += point - _bezierPoints[end];
        _bezierPoints[end] = point;
        MeasureAgain();
    }

    void MoveControl(int control, Vector2 point)
    {
        if (_bezierPoints[control] == point) return;
        _bezierPoints[control] = point;
        MeasureAgain();
    }

    void MeasureAgain()
    {
        if (_polyPoints is not null) InitializeArcLengthParameterization(_polyPoints.Length);
    }

    PolyPoint AtArcLength(float t)
    {
        var points = _polyPoints ?? throw new InvalidOperationException("The curve has not been measured: call InitializeArcLengthParameterization first.");
        // A curve of length 0 stops here, as the share below would be 0 divided by 0.
        if (t <= 0.001f || ArcLength == 0) return points[0];
        if (t >= 0.999f) return points[^1];
        var length = ArcLength * t;
        // The first sample has length 0 and the target is above 0, so next is at least 1 and next
        // - 1 is valid.
        var next = Array.FindIndex(points, point => point.ArcLength >= length);
        var (from, to) = (points[next - 1], points[next]);
        // With lengths 0, 4 and 10 and t = 0.7 the target is 7, between the second and third
        // samples: (7 - 4) / (10 - 4) = 0.5.
        var share = (length - from.ArcLength) / (to.ArcLength - from.ArcLength);
        return new PolyPoint(Vector2.Lerp(from.Pos, to.Pos, share), Vector2.Lerp(from.Tan, to.Tan, share), length);
    }
}
