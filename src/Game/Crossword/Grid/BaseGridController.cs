using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Crossword;

public enum RandomSolvingStrategy
{
    AllWords = 0,
    OnlySelectedWord = 1,
}

/// The crossword as the level plays it.
public interface IBaseGridController<out TState> : IController
{
    event Action<IBaseWordController?>? SelectionChanged;
    event Action<TState>? StateChangedEvent;

    /// True when the grid begins to work and takes no touches, false when it has finished.
    event Action<bool>? ProcessingEvent;

    /// The selected word, or none when every word is solved.
    IBaseWordController? SelectedWord { get; }

    Task Show();
    Task Hide();

    /// Keeps touches off the grid until the handle is disposed. Blocks nest.
    IDisposable Block();

    Task<List<LetterSolveInfo>> SolveRandomLetters(int count, RandomSolvingStrategy strategy);

    /// Reveals the cell that the player touches next; none when given up.
    Task<LetterSolveInfo?> ForceSolveSelectedLetter();

    /// False if no cell was waited for.
    bool SpecificLetterPowerUpCancel();

    Task SelectNextWord();
    Task SelectPrevWord();

    /// Reports at once what waits for the sparks to land: the game may end before they do.
    void Settle();

    /// Solves the selected word or the whole crossword, for developers.
    void ForceSolve(bool wholeCrossword);
}

