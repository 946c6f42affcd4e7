namespace KestovarWords.ContentSmith;

/// One question of the clue book; its answer becomes a word of a crossword.
public sealed record Clue(string Category, string Text, string Answer, string LeadIn, int Difficulty)
{
    const int ShortestStem = 4;

    readonly string[] _words = $"{Category} {Text}".ToUpperInvariant()
        .Split([' ', ',', '.', '-', '\''], StringSplitOptions.RemoveEmptyEntries);

    /// The words that make a category what it is: Fruit Bowl and Fruit Stand are the same shelf to a player.
    readonly HashSet<string> _themes = [.. Category.ToUpperInvariant().Split(' ').Select(word => word.TrimEnd('S')).Where(word => word.Length > 4)];

    public bool AsksForPerson => LeadIn.StartsWith("WHO", StringComparison.Ordinal);

    public bool SoundsLike(Clue other) => Category == other.Category || _themes.Overlaps(other._themes);

    /// SKATER after SKATE feels like a word asked twice.
    public bool IsKinOf(string answer)
    {
        var (shorter, longer) = Answer.Length < answer.Length ? (Answer, answer) : (answer, Answer);
        return shorter.Length >= ShortestStem && longer.StartsWith(shorter, StringComparison.Ordinal);
    }

    /// Whether a player who reads this clue has the other answer before their eyes.
    public bool GivesAway(string answer) =>
        _words.Any(word => word == answer || word == answer + "S");
}
