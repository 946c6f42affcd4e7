/*
 * Tests how a Text turns its content into glyphs, lines and a mesh. Write builds a text in a rect
 * of known size, and the tests then read Layout or Mesh, mostly without stepping the loop, so
 * these must be up to date as soon as they are read. Line turns the glyphs of one line back into a
 * string for comparing. Positions are in the text's own coordinates, with y growing upwards.
 */
using System.Numerics;

namespace KestovarWords.Engine.Tests;

public class TextTests : LoopTest
{
    static Text Write(string content, float width = 1000, float height = 400)
    {
        var text = SceneObject.WithRect("Text").Add<Text>();
        text.LayoutRect!.SizeDelta = new Vector2(width, height);
        text.Content = content;
        return text;
    }

    /// <summary>
    /// Collects the characters of the glyphs that carry this line number. TrimEnd drops the blank
    /// at which a line was broken. The cast to char holds for characters up to U+FFFF, which is
    /// enough for the texts compared here.
    /// </summary>
    static string Line(Text text, int line) =>
        string.Concat(text.Layout.Glyphs.ToArray().Where(glyph => glyph.Line == line).Select(glyph => (char)glyph.Character)).TrimEnd();

    [Fact]
    public void A_clue_breaks_between_words_and_stands_centred()
    {
        // Unbalanced, the last word would stand alone.
        var text = Write("Heavy iron hook that holds a ship in place", width: 1150);
        (text.FontSize, text.Balanced) = (58, true);
        Assert.Equal(["Heavy iron hook that", "holds a ship in place"], [Line(text, 0), Line(text, 1)]);
        var glyphs = text.Layout.Glyphs;
        var (first, last) = (glyphs[0], glyphs[^1]);
        // Two lines lie one line height apart, and Font.LineHeight is a share of the font size, so
        // it is multiplied by 58.
        Assert.Equal(Font.LineHeight * 58, first.Position.Y - last.Position.Y, 0.01f);
        // The block counts from the capital tops of the first line to the base of the last, and
        // the middle between them must be 0.
        Assert.Equal(0, (first.Position.Y + Font.CapitalHeight * 58 + last.Position.Y) / 2, 0.01f);
        // The second line runs from the position of its first glyph to the position plus advance
        // of its last. Equal distances on both sides of 0 mean that it is centred.
        Assert.Equal(0, (last.Position.X + last.Advance + glyphs.ToArray().First(glyph => glyph.Line == 1).Position.X) / 2, 0.01f);
    }

    [Fact]
    public void Tags_change_the_size_colour_and_lines_and_are_not_shown()
    {
        // The "<" before the 3 begins no tag and has to be shown as it is. The sprite takes the
        // place of one character, U+FFFC. The raised line height ends after the first line break,
        // so it must not reach the second.
        var text = Write("<line-height=140%><size=70>Well <color=#FF000080>done</color>!</size>\n</line-height><b>2</b> < 3 <sprite=0>\n4");
        text.FontSize = 50;
        Assert.Equal(["Well done!", "2 < 3 \uFFFC", "4"], [Line(text, 0), Line(text, 1), Line(text, 2)]);
        var glyphs = text.Layout.Glyphs.ToArray();
        Assert.Equal([70, 50], [glyphs[0].Size, glyphs[^1].Size]);
        Assert.Equal(new Color32(255, 0, 0, 128), glyphs.Single(glyph => glyph.Character == 'd').Color);
        // The 140 percent are taken of the text's own size, 1.4 * 50 = 70, and not of the tagged
        // size, which would give 98.
        Assert.Equal(1.4f * Font.LineHeight * 50, BaseOf(0) - BaseOf(1), 0.01f);
        Assert.Equal(Font.LineHeight * 50, BaseOf(1) - BaseOf(2), 0.01f);
        text.Markup = false;
        Assert.StartsWith("<line-height", Line(text, 0));

        float BaseOf(int line) => glyphs.First(glyph => glyph.Line == line).Position.Y;
    }

