using System.Numerics;

namespace KestovarWords.Engine;

/// A visible part of the interface: it needs a canvas above it.
public abstract class Graphic : Drawable
{
    /// Whether the pointer stops here.
    public bool CatchesInput { get; set; } = true;

    /// How much the area that can be hit is smaller than the rectangle: left, bottom, right, top; negative is larger.
    public Vector4 HitPadding { get; set; }

    protected internal override bool IsHit(Vector2 point)
    {
        if (!CatchesInput || LayoutRect is not { } place) return false;
        var rect = place.Rect;
        return point.X >= rect.XMin + HitPadding.X && point.X < rect.XMax - HitPadding.Z
            && point.Y >= rect.YMin + HitPadding.Y && point.Y < rect.YMax - HitPadding.W;
    }
}
