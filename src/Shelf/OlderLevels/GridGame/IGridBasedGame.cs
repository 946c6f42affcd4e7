/*
 * Gives views, helpers and rule sets one way to select words, enter letters and read the board.
 * GridBasedGameRules both implements it and wraps another instance, so callers can't tell how many
 * layers of rules lie in between. Words are addressed by a string id, cells by row and column.
 */
namespace KestovarWords.OlderLevels;

/// One crossword being played.
public interface IGridBasedGame
{
    IPuzzleData SelectedPuzzle { get; }
    PuzzleState SelectedPuzzleState { get; }
    IEnumerable<PuzzleState> AllPuzzleStates { get; }
    GameGridState State { get; }

    /// Words solved without a mistake in between.
    WordStreak CurrentCorrectStreak { get; }

    bool GameOver { get; }
    int LevelNumber { get; }

    /// Seconds played until the last letters were entered.
    float GameTime { get; }

    int IncorrectAttempts { get; }
    int PuzzlesCount { get; }
    IPuzzleData GetPuzzle(string id);
    Change<int> SetSelectedGridCell(int row, int column, bool usePowerUp);
    /// <summary>
    /// The index is a place in the word's answer, as MultipleLetterReveal uses it, not a column.
    /// </summary>
    SubmissionResult SubmitSingleLetter(string id, int index, char letter);
    SubmissionResult SubmitSolution(string id, string solution);
    void CaptureState();
    void ScrollSelectedPuzzle(int direction);
    bool IsPuzzleSolvedByIndex(string index);
    void RevalidateSelectionState();
    bool IsCellEmpty(int row, int column);
    IReadOnlyList<(int Row, int Column)> GetEmptyRowColIndicesForSelectedPuzzle();
    void ShuffleCurrentSoup();
    IReadOnlyList<(int Row, int Column)> GetEmptyRowColIndicesForPuzzle(string id);
    IModeSpecificData GetModeSpecificData();
    void SetSelectedPuzzleId(string id);
}
