using System.Numerics;
using SkiaSharp;

namespace KestovarWords.Engine;

/// A glyph in the atlas, drawn for exactly one size in pixels.
/// Its lower left corner lies a whole number of pixels from the pen.
readonly record struct GlyphPicture(Vector2 Corner, Vector2 Size, Rect Uv);

/// Draws glyphs into the shared atlas when a text first needs them.
static class GlyphPictures
{
    /// Places between two pixels at which a glyph is drawn of its own, so that small letters stand evenly.
    public const int Steps = 4;

    static readonly Dictionary<(Glyph Glyph, float Size, float Rim, int Step), GlyphPicture> Known = [];
    static readonly SKPaint Paint = new() { IsAntialias = true, Color = SKColors.White, StrokeJoin = SKStrokeJoin.Round };
    static Color32[] _pixels = new Color32[4096];

    static GlyphPictures() => Atlas.Emptied += Known.Clear;

    /// False while the atlas is full: it empties itself and has the text built again.
    public static bool TryGet(Glyph glyph, float size, float rim, int step, out GlyphPicture picture)
    {
        var key = (glyph, size, rim, step);
        if (Known.TryGetValue(key, out picture)) return true;
        if (Draw(glyph, size, rim, (float)step / Steps) is not { } drawn) return false;
        Known[key] = picture = drawn;
        return true;
    }

    static unsafe GlyphPicture? Draw(Glyph glyph, float size, float rim, float shift)
    {
        var ink = glyph.Outline?.TightBounds ?? glyph.PictureRoom;
        var (left, right) = ((int)MathF.Floor(ink.Left * size + shift - rim / 2) - 1, (int)MathF.Ceiling(ink.Right * size + shift + rim / 2) + 1);
        var (top, bottom) = ((int)MathF.Floor(ink.Top * size - rim / 2) - 1, (int)MathF.Ceiling(ink.Bottom * size + rim / 2) + 1);
        var (width, height) = (right - left, bottom - top);
        if (_pixels.Length < width * height) _pixels = new Color32[width * height];
        var area = _pixels.AsSpan(0, width * height);
        area.Clear();
        fixed (Color32* pixels = area)
        {
            var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
            using var surface = SKSurface.Create(info, (nint)pixels, width * sizeof(Color32));
            var canvas = surface.Canvas;
            canvas.Translate(shift - left, -top);
            canvas.Scale(size);
            if (glyph.Outline is { } outline)
            {
                Paint.Style = rim > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
                Paint.StrokeWidth = rim / size;
                canvas.DrawPath(outline, Paint);
            }
            else
            {
                glyph.DrawPicture(canvas);
            }
            canvas.Flush();
        }
        if (Atlas.Main.Add(width, height, area) is not { } place) return null;
        return new GlyphPicture(new Vector2(left, -bottom), new Vector2(width, height), Atlas.Main.Uv(place));
    }
}
