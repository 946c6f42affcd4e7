/*
 * Moves and resizes interface rectangles through their anchors, anchored position and size delta.
 * The size delta is counted from the anchors: it is the full size where they meet in one point,
 * and zero where a rectangle exactly fills its stretched anchors.
 */
using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords;

/// A named place that a part of the interface can take.
public sealed record UIPosition(string Name, Vector2 SizeDelta, Vector2 AnchoredPosition, Vector2 AnchorMin, Vector2 AnchorMax);

/// Sizes and places of interface rectangles, and the same for plain rectangles.
public static class LayoutRectExtensions
{
    /// <summary>
    /// Pivot and scale are not part of a named place and stay as they are.
    /// </summary>
    public static void SetPosition(this LayoutRect transform, UIPosition position)
    {
        transform.AnchorMin = position.AnchorMin;
        transform.AnchorMax = position.AnchorMax;
        transform.AnchoredPosition = position.AnchoredPosition;
        transform.SizeDelta = position.SizeDelta;
    }

    /// <summary>
    /// Takes over only the chosen sides: with 200 by 100 and fitHeight alone, a size of 50 by 60
    /// becomes 50 by 100. zeroPosition also moves the anchors to the parent's centre.
    /// </summary>
    public static void FitDimensions(this LayoutRect rt, Vector2 dimensions, bool fitHeight, bool fitWidth, bool zeroPosition)
    {
        if (!fitHeight && !fitWidth && !zeroPosition) return;
        rt.SizeDelta = new Vector2(fitWidth ? dimensions.X : rt.SizeDelta.X, fitHeight ? dimensions.Y : rt.SizeDelta.Y);
        if (!zeroPosition) return;
        rt.AnchorMin = rt.AnchorMax = new Vector2(0.5f);
        rt.AnchoredPosition = Vector2.Zero;
    }

    /// <summary>
    /// The real size, which differs from SizeDelta when the anchors are apart.
    /// </summary>
    public static Vector2 GetDimensions(this LayoutRect rt) => rt.Rect.Size;

    /// <summary>
    /// Gives the real width only while the left and right anchors coincide.
    /// </summary>
    public static void SetWidth(this LayoutRect rt, float width) => rt.SizeDelta = rt.SizeDelta with { X = width };

    public static void SetHeight(this LayoutRect rt, float height) => rt.SizeDelta = rt.SizeDelta with { Y = height };

    public static void SetAnchoredPositionX(this LayoutRect transform, float x) =>
        transform.AnchoredPosition = transform.AnchoredPosition with { X = x };

    public static void SetAnchoredPositionY(this LayoutRect transform, float y) =>
        transform.AnchoredPosition = transform.AnchoredPosition with { Y = y };

    public static Tween DoAnchoredMoveY(this LayoutRect target, float endValue, float duration)
    {
        // x is read once at the start, so a sideways move during the tween is overwritten.
        var x = target.AnchoredPosition.X;
        return Tweens.Value(target.AnchoredPosition.Y, endValue, duration, y => target.AnchoredPosition = new Vector2(x, y), target);
    }

    /// Fills the parent's rectangle.
    public static void StretchToParentSize(this LayoutRect target)
    {
        // Without a parent rectangle there is nothing to fill, and nothing changes.
        if (target.Parent is not LayoutRect) return;
        target.AnchorMin = Vector2.Zero;
        target.AnchorMax = Vector2.One;
        target.Pivot = new Vector2(0.5f);
        target.SizeDelta = target.AnchoredPosition = Vector2.Zero;
        target.LocalScale = Vector3.One;
        Layout.Run();
    }
}
