/*
 * Builds a still picture of a level from fixed texts and places, without any game logic behind it.
 * Build publishes the colours of the first theme and then stacks the groups from the landscape up
 * to the top bar. The crossword is worked out from rows of characters, in which a space means no
 * window; the lantern spreads its letters evenly on a circle. The flag given to the constructor
 * chooses between the crowded level and the drawn one.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Level;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Benchmark;

/// A level in the middle of play. Places are those of the artist's drawing.
sealed class LevelScreen(bool isFull)
{
    /// <summary>
    /// Distance between neighbouring windows on the drawing. The parts themselves are made for 150,
    /// hence the scale of 120 / 150 = 0.8 on the whole grid.
    /// </summary>
    const float Step = 120;
    const string Hook = "Heavy iron hook that holds a ship in place";

    /// More than any real level has: sixty windows, seven letters, a long clue. Otherwise the level of the artist's drawing.
    /// Letters are solved, dots are dark, question marks belong to the selected word.
    readonly string[] _crossword = isFull
        ? ["ROPE.LAMP", "OCEAN?.AR", "CAEACOR?.", "ESA OT.?.", "ANCNORP?.", "N O.AEI?S", "SAILSTE??"]
        : ["ROPE     ", " C  HARP ", " E C ? . ", " A O ?...", " N.R.? . ", "   A ? . ", "   L ?   "];

    readonly string _letters = isFull ? "RCHNOAE" : "RCHNOA";

    public SceneObject Build()
    {
        var theme = Looks.ReadThemes()[0];
        // The palette gets one colour for each LevelThemeColor, in the order of the enum's values.
        ThemePalette.Publish([.. Enum.GetValues<LevelThemeColor>().Select(theme.GetColor)]);
        return Group("Level").With<Canvas>().Holding(Landscape(), Crossword(), Clue(), Lantern(), PowerUps(), TopBar());
    }

    static SceneObject Landscape()
    {
        // The horizon of a level lies 70 above that of the drawing.
        var landscape = Picture("landscape/harbour").Pin(Middle, down: -70);
        landscape.Get<Image>()!.Material = Material.Opaque;
        return landscape;
    }

    SceneObject Crossword()
    {
        var grid = Group("Crossword").At(720, 726);
        grid.Transform.LocalScale = new Vector3(Step / 150);
        // Kept in an array because the words are walked twice, and each walk would search the grid
        // anew.
        var words = Words().ToArray();
        // All edges go in before the first wall, so that no word's edge lies on the wall of a word
        // that crosses it. The cells follow on top of both.
        foreach (var word in words) Place(word, "wall-edge");
        foreach (var word in words) Place(word, "wall");
        for (var row = 0; row < _crossword.Length; row++)
            for (var column = 0; column < _crossword[row].Length; column++)
                if (_crossword[row][column] is var letter and not ' ')
                    Place(new Rect(column, row, 1, 1), letter switch { '.' => "cell-dark", '?' => "cell-selected", _ => "cell-lit" }, char.IsLetter(letter) ? $"{letter}" : null);
        // Frames the selected word, which fills column 5 from row 1 to row 6. The place is written
        // out by hand and has to move when the rows of the drawn level change.
        if (!isFull) Place(new Rect(5, 1, 1, 6), "word-frame");
        return grid;

        void Place(Rect cells, string part, string? text = null)
        {
            // The grid has nine columns and seven rows, so its middle is at (4.5, 3.5). The cell
            // at column 0, row 0 has its centre at (0.5, 0.5), which gives (-4, -3) and, with y
            // turned upwards, the position (-600, 450).
            var center = cells.Center - new Vector2(4.5f, 3.5f);
            var placed = Part(part, cells.Width * 150, cells.Height * 150, text).Under(grid);
            placed.LayoutRect!.AnchoredPosition = new Vector2(center.X, -center.Y) * 150;
        }
    }

    /// <summary>
    /// Finds the words as rectangles of cells. A word starts where no cell lies before it and goes
    /// on to the next gap; a single cell is no word. In the drawn level, HARP gives (4, 1, 4, 1)
    /// and OCEAN gives (1, 0, 1, 5). A cell where two words start, one across and one down, gives
    /// both.
    /// </summary>
    IEnumerable<Rect> Words()
    {
        var (rows, columns) = (_crossword.Length, _crossword[0].Length);
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                if (!Has(column, row)) continue;
                int width = 1, height = 1;
                while (!Has(column - 1, row) && Has(column + width, row)) width++;
                while (!Has(column, row - 1) && Has(column, row + height)) height++;
                if (width > 1) yield return new Rect(column, row, width, 1);
                if (height > 1) yield return new Rect(column, row, 1, height);
            }

        // Neighbours beyond the grid count as gaps, so the search needs no special case at the
        // rims.
        bool Has(int column, int row) =>
            row >= 0 && row < rows && column >= 0 && column < _crossword[row].Length && _crossword[row][column] != ' ';
    }

    /// <summary>
    /// The full level repeats the clue eight times, 352 characters in place of 42, and therefore
    /// takes smaller type and a wider field.
    /// </summary>
    SceneObject Clue() => Group("Clue").Fill().Holding(
        Part("clue-panel").At(720, 1382),
        Part("clue-category").At(720, 1225), Words("AT SEA", 40, "Cream", 800, 720, 1240),
        Words(isFull ? string.Concat(Enumerable.Repeat(Hook + ". ", 8)) : Hook, isFull ? 30 : 58, "Ink", 700, 720, 1372, isFull ? 1100 : 700, 200),
        Words("WHAT IS", 40, "PuzzleCategory", 800, 720, 1484),
        Part("clue-back").At(121, 1398),
        Part("clue-next").At(1319, 1398));

    SceneObject Lantern()
    {
        var lantern = Group("Lantern").Fill().Holding(Part("lantern").At(720, 2074));
        // Six letters stand 60 degrees apart on a circle of radius 276. The minus turns y round,
        // because places on the drawing count downwards.
        var places = Enumerable.Range(0, _letters.Length).Select(i => new Vector2(720, 2074) + (360f * i / _letters.Length).DegreesToVector2() * new Vector2(276, -276)).ToArray();
        // Indices of the joined letters in the order of the stroke. In "RCHNOA" they are 5, 3 and
        // 1: A, N and C, as the preview shows.
        int[] chosen = [_letters.Length - 1, 3, 1];
        for (var i = 0; i < 2; i++) Line(places[chosen[i]], places[chosen[i + 1]]);
        // The loose end of the stroke, 170 below the last chosen letter. The lines are added
        // before the letters, so the discs cover their ends.
        Line(places[1], places[1] + new Vector2(0, 170));
        for (var i = 0; i < _letters.Length; i++)
        {
            if (chosen.Contains(i)) Part("letter-disc", text: $"{_letters[i]}").At(places[i].X, places[i].Y).Under(lantern);
            else Words($"{_letters[i]}", 136, "InputUnselectedLetter", 800, places[i].X, places[i].Y).Under(lantern);
        }
        return lantern.Holding(Part("shuffle-button").At(720, 2074), Part("word-preview", text: "ANC").At(720, 1616));

        void Line(Vector2 from, Vector2 to)
        {
            var line = Picture("lantern-line").Under(lantern);
            // With the pivot in the middle of the left end, the line stretches and turns about its
            // starting point.
            line.LayoutRect!.Pivot = new Vector2(0, 0.5f);
            line.Sized(Vector2.Distance(from, to), 38).At(from.X, from.Y);
            line.LayoutRect.AnchoredPosition = new Vector2(from.X, -from.Y);
            // Both y values are negated, since the drawing counts down and angles count in a space
            // where y points up. The loose end thus has the direction (0, -170).
            line.Transform.LocalEulerAngles = new Vector3(0, 0, (new Vector2(to.X, -to.Y) - new Vector2(from.X, -from.Y)).DegreesFromNormalizedVector());
            Picture("lantern-line-cap").At(to.X, to.Y).Under(lantern);
        }
    }

    /// <summary>
    /// A price hangs 104 below the middle of its button; the badge sits at the upper right.
    /// </summary>
    static SceneObject PowerUps() => Group("PowerUps").Fill().Holding(
        PowerUp("reveal-one", 156, 1770), Part("badge", text: "3").At(232, 1692),
        PowerUp("reveal-several", 156, 2330), Price("120", 156, 2434),
        PowerUp("reveal-chosen", 1284, 1770), Price("80", 1284, 1874),
        PowerUp("video", 1284, 2330), Part("price-tag", 220, text: "Get cash").At(1284, 2434));

    /// <summary>
    /// Each counter's icon lies 188 left of its middle, and the number is moved to the right to
    /// make room. The first counter moves it less, as a plus button takes its right end.
    /// </summary>
    static SceneObject TopBar() => Group("TopBar").Fill().Holding(
        Part("top-bar").At(720, 82),
        Part("bar-key").At(104, 77), Icon("back", 80).At(104, 77),
        Part("bar-key").At(1336, 77), Icon("trophy", 80).At(1336, 77),
        Part("counter").At(444, 82), Icon("coin", 112).At(256, 82), Words("12,450", 52, "Cream", 800, 462, 82), Part("plus-button").At(646, 79),
        Part("counter").At(994, 82), Icon("mastery", 112).At(806, 82), Words("1.28K", 52, "Cream", 800, 1030, 82),
        Part("title-sign", text: "LEVEL №48").At(720, 226));

    static SceneObject PowerUp(string icon, float x, float y) => Part("power-up").At(x, y).Holding(Icon(icon, 128).Pin(Middle, down: -4));

    static SceneObject Price(string amount, float x, float y) => Part("price-tag").At(x, y).Holding(
        Icon("coin", 54).Pin(Left, right: 11), Label(amount, 38).Fill(left: 52));

    /// <summary>
    /// Makes a label with its place and size; it has nothing to do with the Words that searches the
    /// crossword.
    /// </summary>
    static SceneObject Words(string text, float size, string color, int weight, float x, float y, float width = 500, float height = 160) =>
        Label(text, size, color, weight).Sized(width, height).At(x, y);
}
