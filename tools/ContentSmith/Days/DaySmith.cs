/*
 * Composes a crossword for each day number from 1 to 364 that the given list lacks. Forge goes
 * through the missing days in order; Compose draws many candidates for one day, drops those that
 * Manners objects to and keeps the one with the fewest flaws. Each finished day goes into the
 * shared list at once, because later days look there for answers and categories to avoid, and its
 * answers leave the stock. Forge therefore changes the list it was given, and a day that can't be
 * filled ends the run with an exception.
 */
namespace KestovarWords.ContentSmith;

/// Fills the daily challenges that are still missing with words that no season asks for.
public sealed class DaySmith(IReadOnlyList<Clue> clues, SortedList<int, Day> days, ulong seed)
{
    /// The game counts the days in a circle: only whole weeks keep a Monday a Monday.
    public const int Days = 52 * 7;

    const int TriesPerDay = 400, TriesPerRow = 60, DaysToForget = 14;

    /// Everybody begins with day 1, whatever the date.
    static double DifficultyOf(int day) => day == 1 ? 1 : DayShapes.Of(day).Difficulty;

    /// Taken are the answers that the seasons ask for.
    public IReadOnlyList<Day> Forge(IEnumerable<string> taken)
    {
        HashSet<string> solved = [.. taken, .. days.Values.SelectMany(day => day.Words).Select(word => word.Clue.Answer)];
        var left = clues.Where(clue => !solved.Contains(clue.Answer)).ToList();
        foreach (var number in Enumerable.Range(1, Days).Where(number => !days.ContainsKey(number)))
        {
            var day = Compose(number, left);
            days.Add(number, day);
            left.RemoveAll(clue => day.Words.Any(used => used.Clue.Answer == clue.Answer));
        }
        return [.. days.Values];
    }

    Day Compose(int number, List<Clue> left)
    {
        var (shape, rows) = DayShapes.ShapeOf(number);
        // Bars words akin to those of days nearby, on top of the exact repeats that Forge has
        // already removed.
        var lately = days.Around(number, DaysToForget).SelectMany(day => day.Words).Select(word => word.Clue.Answer).ToArray();
        var shelves = left.Where(clue => !Array.Exists(lately, clue.IsKinOf))
            .GroupBy(clue => clue.Answer.Length)
            .ToDictionary(same => same.Key, same => same.ToArray());
        var justSeen = days.Around(number, 2).SelectMany(day => day.Words).Select(word => word.Clue.Category).ToHashSet();
        // Each attempt has dice of its own, and AsOrdered keeps the results in order of attempts.
        // MinBy takes the first of equals, so the timing of threads can't change which one wins.
        var best = Enumerable.Range(0, TriesPerDay).AsParallel().AsOrdered()
            .Select(attempt => Draw(rows, shelves, Dice.For(seed, "day", number, attempt)))
            .Where(words => words is not null && !Manners.Slips([.. words.Select(word => (word.Slot.Column, word.Clue.Answer))]).Any())
            .ToArray()
            .MinBy(words => Flaws(number, [.. words!.Select(word => word.Clue)], justSeen));
        if (best is null)
        {
            var stock = string.Join(", ", shelves.OrderBy(shelf => shelf.Key).Select(shelf => $"{shelf.Value.Length} of {shelf.Key} letters"));
            throw new InvalidOperationException($"The clues don't suffice for day {number}. Left are {stock}.");
        }
        return new Day(number, shape, best);
    }

    static IReadOnlyList<PlacedClue>? Draw(IReadOnlyList<int> rows, Dictionary<int, Clue[]> shelves, Dice dice)
    {
        var chosen = new List<Clue>();
        foreach (var length in rows)
        {
            if (!shelves.TryGetValue(length, out var shelf))
                return null;
            // After 60 draws without a fitting clue the whole attempt is given up; there is no
            // going back to earlier rows.
            Clue? found = null;
            for (var attempt = 0; attempt < TriesPerRow && found is null; attempt++)
                if (shelf[dice.Below(shelf.Length)] is var clue && chosen.TrueForAll(other => Filler.GoTogether(clue, other)))
                    found = clue;
            if (found is null)
                return null;
            chosen.Add(found);
        }

        // Rows of equal length change places so that the day starts gently.
        foreach (var same in chosen.GroupBy(clue => clue.Answer.Length).ToArray())
        {
            var gentle = new Queue<Clue>(same.OrderBy(clue => clue.Difficulty));
            for (var row = 0; row < rows.Count; row++)
                if (rows[row] == same.Key)
                    chosen[row] = gentle.Dequeue();
        }
        // Half of the missing width goes to the left: a row of 3 beside a longest row of 7 starts
        // in column 2.
        return [.. chosen.Select((clue, row) => new PlacedClue(clue, new Slot(true, row, (rows.Max() - rows[row]) / 2, rows[row])))];
    }

    /// <summary>
    /// Lower is better. On a Monday (1.25, no hard clues) an average of 1.5 with one clue of
    /// difficulty 3 costs 0.5 + 0.5, and a first word of difficulty 2 adds 0.2.
    /// </summary>
    static double Flaws(int day, IReadOnlyList<Clue> words, HashSet<string> justSeen) =>
        2.0 * Math.Abs(words.Average(clue => clue.Difficulty) - DifficultyOf(day))
        + 0.3 * words.Count(clue => justSeen.Contains(clue.Category))
        + 0.3 * Math.Max(0, words.Count(clue => clue.AsksForPerson) - 2)
        + 0.5 * Math.Max(0, words.Count(clue => clue.Difficulty == 3) - DayShapes.Of(day).HardClues)
        + 0.2 * (words[0].Difficulty - 1);
}
