using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords;

/// Rectangles, borders and texture coordinates for images that build their own meshes.
/// Boxes are x min, y min, x max, y max; borders left, bottom, right, top.
public static class ImageExtensions
{
    /// Borders in proportion to the new size, and never wider than it.
    public static Vector4 GetAdjustedBorders(this Image img, Vector4 border, Vector2 rectSize, int quadrantRotation = 0, bool mirror = false)
    {
        var source = img.LayoutRect!.Rect.Size;
        for (var axis = 0; axis < 2; axis++)
        {
            if (source[axis] != 0) Scale(rectSize[axis] / source[axis]);
            var both = border[axis] + border[axis + 2];
            if (rectSize[axis] < both && both != 0) Scale(rectSize[axis] / both);

            void Scale(float factor)
            {
                border[axis] *= factor;
                border[axis + 2] *= factor;
            }
        }
        return border;
    }

    /// The box in which the visible pixels of the sprite are drawn.
    public static Vector4 GetDrawingDimensions(this Image img, bool shouldPreserveAspect)
    {
        var rect = img.LayoutRect!.Rect;
        if (img.ActiveSprite is not { } sprite) return ToMinMax(rect);
        var (width, height) = (MathF.Round(sprite.Size.X), MathF.Round(sprite.Size.Y));
        var padding = sprite.Padding;
        if (shouldPreserveAspect && sprite.Size != Vector2.Zero) rect = img.Fit(rect, sprite.Size.Aspect());
        return new Vector4(padding.X / width, padding.Y / height, (width - padding.Z) / width, (height - padding.W) / height)
            .ScaleMinMax(rect.Size).OffsetMinMax(rect.Min);
    }

    public static Vector4 GetPixelRectAdjustForAspectAndPadding(this Image img, Vector4 paddingAsPercentageV4Rect, float aspect)
    {
        var rect = img.LayoutRect!.Rect;
        if (aspect > 0) rect = img.Fit(rect, aspect);
        return paddingAsPercentageV4Rect.ScaleMinMax(rect.Size).OffsetMinMax(rect.Min);
    }

    internal static Rect Fit(this Image img, Rect rect, float aspect) => Fit(rect, aspect, img.LayoutRect!.Pivot);

    /// The largest rectangle of these proportions inside another.
    internal static Rect Fit(Rect rect, float aspect, Vector2 pivot)
    {
        var size = aspect > rect.Size.Aspect() ? rect.Size with { Y = rect.Width / aspect } : rect.Size with { X = rect.Height * aspect };
        return new Rect(rect.Min + (rect.Size - size) * pivot, size);
    }

    internal static float Aspect(this Vector2 size) => size.X / size.Y;

    static Vector4 ToMinMax(Rect rect) => new(rect.Min, rect.XMax, rect.YMax);

    public static void SetAlpha(this Image img, float alpha) => img.Color = img.Color.SetAlpha(alpha);

    public static void SetSpriteHideIfNull(this Image img, Sprite? sprite)
    {
        img.Sprite = sprite;
        img.Object.SetActive(sprite is not null);
    }

    public static Vector4 GetAdjustedBorders(this Image img, Vector4 border, Rect adjustedRect) => img.GetAdjustedBorders(border, adjustedRect.Size);

    /// Lies by the image's own pivot, unless another is given.
    public static Rect GetAspectAdjustedPixelRect(this Image img, Vector2? pivot = null)
    {
        var rect = img.LayoutRect!.Rect;
        return img.PreserveAspect && img.ActiveSprite is { } sprite ? Fit(rect, VisibleSize(sprite).Aspect(), pivot ?? img.LayoutRect.Pivot) : rect;
    }

    /// Texture coordinates of a sprite, cut to the proportions of a rectangle if asked.
    public static Rect CalculateSpriteRect(this Image img, Rect pixelRect, Sprite? sprite = null, bool cropSprite = false)
    {
        sprite ??= img.ActiveSprite;
        if (sprite is null) return default;
        var rect = sprite.TextureRect;
        if (cropSprite) rect = Fit(rect, pixelRect.Size.Aspect(), pivot: new Vector2(0.5f));
        var texture = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        return new Rect(rect.Min / texture, rect.Size / texture);
    }

    static Vector2 VisibleSize(Sprite sprite) =>
        sprite.Size - new Vector2(sprite.Padding.X + sprite.Padding.Z, sprite.Padding.Y + sprite.Padding.W);
}
