namespace KestovarWords.ContentSmith;

/// One question of the clue book; its answer becomes a word of a crossword.
public sealed record Clue(string Category, string Text, string Answer, string LeadIn, int Difficulty)
{
    readonly string[] _words = $"{Category} {Text}".ToUpperInvariant()
        .Split([' ', ',', '.', '-', '\''], StringSplitOptions.RemoveEmptyEntries);

    public bool AsksForPerson => LeadIn.StartsWith("WHO", StringComparison.Ordinal);

    /// Whether a player who reads this clue has the other answer before their eyes.
    public bool GivesAway(string answer) =>
        _words.Any(word => word == answer || word == answer + "S");
}
