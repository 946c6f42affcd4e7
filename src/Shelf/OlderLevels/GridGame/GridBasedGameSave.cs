/*
 * Keeps one game's progress in memory and writes it to the local store as a flat dictionary under
 * a reference made from the context. The constructor reads an existing record through Load, and
 * ToDictionary builds the same keys again for Save. Callers are expected to run
 * ClearIfIncompatibleSave with the level's words, which adopts, keeps or wipes the record. Setters
 * and Mark methods change memory only, so their changes last only once Save has run.
 */
using System.Globalization;
using KestovarWords.Economy;

namespace KestovarWords.OlderLevels;

/// The stored progress of one game. Words are known by their numbers, letters by their places in the grid.
public sealed class GridBasedGameSave
{
    public const string ReferenceFormat = "grid_based_game_save:{0}";
    public const char Delimiter = ',';

    const string CorrectStreakKey = "correct_streak";
    const string CorrectHighestStreakKey = "correct_highest_streak";
    const string LastLoadedKey = "last_loaded";
    const string QuestionsDoneKey = "questions_done";
    const string QuestionIdsKey = "question_ids";
    const string PassTimeKey = "pass_time";
    const string CurrentPointsKey = "current_points";
    const string PuzzleKey = "puzzle_";

    /// <summary>
    /// A set of 31 numbers is accepted, one of 32 throws before anything is changed.
    /// </summary>
    const int MaxQuestionsDone = 31;

    readonly string _reference;
    readonly ILocalInventoryManager _store;
    /// <summary>
    /// From a word's number to the places revealed in it. Sets, so marking the same letter twice
    /// changes nothing.
    /// </summary>
    readonly Dictionary<int, HashSet<int>> _puzzleIndexToLetterRevealedMap = [];
    HashSet<int> _questionsDone = [];

    public int CorrectStreak { get; set; }

    public int CorrectHighestStreak { get; set; }

    /// The level to which the record belongs, or 0.
    public int LastLoaded { get; private set; }

    public string QuestionIds { get; private set; } = "";

    public float PassTime { get; set; }

    public int CurrentPoints { get; set; }

    public IModeSpecificData ModeSpecificData { get; set; }

    /// <summary>
    /// The mode data has to be assigned before Load, which fills it from the same record. A missing
    /// or empty record leaves the defaults, so LastLoaded stays 0 and the next compatibility check
    /// adopts the level.
    /// </summary>
    public GridBasedGameSave(string context, IModeSpecificData modeSpecificData, ILocalInventoryManager store)
    {
        (_reference, ModeSpecificData, _store) = (string.Format(ReferenceFormat, context), modeSpecificData, store);
        if (store.GetObjectByReference<Dictionary<string, object>>(_reference) is { Count: > 0 } stored) Load(stored);
    }

    public void Save() => _store.SaveSinglePlayerItem(_reference, ToDictionary());

    public void MarkLetterRevealed(int puzzleNumber, int place)
    {
        if (!_puzzleIndexToLetterRevealedMap.TryGetValue(puzzleNumber, out var places)) _puzzleIndexToLetterRevealedMap[puzzleNumber] = places = [];
        places.Add(place);
    }

    public void MarkQuestionsDone(IReadOnlySet<int> numbers)
    {
        if (numbers.Count > MaxQuestionsDone) throw new NotImplementedException("MarkQuestionDone only supports up to 31 puzzles per level");
        _questionsDone.UnionWith(numbers);
    }

    /// <summary>
    /// Revealed letters go along with the finished words, as both are known by numbers that only
    /// mean something for the current words.
    /// </summary>
    public void ClearDoneQuestions()
    {
        _questionsDone.Clear();
        _puzzleIndexToLetterRevealedMap.Clear();
    }

    /// <summary>
    /// Hands out the live set: later marks show up in it, until SetFinishedQuestionsAsString puts
    /// another set in its place.
    /// </summary>
    public IReadOnlySet<int> GetFinishedQuestions() => _questionsDone;

    /// <summary>
    /// Replaces the finished words instead of adding to them: "3,5" leaves just 3 and 5.
    /// </summary>
    public void SetFinishedQuestionsAsString(string numbers) => _questionsDone = Split(numbers);

