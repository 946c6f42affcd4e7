using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords;

/// Single coordinates of rectangles.
public static class SpareLayoutRectExtensions
{
    /// Holds the other coordinate where it is now.
    public static Tween DoAnchoredMoveX(this LayoutRect target, float endValue, float duration)
    {
        var y = target.AnchoredPosition.Y;
        return Tweens.Value(target.AnchoredPosition.X, endValue, duration, x => target.AnchoredPosition = new Vector2(x, y), target);
    }

    /// Where one object lies as seen from another.
    public static Vector3 GetLocalPosition(this Transform transformA, Transform transformB) =>
        ReferenceEquals(transformA.Parent, transformB.Parent)
            ? transformB.LocalPosition - transformA.LocalPosition
            : transformA.InverseTransformPoint(transformB.Position);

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
