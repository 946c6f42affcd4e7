/*
 * Keeps a rectangle as its lower left corner and its size, and works out edges, centre and tests
 * from these on each call.
 */
using System.Numerics;

namespace KestovarWords.Engine;

/// A rectangle with its origin in the lower left corner.
public record struct Rect(float X, float Y, float Width, float Height)
{
    public Rect(Vector2 min, Vector2 size) : this(min.X, min.Y, size.X, size.Y) { }

    public static Rect FromMinMax(Vector2 min, Vector2 max) => new(min, max - min);

    public readonly float XMin => X;
    public readonly float YMin => Y;
    public readonly float XMax => X + Width;
    public readonly float YMax => Y + Height;

    /// <summary>
    /// Setting it moves the rectangle: the size stays, so Max moves along.
    /// </summary>
    public Vector2 Min
    {
        readonly get => new(X, Y);
        set => (X, Y) = (value.X, value.Y);
    }

    public readonly Vector2 Max => new(XMax, YMax);

    public Vector2 Size
    {
        readonly get => new(Width, Height);
        set => (Width, Height) = (value.X, value.Y);
    }

    public readonly Vector2 Center => new(X + Width / 2, Y + Height / 2);

    /// <summary>
    /// Left and bottom edges count as inside, right and top ones don't, so a point on a shared edge
    /// belongs to just one of two neighbours.
    /// </summary>
    public readonly bool Contains(Vector2 point) => point.X >= XMin && point.X < XMax && point.Y >= YMin && point.Y < YMax;

    public readonly bool Overlaps(Rect other) => other.XMax > XMin && other.XMin < XMax && other.YMax > YMin && other.YMin < YMax;

    /// What both cover; empty if they don't meet.
    public readonly Rect Intersect(Rect other)
    {
        var min = Vector2.Max(Min, other.Min);
        // Max is held at or above min, so the size can't turn negative: 0 to 2 against 5 to 8
        // gives a width of 0 at 5.
        return FromMinMax(min, Vector2.Max(min, Vector2.Min(Max, other.Max)));
    }
}
