using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords;

public static class SpareImageExtensions
{
    public static void SetAlpha(this Image img, float alpha) => img.Color = img.Color.SetAlpha(alpha);

    public static void SetSpriteHideIfNull(this Image img, Sprite? sprite)
    {
        img.Sprite = sprite;
        img.Object.SetActive(sprite is not null);
    }

    public static Vector4 GetAdjustedBorders(this Image img, Vector4 border, Rect adjustedRect) => img.GetAdjustedBorders(border, adjustedRect.Size);
}
