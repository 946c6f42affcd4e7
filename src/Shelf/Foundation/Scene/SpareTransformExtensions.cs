using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords;

/// Changes single coordinates and whole trees of transforms.
public static class SpareTransformExtensions
{
    public static void SetPositionY(this Transform transform, float value) => transform.Position = transform.Position with { Y = value };

    public static void SetPositionZ(this Transform transform, float value) => transform.Position = transform.Position with { Z = value };

    /// The depth stays, whatever the position says.
    public static void SetPositionXY(this Transform transform, Vector3 pos) => transform.SetPositionXY(pos.X, pos.Y);

    public static void SetLocalPositionY(this Transform transform, float value) =>
        transform.LocalPosition = transform.LocalPosition with { Y = value };

    public static void SetLocalPositionZ(this Transform transform, float value) =>
        transform.LocalPosition = transform.LocalPosition with { Z = value };

    public static void SetLocalPositionXY(this Transform transform, float x, float y) =>
        transform.LocalPosition = transform.LocalPosition with { X = x, Y = y };

    public static void SetLocalScaleX(this Transform transform, float value) => transform.LocalScale = transform.LocalScale with { X = value };

    public static void SetLocalScaleY(this Transform transform, float value) => transform.LocalScale = transform.LocalScale with { Y = value };

    public static void SetLocalScaleZ(this Transform transform, float value) => transform.LocalScale = transform.LocalScale with { Z = value };

    public static void SetLocalScaleXY(this Transform transform, float x, float y) =>
        transform.LocalScale = transform.LocalScale with { X = x, Y = y };

    public static void AddLocalScaleXY(this Transform transform, float step) => transform.LocalScale += new Vector3(step, step, 0);

    public static void ResetTransform(this Transform transform)
    {
        transform.LocalScale = Vector3.One;
        transform.LocalPosition = Vector3.Zero;
        transform.LocalEulerAngles = Vector3.Zero;
    }

    public static Vector3 GetOffsetPosition(this Transform transform, float xOffset, float yOffset, float zOffset) =>
        transform.Position + new Vector3(xOffset, yOffset, zOffset);

    /// Counts the children that are switched on themselves, whatever their parents are.
    public static int GetActiveChildCount(this Transform transform) => transform.Children.Count(child => child.Object.ActiveSelf);

    public static void DestroyAllChildren(this Transform transform, bool immediate = false)
    {
        for (var i = transform.ChildCount - 1; i >= 0; i--)
        {
            if (immediate) EngineObject.DestroyImmediate(transform[i].Object);
            else EngineObject.Destroy(transform[i].Object);
        }
    }

    public static void SetLayerOfObjectAndChildren(this Transform transform, int layer)
    {
        transform.Object.Layer = layer;
        foreach (var child in transform.Children) child.SetLayerOfObjectAndChildren(layer);
    }

    public static void SetPositionX(this Transform transform, float value) => transform.Position = transform.Position with { X = value };

    public static void SetLocalPositionX(this Transform transform, float value) =>
        transform.LocalPosition = transform.LocalPosition with { X = value };
}
