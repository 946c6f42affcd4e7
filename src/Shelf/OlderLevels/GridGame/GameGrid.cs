namespace KestovarWords.OlderLevels;

/// Knows which letters are on the board and which word is selected.
public abstract class GameGrid(IReadOnlyList<IReadOnlyList<GameGridCell>> rows, IReadOnlyList<string> puzzleIdsInOrder)
{
    /// Writing selects the word, at its unfilled letter nearest to the beginning. Empty until the first one is selected.
    public string SelectedPuzzleId
    {
        get
        {
            var cell = Rows[Selection.RowIndex][Selection.ColumnIndex];
            return (Selection.SelectedAxis == Axis.Vertical ? cell.VerticalPuzzleId : cell.HorizontalPuzzleId) ?? "";
        }
        set => Selection = Select(value, GetCells(value));
    }

    public abstract GameGridState State { get; }

    protected GridSelection Selection { get; set; }

    protected IReadOnlyList<IReadOnlyList<GameGridCell>> Rows => rows;

    protected IReadOnlyList<string> PuzzleIdsInOrder => puzzleIdsInOrder;

    /// The unfilled cell nearest to a place, the earlier of two; without one, the first that holds a letter; else -1.
    public static int FindClosestUnfilledIndex(IReadOnlyList<GameGridCell> cells, int place)
    {
        var all = Enumerable.Range(0, cells.Count);
        return all.Where(i => cells[i].IsFillable).OrderBy(i => Math.Abs(i - place))
            .Concat(all.Where(i => cells[i].CanContainCharacter))
            .FirstOrDefault(-1);
    }

    public abstract Change<int> SetSelectedGridCell(int row, int column, bool usePowerUp);

    /// Whether the next letter would go there.
    public abstract bool IsCellEmpty(int row, int column);

    /// When all are solved, the selection stays; in a level that opens so, it begins at the first word.
    public virtual void SetFirstUnsolvedPuzzleAsSelectedPreferringVertical()
    {
        var next = PuzzleIdsInOrder.FirstOrDefault(id => !IsPuzzleSolved(id));
        if (next is null && SelectedPuzzleId.Length == 0) next = PuzzleIdsInOrder.FirstOrDefault();
        if (next is not null) SelectedPuzzleId = next;
    }

    public virtual IEnumerable<PuzzleState> GetAllPuzzleStates(IReadOnlyDictionary<string, string> idToSoup) =>
        idToSoup.Select(word => GetPuzzleState(word.Key, word.Value, 0));

    /// Row by row, from left to right.
    public List<GameGridCell> GetCells(string id) => [.. Rows.SelectMany(static row => row).Where(cell => cell.BelongsToPuzzle(id))];

    public IReadOnlyList<(int Row, int Column)> GetUnfilledLetters(string id) =>
        [.. GetCells(id).Where(static cell => !cell.Filled).Select(static cell => (cell.Row, cell.Column))];

    public bool IsPuzzleSolved(string id) => GetCells(id).All(static cell => cell.Filled);

    public IndexedReveal FillLetter(string id, int index)
    {
        var cells = GetCells(id);
        if (index < 0 || index >= cells.Count) throw new IndexOutOfRangeException($"Puzzle {id} Only has {cells.Count} characters");
        var cell = cells[index];
        cell.Filled = true;
        return new IndexedReveal(cell.Row, new LetterReveal(cell.Column, cell.Character));
    }

    /// To the next word in this direction that isn't solved, round the whole level.
    public void ScrollSelectedPuzzle(int direction)
    {
        string[] words = [.. direction > 0 ? PuzzleIdsInOrder : PuzzleIdsInOrder.Reverse()];
        var next = Array.IndexOf(words, SelectedPuzzleId) + 1;
        SelectedPuzzleId = words[next..].Concat(words[..next]).FirstOrDefault(id => !IsPuzzleSolved(id), SelectedPuzzleId);
    }

    public void RevalidateSelectionState() => SelectedPuzzleId = SelectedPuzzleId;

    public void SetSelectedPuzzleId(string id) => SelectedPuzzleId = id;

    public PuzzleState GetPuzzleLetterStates(string soup, int incorrectAttempts) => GetPuzzleState(SelectedPuzzleId, soup, incorrectAttempts);

    public PuzzleState GetPuzzleState(string id, string soup, int incorrectAttempts)
    {
        var cells = GetCells(id);
        var selected = cells.FindIndex(cell => Selection.IsTileSelected(cell.Row, cell.Column));
        var letters = Enumerable.Range(0, cells.Count).ToDictionary(i => i, i => cells[i].Filled);
        return new PuzzleState(id, soup, Math.Max(0, selected), letters, incorrectAttempts);
    }

    protected abstract GridSelection Select(string id, IReadOnlyList<GameGridCell> cells);
}
