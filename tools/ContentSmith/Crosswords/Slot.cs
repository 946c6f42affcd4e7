namespace KestovarWords.ContentSmith;

/// A place for one word in a crossword.
public readonly record struct Slot(bool IsAcross, int Row, int Column, int Length)
{
    public int RowOf(int letter) => IsAcross ? Row : Row + letter;

    public int ColumnOf(int letter) => IsAcross ? Column + letter : Column;

    /// The letters of both words in the square where they cross, if they do.
    public (int Letter, int OtherLetter)? CrossingWith(Slot other)
    {
        if (other.IsAcross == IsAcross)
            return null;
        var (letter, otherLetter) = IsAcross ? (other.Column - Column, Row - other.Row) : (other.Row - Row, Column - other.Column);
        return letter >= 0 && letter < Length && otherLetter >= 0 && otherLetter < other.Length ? (letter, otherLetter) : null;
    }
}
