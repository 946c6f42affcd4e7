namespace KestovarWords.Crossword;

/// Shows one letter of a crossword.
public interface IBaseLetter
{
    char Letter { get; }
}

/// A new cell: the word that made it, its position in that word and its square.
public sealed record LetterInfo(string SourceWord, int Index, int PosX, int PosY)
{
    public char Letter => SourceWord[Index];
}
