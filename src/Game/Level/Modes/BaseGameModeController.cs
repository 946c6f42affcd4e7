using System.Text;
using KestovarWords.Analytics;
using KestovarWords.Crossword;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Seasons;
using KestovarWords.Tutorials;
using KestovarWords.Ui;

namespace KestovarWords.Level;

/// Everything a mode needs besides its rules.
public sealed record GameModeServices(
    IAnalyticsContextData AnalyticsContextData,
    IAnalyticsDispatcher AnalyticsDispatcher,
    IApplicationObserver ApplicationObserver,
    IGetViewCommand GetViewCommand,
    ICreateControllerCommand CreateControllerCommand,
    ISeasonsController SeasonsController,
    IPlayerInventory Inventory,
    IShowMetaRatingRewardAnimationCommand MetaRatingAnimationCommand,
    IPlayerGameSettingsSharedRepository PlayerGameSettings,
    IFtueExecutor FtueExecutor,
    IBackgroundController Background);

/// Plays one crossword: resumes what was stored of it, turns what happens on the board into counters, rewards
/// and an ordered flow of effects, and gives the result at the end. A mode adds only its rules.
public abstract class BaseGameModeController<TProgress> : BaseController, IBaseGameModeController
    where TProgress : BaseCrosswordProgressData, new()
{
    const int FirstSeasonAfterTutorials = 3;
    const float QuietVolume = 0.67f;

    readonly GameModeServices _services;
    readonly IBaseCrosswordProgressRepository<TProgress> _repository;

    /// Game time up to which the pass time is counted; none until the level runs.
    double? _solutionTime;

    /// Who was called away during the last word is paid when he opens the level again, where he sees it.
    bool _isLeft;

    protected IGameController GameController { get; }

    protected IGameView GameView { get; }

    protected IGridView GridView { get; }

    protected ITopBarView TopBarView { get; }

    protected Dictionary<string, BalanceWordDTO> WordsByAnswer { get; } = [];

    protected IAnalyticsDispatcher AnalyticsDispatcher => _services.AnalyticsDispatcher;

    protected ISeasonsController SeasonsController => _services.SeasonsController;

    /// The space in which the crossword has to fit in the present window.
    protected abstract Borders GridBorders { get; }

    protected abstract GameStartData GameInfo { get; }

    protected abstract WordSoupRepositoryType WordSoupRepositoryType { get; }

    /// The player is on the way to another screen: nothing may begin or be asked any more.
    protected bool IsLeft => _isLeft || IsControllerDead;

    public virtual bool IsFtueLevel => SeasonsController.SeasonNumber < FirstSeasonAfterTutorials;

    public bool IsGameCompleted => _repository.SolvedCount == _repository.CrosswordDataDictionary.Count;

    protected BaseGameModeController(
        GameModeServices services, IBaseCrosswordProgressRepository<TProgress> repository, BalanceCrosswordDTO crossword)
    {
        _services = services;
        _repository = repository;
        TopBarView = services.GetViewCommand.Execute<ITopBarView>();
        if (!repository.Fits(crossword)) repository.InitNewCrossword(crossword);
        foreach (var word in crossword.Words) WordsByAnswer[word.Answer] = word;

        var data = new CrosswordData(crossword, repository.CrosswordDataDictionary, repository);
        GameController = CreateGameController(data);
        AddChild(GameController);
        GameController.HandleGameStateChangedFunc = HandleGameChanges;
        GridView = services.GetViewCommand.Execute<IGridView>();
        GameView = services.GetViewCommand.Execute<IGameView>();

        Listen(() => GameView.Resized += FitGrid, () => GameView.Resized -= FitGrid);
        services.ApplicationObserver.PauseEvent += OnPause;
        GameController.CrosswordSelectionChanged += OnSelectionChanged;
        GameController.PowerUpUsedEvent += OnPowerUpUsed;
    }

    public virtual Task Start()
    {
        _services.Background.MoveHorizon(Horizon.Level);
        TopBarView.ToggleTopBarContentVisible(true);
        FitGrid();
        AnalyticsDispatcher.LogGameStart(GameInfo, GameInfo.SeasonNumber, GameInfo.SeasonLevelIndex);
        SoundManager.PlaySound(Sounds.LevelFirstClueAppear);
        return GameController.Show();
    }

    public async Task<object?> Execute()
    {
        OnExecute();
        _solutionTime = Time.Now;
        await GameController.Run();
        return IsLeft ? null : ExecuteComplete();
    }

    public object ExecuteComplete()
    {
        using (var bridge = _repository.GetUpdateBridge()) CountPassTime(bridge.Data);
        return GetResult();
    }

    public bool TryCancel() => GameController.TryCancel();

    public virtual Task Complete()
    {
        _isLeft = true;
        return GameController.Hide();
    }

    protected virtual void OnExecute() { }

    protected virtual void HandleWordFail() { }

    protected virtual void HandleWordSolve(BalanceWordDTO word, TProgress progress) { }

    protected abstract object GetResult();

    protected virtual void HandleWordSubmissionAnalytics(string entered, string answer) =>
        AnalyticsDispatcher.LogWordResolve(entered, answer, GameInfo.GameMode.ToString(), SeasonsController.SeasonLevel);

    /// Changes the record at once and gives the effects in the order in which the player sees them.
    protected virtual Flow HandleChangesData(BaseState changes, TProgress progress)
    {
        var flow = new Flow(DisposeToken, "CrosswordDataUpdate");
        if (changes.FailedWords.Count > 0) HandleFailedWords(changes, progress, flow);
        foreach (var word in changes.SolvedWords) HandleSolvedWord(word, progress, flow);
        return flow;
    }

    void HandleFailedWords(BaseState changes, TProgress progress, Flow flow)
    {
        foreach (var failed in changes.FailedWords)
        {
            var word = WordsByAnswer[failed.WordString];
            _repository.AddIncorrectAttempt(word.Id);
            HandleWordFail();
            Tell(new WordEnterEvent { IsFullWord = true, IncorrectTries = progress.GetWordIncorrectAttempts(word.Id) });
            HandleWordSubmissionAnalytics(failed.CurrentWord, failed.WordString);
        }
        flow.WithTask(() => Task.WhenAll(changes.FailedWords.Select(word => word.PulseWordSolvationFailedAsync()).ToArray()));
        // The lantern is heard by itself, as soon as the finger lets go.
        if (_services.PlayerGameSettings.GameInputType == GameInputType.KeyboardInput)
            flow.WithVoid(() =>
            {
                SoundManager.PlaySound(Sounds.WrongAnswer);
                SoundManager.PlaySound(Sounds.ReleaseAnswer, QuietVolume);
            });
        if (changes.SolvedWords.Count > 0) return;
        progress.StreakCount = 0;
        flow.WithVoid(() => HapticFeedbackManager.Vibrate(HapticType.HeavyImpact));
    }

    void HandleSolvedWord(IBaseWordController solved, TProgress progress, Flow flow)
    {
        var word = WordsByAnswer[solved.WordString];
        var pointsBefore = SeasonsController.MasteryPoints;
        var points = solved.LettersCount;
        ApplyMetaPoints(points);
        flow.WithVoid(() =>
        {
            SoundManager.PlaySound(Sounds.PuzzleCompleteAnswerSlide);
            SoundManager.PlaySound(Sounds.PuzzleCompleteAnswerTyping);
        });
        HandleWordSubmissionAnalytics(solved.CurrentWord, solved.WordString);
        HandleWordSolve(word, progress);
        var attempts = progress.GetWordIncorrectAttempts(word.Id);
        Tell(new WordEnterEvent { IsFullWord = true, IsCorrect = true, IncorrectTries = attempts });
        AnalyticsDispatcher.LogWordSubmitted(word.Id, solved.WordString, true, attempts, GameInfo.GameMode.ToString());

        var streak = ++progress.StreakCount;
        var isBest = streak > progress.HighestStreak;
        if (isBest) progress.HighestStreak = streak;
        // At the same time, as the next word waits for both.
        flow.WithTask(() => Task.WhenAll(
            _services.MetaRatingAnimationCommand.ExecuteDeltaAsync(pointsBefore, points, solved.Middle, DisposeToken),
            isBest ? ShowStreakChangeAsync(streak) : Task.CompletedTask));
    }

    Task ShowStreakChangeAsync(int streak) =>
        TextSet.StreakCountLabelsMap.TryGetValue(streak, out var label) ? GameView.AnimateStreakChangeAsync(label, streak) : Task.CompletedTask;

    protected void ApplyMetaPoints(int count) =>
        _services.Inventory.GrantEarned(
            SeasonsController,
            new TransactionContext(TransactionName.Streak),
            new BalanceRewardDTO { Type = RewardTypeDTO.MetaRating, Quantity = count });

    Task HandleGameChanges(BaseState changes)
    {
        Flow flow;
        using (var bridge = _repository.GetUpdateBridge())
        {
            flow = HandleChangesData(changes, bridge.Data);
            CountPassTime(bridge.Data);
        }
        return flow.Run();
    }

    /// An already solved level that is only opened again adds nothing.
    void CountPassTime(TProgress progress)
    {
        if (_solutionTime is not { } since) return;
        progress.GamePassTime += (float)(Time.Now - since);
        _solutionTime = Time.Now;
    }

    IGameController CreateGameController(CrosswordData data)
    {
        if (_services.PlayerGameSettings.GameInputType == GameInputType.KeyboardInput)
            return _services.CreateControllerCommand.Execute<IKeyboardGameController, CrosswordData>(data);
        var circle = _services.CreateControllerCommand.Execute<ICircleInputGameController, CrosswordData>(data);
        circle.SetWordSoupRepositoryType(WordSoupRepositoryType);
        return circle;
    }

    /// Runs again whenever the window changes.
    protected virtual void FitGrid() => GridView.SetBorders(GridBorders);

    void OnPause(bool paused)
    {
        if (paused) Store();
    }

    /// A word and what it earns are stored together, whenever the player goes.
    void Store()
    {
        GameController.Settle();
        _repository.ForceSave();
    }

    void OnSelectionChanged(BalanceWordDTO word, IBaseWordController controller)
    {
        // At once, not on leaving: a reminder of this word is written as soon as the window is minimised.
        _repository.SelectedWordId = word.Answer;
        _services.AnalyticsContextData.WordSelection(word.Answer);
        AnalyticsDispatcher.LogSetUnselectedPuzzle(controller, _repository.WordIncorrectAttempts(word.Id), word.Id);
    }

    void OnPowerUpUsed(IPowerUp powerUp, IReadOnlyList<LetterSolveInfo> letters)
    {
        HapticFeedbackManager.Vibrate(HapticType.MediumImpact);
        SoundManager.PlaySound(Sounds.PowerupUsed);
        // The letters are stored before the power-up is paid for: a crash in between is on the house.
        _repository.ForceSave();
        AnalyticsDispatcher.LogPowerUpUsedEvent(powerUp, DescribeReveals(letters));
        Tell(new PowerUpUseEvent { PowerUpType = powerUp.Type });
    }

    /// One text for each word, such as word_2:-A-I-.
    List<string> DescribeReveals(IReadOnlyList<LetterSolveInfo> letters)
    {
        var texts = new Dictionary<string, StringBuilder>();
        foreach (var (index, answer) in letters)
        {
            var prefix = $"word_{WordsByAnswer[answer].Index}:";
            if (!texts.TryGetValue(answer, out var text)) texts[answer] = text = new StringBuilder(prefix).Append('-', answer.Length);
            text[prefix.Length + index] = answer[index];
        }
        return [.. texts.Values.Select(text => text.ToString())];
    }

    protected void ExecuteLevelStartEvent() => Tell(new LevelStartEvent { LevelNumber = SeasonsController.TotalPlayerLevel });

    /// Tutorials listen on their own time and never hold up the level. None begins while the player leaves.
    void Tell(BaseLevelActionEvent happened)
    {
        if (IsLeft) return;
        (happened.GameMode, happened.SolvedWordsCount) = (GameInfo.GameMode, _repository.SolvedCount);
        _services.FtueExecutor.Execute(happened, DisposeToken).AvoidUnobserved();
    }

    protected override void OnDispose()
    {
        _isLeft = true;
        Store();
        _services.ApplicationObserver.PauseEvent -= OnPause;
        GameController.CrosswordSelectionChanged -= OnSelectionChanged;
        GameController.PowerUpUsedEvent -= OnPowerUpUsed;
    }
}
