/*
 * Writes a colour as eight hex digits with alpha last: opaque red becomes #FF0000FF.
 */
using KestovarWords.Engine;

namespace KestovarWords;

public static class ColorExtensions
{
    public static string ToHex(this Color colour)
    {
        Color32 bytes = colour;
        return $"#{bytes.R:X2}{bytes.G:X2}{bytes.B:X2}{bytes.A:X2}";
    }
}
