using System.Globalization;
using System.Numerics;
using System.Text;

namespace KestovarWords.Engine;

public enum TextAlignment
{
    Left,
    Center,
    Right,
}

public enum VerticalAlignment
{
    Top,
    Middle,
    Bottom,
}

/// Where a text begins new lines of its own accord.
public enum TextWrap
{
    None,

    /// Where a line is full.
    Full,

    /// So that all lines are about as long.
    Balanced,
}

/// One character of a laid-out text.
public struct TextGlyph
{
    internal Glyph Glyph;

    /// Zero for the size of the whole text; a share of it below zero.
    internal float OwnSize;

    /// Distance to the next baseline as a share of the ordinary one, or zero.
    internal float OwnLineHeight;

    public int Character;

    /// Its place in the text, markup included.
    public int Index;

    /// Where its baseline begins, in the text element's own space.
    public Vector2 Position;
    public float Size;
    public int Line;
    public Color32? Color;

    /// False for blanks, which have no vertices.
    public readonly bool Visible => Glyph.IsVisible;

    public readonly float Advance => Glyph.Advance * Size;

    /// The first of its four vertices: upper left, upper right, lower right, lower left.
    public int FirstVertex;
}

/// The glyphs of one line, and where its baseline begins.
public readonly record struct TextLine(int Start, int End, float Width, float Size, float OwnLineHeight, Vector2 Position = default);

/// Turns a text with its markup into glyphs with places. Works in the same memory each time.
public sealed class TextLayout
{
    const float Tolerance = 0.01f;
    const float SizeStep = 0.5f;

    TextGlyph[] _glyphs = new TextGlyph[16];
    readonly List<TextLine> _lines = [];

    public int Count { get; private set; }

    public Span<TextGlyph> Glyphs => _glyphs.AsSpan(0, Count);

    public IReadOnlyList<TextLine> Lines => _lines;

    /// Distance between baselines, 1 for what the typeface asks for.
    public float LineSpacing { get; set; } = 1;

    /// Reads the text anew. Without markup every sign stands for itself.
    public void Read(ReadOnlySpan<char> text, FontWeight weight, bool markup)
    {
        Count = 0;
        var style = new Markup(weight);
        for (var at = 0; at < text.Length;)
        {
            if (markup && text[at] == '<' && style.Read(text[at..], out var length, out var sprite))
            {
                if (sprite >= 0) Add(InlineIcons.Get(sprite), '\uFFFC', at, style);
                at += length;
                continue;
            }
            if (Rune.DecodeFromUtf16(text[at..], out var rune, out var used) != System.Buffers.OperationStatus.Done) rune = Rune.ReplacementChar;
            if (rune.Value != '\r') Add(Font.Of(style.Weight).GlyphOf(rune.Value), rune.Value, at, style);
            at += used;
        }
    }

    /// The size that the text takes at a font size, broken at a width (infinite for never).
    public Vector2 Measure(float fontSize, float width) => Break(fontSize, width, out _);

    /// The largest font size of the range at which the text fits without breaking a word.
    public float LargestSize(float smallest, float largest, Vector2 room, bool wrap)
    {
        if (Fits(largest) || largest <= smallest) return largest;
        var (low, high) = (0, (int)((largest - smallest) / SizeStep));
        while (low < high)
        {
            var middle = (low + high + 1) / 2;
            if (Fits(smallest + middle * SizeStep)) low = middle;
            else high = middle - 1;
        }
        return smallest + low * SizeStep;

        bool Fits(float size)
        {
            var needed = Break(size, wrap ? room.X : float.PositiveInfinity, out var wordsWhole);
            return wordsWhole && needed.X <= room.X + Tolerance && needed.Y <= room.Y + Tolerance;
        }
    }

