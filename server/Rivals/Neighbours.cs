namespace KestovarWords.Server;

/// When in the day, or on which days, somebody plays.
enum Rhythm { Steady, Early, Late, Weekend }

/// A character of the valley who plays along, at a pace of so many mastery points a day.
sealed record Neighbour(string Name, string Portrait, int Pace, Rhythm Rhythm)
{
    /// About what a level brings: points come in steps.
    const int PointsOfLevel = 12;

    /// Nobody wins the same in every level. Less than half of what one brings, so that points never fall.
    const int MostBeside = 5;

    /// What was won since a day, up to a moment. Whoever asks again gets the same answer, or a higher one.
    public int PointsBetween(DateTime since, DateTime until)
    {
        var points = 0;
        for (var day = since.Date; day < until; day = day.AddDays(1)) points += PointsOn(day, until - day);
        return points;
    }

    int PointsOn(DateTime day, TimeSpan played)
    {
        var isWeekend = day.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday;
        var mood = 0.6 + 0.8 * Chance.Of(Name, day.Ticks);
        var share = Rhythm != Rhythm.Weekend ? 1 : isWeekend ? 2.6 : 0.36;
        var (from, to) = Rhythm switch { Rhythm.Early => (5, 11), Rhythm.Late => (17, 24), _ => (8, 22) };
        var levels = (int)Math.Round(Pace * mood * share / PointsOfLevel);
        var done = (int)(levels * Math.Clamp((played.TotalHours - from) / (to - from), 0, 1));
        return done == 0 ? 0 : PointsOfLevel * done + (int)Math.Round(MostBeside * (2 * Chance.Of(Name, day.Ticks + done) - 1));
    }
}

/// All of them, from the slowest to the fastest.
static class Neighbours
{
    public static IReadOnlyList<Neighbour> All { get; } = [.. Load().OrderBy(neighbour => neighbour.Pace)];

    static IEnumerable<Neighbour> Load()
    {
        using var table = new StreamReader(typeof(Neighbours).Assembly.GetManifestResourceStream("neighbours.tsv")!);
        table.ReadLine();
        while (table.ReadLine() is { } line)
            if (line.Split('\t') is [var name, var portrait, var pace, var rhythm])
                yield return new Neighbour(name, portrait, int.Parse(pace), Enum.Parse<Rhythm>(rhythm, ignoreCase: true));
    }
}

/// Chances that fall the same way each time one looks, also after the server has started anew.
static class Chance
{
    /// From 0 to 1.
    public static double Of(string name, long number)
    {
        var hash = 14695981039346656037;
        foreach (var letter in name) hash = (hash ^ letter) * 1099511628211;
        hash = (hash ^ (ulong)number) * 0x9E3779B97F4A7C15;
        hash = (hash ^ hash >> 32) * 0xD6E8FEB86659FD93;
        return (hash ^ hash >> 32) / (double)ulong.MaxValue;
    }
}
