/*
 * Checks the crosswords of all seasons and daily challenges and yields one sentence for each
 * fault, so an empty result means that the content passed. Faults joins three sources: answers
 * repeated across the year, faults of each season and faults of the days. Levels go through
 * CrosswordFaults, with a rule on the number of words that depends on their type, while days share
 * only the checks on single words, because their rows don't cross. The results are lazy: a check
 * runs when the caller enumerates that far.
 */
using KestovarWords.Data;

namespace KestovarWords.ContentSmith;

/// Proves that everything a player will meet can be solved, and says in plain words what can't.
public static class ContentCheck
{
    const int ShortestAnswer = 3;

    /// Longer answers can't be laid on a path around the circle of letters.
    const int LongestAnswer = 10;

    const int WidestGrid = 9, TallestGrid = 8;

    /// The whole year: whoever plays every level and every day meets no word twice.
    public static IEnumerable<string> Faults(SeasonsBalanceDTO seasons, DailyChallengeDTO challenge)
    {
        // Levels and days go into one pool, so an answer used in a level and again on a day counts
        // as repeated.
        var crosswords = seasons.Seasons.SelectMany(season => season.Levels).Select(level => level.Crossword).Concat(challenge.Days.Select(day => day.Crossword));
        return Repeated(crosswords.SelectMany(crossword => crossword.Words).Select(word => word.Answer)).Select(answer => $"{answer} is asked twice")
            .Concat(seasons.Seasons.SelectMany(season => SeasonFaults(season).Select(fault => $"Season {season.Number}: {fault}")))
            .Concat(DayFaults(challenge));
    }

    static IEnumerable<string> SeasonFaults(BalanceSeasonDTO season)
    {
        if (season.Levels[^1].Type != LevelType.Final)
            yield return "the last level is no final";
        // The game stacks the answers of a final level, all from the same column.
        foreach (var slip in Manners.Slips([.. season.Levels[^1].Crossword.Words.Select(word => (0, word.Answer))]))
            yield return $"the last level spells {slip} downwards";
        // A Marbix level has exactly two words and would break the rule of 4 to 8, so it gets its
        // own check. The last level is checked here too, on top of the test of its columns above.
        foreach (var level in season.Levels)
            foreach (var fault in level.Type == LevelType.Marbix ? MarbixFaults(level.Crossword) : LevelFaults(level.Crossword))
                yield return $"level {level.Level}: {fault}";
    }

    static IEnumerable<string> LevelFaults(BalanceCrosswordDTO crossword) =>
        crossword.Words.Count is < 4 or > 8 ? CrosswordFaults(crossword).Append("needs 4 to 8 words") : CrosswordFaults(crossword);

    static IEnumerable<string> MarbixFaults(BalanceCrosswordDTO crossword)
    {
        // Sorting the letters makes anagrams equal: LISTEN and SILENT both become EILNST. The
        // count is tested first below, so the second entry is read only when there are exactly
        // two.
        var answers = crossword.Words.Select(word => string.Concat(word.Answer.Order())).ToArray();
        return answers.Length != 2 || answers[0] != answers[1]
            ? CrosswordFaults(crossword).Append("needs exactly two words of the same letters")
            : CrosswordFaults(crossword);
    }

    public static IEnumerable<string> CrosswordFaults(BalanceCrosswordDTO crossword)
    {
        foreach (var fault in WordFaults(crossword))
            yield return fault;
        foreach (var category in Repeated(crossword.Words.Select(word => word.Question.Category.Name)))
            yield return $"{category} comes twice";

        // The first word on a square sets its letter, and a later word with another letter is
        // reported for each square where they differ. The first letter stays in the map, and the
        // checks below read that one.
        var cells = new Dictionary<(int Row, int Column), char>();
        foreach (var word in crossword.Words)
            foreach (var (place, letter) in Cells(word))
                if (!cells.TryAdd(place, letter) && cells[place] != letter)
                    yield return $"{word.Answer} crosses a word in another letter";

        // Rows and columns count from 0, so the size is the highest index plus one. The lowest
        // index must be 0 as well: a crossword with an empty first row or column is refused even
        // if it is small enough.
        var (height, width) = (cells.Keys.Max(place => place.Row) + 1, cells.Keys.Max(place => place.Column) + 1);
        if (cells.Keys.Min(place => place.Row) != 0 || cells.Keys.Min(place => place.Column) != 0 || width > WidestGrid || height > TallestGrid)
            yield return $"{width} by {height} squares don't fit between top bar and clue";

        // Place, direction and text must all match. If a stray S lands behind CAT, the run reads
        // CATS from the same square and is reported, unless CATS is itself a word there.
        var words = crossword.Words.Select(word => (word.StartRow, word.StartColumn, word.IsHorizontal, word.Answer)).ToHashSet();
        foreach (var run in Runs(cells, height, width))
            if (!words.Contains(run))
                yield return $"{run.Text} can be read but is no word";
        if (!HangTogether(crossword.Words))
            yield return "its words don't hang together";
    }

