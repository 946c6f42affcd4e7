/*
 * Moves a transform in x and y while its z stays as it was.
 */
using KestovarWords.Engine;

namespace KestovarWords;

/// Changes single coordinates.
public static class TransformExtensions
{
    public static void SetPositionXY(this Transform transform, float x, float y) => transform.Position = transform.Position with { X = x, Y = y };
}
