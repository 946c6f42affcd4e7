using System.Numerics;

namespace KestovarWords.Engine;

/// Shows and lets touch only what lies inside its rectangle.
public sealed class RectMask : Layered
{
    /// Distance from the rectangle's edges: left, bottom, right, top.
    public Vector4 Padding { get; set; }

    /// The rectangle in the world; around it, if it is turned.
    internal Rect WorldRect
    {
        get
        {
            if (LayoutRect is not { } place) return default;
            var (rect, matrix) = (place.Rect, place.LocalToWorld);
            var from = Vector3.Transform(new Vector3(rect.XMin + Padding.X, rect.YMin + Padding.Y, 0), matrix);
            var to = Vector3.Transform(new Vector3(rect.XMax - Padding.Z, rect.YMax - Padding.W, 0), matrix);
            var (min, max) = (Vector3.Min(from, to), Vector3.Max(from, to));
            return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
        }
    }
}
