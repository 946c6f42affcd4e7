/*
 * Checks submitted letters against the answers and keeps the streaks, the attempts and the playing
 * time. Single letters and whole solutions both end in SubmitLetters, which either fills cells of
 * the grid or counts a mistake. The grid owns the filled letters and the selection, so whether a
 * word is solved is asked of it each time and not stored here. The soups are held here and change
 * only by shuffling.
 */
using KestovarWords.Crossword;
using KestovarWords.Engine;

namespace KestovarWords.OlderLevels;

/// Judges what the player enters.
public sealed class GridBasedGame(
    int levelNumber,
    IReadOnlyDictionary<string, IPuzzleData> puzzles,
    Dictionary<string, string> soups,
    GameGrid grid,
    WordStreak correctStreak,
    WordStreak incorrectStreak,
    ISoupShuffler soupShuffler,
    float gameTime) : IGridBasedGame
{
    /// <summary>
    /// The moment up to which GameTime has been counted.
    /// </summary>
    double _solutionTime = Time.UnscaledNow;

    /// <summary>
    /// Throws when no word is selected, as the grid then gives an empty id; GridBasedGameRepository
    /// selects one before it hands the game out.
    /// </summary>
    public IPuzzleData SelectedPuzzle => puzzles[grid.SelectedPuzzleId];

    public PuzzleState SelectedPuzzleState => grid.GetPuzzleLetterStates(soups[grid.SelectedPuzzleId], incorrectAttempts: 0);

    public IEnumerable<PuzzleState> AllPuzzleStates => grid.GetAllPuzzleStates(soups);

    public GameGridState State => grid.State;

    public WordStreak CurrentCorrectStreak => correctStreak;

    public int CurrentStreak => correctStreak.Value;

    /// <summary>
    /// True at once for a level without words.
    /// </summary>
    public bool GameOver => puzzles.Keys.All(grid.IsPuzzleSolved);

    public int LevelNumber => levelNumber;

    /// <summary>
    /// Begins with the stored time and grows only when something is submitted.
    /// </summary>
    public float GameTime { get; private set; } = gameTime;

    public int IncorrectAttempts { get; private set; }

    public int PuzzlesCount => puzzles.Count;

    public IPuzzleData GetPuzzle(string id) => puzzles[id];

    public Change<int> SetSelectedGridCell(int row, int column, bool usePowerUp) => grid.SetSelectedGridCell(row, column, usePowerUp);

    public SubmissionResult SubmitSingleLetter(string id, int index, char letter) => SubmitLetters(id, [(index, letter)]);

    /// <summary>
    /// "CAT" becomes (0, C), (1, A), (2, T). A shorter text that matches the beginning of the
    /// answer fills just those letters; a longer one throws.
    /// </summary>
    public SubmissionResult SubmitSolution(string id, string solution) => SubmitLetters(id, [.. solution.Select(static (letter, index) => (index, letter))]);

    public void CaptureState()
    {
    }

    public void ScrollSelectedPuzzle(int direction) => grid.ScrollSelectedPuzzle(direction);

    /// <summary>
    /// The grid finds no cells for an unknown id and would call it solved, so the id is checked
    /// first.
    /// </summary>
    public bool IsPuzzleSolvedByIndex(string index) => puzzles.ContainsKey(index) && grid.IsPuzzleSolved(index);

    public void RevalidateSelectionState() => grid.RevalidateSelectionState();

    public bool IsCellEmpty(int row, int column) => grid.IsCellEmpty(row, column);

    public IReadOnlyList<(int Row, int Column)> GetEmptyRowColIndicesForSelectedPuzzle() => grid.GetUnfilledLetters(grid.SelectedPuzzleId);

    public void ShuffleCurrentSoup()
    {
        var id = grid.SelectedPuzzleId;
        // Kept in place of the old soup, so that later states show the new order.
        soups[id] = soupShuffler.Shuffle(puzzles[id].Answer, soups[id]);
    }

    public IReadOnlyList<(int Row, int Column)> GetEmptyRowColIndicesForPuzzle(string id) => grid.GetUnfilledLetters(id);

    public IModeSpecificData GetModeSpecificData() => new NullModeSpecificData();

    public void SetSelectedPuzzleId(string id) => grid.SetSelectedPuzzleId(id);

    public void SetFirstUnsolvedPuzzleAsSelected() => grid.SetFirstUnsolvedPuzzleAsSelectedPreferringVertical();

    /// One wrong letter, and none of them comes onto the board.
    SubmissionResult SubmitLetters(string id, IReadOnlyList<(int Index, char Letter)> letters)
    {
        // Runs before the checks, so wrong entries count their time too: 12 seconds stored and 3.5
        // since the last submission make 15.5.
        GameTime += (float)(Time.UnscaledNow - _solutionTime);
        _solutionTime = Time.UnscaledNow;

        var answer = puzzles[id].Answer;
        var (correctBefore, incorrectBefore, solvedBefore) = (correctStreak.Value, incorrectStreak.Value, CountSolved());
        // All places are checked before any letter is compared or filled, so a faulty index leaves
        // grid and streaks as they were.
        foreach (var (index, _) in letters)
            if (index < 0 || index >= answer.Length)
                throw new ArgumentException($"Faulty letter submission: index {index} was invalid relative to length of answer {answer}");

        // Only the entered letter is put in upper case, so answers must already be in capitals. An
        // empty submission counts as a mistake.
        if (letters.Count == 0 || letters.Any(letter => char.ToUpperInvariant(letter.Letter) != answer[letter.Index]))
        {
            correctStreak.ResetCurrentValue();
            incorrectStreak.Increment(1);
            IncorrectAttempts++;
            return SubmissionResult.Fail(new(correctBefore, correctStreak.Value), new(incorrectBefore, incorrectStreak.Value));
        }

        // The array is filled right here, so the count below sees the new letters.
        IndexedReveal[] reveals = [.. letters.Select(letter => grid.FillLetter(id, letter.Index))];
        // Can exceed one: a last letter at a crossing may finish two words and raises the streak
        // by 2. A right letter that finishes none leaves both streaks alone.
        var solved = CountSolved() - solvedBefore;
        if (solved > 0)
        {
            correctStreak.Increment(solved);
            incorrectStreak.ResetCurrentValue();
        }
        return SubmissionResult.Success(new(correctBefore, correctStreak.Value), new(incorrectBefore, incorrectStreak.Value), reveals);
    }

    int CountSolved() => AllPuzzleStates.Count(static word => word.Solved);
}
