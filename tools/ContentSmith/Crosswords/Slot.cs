namespace KestovarWords.ContentSmith;

/// A place for one word in a crossword.
public readonly record struct Slot(bool IsAcross, int Row, int Column, int Length)
{
    public int RowOf(int letter) => IsAcross ? Row : Row + letter;

    public int ColumnOf(int letter) => IsAcross ? Column + letter : Column;
}
