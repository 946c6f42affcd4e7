using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords;

/// A named place that a part of the interface can take.
public sealed record UIPosition(string Name, Vector2 SizeDelta, Vector2 AnchoredPosition, Vector2 AnchorMin, Vector2 AnchorMax);

/// Sizes and places of interface rectangles, and the same for plain rectangles.
public static class LayoutRectExtensions
{
    public static void SetPosition(this LayoutRect transform, UIPosition position)
    {
        transform.AnchorMin = position.AnchorMin;
        transform.AnchorMax = position.AnchorMax;
        transform.AnchoredPosition = position.AnchoredPosition;
        transform.SizeDelta = position.SizeDelta;
    }

    public static void FitDimensions(this LayoutRect rt, Vector2 dimensions, bool fitHeight, bool fitWidth, bool zeroPosition)
    {
        if (!fitHeight && !fitWidth && !zeroPosition) return;
        rt.SizeDelta = new Vector2(fitWidth ? dimensions.X : rt.SizeDelta.X, fitHeight ? dimensions.Y : rt.SizeDelta.Y);
        if (!zeroPosition) return;
        rt.AnchorMin = rt.AnchorMax = new Vector2(0.5f);
        rt.AnchoredPosition = Vector2.Zero;
    }

    public static Vector2 GetDimensions(this LayoutRect rt) => rt.Rect.Size;

    public static void SetWidth(this LayoutRect rt, float width) => rt.SizeDelta = rt.SizeDelta with { X = width };

    public static void SetHeight(this LayoutRect rt, float height) => rt.SizeDelta = rt.SizeDelta with { Y = height };

    public static void SetAnchoredPositionX(this LayoutRect transform, float x) =>
        transform.AnchoredPosition = transform.AnchoredPosition with { X = x };

    public static void SetAnchoredPositionY(this LayoutRect transform, float y) =>
        transform.AnchoredPosition = transform.AnchoredPosition with { Y = y };

    /// Holds the other coordinate where it is now.
    public static Tween DoAnchoredMoveX(this LayoutRect target, float endValue, float duration)
    {
        var y = target.AnchoredPosition.Y;
        return Tweens.Value(target.AnchoredPosition.X, endValue, duration, x => target.AnchoredPosition = new Vector2(x, y), target);
    }

    public static Tween DoAnchoredMoveY(this LayoutRect target, float endValue, float duration)
    {
        var x = target.AnchoredPosition.X;
        return Tweens.Value(target.AnchoredPosition.Y, endValue, duration, y => target.AnchoredPosition = new Vector2(x, y), target);
    }

    /// Where one object lies as seen from another.
    public static Vector3 GetLocalPosition(this Transform transformA, Transform transformB) =>
        ReferenceEquals(transformA.Parent, transformB.Parent)
            ? transformB.LocalPosition - transformA.LocalPosition
            : transformA.InverseTransformPoint(transformB.Position);

    /// Fills the parent's rectangle.
    public static void StretchToParentSize(this LayoutRect target)
    {
        if (target.Parent is not LayoutRect) return;
        target.AnchorMin = Vector2.Zero;
        target.AnchorMax = Vector2.One;
        target.Pivot = new Vector2(0.5f);
        target.SizeDelta = target.AnchoredPosition = Vector2.Zero;
        target.LocalScale = Vector3.One;
        Layout.Run();
    }

    public static float Aspect(this Rect rect) => rect.Width / rect.Height;

    /// Along axis 0 (x) or 1 (y).
    public static bool ContainsInDimension(this Rect container, Rect containee, int dimension, float tolerance = 0) =>
        container.Min[dimension] <= containee.Min[dimension] + tolerance && container.Max[dimension] >= containee.Max[dimension] - tolerance;

    /// 0 is the left edge, 1 the lower, 2 the right, 3 the upper one.
    public static float GetDimensionPosition(this Rect rect, int index) => index > 1 ? rect.Max[index & 1] : rect.Min[index & 1];

    /// Left and lower edge move the rectangle, right and upper edge change its size.
    public static void SetDimensionPosition(this ref Rect rect, int index, float val)
    {
        switch (index)
        {
            case 0: rect.X = val; break;
            case 1: rect.Y = val; break;
            case 2: rect.Width = val - rect.X; break;
            case 3: rect.Height = val - rect.Y; break;
        }
    }
}
