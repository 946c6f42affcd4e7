/*
 * Rebuilds levels and days from stored records, so that crosswords already known keep their words.
 * The constructor indexes the clue book by the id that CrosswordRecords gives each question;
 * Levels and Days hand crosswords to Words, which looks their clues up there. A crossword is kept
 * whole or left out whole, and its place is then missing from the result.
 */
using KestovarWords.Data;

namespace KestovarWords.ContentSmith;

/// Reads the crosswords that players know from the game's records. One of which a clue has left the book stands no more.
public sealed class StandingCrosswords(IEnumerable<Clue> clues)
{
    /// <summary>
    /// Two clues with the same category, text and answer share an id and make this throw.
    /// </summary>
    readonly Dictionary<Guid, Clue> _clues = clues.ToDictionary(CrosswordRecords.QuestionId);

    public SortedList<(int Season, int Number), Level> Levels(IEnumerable<BalanceSeasonDTO> seasons)
    {
        var crosswords = seasons.SelectMany(season => season.Levels, (season, level) => ((season.Number, level.Level), level.Crossword)).ToDictionary();
        var levels = new SortedList<(int, int), Level>();
        foreach (var plan in LevelPlan.All())
            if (crosswords.TryGetValue(plan.Place, out var crossword) && Words(crossword) is { } words)
                levels.Add(plan.Place, new Level(plan, words));
        return levels;
    }

    public SortedList<int, Day> Days(IEnumerable<BalanceDailyChallengeDTO> records)
    {
        var days = new SortedList<int, Day>();
        foreach (var record in records)
            if (Words(record.Crossword) is { } words)
                days.Add(record.Day, new Day(record.Day, DayShapes.ShapeOf(record.Day).Name, words));
        return days;
    }

    IReadOnlyList<PlacedClue>? Words(BalanceCrosswordDTO crossword) =>
        crossword.Words.TrueForAll(word => _clues.ContainsKey(word.Question.Id))
            ? [.. crossword.Words.Select(word => new PlacedClue(
                _clues[word.Question.Id], new Slot(word.IsHorizontal, word.StartRow, word.StartColumn, word.Answer.Length)))]
            : null;
}
