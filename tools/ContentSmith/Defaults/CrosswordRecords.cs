/*
 * Builds the game's season and day records from laid-out crosswords. Ids are derived through
 * StableId from season, level and day numbers or from the words themselves. Seasons and Days both
 * go through Crossword, which gives each placed word a record with its Question inside.
 * StandingCrosswords finds clues again by QuestionId, so records and clue book must agree on how
 * that id is made.
 */
using KestovarWords.Data;

namespace KestovarWords.ContentSmith;

/// Turns laid-out crosswords into the records the game plays.
public static class CrosswordRecords
{
    /// <summary>
    /// Seasons and their levels keep the order in which the levels are given; nothing is sorted
    /// here.
    /// </summary>
    public static IReadOnlyList<BalanceSeasonDTO> Seasons(IEnumerable<Level> levels) =>
    [
        .. levels.GroupBy(level => level.Plan.Season).Select(season => new BalanceSeasonDTO
        {
            Id = StableId.Of("season", season.Key),
            Number = season.Key,
            PackNumber = 1,
            Levels = [.. season.Select(LevelRecord)],
        }),
    ];

    public static IReadOnlyList<BalanceDailyChallengeDTO> Days(IEnumerable<Day> days) =>
    [
        .. days.Select(day => new BalanceDailyChallengeDTO
        {
            Id = StableId.Of("day", day.Number),
            Day = day.Number,
            RewardedAdsEnabled = true,
            Crossword = Crossword(day.Words),
        }),
    ];

    static BalanceSeasonLevelDTO LevelRecord(Level level) => new()
    {
        Id = StableId.Of("level", level.Plan.Season, level.Plan.Number),
        Level = level.Plan.Number,
        Crossword = Crossword(level.Words),
        Type = level.Plan.Kind switch
        {
            LevelKind.Final => LevelType.Final,
            LevelKind.Marbix => LevelType.Marbix,
            _ => LevelType.Regular,
        },
        RewardedAdsEnabled = true,
    };

    /// A player's progress is kept under the crossword's id: another layout or another clue makes another crossword.
    static BalanceCrosswordDTO Crossword(IReadOnlyList<PlacedClue> words)
    {
        // Slot goes in as the text that its record struct prints, property names included, so even
        // renaming or adding a property there changes the ids. The order of the words counts as
        // well.
        var id = StableId.Of(["crossword", .. words.Select(word => $"{word.Clue.Category}|{word.Clue.Text}|{word.Clue.Answer}|{word.Slot}")]);
        return new BalanceCrosswordDTO
        {
            Id = id,
            Words = [.. words.Select((word, index) => new BalanceWordDTO
            {
                Id = StableId.Of("word", id, index),
                StartRow = word.Slot.Row,
                StartColumn = word.Slot.Column,
                Placement = word.Slot.IsAcross ? BalancePlacementTypeDTO.Horizontal : BalancePlacementTypeDTO.Vertical,
                Index = index,
                Question = Question(word.Clue),
            })],
        };
    }

    /// <summary>
    /// LeadIn and Difficulty stay out, so they can change without a standing crossword losing its
    /// clue.
    /// </summary>
    public static Guid QuestionId(Clue clue) => StableId.Of("question", clue.Category, clue.Text, clue.Answer);

    static BalanceQuestionDTO Question(Clue clue)
    {
        var category = new BalanceCategoryDTO { Id = StableId.Of("category", clue.Category), Name = clue.Category };
        return new BalanceQuestionDTO
        {
            Id = QuestionId(clue),
            CategoryId = category.Id,
            Category = category,
            Clue = clue.Text,
            Answer = clue.Answer,
            LeadIn = clue.LeadIn,
        };
    }
}
