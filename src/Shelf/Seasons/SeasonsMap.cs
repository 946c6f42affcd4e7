namespace KestovarWords.Seasons;

/// The levels of a season, and the coins that they bring together.
public readonly record struct Season(int CoinRewardQuantity, IReadOnlyList<SeasonLevel> Levels)
{
    public int NumLevels => Levels.Count;
}

/// Seasons that come together.
public readonly record struct Pack(Season[] Seasons);

/// The seasons around a level, by its number on the whole road. After the last season that one comes again and again, with numbers that go on.
public sealed class SeasonsMap
{
    public int LevelNumber { get; }

    /// The level's place in its season, from 1.
    public int SeasonLevelNumber { get; }

    /// None before the first season, nor before the last one when that is reached for the first time.
    public Season? PreviousSeason { get; }

    public Season CurrentSeason { get; }

    public Season NextSeason { get; }

    public SeasonsMap(IEnumerable<Pack> packs, int levelNumber)
    {
        var seasons = packs.SelectMany(pack => pack.Seasons).ToArray();
        if (levelNumber < 1 || seasons is not [.., { Levels.Count: > 0 } last])
            throw new ArgumentException($"No road of {seasons.Length} seasons leads to level {levelNumber}.", nameof(levelNumber));
        (LevelNumber, SeasonLevelNumber) = (levelNumber, levelNumber);
        var levelsBefore = 0;
        for (var i = 0; i < seasons.Length - 1; i++)
        {
            if (SeasonLevelNumber <= seasons[i].NumLevels)
            {
                (PreviousSeason, CurrentSeason, NextSeason) = (i > 0 ? seasons[i - 1] : null, seasons[i], seasons[i + 1]);
                return;
            }
            SeasonLevelNumber -= seasons[i].NumLevels;
            levelsBefore += seasons[i].NumLevels;
        }
        var (repeats, place) = Math.DivRem(SeasonLevelNumber - 1, last.NumLevels);
        SeasonLevelNumber = place + 1;
        if (repeats > 0) PreviousSeason = Repeat(repeats - 1);
        (CurrentSeason, NextSeason) = (Repeat(repeats), Repeat(repeats + 1));

        Season Repeat(int number) => CreateFakeSeason(last, levelsBefore + number * last.NumLevels);
    }

    /// The same season, its levels numbered anew behind the given one.
    public static Season CreateFakeSeason(Season source, int startIndex) =>
        source with { Levels = [.. source.Levels.Select((level, i) => level with { Index = startIndex + i + 1 })] };
}