/// Keeps the selected word and turns all that happens on the board into one report for each update:
/// first the changes, then the new selection, then the cells show themselves.
public abstract class BaseGridController<TState, TLetter, TWord> : BaseConservedGrid<LetterData, TLetter, TWord>, IBaseGridController<TState>
    where TState : BaseState, new()
    where TLetter : BaseLetterController
    where TWord : BaseWordController<TLetter>
{
    readonly Selector<TWord> _selector;
    readonly CancellationTokenSource _cancellationToken = new();
    readonly Hold _block;
    TWord? _activeWord;
    TWord? _activeWordChanged;
    TState? _state;

    /// Cancelled when the player leaves: who has got letters pays for them then, though their sparks still fly.
    CancellationTokenSource _left = new();

    /// Set while a power-up waits for the player to touch the cell to reveal.
    TaskCompletionSource<LetterSolveInfo?>? _pendingReveal;

    public event Action<IBaseWordController?>? SelectionChanged;
    public event Action<TState>? StateChangedEvent;
    public event Action<bool>? ProcessingEvent;

    protected ICreateControllerCommand CreateControllerCommand { get; }

    protected IGridView View { get; }

    public IBaseWordController? SelectedWord => _selector.Head;

    public bool IsControllerDead => _cancellationToken.IsCancellationRequested;

    public CancellationToken DisposeToken => _cancellationToken.Token;

    /// Collects the changes until the next update reports them.
    protected TState State => _state ??= new TState();

    /// The word selected last; stays when every word is solved.
    protected TWord? ActiveWord
    {
        get => _activeWord;
        private set
        {
            if (ReferenceEquals(_activeWord, value)) return;
            _activeWord?.SetSelection(false);
            _activeWord = value;
            _activeWord?.SetSelection(true);
            _activeWordChanged = value;
        }
    }

    protected BaseGridController(
        IGetViewCommand getViewCommand,
        ICreateControllerCommand createControllerCommand,
        CrosswordData crosswordData)
        : base([.. crosswordData.CrosswordBalance.Words], crosswordData.CrosswordProgressData)
    {
        _block = new Hold(OnBlockChanged);
        CreateControllerCommand = createControllerCommand;
        View = getViewCommand.Execute<IGridView>();
        View.Init(SizeX, SizeY);
        Build();
        _selector = new Selector<TWord>(Words, static word => !word.IsSolved);
        foreach (var cell in Cells) cell.ClickEvent += OnLetterClick;
        foreach (var word in Words) word.FilledEvent += OnWordFilled;
    }

    public async Task Show()
    {
        using var block = Block();
        TakeHead(_selector.TryChangeHead(_selector.Head));
        SelectionChanged?.Invoke(ActiveWord);
        _activeWordChanged = null;
        await Task.WhenAll(Cells.Select(cell => cell.PlayShow()).ToArray());
        if (IsControllerDead) return;
        RefreshGameState();
        await UpdateBoard();
    }

    public async Task Hide()
    {
        using var block = Block();
        await Task.WhenAll(Cells.Select(cell => cell.PlayHide()).ToArray());
    }

    public async Task<List<LetterSolveInfo>> SolveRandomLetters(int count, RandomSolvingStrategy strategy)
    {
        using var block = Block();
        var revealed = strategy == RandomSolvingStrategy.OnlySelectedWord ? RevealInSelectedWord(count) : RevealAnywhere(count);
        await ShowRevealedAsync().WithFastCancellationSafe(_left.Token);
        return revealed;
    }

    public Task<LetterSolveInfo?> ForceSolveSelectedLetter()
    {
        SpecificLetterPowerUpCancel();
        _pendingReveal = new TaskCompletionSource<LetterSolveInfo?>();
        return _pendingReveal.Task;
    }

    public bool SpecificLetterPowerUpCancel()
    {
        var pending = _pendingReveal;
        _pendingReveal = null;
        return pending?.TrySetResult(null) == true;
    }

    public async Task SelectNextWord()
    {
        using var block = Block();
        if (TakeHead(_selector.MoveForward())) await UpdateBoard();
    }

    public async Task SelectPrevWord()
    {
        using var block = Block();
        if (TakeHead(_selector.MoveBackward())) await UpdateBoard();
    }

    public void Settle()
    {
        Report();
        var left = _left;
        _left = new CancellationTokenSource();
        left.Cancel();
    }

    public void ForceSolve(bool wholeCrossword)
    {
        if (SelectedWord is not { IsSolved: false }) return;
        foreach (var cell in wholeCrossword ? Cells : _selector.Head!.Letters) cell.Solve(withEffects: true);
        RefreshGameState();
        UpdateBoard().AvoidUnobserved();
    }

    protected override LetterData CreateLetterData(string answer, int index) => new();

    async Task ShowRevealedAsync()
    {
        await UpdateBoard();
        if (IsControllerDead) return;
        RefreshGameState();
        await UpdateBoard();
    }

    void Report()
    {
        if (_state is not { } state) return;
        _state = null;
        StateChangedEvent?.Invoke(state);
    }

    /// Moves the selection off a solved word, or notes that the crossword is complete.
    void RefreshGameState()
    {
        if (_selector.Head is not { IsSolved: true }) return;
        if (!TakeHead(_selector.MoveForward())) State.Completed = true;
    }

    bool TakeHead(bool found)
    {
        if (found) ActiveWord = _selector.Head;
        return found;
    }

    public IDisposable Block() => _block.Take();

    void OnBlockChanged(bool blocked)
    {
        // The board belongs to the next crossword by now.
        if (IsControllerDead) return;
        if (blocked) View.Block();
        else View.Unblock();
        ProcessingEvent?.Invoke(blocked);
    }

    /// The one place where changes are reported, after the sparks have landed.
    protected async Task UpdateBoard()
    {
        // Typed words light up at once, others when their sparks have landed: these are heard as they leave.
        if (_state is { SolvedWords.Count: > 0 }) SoundManager.PlaySound(Sounds.WordFound);
        await View.PlayProjectiles();
        if (IsControllerDead) return;
        Report();
        if (_activeWordChanged is { } selected)
        {
            _activeWordChanged = null;
            SelectionChanged?.Invoke(selected);
        }
        await Task.WhenAll(Cells.Select(cell => cell.ApplyState()).ToArray());
    }

    public override void Dispose()
    {
        SpecificLetterPowerUpCancel();
        foreach (var cell in Cells) cell.ClickEvent -= OnLetterClick;
        foreach (var word in Words) word.FilledEvent -= OnWordFilled;
        base.Dispose();
        View.Unblock();
        _cancellationToken.Cancel();
    }

    void OnLetterClick(BaseLetterController cell) => TouchAsync((TLetter)cell).AvoidUnobserved();

    async Task TouchAsync(TLetter cell)
    {
        using var block = Block();
        if (_pendingReveal is { } pending && ActiveWord is { } active)
        {
            _pendingReveal = null;
            var position = active.Reveal(cell);
            pending.TrySetResult(new LetterSolveInfo(position, active.WordString));
        }
        else if (Array.Find(Words, word => word != ActiveWord && !word.IsSolved && word.Letters.Contains(cell)) is { } crossing)
        {
            TakeHead(_selector.TryChangeHead(crossing));
        }
        else
        {
            ActiveWord?.SelectLetter(cell);
        }
        await UpdateBoard();
    }

    void OnWordFilled(bool solved, IBaseWordController word)
    {
        if (!solved)
        {
            State.FailedWords.Add(word);
            return;
        }
        State.SolvedWords.Add(word);
        RefreshGameState();
    }

    List<LetterSolveInfo> RevealInSelectedWord(int count)
    {
        var revealed = new List<LetterSolveInfo>();
        while (revealed.Count < count && ActiveWord is { } word && word.TrySolveRandomLetter() is >= 0 and var index)
            revealed.Add(new LetterSolveInfo(index, word.WordString));
        return revealed;
    }

    List<LetterSolveInfo> RevealAnywhere(int count)
    {
        var revealed = new List<LetterSolveInfo>();
        var open = Words.Where(word => !word.IsSolved).ToList();
        while (revealed.Count < count && open.Count > 0)
        {
            var word = open[Random.Shared.Next(open.Count)];
            var index = word.TrySolveRandomLetter();
            if (index >= 0) revealed.Add(new LetterSolveInfo(index, word.WordString));
            if (index < 0 || word.IsSolved) open.Remove(word);
        }
        return revealed;
    }
}