    /// <summary>
    /// Builds a new set on each call. Places 0 and 2 of word 4 come out as (4, 0) and (4, 2).
    /// </summary>
    public IReadOnlySet<(int Word, int Place)> GetRevealedLetters() =>
        _puzzleIndexToLetterRevealedMap.SelectMany(static word => word.Value.Select(place => (word.Key, place))).ToHashSet();

    /// Forgets what belongs to another level, or to the same one with other words.
    public void ClearIfIncompatibleSave(IReadOnlyCollection<IPuzzleData> puzzles, int levelNumber)
    {
        var ids = puzzles.Select(static puzzle => puzzle.PuzzleIndex).ToArray();
        // A record without a level takes this one over and keeps whatever else it holds. Otherwise
        // both lists are sorted before they are compared, so a stored "7,12" still fits words that
        // now come as 12 and 7, and nothing is written.
        if (LastLoaded == 0)
        {
            (LastLoaded, QuestionIds) = (levelNumber, string.Join(Delimiter, ids));
            Save();
        }
        else if (LastLoaded != levelNumber || !QuestionIds.Split(Delimiter).Order().SequenceEqual(ids.Order()))
        {
            Clear(levelNumber, string.Join(Delimiter, ids));
        }
    }

    void Clear(int levelNumber, string questionIds)
    {
        ClearDoneQuestions();
        (CorrectStreak, CorrectHighestStreak, PassTime, CurrentPoints) = (0, 0, 0, 0);
        (LastLoaded, QuestionIds) = (levelNumber, questionIds);
        ClearModeSpecificData();
        Save();
    }

    /// The player has paid for a running wager.
    void ClearModeSpecificData()
    {
        // Read before Clear, so that it can be put back afterwards. For other kinds of mode data
        // the cast yields null, which also guards the hard cast below.
        var wager = (ModeSpecificData as FinalKestovarAltModeSpecificData)?.CurrentWager;
        ModeSpecificData.Clear();
        if (wager is { } running) ((FinalKestovarAltModeSpecificData)ModeSpecificData).CurrentWager = running;
    }

    void Load(Dictionary<string, object> stored)
    {
        (CorrectStreak, CorrectHighestStreak) = (stored.GetNumber(CorrectStreakKey, 0), stored.GetNumber(CorrectHighestStreakKey, 0));
        (LastLoaded, PassTime) = (stored.GetNumber(LastLoadedKey, 0), stored.GetNumber(PassTimeKey, 0f));
        CurrentPoints = stored.GetNumber(CurrentPointsKey, 0);
        if (stored.TryGetValue(QuestionIdsKey, out var ids)) QuestionIds = (string)ids;
        if (stored.TryGetValue(QuestionsDoneKey, out var done)) SetFinishedQuestionsAsString((string)done);
        // "puzzle_4" with "0,2" becomes word 4 with places 0 and 2. What follows the prefix must
        // be a number, so mode data must not use keys that begin with it.
        foreach (var (key, places) in stored)
            if (key.StartsWith(PuzzleKey, StringComparison.Ordinal))
                _puzzleIndexToLetterRevealedMap[int.Parse(key[PuzzleKey.Length..], CultureInfo.InvariantCulture)] = Split((string)places);
        ModeSpecificData.PopulateFrom(stored);
    }

    Dictionary<string, object> ToDictionary()
    {
        var stored = new Dictionary<string, object>
        {
            [CorrectStreakKey] = CorrectStreak,
            [CorrectHighestStreakKey] = CorrectHighestStreak,
            [LastLoadedKey] = LastLoaded,
            [QuestionsDoneKey] = string.Join(Delimiter, _questionsDone),
            [QuestionIdsKey] = QuestionIds,
            [PassTimeKey] = PassTime,
            [CurrentPointsKey] = CurrentPoints,
        };
        foreach (var (number, places) in _puzzleIndexToLetterRevealedMap) stored[PuzzleKey + number] = string.Join(Delimiter, places);
        // Written last, so a mode key equal to one of those above would replace its value.
        foreach (var (key, value) in ModeSpecificData.GetModeSpecificDataAsDictionary()) stored[key] = value;
        return stored;
    }

    /// <summary>
    /// Dropping empty entries lets a record with nothing done, stored as an empty text, load as an
    /// empty set instead of failing in int.Parse.
    /// </summary>
    static HashSet<int> Split(string numbers) =>
        [.. numbers.Split(Delimiter, StringSplitOptions.RemoveEmptyEntries).Select(static number => int.Parse(number, CultureInfo.InvariantCulture))];
}
