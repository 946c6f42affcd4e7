using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords;

/// Between the units of a scaled canvas and those of the world.
public static class CanvasExtensions
{
    public static Vector3 CanvasToWorld(this Canvas canvas, Vector2 point)
    {
        var scale = canvas.Transform.LocalScale;
        return new Vector3(point.X / scale.X, point.Y / scale.Y, 0);
    }

    public static Vector2 WorldToCanvas(this Canvas canvas, Vector3 point)
    {
        var scale = canvas.Transform.LocalScale;
        return new Vector2(point.X * scale.X, point.Y * scale.Y);
    }
}
