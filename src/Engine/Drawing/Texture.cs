using System.Runtime.InteropServices;
using SkiaSharp;

namespace KestovarWords.Engine;

/// A picture on the graphics card: red, green, blue, opacity, with the colours multiplied by the opacity.
/// Its origin is the lower left corner. Without a window it has a size and nothing else.
public class Texture : IDisposable
{
    /// No graphics card is sure to take more.
    const int LongestSide = 4096;

    /// One white pixel, for everything that is only a colour.
    public static readonly Texture White = CreatePixel();

    /// One black pixel, for a picture that there is not.
    public static readonly Texture Black = CreatePixel();

    public int Width { get; }

    public int Height { get; }

    /// Beyond its edge the picture begins again; otherwise its last pixel goes on.
    public bool Repeats { get; init; }

    /// What all textures take on the graphics card.
    public static long LoadedBytes { get; private set; }

    /// Where its pixels are; null until it is first drawn or written.
    internal Gpu? Card
    {
        get;
        set
        {
            if (field is null != value is null) LoadedBytes += (value is null ? -4L : 4L) * Width * Height;
            field = value;
        }
    }

    /// The card's name for it.
    internal uint Handle { get; set; }

    public Texture(int width, int height)
    {
        if (width <= 0 || height <= 0) throw new ArgumentException($"A texture can't be {width} by {height} pixels.");
        (Width, Height) = (width, height);
    }

    /// Replaces a part of the picture. x and y count from the lower left corner, the rows come from top to bottom.
    public void Write(int x, int y, int width, int height, ReadOnlySpan<Color32> pixels)
    {
        if (x < 0 || y < 0 || x + width > Width || y + height > Height || pixels.Length < width * height)
            throw new ArgumentException($"{pixels.Length} pixels for {width} by {height} at {x}, {y} don't fit into a texture of {Width} by {Height}.");
        Gpu.Current?.Write(this, x, y, width, height, pixels);
    }

    public void Dispose()
    {
        if (Card is not null && Card == Gpu.Current) Card.Delete(this);
        Card = null;
        GC.SuppressFinalize(this);
    }

    /// The picture in a file such as PNG or JPEG, read aside. Null for anything else, and for one that is too large.
    public static async Task<Texture?> ReadAsync(byte[] file)
    {
        using var picture = await Task.Run(() => Read(file));
        if (picture is null) return null;
        var texture = new Texture(picture.Width, picture.Height);
        texture.Write(0, 0, picture.Width, picture.Height, MemoryMarshal.Cast<byte, Color32>(picture.GetPixelSpan()));
        return texture;
    }

    static SKBitmap? Read(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        using var reader = SKCodec.Create(data);
        return reader is { Info: { Width: <= LongestSide, Height: <= LongestSide } info }
            ? SKBitmap.Decode(reader, new SKImageInfo(info.Width, info.Height, SKColorType.Rgba8888, SKAlphaType.Premul))
            : null;
    }

    static Texture CreatePixel() => new(1, 1);
}
