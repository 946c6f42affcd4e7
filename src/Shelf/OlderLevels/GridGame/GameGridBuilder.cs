/*
 * Builds a grid in one of two ways: AddCells followed by BuildGrid for crossing words, or AddRow
 * once for each word followed by BuildRows. The first fills the fixed board in _gridCells, the
 * second lets _rows grow. Both add to the same _puzzleIdsInOrder, so a builder should serve one
 * way and one grid. The build methods pass on these collections themselves, not copies.
 */
using System.Globalization;
using KestovarWords.Data;

namespace KestovarWords.OlderLevels;

/// Lays the words of a level on cells, with the letters that were found before.
public sealed class GameGridBuilder
{
    /// <summary>
    /// The board doesn't grow: in AddCells, a word of five letters that starts across at column 6
    /// would need column 10 and throws.
    /// </summary>
    public const int Width = 10, GridSize = 10;

    /// <summary>
    /// Every place begins with an empty cell, so AddCells can ask IsEmpty before any word is laid.
    /// </summary>
    readonly GameGridCell[][] _gridCells =
        [.. Enumerable.Range(0, GridSize).Select(static row => Enumerable.Range(0, Width).Select(column => new GameGridCell(row, column)).ToArray())];

    readonly List<GameGridCell[]> _rows = [];
    readonly List<string> _puzzleIdsInOrder = [];

    /// A crossing keeps the letter of the word that came first.
    public GameGridBuilder AddCells(IEnumerable<GridPuzzle> puzzles, IReadOnlySet<(int Word, int Place)> revealedLetters, IReadOnlySet<int> finishedQuestions)
    {
        foreach (var puzzle in puzzles)
        {
            var id = puzzle.Data.PuzzleIndex;
            // Finished words and revealed letters are stored by number, so an id must be a whole
            // number; other text throws.
            var number = int.Parse(id, CultureInfo.InvariantCulture);
            var isHorizontal = puzzle.Placement == BalancePlacementTypeDTO.Horizontal;
            for (var i = 0; i < puzzle.Data.Answer.Length; i++)
            {
                var (row, column) = isHorizontal ? (puzzle.StartRowIndex, puzzle.StartColumnIndex + i) : (puzzle.StartRowIndex + i, puzzle.StartColumnIndex);
                // Character can be set only at creation, so the empty cell is replaced. Revealed
                // letters are looked up by board place, not by place in the answer: for word 3
                // across from column 2, the second letter is (3, 3). At a crossing the first word
                // alone decides Filled, which suffices because a save marks the letter for both
                // words.
                if (_gridCells[row][column].IsEmpty)
                    _gridCells[row][column] = new GameGridCell(row, column)
                    {
                        Character = puzzle.Data.Answer[i],
                        Filled = finishedQuestions.Contains(number) || revealedLetters.Contains((number, isHorizontal ? column : row)),
                    };
                if (isHorizontal) _gridCells[row][column].HorizontalPuzzleId = id;
                else _gridCells[row][column].VerticalPuzzleId = id;
            }
            // This order decides which unsolved word is selected first and how scrolling moves on.
            _puzzleIdsInOrder.Add(id);
        }
        return this;
    }

    public GameGrid BuildGrid(int crosswordsWidth, int crosswordsHeight) => new MatrixGameGrid(_gridCells, _puzzleIdsInOrder, crosswordsWidth, crosswordsHeight);

    /// For a level in which every word has a row for itself.
    public GameGridBuilder AddRow(GridPuzzle gridPuzzle, IReadOnlyCollection<int> revealedLettersForPuzzle)
    {
        var (answer, row) = (gridPuzzle.Data.Answer, _rows.Count);
        _rows.Add([.. Enumerable.Range(0, Width).Select(column =>
        {
            // With a start at column 3, column 5 holds letter 2. Columns before or after the
            // answer get empty cells, and letters beyond Width are left out. The revealed letters
            // are counted from the beginning of the answer here, unlike in AddCells.
            var letter = column - gridPuzzle.HorizontalStartIndex;
            return letter < 0 || letter >= answer.Length
                ? new GameGridCell(row, column)
                : new GameGridCell(row, column)
                {
                    HorizontalPuzzleId = gridPuzzle.Data.PuzzleIndex,
                    Character = answer[letter],
                    Filled = revealedLettersForPuzzle.Contains(letter),
                };
        })]);
        _puzzleIdsInOrder.Add(gridPuzzle.Data.PuzzleIndex);
        return this;
    }

    public GameGrid BuildRows() => new RowGameGrid(_rows, _puzzleIdsInOrder, verticalPuzzleId: null);
}
