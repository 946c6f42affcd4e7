namespace KestovarWords.Crossword;

/// The cells of a crossword by their answers, as a record of their own.
public sealed class SaveData
{
    public Dictionary<string, LetterData?[]> Data { get; set; } = [];
}
