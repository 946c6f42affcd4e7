using System.Runtime.InteropServices;
using SkiaSharp;

namespace KestovarWords.Engine;

/// The strokes of a sprite, painted anew for every size in which it is shown.
sealed class SpriteDrawing(ReadOnlyMemory<byte> strokes, float width, float height)
{
    /// Larger ones get a texture of their own and are painted aside, because they take longer than a frame.
    const float LargeArea = 1440 * 2500;

    static Color32[] _pixels = [];

    Lazy<SKPicture> _picture = new(() => Read(strokes));

    /// Outside the managed memory, which would keep the room of so large a picture.
    Task<SKBitmap>? _painting;

    public bool IsLarge => width * height > LargeArea;

    /// For those who paint it among other things, such as a glyph in a text.
    public SKPicture Picture => _picture.Value;

    /// Null while there is no picture of this size yet: everything is built anew when there is one.
    public SpritePicture? Paint(int pixelWidth, int pixelHeight)
    {
        if (Gpu.Current is null) return new SpritePicture(Atlas.Main.Texture, new Rect(0, 0, pixelWidth, pixelHeight), 0);
        if (IsLarge) return PaintAside(pixelWidth, pixelHeight);

        // One clear pixel on each side.
        var (fullWidth, fullHeight) = (pixelWidth + 2, pixelHeight + 2);
        if (_pixels.Length < fullWidth * fullHeight) _pixels = new Color32[fullWidth * fullHeight];
        var pixels = _pixels.AsSpan(0, fullWidth * fullHeight);
        pixels.Clear();
        Paint(pixels, fullWidth, fullHeight, 1, 0, pixelWidth, pixelHeight);
        if (Atlas.Main.Add(fullWidth, fullHeight, pixels) is not { } place) return null;
        return new SpritePicture(Atlas.Main.Texture, new Rect(place.X + 1, place.Y + 1, pixelWidth, pixelHeight), 1);
    }

    /// A picture outside the atlas, rows from top to bottom.
    public Color32[] PaintAlone(int pixelWidth, int pixelHeight)
    {
        var pixels = new Color32[pixelWidth * pixelHeight];
        Paint(pixels, pixelWidth, pixelHeight, 0, 0, pixelWidth, pixelHeight);
        return pixels;
    }

    /// Starts painting now, so that the picture is there when it is first shown.
    public Task Prepare(int pixelWidth, int pixelHeight)
    {
        if (_painting is { IsCompleted: false } || HasPainted(pixelWidth, pixelHeight)) return _painting!;
        return _painting = Task.Run(() =>
        {
            var painting = new SKBitmap(new SKImageInfo(pixelWidth, pixelHeight, SKColorType.Rgba8888, SKAlphaType.Premul), SKBitmapAllocFlags.ZeroPixels);
            var bands = Math.Min(6, pixelHeight);
            Parallel.For(0, bands, band =>
            {
                var (top, bottom) = (pixelHeight * band / bands, pixelHeight * (band + 1) / bands);
                Paint(PixelsOf(painting).Slice(top * pixelWidth, (bottom - top) * pixelWidth), pixelWidth, bottom - top, 0, top, pixelWidth, pixelHeight);
            });
            return painting;
        });
    }

    bool HasPainted(int width, int height) =>
        _painting is { IsCompletedSuccessfully: true, Result: var painting } && painting.Width == width && painting.Height == height;

    static Span<Color32> PixelsOf(SKBitmap painting) => MemoryMarshal.Cast<byte, Color32>(painting.GetPixelSpan());

    /// Forgets its painting and the strokes as they were read for it.
    public void Release()
    {
        _painting = null;
        _picture = new Lazy<SKPicture>(() => Read(strokes));
    }

    SpritePicture? PaintAside(int pixelWidth, int pixelHeight)
    {
        if (!HasPainted(pixelWidth, pixelHeight))
        {
            Prepare(pixelWidth, pixelHeight).ContinueWith(static painting =>
            {
                // The next size, or the next look at it, tries again.
                if (painting.Exception is { } error) Log.Exception(error);
                else MainThread.Post(Drawable.RebuildAll);
            });
            return null;
        }
        var texture = new Texture(pixelWidth, pixelHeight);
        texture.Write(0, 0, pixelWidth, pixelHeight, PixelsOf(_painting!.Result));
        _painting.Result.Dispose();
        _painting = null;
        return new SpritePicture(texture, new Rect(0, 0, pixelWidth, pixelHeight), 0);
    }

    /// Paints the rows from a top one on.
    unsafe void Paint(Span<Color32> pixels, int fullWidth, int fullHeight, int margin, int top, int pixelWidth, int pixelHeight)
    {
        fixed (Color32* start = pixels)
        {
            using var surface = SKSurface.Create(new SKImageInfo(fullWidth, fullHeight, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)start, fullWidth * sizeof(Color32));
            surface.Canvas.Translate(margin, margin - top);
            surface.Canvas.Scale(pixelWidth / width, pixelHeight / height);
            surface.Canvas.DrawPicture(_picture.Value);
            surface.Canvas.Flush();
        }
    }

    static SKPicture Read(ReadOnlyMemory<byte> strokes)
    {
        using var data = SKData.CreateCopy(strokes.Span);
        return SKPicture.Deserialize(data);
    }
}