    [Fact]
    public void A_long_title_shrinks_until_it_fits_without_breaking_a_word()
    {
        var text = Write("Congratulations", width: 300, height: 400);
        (text.AutoSize, text.MaxSize, text.MinSize) = (true, 100, 10);
        // The lower bound of the width below shows that the size is not merely small enough but
        // close to the largest that fits.
        Assert.InRange(text.UsedFontSize, 30, 45);
        Assert.InRange(text.Layout.Lines.Single().Width, 290, 300);
        text.Content = "Go";
        // A short word would fit at more than 100, so MaxSize is the limit. The size must also
        // grow again after it has shrunk.
        Assert.Equal(100, text.UsedFontSize);
    }

    [Fact]
    public void Every_visible_glyph_has_four_corners_in_the_mesh_and_blanks_have_none()
    {
        var text = Write("A ★");
        var glyphs = text.Layout.Glyphs;
        Assert.Equal([true, false, true], [glyphs[0].Visible, glyphs[1].Visible, glyphs[2].Visible]);
        // Two visible glyphs with four corners each make 8 vertices. The blank takes none, so the
        // star begins at vertex 4.
        Assert.Equal(8, text.Mesh.VertexCount);
        Assert.Equal(4, glyphs[2].FirstVertex);
        var (top, bottom) = (text.Mesh.GetVertex(text.Mesh.Indices[0]), text.Mesh.GetVertex(text.Mesh.Indices[2]));
        Assert.True(top.Position.Y > bottom.Position.Y);
    }

    /// The first is no character yet, the second only tells how to draw the one before.
    [Fact]
    public void What_no_font_has_shows_as_a_box()
    {
        var text = Write("\u0378\uFE0F");
        Assert.Equal([true, false], text.Layout.Glyphs.ToArray().Select(glyph => glyph.Visible));
    }

    [Fact]
    public void Letters_stand_on_whole_pixels_again_after_a_move()
    {
        var text = Write("I");
        // A fraction of a pixel in both directions, so that the letter would stand between pixels
        // if nothing corrected it.
        text.LayoutRect!.AnchoredPosition = new Vector2(0.3f, 0.7f);
        _ = text.Mesh;
        Step(3);
        Assert.True(OnWholePixels());
        text.LayoutRect.AnchoredPosition += new Vector2(0.4f, 1.1f);
        Step(1);
        // Forces a new mesh one step after the move, when the letter is still off the pixels. Two
        // steps later it must be back on them.
        text.SetVerticesDirty();
        Assert.False(OnWholePixels());
        Step(2);
        Assert.True(OnWholePixels());

        bool OnWholePixels()
        {
            // Takes the first corner of the mesh from the text's space to the world and on to the
            // screen, where whole numbers are whole pixels.
            var pixel = Screen.FromWorld(text.Transform.TransformPoint(text.Mesh.GetVertex(0).Position));
            return Vector2.Distance(pixel, new Vector2(MathF.Round(pixel.X), MathF.Round(pixel.Y))) < 0.01f;
        }
    }

    [Fact]
    public void A_counter_runs_without_costing_memory()
    {
        var text = Write("0");
        text.AutoSize = true;
        // A first run outside the measurement lets buffers and caches grow. It ends at 1,999,
        // which is as long as the longest number measured afterwards.
        Count(0, 2000);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Count(2000, 4000);
        // Allows 100 bytes for 2000 changes, so even one small string for each change would fail
        // the test.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100);
        Assert.Equal("3,999", text.Content);

        void Count(int from, int to)
        {
            for (var coins = from; coins < to; coins++)
            {
                // The interpolated text goes straight to SetContent. Building a string first would
                // allocate in each turn.
                text.SetContent($"{coins:N0}");
                _ = text.Mesh;
            }
        }
    }
}
