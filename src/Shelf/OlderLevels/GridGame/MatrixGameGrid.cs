/*
 * Handles selection and description of a board where a cell may belong to a horizontal word, a
 * vertical one or both. A touch goes through SetSelectedGridCell, which asks GetAxis for the
 * direction, while choosing a word by id ends in Select. Both work on the Selection that State
 * then reads to describe each cell.
 */
namespace KestovarWords.OlderLevels;

/// Words that run across and down and cross each other.
public sealed class MatrixGameGrid(IReadOnlyList<IReadOnlyList<GameGridCell>> cells, IReadOnlyList<string> puzzleIdsInOrder, int width, int height)
    : GameGrid(cells, puzzleIdsInOrder)
{
    public override GameGridState State
    {
        get
        {
            var selected = SelectedPuzzleId;
            // Worked out once per read, so that describing a cell takes a lookup instead of
            // checking its words again.
            var solved = PuzzleIdsInOrder.Where(IsPuzzleSolved).ToHashSet();
            return new GameGridState
            {
                Selection = Selection,
                CellData = [.. Rows.Select(row => row.Select(Describe).ToArray())],
                GridWidth = width,
                GridHeight = height,
                Words = [.. PuzzleIdsInOrder.Select(id => new WordState(id, [.. GetCells(id).Select(static cell => new LetterData(cell.Row, cell.Column))]))],
            };

            GameGridCellData Describe(GameGridCell cell) => new()
            {
                TileSelected = Selection.IsTileSelected(cell.Row, cell.Column),
                RowOrColumnSelected = cell.BelongsToPuzzle(selected),
                OwnerPuzzleComplete = solved.Contains(cell.HorizontalPuzzleId ?? ""),
                VerticalOwnerPuzzleComplete = solved.Contains(cell.VerticalPuzzleId ?? ""),
                Filled = cell.Filled,
                Character = cell.Character,
                Type = cell.CanContainCharacter ? CellType.Fillable : CellType.Unfillable,
                HorizontalPuzzleId = cell.HorizontalPuzzleId,
                VerticalPuzzleId = cell.VerticalPuzzleId,
            };
        }
    }

    /// Touching the selected crossing again changes to its other word. A power-up keeps the direction where it can.
    public override Change<int> SetSelectedGridCell(int row, int column, bool usePowerUp)
    {
        // Kept so that the caller learns the row before and after. Touching a cell that can't hold
        // a letter leaves the selection alone, and both are then equal.
        var before = Selection.RowIndex;
        var cell = Rows[row][column];
        if (!Selection.IsTileSelected(row, column))
        {
            if (cell.CanContainCharacter) Selection = new GridSelection(row, column, GetAxis(cell, usePowerUp));
        }
        else if (cell.IsSharedCell && !usePowerUp)
        {
            Selection = Selection.FlipAxis();
        }
        return new Change<int>(before, Selection.RowIndex);
    }

    public override bool IsCellEmpty(int row, int column) => Rows[row][column].IsFillable;

    /// A word that is crossed in each of its cells counts as horizontal.
    protected override GridSelection Select(string id, IReadOnlyList<GameGridCell> cells)
    {
        // The cell nearest the word's start that is still open. For a vertical word in column 4
        // over rows 1 to 5 with the first two filled, that is row 3, column 4.
        var next = cells[FindClosestUnfilledIndex(cells, 0)];
        return cells.All(static cell => cell.HasHorizontalPuzzle)
            ? new GridSelection(cells[0].Row, next.Column, Axis.Horizontal)
            : new GridSelection(next.Row, cells[0].Column, Axis.Vertical);
    }

    Axis GetAxis(GameGridCell cell, bool usePowerUp)
    {
        // Moving to another crossing turns the direction too: from a horizontal word, a touch
        // selects the vertical one there, while a power-up stays horizontal. A cell with a single
        // word leaves no choice.
        if (cell.IsSharedCell) return (usePowerUp ? Selection : Selection.FlipAxis()).SelectedAxis;
        return cell.HasVerticalPuzzle ? Axis.Vertical : Axis.Horizontal;
    }
}
