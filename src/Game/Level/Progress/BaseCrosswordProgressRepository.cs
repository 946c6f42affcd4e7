/*
 * Stores the letters, mistakes, streaks and play time of one crossword in a single record.
 * InitNewCrossword resets that record, and Fits tells whether it can be resumed for a given
 * crossword. The property setters and InitNewCrossword change it through Edit, whose bridge is
 * disposed as soon as the change is made. Letters written into CrosswordDataDictionary and counts
 * from AddIncorrectAttempt bypass Edit; ForceSave writes the record with them.
 */
using KestovarWords.Crossword;
using KestovarWords.Data;

namespace KestovarWords.Level;

public interface IBaseCrosswordProgressRepository
{
    Guid CrosswordBalanceGuid { get; set; }

    /// The live record's own map, not a copy.
    Dictionary<string, LetterData?[]> CrosswordDataDictionary { get; }

    /// Starts afresh for a crossword.
    void InitNewCrossword(BalanceCrosswordDTO crossword);

    /// Writes the record as it is, without telling anybody.
    void ForceSave();

    int IncorrectAttempts { get; }
    int StreakCount { get; }
    int HighestStreak { get; }
    float GamePassTime { get; }
    string? SelectedWordId { get; set; }
    void AddIncorrectAttempt(Guid wordId);
    int WordIncorrectAttempts(Guid wordId);

    /// How many answers are solved.
    int SolvedCount { get; }

    /// Whether the stored letters belong to this very crossword, word for word.
    bool Fits(BalanceCrosswordDTO crossword);
}

public interface IBaseCrosswordProgressRepository<T> : IBaseCrosswordProgressRepository, IRepository<T> where T : BaseCrosswordProgressData, new();

public interface ICrosswordProgressRepository : IBaseCrosswordProgressRepository<BaseCrosswordProgressData>;

/// Keeps the progress of the one crossword that was opened last.
public abstract class BaseCrosswordProgressRepository<T>(IDataStorage dataStorage, string fileName)
    : Repository<T>(dataStorage, DataType.Dynamic, fileName), IBaseCrosswordProgressRepository<T>
    where T : BaseCrosswordProgressData, new()
{
    public Guid CrosswordBalanceGuid
    {
        get => Data.CrosswordBalanceGuid;
        set => Edit(data => data.CrosswordBalanceGuid = value);
    }

    /// <summary>
    /// Creates the map in the record when it is missing, so letters that callers put in land in the
    /// record itself.
    /// </summary>
    public Dictionary<string, LetterData?[]> CrosswordDataDictionary => Data.CrosswordDataDictionary ??= [];

    public int IncorrectAttempts => Data.WordsIncorrectAttempts?.Values.Sum() ?? 0;

    public int StreakCount => Data.StreakCount;

    public int HighestStreak => Data.HighestStreak;

    public float GamePassTime => Data.GamePassTime;

    public string? SelectedWordId
    {
        get => Data.SelectedWordId;
        set => Edit(data => data.SelectedWordId = value);
    }

    /// <summary>
    /// An answer counts only when each of its cells is there and submitted; a null cell fails the
    /// pattern. The length check is needed because TrueForAll is true for an empty array.
    /// </summary>
    public int SolvedCount =>
        CrosswordDataDictionary.Values.Count(letters => letters.Length > 0 && Array.TrueForAll(letters, letter => letter is { Submitted: true }));

    /// <summary>
    /// Word ids must be unique, or ToDictionary throws. SelectedWordId takes the first word's
    /// answer, not its Id, and is null for a crossword without words.
    /// </summary>
    public virtual void InitNewCrossword(BalanceCrosswordDTO crossword) => Edit(data =>
    {
        data.CrosswordBalanceGuid = crossword.Id;
        data.WordsIncorrectAttempts = crossword.Words.ToDictionary(word => word.Id, _ => 0);
        data.StreakCount = 0;
        data.HighestStreak = 0;
        data.CrosswordDataDictionary = [];
        data.GamePassTime = 0;
        data.SelectedWordId = crossword.Words.Count > 0 ? crossword.Words[0].Answer : null;
    });

    public void ForceSave() => Save();

    public void AddIncorrectAttempt(Guid wordId) => Attempts[wordId] = Attempts.GetValueOrDefault(wordId) + 1;

    /// <summary>
    /// Reading adds an entry of 0 for an unknown word, so the record can grow, though the sum in
    /// IncorrectAttempts stays the same.
    /// </summary>
    public int WordIncorrectAttempts(Guid wordId)
    {
        Attempts.TryAdd(wordId, 0);
        return Attempts[wordId];
    }

    /// <summary>
    /// An empty map fits, as after InitNewCrossword. Otherwise each answer needs its own entry with
    /// one cell per letter: a five-letter answer with four stored cells makes the whole record
    /// unfit.
    /// </summary>
    public bool Fits(BalanceCrosswordDTO crossword) =>
        crossword.Id == CrosswordBalanceGuid
        && (CrosswordDataDictionary.Count == 0
            || crossword.Words.TrueForAll(word =>
                CrosswordDataDictionary.TryGetValue(word.Answer, out var letters) && letters?.Length == word.Answer.Length));

    protected void Edit(Action<T> change)
    {
        using var bridge = GetUpdateBridge();
        change(bridge.Data);
    }

    Dictionary<Guid, int> Attempts => Data.WordsIncorrectAttempts ??= [];
}

public sealed class CrosswordProgressRepository(IDataStorage dataStorage)
    : BaseCrosswordProgressRepository<BaseCrosswordProgressData>(dataStorage, "RegularGameCrosswordProgress"), ICrosswordProgressRepository;