    /// Gives every glyph its place in the rectangle.
    public void Place(float fontSize, Rect room, TextWrap wrap, TextAlignment alignment, VerticalAlignment vertical)
    {
        var size = Break(fontSize, wrap == TextWrap.None ? float.PositiveInfinity : room.Width, out _);
        if (wrap == TextWrap.Balanced && _lines.Count > 1) size = Balance(fontSize, room.Width);
        var top = vertical switch
        {
            VerticalAlignment.Top => room.YMax,
            VerticalAlignment.Middle => room.Center.Y + size.Y / 2,
            _ => room.YMin + size.Y,
        };
        var baseline = top;
        for (var i = 0; i < _lines.Count; i++)
        {
            var line = _lines[i];
            baseline -= i == 0 ? Above(line) : Between(_lines[i - 1], line);
            var x = alignment switch
            {
                TextAlignment.Left => room.XMin,
                TextAlignment.Center => room.Center.X - line.Width / 2,
                _ => room.XMax - line.Width,
            };
            _lines[i] = line with { Position = new Vector2(x, baseline) };
            for (var g = line.Start; g < line.End; g++)
            {
                ref var glyph = ref _glyphs[g];
                glyph.Position = new Vector2(x, baseline);
                glyph.Line = i;
                x += glyph.Advance;
            }
        }
    }

    /// Where a caret stands before the character at an index of the text, and on which line.
    public (Vector2 Position, int Line) CaretAt(int index)
    {
        for (var i = 0; i < Count; i++)
            if (_glyphs[i].Index >= index)
                return (_glyphs[i].Position, _glyphs[i].Line);
        var last = _lines[^1];
        return last.End == last.Start ? (last.Position, _lines.Count - 1) : (_glyphs[Count - 1].Position + new Vector2(_glyphs[Count - 1].Advance, 0), _lines.Count - 1);
    }

    /// Index of the gap between two characters that lies nearest to a point. The end of the text is its given length.
    public int IndexAt(Vector2 point, int length)
    {
        var chosen = 0;
        while (chosen < _lines.Count - 1 && point.Y < _lines[chosen].Position.Y - Below(_lines[chosen])) chosen++;
        var line = _lines[chosen];
        for (var i = line.Start; i < line.End; i++)
            if (point.X < _glyphs[i].Position.X + _glyphs[i].Advance / 2 || i == line.End - 1 && chosen < _lines.Count - 1)
                return _glyphs[i].Index;
        return length;
    }

    void Add(Glyph glyph, int character, int index, in Markup style)
    {
        if (Count == _glyphs.Length) Array.Resize(ref _glyphs, Count * 2);
        _glyphs[Count++] = new TextGlyph
        {
            Glyph = glyph,
            Character = character,
            Index = index,
            Color = style.Color,
            OwnSize = style.Size,
            OwnLineHeight = style.LineHeight,
        };
    }

    /// Breaks at the smallest width that needs no further line.
    Vector2 Balance(float fontSize, float width)
    {
        var (count, narrow) = (_lines.Count, 0f);
        while (width - narrow > 1)
        {
            var middle = (narrow + width) / 2;
            Break(fontSize, middle, out var wordsWhole);
            if (wordsWhole && _lines.Count == count) width = middle;
            else narrow = middle;
        }
        return Break(fontSize, width, out _);
    }

