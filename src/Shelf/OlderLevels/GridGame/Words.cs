using KestovarWords.Data;

namespace KestovarWords.OlderLevels;

/// A word of the level. Everything else knows it by its index.
public interface IPuzzleData
{
    string Category { get; }
    string PuzzleIndex { get; }
    string Clue { get; }
    string Answer { get; }
    string LeadIn { get; }
}

public sealed record Question(string Category, string PuzzleIndex, string Clue, string Answer, string LeadIn) : IPuzzleData;

/// A word and the cell of its first letter.
public sealed record GridPuzzle(IPuzzleData Data, int StartRowIndex, int StartColumnIndex, BalancePlacementTypeDTO Placement)
{
    /// Where the word begins when it has a row for itself.
    public int HorizontalStartIndex => StartColumnIndex;
}

/// A word as whoever enters letters sees it.
public readonly record struct PuzzleState(
    string Id, string WordSoup, int SelectedLetterIndex, IReadOnlyDictionary<int, bool> LetterStates, int IncorrectAttempts)
{
    public IEnumerable<int> UnfilledLetters => LetterStates.Where(static letter => !letter.Value).Select(static letter => letter.Key);

    public IEnumerable<int> FilledLetters => LetterStates.Where(static letter => letter.Value).Select(static letter => letter.Key);

    public bool Solved => !UnfilledLetters.Any();

    public bool NothingRevealed => !FilledLetters.Any();

    public PuzzleState UseSoup(string soup, int incorrectAttempts) => this with { WordSoup = soup, IncorrectAttempts = incorrectAttempts };
}

/// The selected word as a screen shows it.
public readonly record struct SelectedPuzzleData(GridSelection Selection, IPuzzleData PuzzleData, bool GoRight, string WordSoup, bool Solved)
{
    /// A screen that still celebrates the word may say itself whether it is solved.
    public static SelectedPuzzleData Of(IGridBasedGame game, bool goRight, bool? solved = null)
    {
        var state = game.SelectedPuzzleState;
        return new(game.State.Selection, game.SelectedPuzzle, goRight, state.WordSoup, solved ?? state.Solved);
    }

    public SelectedPuzzleData UnshuffleSoup() => this with { WordSoup = PuzzleData.Answer };
}
