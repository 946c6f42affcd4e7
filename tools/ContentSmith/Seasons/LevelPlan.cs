namespace KestovarWords.ContentSmith;

public enum LevelKind { Regular, Final, Marbix }

/// What a level asks of its player; the whole climb from the first word of the game to its last is here.
public sealed record LevelPlan(int Season, int Number, LevelKind Kind, int Words, double AverageLength, double Difficulty)
{
    public const int Seasons = 12, LevelsPerSeason = 9, MarbixLevel = 5;

    public static IEnumerable<LevelPlan> All() =>
        from season in Enumerable.Range(1, Seasons)
        from number in Enumerable.Range(1, LevelsPerSeason)
        select For(season, number);

    static LevelPlan For(int season, int number)
    {
        var kind = number == LevelsPerSeason ? LevelKind.Final
            : number == MarbixLevel && season > 1 ? LevelKind.Marbix
            : LevelKind.Regular;

        // Every season opens a little gentler than the one before it ended.
        var climb = (season - 1) / (Seasons - 1.0);
        var step = (number - 1) / (LevelsPerSeason - 1.0);
        return new LevelPlan(season, number, kind,
            Words: (int)Math.Round(4 + 3.2 * climb + 1.2 * step),
            AverageLength: 4.1 + 1.0 * climb + 0.4 * step,
            Difficulty: 1 + 0.65 * climb + 0.25 * step * Math.Min(1, 3 * climb));
    }

    /// Clues that only some players know may appear one at a time, once the player has settled in.
    public int MostHardClues => Season < 4 ? 0 : Season < 9 ? 1 : 2;
}
