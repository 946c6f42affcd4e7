using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Phone;

/// Goes on beside a poster in wide windows: the colours of its edge, which melt into each other the farther away they are.
static class PosterEvening
{
    const int Columns = 64, Rows = 256, Widest = 16;

    /// The poster's edge is read this finely.
    const int Grain = 120;

    const float Reach = 1920, Overlap = 2;

    /// Lies on the poster and grows with it.
    public static SceneObject Beside(Texture evening, bool isLeft)
    {
        var side = SceneObject.WithRect("Evening").With<RawImage>(image => (image.Picture, image.CatchesInput) = (evening, false));
        var rect = side.LayoutRect!;
        rect.Pin(isLeft ? Build.Left : Build.Right, default, new(Reach, 2560));
        rect.Pivot = isLeft ? Build.Right : Build.Left;
        rect.SetAnchoredPositionX(isLeft ? Overlap : -Overlap);
        return side;
    }

    public static Texture Paint(Sprite poster, bool isLeft)
    {
        var colors = SpriteLibrary.Colors(poster, Grain, Rows);
        var edge = isLeft ? 0 : Grain - 1;
        var pixels = new Color32[Columns * Rows];
        for (var away = 0; away < Columns; away++)
        {
            var (x, reach) = (isLeft ? Columns - 1 - away : away, Math.Min(away * 2, Widest));
            for (var y = 0; y < Rows; y++) pixels[y * Columns + x] = Average(y, reach);
        }
        var evening = new Texture(Columns, Rows);
        evening.Write(0, 0, Columns, Rows, pixels);
        return evening;

        Color32 Average(int row, int reach)
        {
            var (red, green, blue) = (0, 0, 0);
            for (var y = row - reach; y <= row + reach; y++)
            {
                var color = colors[Math.Clamp(y, 0, Rows - 1) * Grain + edge];
                (red, green, blue) = (red + color.R, green + color.G, blue + color.B);
            }
            var count = 2 * reach + 1;
            return new Color32((byte)(red / count), (byte)(green / count), (byte)(blue / count), 255);
        }
    }
}
