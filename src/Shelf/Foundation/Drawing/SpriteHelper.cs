using System.IO.Compression;
using System.Runtime.InteropServices;
using KestovarWords.Engine;

namespace KestovarWords;

/// For pictures that aren't the game's own, such as a photo of the player.
public static class SpriteHelper
{
    public const int TEXTURE_MIN_SIZE = 32, TEXTURE_MIN_BYTES = 1024;

    /// What a PNG file holds besides its rows.
    const int PngFrame = 57;

    public static Sprite SpriteFromTexture(Texture texture) => new("Texture", texture);

    /// Whether there is something to see: a placeholder is tiny, or a PNG file of it would be. No texture can be read back, so this is asked before the pixels go into one.
    public static bool TextureIsValid(int width, int height, ReadOnlySpan<Color32> pixels)
    {
        if (width <= TEXTURE_MIN_SIZE || height <= TEXTURE_MIN_SIZE) return false;
        using var rows = new MemoryStream();
        using (var packed = new ZLibStream(rows, CompressionLevel.Optimal, leaveOpen: true))
            for (var y = 0; y < height; y++)
            {
                packed.WriteByte(0);
                packed.Write(MemoryMarshal.AsBytes(pixels.Slice(y * width, width)));
            }
        return PngFrame + rows.Length > TEXTURE_MIN_BYTES;
    }
}
