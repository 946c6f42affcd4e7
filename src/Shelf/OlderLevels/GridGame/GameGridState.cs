namespace KestovarWords.OlderLevels;

public enum Axis
{
    Horizontal = 0,
    Vertical = 1,
}

/// A cell and a direction: together they name the selected word.
public readonly record struct GridSelection(int RowIndex, int ColumnIndex, Axis SelectedAxis)
{
    public GridSelection FlipAxis() => this with { SelectedAxis = SelectedAxis == Axis.Horizontal ? Axis.Vertical : Axis.Horizontal };

    public bool IsTileSelected(int row, int column) => (RowIndex, ColumnIndex) == (row, column);
}

public enum CellType
{
    Fillable = 0,

    /// Where a word that runs down crosses the rows.
    Vertical = 1,

    Unfillable = 2,
}

/// A cell as it is drawn and saved.
public readonly record struct GameGridCellData
{
    public bool TileSelected { get; init; }
    public bool RowOrColumnSelected { get; init; }
    public bool OwnerPuzzleComplete { get; init; }
    public bool VerticalOwnerPuzzleComplete { get; init; }
    public bool Filled { get; init; }
    public char Character { get; init; }
    public CellType Type { get; init; }
    public string? VerticalPuzzleId { get; init; }
    public string? HorizontalPuzzleId { get; init; }

    public bool HasVerticalId => !string.IsNullOrEmpty(VerticalPuzzleId);

    public bool HasHorizontalId => !string.IsNullOrEmpty(HorizontalPuzzleId);

    public bool IsSharedCell => HasVerticalId && HasHorizontalId;
}

public readonly record struct LetterData(int RowIndex, int ColumnIndex);

/// A word and its cells.
public readonly record struct WordState(string PuzzleId, IReadOnlyList<LetterData> Letters);

/// The whole grid at one moment.
public readonly record struct GameGridState
{
    public GridSelection Selection { get; init; }
    public IReadOnlyList<IReadOnlyList<GameGridCellData>> CellData { get; init; }

    /// Every word has a row for itself.
    public bool IsOldFormat { get; init; }

    public int GridWidth { get; init; }
    public int GridHeight { get; init; }

    /// None when every word has a row for itself.
    public IReadOnlyList<WordState>? Words { get; init; }
}
