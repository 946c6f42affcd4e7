namespace KestovarWords.Crossword;

/// The letters on the circle for each answer of one crossword.
public class WordSoupsData
{
    public Guid CrosswordBalanceGuid { get; set; }

    public Dictionary<string, string>? WordSoups { get; set; }
}

public sealed class WordsSoupsFakeLettersData : WordSoupsData
{
    /// The letters that don't belong to the answer and are still on its circle.
    public Dictionary<string, List<char>>? FakeLetters { get; set; }
}
