/*
 * Adds a wager and misleading letters to a grid game that it wraps. An answer goes to the base
 * rules first; if it is wrong, the word loses a misleading letter and the level's count rises, and
 * then the soups are captured. The soups live in the crossword repository, while the count and the
 * wager live in FinalKestovarAltState and leave through GetModeSpecificData. Soups are found by
 * word id alone, so the repository must already hold this level's data when the game is first
 * read.
 */
using KestovarWords.Crossword;
using KestovarWords.Data;
using KestovarWords.Level;

namespace KestovarWords.OlderLevels;

public interface IFinalKestovarAltMode : IGridBasedGame
{
    FinalKestovarAltStateData StateData { get; }
    void SetWagerRewards(FinalKestovarAltReward rewards);
    void ClearWagerRewards();
}

public readonly record struct FinalKestovarAltStateData(int IncorrectAttempts, int CurrentWager, int MasteryPointsPercentage);

/// A season's last level with a wager. Letters that mislead stand among those of each word; every wrong answer takes one away.
public sealed class FinalKestovarAltMode(
    IGridBasedGame baseGame,
    FinalKestovarAltState modeSpecificState,
    IFinalKestovarAltCrosswordStateRepository crosswordState,
    IFinalKestovarAltSettingsRepository wagerSettings,
    ISettingRepository settings) : GridBasedGameRules(baseGame), IFinalKestovarAltMode
{
    /// <summary>
    /// Means that no wager is set, which keeps it apart from a bet of 0.
    /// </summary>
    public const int InitialWagerBetState = -1;

    readonly SoupShuffler _soupShuffler = new(settings.LetterPositioningAttempts);

    public FinalKestovarAltStateData StateData => modeSpecificState.GetStateData();

    public int MasteryPercentage => modeSpecificState.MasteryPercentage;

    /// <summary>
    /// The count for the whole level. The count inside each PuzzleState stays the one from the base
    /// game.
    /// </summary>
    public override int IncorrectAttempts => modeSpecificState.IncorrectAttempts;

    public override PuzzleState SelectedPuzzleState => UseCorrectSoup(base.SelectedPuzzleState);

    /// <summary>
    /// The soups are swapped in while the sequence is enumerated, so going through it may create
    /// soups that don't exist yet.
    /// </summary>
    public override IEnumerable<PuzzleState> AllPuzzleStates => base.AllPuzzleStates.Select(UseCorrectSoup);

    public void SetWagerRewards(FinalKestovarAltReward rewards)
    {
        modeSpecificState.SetCurrentWager(rewards.Bet);
        modeSpecificState.SetMasteryPercentage(rewards.MasteryPointsPercentage);
    }

    public void ClearWagerRewards()
    {
        modeSpecificState.SetCurrentWager(InitialWagerBetState);
        modeSpecificState.SetMasteryPercentage(0);
    }

    public override SubmissionResult SubmitSolution(string id, string solution)
    {
        var result = base.SubmitSolution(id, solution);
        if (result.ResultStatus == SubmissionResult.Status.Incorrect)
        {
            // With the misleading letters X and R, the answer CAR takes away R. Once none are left
            // this does nothing, but the attempt still counts.
            GetState(id).RemoveFakeLetterIfPossible(solution);
            modeSpecificState.IncreaseIncorrectAttempts();
        }
        // Runs after right answers as well, which also captures any shuffling done since the last
        // one.
        crosswordState.CaptureDataState();
        return result;
    }

    public override void ShuffleCurrentSoup()
    {
        var word = GetState(SelectedPuzzle.PuzzleIndex);
        // Starts from the present soup and not from the answer, so misleading letters already
        // taken away don't come back. The stored object is changed in place.
        word.WordSoup = _soupShuffler.Shuffle(SelectedPuzzle.Answer, word.WordSoup);
    }

    public override IModeSpecificData GetModeSpecificData() => new FinalKestovarAltModeSpecificData
    {
        MasteryPointsPercentage = StateData.MasteryPointsPercentage,
        CurrentWager = StateData.CurrentWager,
        IncorrectAttempts = StateData.IncorrectAttempts,
    };

    /// <summary>
    /// Only the soup is replaced; the word's own number of wrong attempts is passed back unchanged.
    /// </summary>
    PuzzleState UseCorrectSoup(PuzzleState state) => state.UseSoup(GetState(state.Id).WordSoup, state.IncorrectAttempts);

    /// A word's soup is made when it is first asked for, and kept.
    FinalKestovarAltPuzzleState GetState(string id)
    {
        // A stored soup comes first, otherwise reopening the level would bring back the letters
        // that were removed.
        if (crosswordState.PuzzleStates.TryGetValue(id, out var known)) return known;
        var (answer, fakeLetters) = (GetPuzzle(id).Answer, wagerSettings.GetFakeLetters(id));
        return crosswordState.PuzzleStates[id] = new FinalKestovarAltPuzzleState
        {
            FakeLetters = fakeLetters,
            WordSoup = _soupShuffler.Shuffle(answer, answer + string.Concat(fakeLetters)),
        };
    }
}

/// <summary>
/// Holds the numbers while the level is played. All three are ints and stand in another order than
/// in FinalKestovarAltStateData, so a mix-up would still compile.
/// </summary>
public sealed class FinalKestovarAltState(int masteryPercentage, int incorrectAttempts, int currentWager)
{
    int _currentWager = currentWager;

    public int IncorrectAttempts { get; private set; } = incorrectAttempts;

    public int MasteryPercentage { get; private set; } = masteryPercentage;

    public void SetCurrentWager(int bet) => _currentWager = bet;

    public void SetMasteryPercentage(int percentage) => MasteryPercentage = percentage;

    public void IncreaseIncorrectAttempts() => IncorrectAttempts++;

    public FinalKestovarAltStateData GetStateData() => new(IncorrectAttempts, _currentWager, MasteryPercentage);
}

public sealed class FinalKestovarAltModeSpecificData : IModeSpecificData
{
    /// <summary>
    /// Writing and reading share these keys; data saved under an old name would not be found after
    /// a change.
    /// </summary>
    public const string IncorrectAttemptsKey = "incorrect_attempts", MasteryPointsPercentageKey = "mastery_points_percentage", CurrentWagerKey = "current_wager";

    public int IncorrectAttempts { get; set; }

    public int MasteryPointsPercentage { get; set; }

    public int CurrentWager { get; set; } = FinalKestovarAltMode.InitialWagerBetState;

    public Dictionary<string, object> GetModeSpecificDataAsDictionary() => new()
    {
        [IncorrectAttemptsKey] = IncorrectAttempts,
        [CurrentWagerKey] = CurrentWager,
        [MasteryPointsPercentageKey] = MasteryPointsPercentage,
    };

    public void PopulateFrom(IReadOnlyDictionary<string, object> dictionary)
    {
        // The present value goes along as the fallback for a missing key.
        IncorrectAttempts = dictionary.GetNumber(IncorrectAttemptsKey, IncorrectAttempts);
        CurrentWager = dictionary.GetNumber(CurrentWagerKey, CurrentWager);
        MasteryPointsPercentage = dictionary.GetNumber(MasteryPointsPercentageKey, MasteryPointsPercentage);
    }

    public void Clear() => (IncorrectAttempts, MasteryPointsPercentage, CurrentWager) = (0, 0, FinalKestovarAltMode.InitialWagerBetState);
}
