/*
 * Wraps a running game and offers the same interface, so a rule set can stand wherever a plain
 * game is expected, or be wrapped in turn. Board, selection and streak stay in the wrapped game,
 * and this class keeps no state of its own beside the reference to it. A derived class changes a
 * rule by overriding one of the virtual members and using BaseGame for the usual result. It has to
 * supply GetModeSpecificData itself.
 */
namespace KestovarWords.OlderLevels;

/// Plays another game and changes some of its rules: what a kind of level doesn't override stays as it is there.
public abstract class GridBasedGameRules(IGridBasedGame baseGame) : IGridBasedGame
{
    public IPuzzleData SelectedPuzzle => BaseGame.SelectedPuzzle;

    public virtual PuzzleState SelectedPuzzleState => BaseGame.SelectedPuzzleState;

    /// <summary>
    /// Read separately from SelectedPuzzleState, so an override that alters the words' states has
    /// to cover both properties or they'll disagree about the selected word.
    /// </summary>
    public virtual IEnumerable<PuzzleState> AllPuzzleStates => BaseGame.AllPuzzleStates;

    public GameGridState State => BaseGame.State;

    public WordStreak CurrentCorrectStreak => BaseGame.CurrentCorrectStreak;

    public bool GameOver => BaseGame.GameOver;

    public int LevelNumber => BaseGame.LevelNumber;

    public float GameTime => BaseGame.GameTime;

    public virtual int IncorrectAttempts => BaseGame.IncorrectAttempts;

    public int PuzzlesCount => BaseGame.PuzzlesCount;

    protected IGridBasedGame BaseGame => baseGame;

    public IPuzzleData GetPuzzle(string id) => BaseGame.GetPuzzle(id);

    public Change<int> SetSelectedGridCell(int row, int column, bool usePowerUp) => BaseGame.SetSelectedGridCell(row, column, usePowerUp);

    /// <summary>
    /// Goes straight to the base game and not through SubmitSolution, so an override of that method
    /// isn't run for single letters.
    /// </summary>
    public SubmissionResult SubmitSingleLetter(string id, int index, char letter) => BaseGame.SubmitSingleLetter(id, index, letter);

    public virtual SubmissionResult SubmitSolution(string id, string solution) => BaseGame.SubmitSolution(id, solution);

    public void CaptureState()
    {
    }

    public void ScrollSelectedPuzzle(int direction) => BaseGame.ScrollSelectedPuzzle(direction);

    public bool IsPuzzleSolvedByIndex(string index) => BaseGame.IsPuzzleSolvedByIndex(index);

    public void RevalidateSelectionState() => BaseGame.RevalidateSelectionState();

    public bool IsCellEmpty(int row, int column) => BaseGame.IsCellEmpty(row, column);

    public IReadOnlyList<(int Row, int Column)> GetEmptyRowColIndicesForSelectedPuzzle() => BaseGame.GetEmptyRowColIndicesForSelectedPuzzle();

    public virtual void ShuffleCurrentSoup() => BaseGame.ShuffleCurrentSoup();

    public IReadOnlyList<(int Row, int Column)> GetEmptyRowColIndicesForPuzzle(string id) => BaseGame.GetEmptyRowColIndicesForPuzzle(id);

    public abstract IModeSpecificData GetModeSpecificData();

    public void SetSelectedPuzzleId(string id) => BaseGame.SetSelectedPuzzleId(id);
}
