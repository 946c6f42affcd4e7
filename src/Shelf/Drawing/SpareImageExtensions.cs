/*
 * Sets up UI images and works out their geometry: the setters change colour or sprite, and the
 * rest give borders, the area a sprite fills, and its texture coordinates.
 */
using System.Numerics;
using KestovarWords.Engine;
using static KestovarWords.ImageExtensions;

namespace KestovarWords;

public static class SpareImageExtensions
{
    public static void SetAlpha(this Image img, float alpha) => img.Color = img.Color.SetAlpha(alpha);

    /// <summary>
    /// Switches off the whole object, not just the image; a later call with a sprite switches it on
    /// again.
    /// </summary>
    public static void SetSpriteHideIfNull(this Image img, Sprite? sprite)
    {
        img.Sprite = sprite;
        img.Object.SetActive(sprite is not null);
    }

    public static Vector4 GetAdjustedBorders(this Image img, Vector4 border, Rect adjustedRect) => img.GetAdjustedBorders(border, adjustedRect.Size);

    public static Rect GetAspectAdjustedPixelRect(this Image img)
    {
        var rect = img.LayoutRect!.Rect;
        // Without a sprite there are no proportions to keep, so the full rectangle stands.
        return img.PreserveAspect && img.Sprite is { } sprite ? img.Fit(rect, VisibleSize(sprite).Aspect()) : rect;
    }

    /// Texture coordinates of a sprite, cut to the proportions of a rectangle if asked.
    public static Rect CalculateSpriteRect(this Image img, Rect pixelRect, Sprite? sprite = null, bool cropSprite = false)
    {
        sprite ??= img.Sprite;
        if (sprite is null) return default;
        var rect = sprite.TextureRect;
        if (cropSprite) rect = Fit(rect, pixelRect.Size.Aspect(), pivot: new Vector2(0.5f));
        var texture = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        // In a 256 x 256 texture, a 64 x 32 area at (128, 0) gives minimum (0.5, 0) and size
        // (0.25, 0.125).
        return new Rect(rect.Min / texture, rect.Size / texture);
    }

    /// <summary>
    /// X and Z narrow the width, Y and W the height: 100 x 80 with padding (10, 5, 20, 15) leaves
    /// 70 x 60.
    /// </summary>
    static Vector2 VisibleSize(Sprite sprite) =>
        sprite.Size - new Vector2(sprite.Padding.X + sprite.Padding.Z, sprite.Padding.Y + sprite.Padding.W);
}
