using SkiaSharp;

namespace KestovarWords.Engine;

public enum FontWeight
{
    SemiBold,
    Bold,
    ExtraBold,
}

/// One weight of the game's typeface: finds the glyph of a character and its measures. All measures are for size 1.
public sealed class Font
{
    const float EmSize = 2048;

    /// From one baseline to the next, as the typeface asks for it.
    public const float LineHeight = 1.362f;

    /// Height of the capitals, by which texts are centred.
    public const float CapitalHeight = 0.714f;

    static readonly Font?[] Loaded = new Font?[3];

    // The typeface has no star: an outline of our own with the weight of its capitals.
    const string Star = "M0.44,-0.78 L0.547,-0.511 L0.837,-0.492 L0.613,-0.306 L0.685,-0.024 L0.44,-0.179 L0.195,-0.024 L0.267,-0.306 L0.043,-0.492 L0.333,-0.511 Z";

    readonly Dictionary<int, Glyph> _glyphs = [];
    readonly SKFont _font;

    Font(FontWeight weight)
    {
        var file = Path.Combine(AppContext.BaseDirectory, "fonts", $"OpenSans-{weight}.ttf");
        _font = Open(SKTypeface.FromFile(file) ?? throw new FileNotFoundException("The game's typeface is missing.", file));
    }

    public static Font Of(FontWeight weight) => Loaded[(int)weight] ??= new Font(weight);

    /// Before it opens its first font, Skia looks through all that the system has. Begun early and aside, that holds up nobody.
    public static void Prepare() => Task.Run(static () => SKFontManager.Default);

    internal Glyph GlyphOf(int character)
    {
        if (!_glyphs.TryGetValue(character, out var glyph)) _glyphs[character] = glyph = Read(character);
        return glyph;
    }

    Glyph Read(int character)
    {
        if (character == '★') return new Glyph(0.88f, SKPath.ParseSvgPathData(Star));
        if (character is '\n' or '\u200B') return new Glyph(0, null);
        return Read(_font, character) ?? SystemFonts.GlyphOf(character);
    }

    internal static SKFont Open(SKTypeface typeface) =>
        new(typeface, EmSize) { Hinting = SKFontHinting.None, LinearMetrics = true };

    /// None if the font lacks the character.
    internal static Glyph? Read(SKFont font, int character)
    {
        var number = font.GetGlyph(character);
        if (number == 0) return null;
        var advance = font.GetGlyphWidths([number])[0] / EmSize;
        var outline = font.GetGlyphPath(number);
        if (outline is null || outline.IsEmpty) return new Glyph(advance, null);
        outline.Transform(SKMatrix.CreateScale(1 / EmSize, 1 / EmSize));
        return new Glyph(advance, outline);
    }
}

/// What stands for a character: how far it moves the pen and its outline (y down), or a coloured picture in place of one.
sealed class Glyph(float advance, SKPath? outline, string? sprite = null)
{
    // A picture is a little higher than the capitals and centred on them.
    const float PictureSize = 1.1f;

    public readonly float Advance = advance;
    public readonly SKPath? Outline = outline;

    public Glyph(string sprite) : this(PictureSize, null, sprite) { }

    public bool IsVisible => Outline is not null || IsPicture;

    public bool IsPicture => sprite is not null;

    public SKRect PictureRoom => SKRect.Create(0, -(Font.CapitalHeight + PictureSize) / 2, PictureSize, PictureSize);

    public void DrawPicture(SKCanvas canvas)
    {
        var (size, room) = (SpriteLibrary.Get(sprite!).Size, PictureRoom);
        canvas.Translate(room.Left, room.Top);
        canvas.Scale(room.Width / size.X, room.Height / size.Y);
        canvas.DrawPicture(SpriteLibrary.Drawing(sprite!).Picture);
    }
}

/// Art that a text can hold between its letters, by the number that its markup gives.
public static class InlineIcons
{
    static readonly Dictionary<int, Glyph> Known = [];

    public static void Set(int number, Sprite sprite) => Known[number] = new Glyph(sprite.Name);

    internal static Glyph Get(int number) => Known.GetValueOrDefault(number) ?? new Glyph(0, null);
}
