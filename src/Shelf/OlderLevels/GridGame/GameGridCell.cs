namespace KestovarWords.OlderLevels;

/// A cell of the grid. Where two words cross, both have the same one.
public sealed class GameGridCell(int row, int column)
{
    public const char EmptyMarker = '~';

    public int Row => row;

    public int Column => column;

    public string? HorizontalPuzzleId { get; set; }

    public string? VerticalPuzzleId { get; set; }

    public char Character { get; init; } = EmptyMarker;

    /// The letter is on the board.
    public bool Filled { get; set; }

    public bool HasHorizontalPuzzle => HorizontalPuzzleId is not null;

    public bool HasVerticalPuzzle => VerticalPuzzleId is not null;

    public bool CanContainCharacter => HasHorizontalPuzzle || HasVerticalPuzzle;

    public bool IsEmpty => !CanContainCharacter;

    public bool IsSharedCell => HasHorizontalPuzzle && HasVerticalPuzzle;

    public bool IsFillable => CanContainCharacter && !Filled;

    public bool BelongsToPuzzle(string id) => id == VerticalPuzzleId || id == HorizontalPuzzleId;
}
