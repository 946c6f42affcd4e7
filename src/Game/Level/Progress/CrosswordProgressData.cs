using KestovarWords.Crossword;

namespace KestovarWords.Level;

/// A crossword in progress: it survives leaving the level, a pause and a restart.
public class BaseCrosswordProgressData
{
    /// The crossword that the record belongs to; empty until a first one was opened.
    public Guid CrosswordBalanceGuid { get; set; }

    /// The cells of each answer. The grid writes into them while the level is played.
    public Dictionary<string, LetterData?[]>? CrosswordDataDictionary { get; set; }

    public Dictionary<Guid, int>? WordsIncorrectAttempts { get; set; }

    public int StreakCount { get; set; }

    public int HighestStreak { get; set; }

    /// The answer that was selected last.
    public string? SelectedWordId { get; set; }

    /// Seconds of play over all visits.
    public float GamePassTime { get; set; }

    public int GetWordIncorrectAttempts(Guid wordId) => WordsIncorrectAttempts?.GetValueOrDefault(wordId) ?? 0;
}
