/*
 * Keeps colours as floats for arithmetic and as bytes for compact storage, with implicit
 * conversions joining the two. Hex text is parsed into bytes first and then widened to floats.
 * Float arithmetic doesn't clamp channels; only the step to bytes does, so values outside 0 to 1
 * last until then.
 */
using System.Globalization;
using System.Numerics;

namespace KestovarWords.Engine;

/// Red, green, blue and opacity from 0 to 1, not multiplied by the opacity.
public record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// Reads "#RRGGBB" or "#RRGGBBAA", with or without the sign.
    public static Color FromHex(string hex) =>
        TryFromHex(hex, out var color) ? color : throw new FormatException($"\"{hex}\" is no colour like #RRGGBB or #RRGGBBAA.");

    public static bool TryFromHex(ReadOnlySpan<char> hex, out Color color)
    {
        // A failed parse returns false and leaves white in the result.
        color = White;
        hex = hex.TrimStart('#');
        if (hex.Length is not (6 or 8) || !uint.TryParse(hex, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value)) return false;
        // Six digits gain an opaque alpha byte, so both lengths unpack alike: FF8000 becomes
        // FF8000FF.
        if (hex.Length == 6) value = value << 8 | 0xFF;
        color = new Color32((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
        return true;
    }

    /// The blend at a place from 0 to 1; beyond them the nearer colour.
    public static Color Lerp(Color from, Color to, float at)
    {
        at = Math.Clamp(at, 0, 1);
        return new Color(from.R + (to.R - from.R) * at, from.G + (to.G - from.G) * at, from.B + (to.B - from.B) * at, from.A + (to.A - from.A) * at);
    }

    public readonly Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>
    /// Tints channel by channel, opacity included: two half-opaque colours give an alpha of 0.25.
    /// </summary>
    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static implicit operator Vector4(Color color) => new(color.R, color.G, color.B, color.A);
}

/// A colour as vertices and textures carry it.
public record struct Color32(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Color32 White = new(255, 255, 255);

    public static implicit operator Color32(Color color) => new(ToByte(color.R), ToByte(color.G), ToByte(color.B), ToByte(color.A));

    public static implicit operator Color(Color32 color) => new(color.R / 255f, color.G / 255f, color.B / 255f, color.A / 255f);

    /// <summary>
    /// The cast truncates, so adding a half rounds to nearest: 0.5 gives 127.5, then 128. Clamping
    /// first keeps 1 at 255.
    /// </summary>
    static byte ToByte(float channel) => (byte)(Math.Clamp(channel, 0, 1) * 255 + 0.5f);
}
