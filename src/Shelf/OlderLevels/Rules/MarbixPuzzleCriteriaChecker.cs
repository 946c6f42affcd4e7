/*
 * Accepts a level's words only when there are exactly two, their answers differ and both are
 * anagrams of the first.
 */
namespace KestovarWords.OlderLevels;

public interface IMarbixPuzzleCriteriaChecker
{
    bool IsMarbixPuzzleCriteriaMet(IReadOnlyList<GridPuzzle> puzzles);
}

/// A jackpot level asks for two different words with the same letters.
public sealed class MarbixPuzzleCriteriaChecker : IMarbixPuzzleCriteriaChecker
{
    const int MarbixQuestionCount = 2;

    public bool IsMarbixPuzzleCriteriaMet(IReadOnlyList<GridPuzzle> puzzles)
    {
        string[] answers = [.. puzzles.Select(static puzzle => puzzle.Data.Answer)];
        // LISTEN with SILENT passes, LISTEN twice fails as not distinct, and an empty list fails
        // at the count.
        return answers.Length == MarbixQuestionCount && answers.Distinct().Count() == answers.Length && answers.All(answer => answer.IsAnagram(answers[0]));
    }
}