    /// Days are stacks of words, which never cross.
    static IEnumerable<string> DayFaults(DailyChallengeDTO challenge)
    {
        // A gap, a repeat or a wrong order breaks the sequence: days 1, 2, 4 fail against 1, 2, 3.
        if (!challenge.Days.Select(day => day.Day).SequenceEqual(Enumerable.Range(1, challenge.Days.Count)))
            yield return "The days are not numbered from 1 without a gap";
        if (challenge.Days.Count % 7 != 0)
            yield return "The days are not whole weeks";
        // The threshold may ask for three per word at most: if the shortest day has 5 words, 15
        // passes and 16 is reported.
        if (challenge.StarThreshold3 > 3 * challenge.Days.Min(day => day.Crossword.Words.Count))
            yield return "The third star is out of reach on the shortest day";
        foreach (var day in challenge.Days)
        {
            foreach (var fault in WordFaults(day.Crossword))
                yield return $"Day {day.Day}: {fault}";
            // Days keep their own start columns here, whereas the final level is stacked from
            // column 0, so the same answers can spell different things downwards.
            foreach (var slip in Manners.Slips([.. day.Crossword.Words.Select(word => (word.StartColumn, word.Answer))]))
                yield return $"Day {day.Day} spells {slip} downwards";
            // An answer may fill the last of the ten columns but not pass it: 7 letters fit from
            // column 3 and not from column 4.
            foreach (var word in day.Crossword.Words)
                if (!word.IsHorizontal || word.StartColumn < 0 || word.StartColumn + word.Answer.Length > LongestAnswer)
                    yield return $"Day {day.Day}: {word.Answer} doesn't lie in its row";
        }
    }

    static IEnumerable<string> WordFaults(BalanceCrosswordDTO crossword)
    {
        foreach (var answer in Repeated(crossword.Words.Select(word => word.Answer)))
            yield return $"{answer} is asked twice";
        foreach (var word in crossword.Words)
        {
            if (word.Answer.Length is < ShortestAnswer or > LongestAnswer || !word.Answer.All(char.IsAsciiLetterUpper))
                yield return $"{word.Answer} can't be entered with both input styles";
            if (word.Question is { Clue: "" } or { LeadIn: "" } or { Category.Name: "" })
                yield return $"{word.Answer} has an empty question";
        }
    }

    static IEnumerable<((int Row, int Column) Place, char Letter)> Cells(BalanceWordDTO word) =>
        word.Answer.Select((letter, index) => word.IsHorizontal
            ? ((word.StartRow, word.StartColumn + index), letter)
            : ((word.StartRow + index, word.StartColumn), letter));

    /// <summary>
    /// Reads the filled squares back as a player would, rows first and then columns, without
    /// looking at the word list. That is how letters that merely lie side by side come to light.
    /// </summary>
    static IEnumerable<(int Row, int Column, bool IsAcross, string Text)> Runs(Dictionary<(int Row, int Column), char> cells, int height, int width)
    {
        foreach (var across in (bool[])[true, false])
            for (var line = 0; line < (across ? height : width); line++)
            {
                var text = "";
                // The extra step past the edge finds no square and so closes a run that reaches
                // the border. With a width of 5 and letters in columns 2 to 4, step 5 ends the run
                // and 5 - 3 gives its start, 2.
                for (var step = 0; step <= (across ? width : height); step++)
                {
                    if (cells.TryGetValue(across ? (line, step) : (step, line), out var letter))
                    {
                        text += letter;
                        continue;
                    }
                    // A single letter is no run; it usually belongs to a word in the other
                    // direction.
                    if (text.Length > 1)
                        yield return across ? (line, step - text.Length, true, text) : (step - text.Length, line, false, text);
                    text = "";
                }
            }
    }

    static bool HangTogether(List<BalanceWordDTO> words)
    {
        var apart = words.Select(word => Cells(word).Select(cell => cell.Place).ToHashSet()).ToList();
        var joined = apart[0];
        // The patch grows from the first word by each word that shares a square with it; lying
        // side by side is not enough. The patch stays in the list, so one entry left at the end
        // means that all words were joined. Without the comparison by reference it would find
        // itself and be removed.
        while (apart.Find(word => word != joined && word.Overlaps(joined)) is { } next)
        {
            joined.UnionWith(next);
            apart.Remove(next);
        }
        return apart.Count == 1;
    }

    /// <summary>
    /// Each repeated text comes out once, however often it occurs.
    /// </summary>
    static IEnumerable<string> Repeated(IEnumerable<string> texts) =>
        texts.GroupBy(text => text).Where(same => same.Count() > 1).Select(same => same.Key);
}