    Vector2 Break(float fontSize, float width, out bool wordsWhole)
    {
        _lines.Clear();
        wordsWhole = true;
        var (start, pen, inkEnd) = (0, 0f, 0f);
        var (breakAt, widthAtBreak) = (-1, 0f);
        for (var i = 0; i < Count; i++)
        {
            ref var glyph = ref _glyphs[i];
            glyph.Size = glyph.OwnSize switch { 0 => fontSize, < 0 => -glyph.OwnSize * fontSize, _ => glyph.OwnSize };
            if (glyph.Character == '\n')
            {
                EndLine(i + 1, inkEnd);
                (start, pen, inkEnd, breakAt) = (i + 1, 0, 0, -1);
                continue;
            }
            pen += glyph.Advance;
            if (IsBlank(glyph.Character))
            {
                (breakAt, widthAtBreak) = (i + 1, inkEnd);
                continue;
            }
            if (pen > width + Tolerance && i > start)
            {
                if (breakAt < 0)
                {
                    (breakAt, widthAtBreak) = (i, inkEnd);
                    wordsWhole = false;
                }
                EndLine(breakAt, widthAtBreak);
                i = breakAt - 1;
                (start, pen, inkEnd, breakAt) = (breakAt, 0, 0, -1);
                continue;
            }
            inkEnd = pen;
            if (glyph.Character == '-') (breakAt, widthAtBreak) = (i + 1, pen);
        }
        EndLine(Count, inkEnd);

        var size = new Vector2(0, Above(_lines[0]) + Below(_lines[^1]));
        for (var i = 0; i < _lines.Count; i++)
        {
            size.X = MathF.Max(size.X, _lines[i].Width);
            if (i > 0) size.Y += Between(_lines[i - 1], _lines[i]);
        }
        return size;

        void EndLine(int end, float lineWidth)
        {
            var largest = 0f;
            for (var i = start; i < end; i++)
                if (_glyphs[i].Character != '\n' || end == start + 1)
                    largest = MathF.Max(largest, _glyphs[i].Size);
            if (largest == 0) largest = fontSize;
            // A share counts from the size of the whole text, not from that of the line.
            var ownHeight = end > start ? _glyphs[end - 1].OwnLineHeight * Font.LineHeight * fontSize : 0;
            _lines.Add(new TextLine(start, end, lineWidth, largest, ownHeight));
        }
    }

    // A line's room reaches equally far above its capitals and below its baseline, so a centred text looks centred.
    float Above(in TextLine line) => line.Size * (Font.LineHeight * LineSpacing + Font.CapitalHeight) / 2;

    float Below(in TextLine line) => line.Size * (Font.LineHeight * LineSpacing - Font.CapitalHeight) / 2;

    float Between(in TextLine upper, in TextLine lower) =>
        upper.OwnLineHeight > 0 ? upper.OwnLineHeight : Below(upper) + Above(lower);

    static bool IsBlank(int character) => character is ' ' or '\t' or '\u200B';

    /// The markup in force at one place of a text.
    struct Markup(FontWeight weight)
    {
        const int LongestTag = 32;

        readonly FontWeight _plain = weight;
        public FontWeight Weight = weight;
        public Color32? Color;
        public float Size;
        public float LineHeight;

        /// What looks like a tag and is none stays in the text.
        public bool Read(ReadOnlySpan<char> text, out int length, out int sprite)
        {
            sprite = -1;
            length = text[..Math.Min(text.Length, LongestTag)].IndexOf('>') + 1;
            if (length == 0) return false;
            var tag = text[1..(length - 1)];
            var equals = tag.IndexOf('=');
            var name = equals < 0 ? tag : tag[..equals];
            var value = equals < 0 ? default : tag[(equals + 1)..].Trim('"');
            switch (name)
            {
                case "b": Weight = FontWeight.ExtraBold; return true;
                case "/b": Weight = _plain; return true;
                case "/color": Color = null; return true;
                case "/size": Size = 0; return true;
                case "/line-height": LineHeight = 0; return true;
                case "color" when Engine.Color.TryFromHex(value, out var color): Color = color; return true;
                case "size": return ReadMeasure(value, out Size);
                case "line-height" when ReadMeasure(value, out var height) && height < 0: LineHeight = -height; return true;
                case "sprite": return int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out sprite);
                default: return false;
            }
        }

        /// A share like 140% comes back below zero.
        static bool ReadMeasure(ReadOnlySpan<char> value, out float measure)
        {
            var share = value.EndsWith("%");
            var read = float.TryParse(share ? value[..^1] : value, NumberStyles.Float, CultureInfo.InvariantCulture, out measure) && measure > 0;
            if (share) measure /= -100;
            return read;
        }
    }
}
