namespace KestovarWords.ContentSmith;

public enum LevelKind { Regular, Final, Marbix }

/// What a level asks of its player; the whole climb from the first word of the game to its last is here.
public sealed record LevelPlan(int Season, int Number, LevelKind Kind, int Words, double AverageLength, double Difficulty)
{
    public const int Seasons = 40;

    /// Whoever has played them all begins again here, where the gentle first seasons are over.
    public const int LoopPoint = 4;

    public const int MostLevels = 9;

    /// The scenery changes with season 4: short seasons lead a new player there sooner.
    public static int LevelsOf(int season) => season < 4 ? 6 : MostLevels;

    public static IEnumerable<LevelPlan> All() =>
        from season in Enumerable.Range(1, Seasons)
        from number in Enumerable.Range(1, LevelsOf(season))
        select For(season, number);

    static LevelPlan For(int season, int number)
    {
        var levels = LevelsOf(season);
        var kind = number == levels ? LevelKind.Final
            : season > 1 && number == (levels + 1) / 2 ? LevelKind.Marbix
            : LevelKind.Regular;

        // Steep while the player learns, and never quite flat. Every season opens a little gentler than the one before it ended.
        var climb = (season - 1.0) / (season + 3.0);
        var step = (number - 1) / (levels - 1.0);
        return new LevelPlan(season, number, kind,
            Words: Math.Min(8, (int)Math.Round(4 + 3.4 * climb + 1.2 * step)),
            AverageLength: 4.1 + 1.2 * climb + 0.4 * step,
            Difficulty: 1 + 0.9 * climb + 0.25 * step * Math.Min(1, 3 * climb));
    }

    public (int Season, int Number) Place => (Season, Number);

    /// Clues that only some players know: one at a time, once the player has settled in.
    public int HardClues => Season < 3 ? 0 : Season < 7 ? 1 : 2;
}
