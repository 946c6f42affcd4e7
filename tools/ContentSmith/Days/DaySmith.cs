namespace KestovarWords.ContentSmith;

/// Fills the daily challenges with words that no season asks for.
public sealed class DaySmith(IReadOnlyList<Clue> clues, ulong seed)
{
    public const int Days = 120;

    const int TriesPerDay = 400;

    /// Everybody begins with day 1, whatever the date.
    static double DifficultyOf(int day) => day == 1 ? 1 : 1.55;

    /// Word lengths from top to bottom. All of one shape are even or all are odd, so that the rows stand centred.
    static readonly (string Name, int[] Rows)[] _odd =
    [
        ("lantern", [3, 5, 7, 7, 5, 3]),
        ("house", [3, 5, 7, 5, 5, 5]),
        ("jar", [5, 7, 7, 7, 7, 5]),
        ("fir", [3, 5, 7, 5, 7, 3]),
        ("bell", [3, 5, 5, 5, 7, 7]),
        ("goblet", [7, 7, 5, 3, 5, 7]),
        ("candle", [3, 5, 5, 5, 5, 7]),
    ];

    static readonly (string Name, int[] Rows)[] _even =
    [
        ("paper lantern", [4, 6, 6, 6, 6, 4]),
        ("lamp", [4, 6, 8, 4, 4, 6]),
        ("cup", [6, 6, 6, 4, 4, 6]),
        ("balloon", [4, 6, 8, 6, 4, 4]),
        ("chimney", [4, 4, 6, 6, 6, 6]),
        ("boat", [4, 6, 6, 4, 8, 6]),
        ("hourglass", [6, 6, 4, 4, 6, 6]),
    ];

    public IReadOnlyList<Day> Forge(IEnumerable<Clue> taken)
    {
        var solved = taken.Select(clue => clue.Answer).ToHashSet();
        var left = clues.Where(clue => !solved.Contains(clue.Answer)).ToList();
        var days = new List<Day>();
        for (var number = 1; number <= Days; number++)
        {
            var shapes = number % 2 == 0 ? _even : _odd;
            var (name, rows) = shapes[(number - 1) / 2 % shapes.Length];
            var yesterday = days.TakeLast(2).SelectMany(day => day.Words).Select(word => word.Clue.Category).ToHashSet();
            var best = Enumerable.Range(0, TriesPerDay)
                .Select(attempt => Draw(rows, left, Dice.For(seed, "day", number, attempt)))
                .Where(words => words is not null)
                .MinBy(words => Flaws(words!, DifficultyOf(number), yesterday))
                ?? throw new InvalidOperationException($"The clues don't suffice for day {number}.");
            var widest = rows.Max();
            days.Add(new Day(number, name, [.. best.Select((clue, row) =>
                new PlacedClue(clue, new Slot(true, row, (widest - clue.Answer.Length) / 2, clue.Answer.Length)))]));
            left.RemoveAll(clue => best.Exists(used => used.Answer == clue.Answer));
        }
        return days;
    }

    static List<Clue>? Draw(int[] rows, List<Clue> left, Dice dice)
    {
        var chosen = new List<Clue>();
        foreach (var length in rows)
        {
            Clue? found = null;
            for (var attempt = 0; attempt < 200 && found is null; attempt++)
                if (left[dice.Below(left.Count)] is var clue && clue.Answer.Length == length
                    && chosen.TrueForAll(other => Filler.GoTogether(clue, other)))
                    found = clue;
            if (found is null)
                return null;
            chosen.Add(found);
        }

        // Rows of equal length change places so that the day starts gently.
        foreach (var same in chosen.GroupBy(clue => clue.Answer.Length).ToArray())
        {
            var gentle = new Queue<Clue>(same.OrderBy(clue => clue.Difficulty));
            for (var row = 0; row < rows.Length; row++)
                if (rows[row] == same.Key)
                    chosen[row] = gentle.Dequeue();
        }
        return chosen;
    }

    static double Flaws(List<Clue> words, double difficulty, HashSet<string> yesterday) =>
        Math.Abs(words.Average(clue => clue.Difficulty) - difficulty)
        + 0.3 * words.Count(clue => yesterday.Contains(clue.Category))
        + 0.3 * Math.Max(0, words.Count(clue => clue.AsksForPerson) - 2)
        + 0.5 * Math.Max(0, words.Count(clue => clue.Difficulty == 3) - 1)
        + 0.2 * (words[0].Difficulty - 1);
}
