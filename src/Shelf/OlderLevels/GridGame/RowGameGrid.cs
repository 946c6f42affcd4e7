/*
 * Handles selection and description of a board of stacked words, with an optional vertical word
 * named by verticalPuzzleId. Touches are drawn to the nearest open cell of their row, and Select
 * does the same when a word is chosen by id. The vertical word is offered first while it is
 * unsolved, but is left out of the list of word states.
 */
namespace KestovarWords.OlderLevels;

/// One word in each row, and at most one that runs down through them.
public sealed class RowGameGrid(IReadOnlyList<IReadOnlyList<GameGridCell>> rows, IReadOnlyList<string> puzzleIdsInOrder, string? verticalPuzzleId)
    : GameGrid(rows, puzzleIdsInOrder)
{
    /// <summary>
    /// The width is the largest number of horizontal-word cells in a row: a row of 7 cells with 5
    /// in its word counts as 5. In a crossing, the vertical word decides whether the cell's owner
    /// is complete.
    /// </summary>
    public override GameGridState State => new()
    {
        Selection = Selection,
        CellData = [.. Rows.Select(row => row.Select(Describe).ToArray())],
        IsOldFormat = true,
        GridWidth = Rows.Max(static row => row.Count(static cell => cell.HasHorizontalPuzzle)),
        GridHeight = Rows.Count,
    };

    public override Change<int> SetSelectedGridCell(int row, int column, bool usePowerUp)
    {
        var before = Selection.RowIndex;
        if (!Selection.IsTileSelected(row, column))
        {
            var next = FindClosestUnfilledIndex(Rows[row], column);
            // Decided by the cell that was reached, not the one touched. A vertical selection
            // lasts only if that cell is a crossing, otherwise the row's own word is selected.
            var axis = Rows[row][next].IsSharedCell ? Selection.SelectedAxis : Axis.Horizontal;
            Selection = new GridSelection(row, next, axis);
        }
        else if (Rows[row][column].HasVerticalPuzzle)
        {
            Selection = Selection.FlipAxis();
        }
        return new Change<int>(before, Selection.RowIndex);
    }

    public override bool IsCellEmpty(int row, int column) => FindClosestUnfilledIndex(Rows[row], column) == column;

    public override void SetFirstUnsolvedPuzzleAsSelectedPreferringVertical()
    {
        if (verticalPuzzleId is { } vertical && !IsPuzzleSolved(vertical)) SelectedPuzzleId = vertical;
        else base.SetFirstUnsolvedPuzzleAsSelectedPreferringVertical();
    }

    /// <summary>
    /// With no vertical word there is nothing to leave out.
    /// </summary>
    public override IEnumerable<PuzzleState> GetAllPuzzleStates(IReadOnlyDictionary<string, string> idToSoup) =>
        base.GetAllPuzzleStates(idToSoup).Where(word => word.Id != verticalPuzzleId);

    protected override GridSelection Select(string id, IReadOnlyList<GameGridCell> cells)
    {
        if (id == verticalPuzzleId) return new GridSelection(cells[FindClosestUnfilledIndex(cells, 0)].Row, cells[0].Column, Axis.Vertical);
        var row = cells[0].Row;
        // Searches the whole row and not the word's cells, because the selection needs a column.
        // In a word that starts at column 2, index 0 of its cells would be the wrong place.
        return new GridSelection(row, FindClosestUnfilledIndex(Rows[row], 0), Axis.Horizontal);
    }

    GameGridCellData Describe(GameGridCell cell) => new()
    {
        TileSelected = Selection.IsTileSelected(cell.Row, cell.Column),
        RowOrColumnSelected = Selection.SelectedAxis == Axis.Horizontal ? cell.Row == Selection.RowIndex : cell.Column == Selection.ColumnIndex,
        OwnerPuzzleComplete = cell.CanContainCharacter && IsPuzzleSolved((cell.VerticalPuzzleId ?? cell.HorizontalPuzzleId)!),
        Filled = cell.Filled,
        Character = cell.Character,
        Type = cell.IsEmpty ? CellType.Unfillable : cell.IsSharedCell ? CellType.Vertical : CellType.Fillable,
    };
}
