using System.Globalization;
using System.Text;
using SkiaSharp;

namespace KestovarWords.Engine;

/// Writes what the game's typeface lacks: players type in every script.
static class SystemFonts
{
    static readonly Glyph Box = new(0.6f, SKPath.ParseSvgPathData("M0.06,0 V-0.714 H0.54 V0 Z M0.12,-0.06 H0.48 V-0.654 H0.12 Z"));

    /// Those that have helped before are asked first, so that a text stays in one hand.
    static readonly List<SKFont> Used = [];

    /// The glyph of the first font that has one, or a box if there should be something to see.
    public static Glyph GlyphOf(int character)
    {
        if (Rune.IsWhiteSpace(new Rune(character))) return new Glyph(Box.Advance, null);
        foreach (var font in Used.Concat(Others()))
        {
            if (Font.Read(font, character) is not { IsVisible: true } glyph) continue;
            if (!Used.Contains(font)) Used.Add(font);
            return glyph;
        }
        return Rune.GetUnicodeCategory(new Rune(character))
            is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark
            ? new Glyph(0, null)
            : Box;
    }

    static IEnumerable<SKFont> Others()
    {
        foreach (var family in SKFontManager.Default.FontFamilies)
        {
            if (SKFontManager.Default.MatchFamily(family, SKFontStyle.Bold) is not { } typeface) continue;
            var font = Font.Open(typeface);
            font.Embolden = !typeface.IsBold;
            yield return font;
        }
    }
}
