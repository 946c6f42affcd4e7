using KestovarWords.Crossword;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;

namespace KestovarWords.Level;

/// What happens inside a level for one input style, as its mode sees it.
public interface IGameController : IController
{
    /// Works a change of the board into the level; ends when its effects have played.
    Func<BaseState, Task>? HandleGameStateChangedFunc { set; }

    event Action<BalanceWordDTO, IBaseWordController>? CrosswordSelectionChanged;
    event Action<IPowerUp, IReadOnlyList<LetterSolveInfo>>? PowerUpUsedEvent;

    Task Show();

    /// Lasts until the crossword is complete.
    Task Run();

    /// Hands over at once what the player has just done, without waiting for its effects.
    void Settle();

    /// Gives up a pending pick of a letter and says false, or says true when there is none.
    bool TryCancel();

    Task Hide();
}

/// Joins crossword, letter input, clue and power-ups, and keeps the whole screen's input off while anything is being worked out.
/// A right word is celebrated beside the next one: whoever already knows that has its letters taken at once.
public abstract class BaseGameController<TInputController, TGridController, TState> : BaseController, IGameController
    where TInputController : class, IBaseInputController
    where TGridController : class, IBaseGridController<TState>
    where TState : BaseState
{
    const int RandomLettersCount = 3;

    readonly TaskCompletionSource _completion = new();
    readonly Hold _inputBlock;
    readonly Dictionary<string, BalanceWordDTO> _wordsByAnswer = [];
    IBaseWordController? _selectedWord;

    /// A solved crossword takes nothing more, as long as it is to be seen.
    IDisposable? _endBlock;

    /// What the mode allows of the top bar. Tutorial levels let nobody out.
    bool _topBarInput;

    public Func<BaseState, Task>? HandleGameStateChangedFunc { private get; set; }

    public event Action<BalanceWordDTO, IBaseWordController>? CrosswordSelectionChanged;
    public event Action<IPowerUp, IReadOnlyList<LetterSolveInfo>>? PowerUpUsedEvent;

    protected TInputController InputController { get; }

    protected TGridController CrosswordController { get; }

    protected IClueController ClueController { get; }

    protected IPowerUpsController PowerUpsController { get; }

    protected ITopBarView TopBarView { get; }

    protected IGridView GridView { get; }

    protected IGameView GameView { get; }

    /// From where the sparks of solved words fly.
    protected abstract Transform SparkSource { get; }

    protected BaseGameController(
        IMessageBus messageBus, IGetViewCommand getViewCommand, ICreateControllerCommand createControllerCommand, CrosswordData crosswordData)
    {
        _inputBlock = new Hold(blocked =>
        {
            if (!IsControllerDead) SetInput(!blocked);
        });
        GameView = getViewCommand.Execute<IGameView>();
        GridView = getViewCommand.Execute<IGridView>();
        TopBarView = getViewCommand.Execute<ITopBarView>();
        CrosswordController = createControllerCommand.Execute<TGridController, CrosswordData>(crosswordData);
        InputController = createControllerCommand.Execute<TInputController>();
        ClueController = createControllerCommand.Execute<IClueController>();
        PowerUpsController = createControllerCommand.Execute<IPowerUpsController>();
        AddChild(CrosswordController);
        AddChild(PowerUpsController);
        AddChild(InputController);
        AddChild(ClueController);
        foreach (var word in crosswordData.CrosswordBalance.Words) _wordsByAnswer[word.Answer] = word;

        CrosswordController.SelectionChanged += OnSelectionChanged;
        CrosswordController.StateChangedEvent += OnStateChanged;
        CrosswordController.ProcessingEvent += OnProcessing;
        PowerUpsController.SpecificLetterPowerUpMissClickEvent += OnSpecificLetterMissed;
        PowerUpsController.ActivatePowerUpFunc = ActivatePowerUpAsync;
        Listen<CheatSolveMessage>(messageBus, OnCheatSolve);
    }

    public async Task Show()
    {
        using var block = BlockInput();
        CrosswordController.Show().AvoidUnobserved();
        await Task.WhenAll(InputController.Show(), PowerUpsController.Show(), ClueController.Show(), GameView.Show());
    }

    public async Task Run()
    {
        PowerUpsController.Run();
        await _completion.Task.WaitAsync(DisposeToken)
            .ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
    }

    public virtual void Settle() => CrosswordController.Settle();

    public bool TryCancel() => !CrosswordController.SpecificLetterPowerUpCancel();

    public async Task Hide()
    {
        using var block = BlockInput();
        _endBlock?.Dispose();
        _endBlock = null;
        await Task.WhenAll(CrosswordController.Hide(), InputController.Hide(), PowerUpsController.Hide(), ClueController.Hide(), GameView.Hide());
    }

    protected abstract void UpdateClue(BalanceWordDTO word);

    protected virtual void UpdateStreakView() { }

    /// Keeps the player's hands off everything until the handle is disposed. Blocks nest.
    protected IDisposable BlockInput() => _inputBlock.Take();

    void SetInput(bool on)
    {
        if (!on) _topBarInput = TopBarView.InputEnabled;
        ClueController.UpdateInteractableView(on);
        PowerUpsController.UpdateInteractableView(on);
        TopBarView.ToggleInput(on && _topBarInput);
        InputController.EnableInput(on);
        PowerUpsController.EnableInput(on);
        ClueController.EnableInput(on);
        GameView.ToggleClickBlocker(!on);
    }

    void OnProcessing(bool processing) => PowerUpsController.EnableInput(!processing);

    void OnStateChanged(TState state) => ProcessChangeAsync(state).AvoidUnobserved();

    async Task ProcessChangeAsync(TState state)
    {
        // Only a wrong word is shown before the next letter counts.
        using var block = state.SolvedWords.Count == 0 ? BlockInput() : null;
        if (state.Completed) _endBlock = BlockInput();
        try
        {
            if (HandleGameStateChangedFunc is { } handle) await handle(state);
        }
        finally
        {
            // Whatever went wrong with the effects, a solved crossword ends the level.
            if (state.Completed) _completion.TrySetResult();
        }
        if (state.FailedWords.Count + state.SolvedWords.Count > 0 && !IsControllerDead) UpdateStreakView();
    }

    void OnSelectionChanged(IBaseWordController? selected)
    {
        if (selected is null) return;
        var word = _wordsByAnswer[selected.WordString];
        if (_selectedWord?.WordString != selected.WordString)
        {
            _selectedWord = selected;
            UpdateClue(word);
        }
        CrosswordSelectionChanged?.Invoke(word, selected);
    }

    void OnCheatSolve(CheatSolveMessage message)
    {
        GridView.SetProjectileSettings(new ProjectileSettings(SparkSource));
        CrosswordController.ForceSolve(message.WholeCrossword);
    }

    async Task<bool> ActivatePowerUpAsync(IPowerUp powerUp)
    {
        using var block = BlockInput();
        if (PowerUpsController.GetPowerUpButtonTransform(powerUp.Type) is { } button)
            GridView.SetProjectileSettings(new ProjectileSettings(button));
        IReadOnlyList<LetterSolveInfo> letters;
        if (powerUp is SpecificLettersPowerUp)
        {
            if (await PickLetterAsync() is not { } picked) return false;
            letters = [picked];
        }
        else
        {
            letters = powerUp is RandomLettersBasePowerUp
                ? await CrosswordController.SolveRandomLetters(RandomLettersCount, RandomSolvingStrategy.AllWords)
                : await CrosswordController.SolveRandomLetters(1, RandomSolvingStrategy.OnlySelectedWord);
            // Pressed when the last letter had just been lit.
            if (letters.Count == 0) return false;
        }
        PowerUpUsedEvent?.Invoke(powerUp, letters);
        return true;
    }

    async Task<LetterSolveInfo?> PickLetterAsync()
    {
        var word = _selectedWord;
        word?.SetHighlighted(true);
        try
        {
            return await CrosswordController.ForceSolveSelectedLetter();
        }
        finally
        {
            word?.SetHighlighted(false);
        }
    }

    void OnSpecificLetterMissed() => TryCancel();

    protected override void OnDispose()
    {
        CrosswordController.SelectionChanged -= OnSelectionChanged;
        CrosswordController.StateChangedEvent -= OnStateChanged;
        CrosswordController.ProcessingEvent -= OnProcessing;
        PowerUpsController.SpecificLetterPowerUpMissClickEvent -= OnSpecificLetterMissed;
    }
}
