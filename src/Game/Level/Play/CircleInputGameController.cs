/*
 * Plays a level by swiped words: a swipe is judged against the selected word, letters may leave
 * the circle, and then the word goes to the crossword. The selected word arrives through the base
 * class's CrosswordSelectionChanged, and the letters offered for it come from the word soup
 * repository. SetWordSoupRepositoryType has to be called before a word is selected, because there
 * is no repository to read until then. The swiped word waits in a field, so that either the end of
 * the animation or Settle submits it, whichever comes first.
 */
using KestovarWords.Analytics;
using KestovarWords.Crossword;
using KestovarWords.Crossword.CircleInput;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Level;

public interface ICircleInputGameController : IGameController
{
    void SetWordSoupRepositoryType(WordSoupRepositoryType type);
}

/// Where letters that nobody needed fly to as stars.
public interface IStarSource
{
    Transform StarSource { get; }
}

/// A level played by swiping words on the circle of letters.
public sealed class CircleInputGameController : BaseGameController<ICircleInputController, IGridController, State>, ICircleInputGameController
{
    const float ReleaseVolume = 0.67f;

    readonly IWordSoupRepositoryController _wordSoupRepositoryController;
    readonly IAnalyticsDispatcher _analyticsDispatcher;
    readonly CrosswordData _crosswordData;
    readonly IStarSource? _starSource;
    IBaseWordSoupsProgressRepository _wordSoups = null!;
    WordSoupRepositoryType _wordSoupRepositoryType;
    /// <summary>
    /// While this is null, a swipe only resets the circle and a shuffle does nothing.
    /// </summary>
    BalanceWordDTO? _selectedWord;

    /// The swiped word, while letters leave the circle for it.
    string? _swiped;

    IBaseCrosswordProgressRepository Progress => _crosswordData.CrosswordProgressRepository;

    protected override Transform SparkSource => InputController.PuzzleContainer;

    public CircleInputGameController(
        IWordSoupRepositoryController wordSoupRepositoryController,
        IMessageBus messageBus,
        IGetViewCommand getViewCommand,
        ICreateControllerCommand createControllerCommand,
        CrosswordData crosswordData,
        IAnalyticsDispatcher analyticsDispatcher,
        IStarSource? starSource = null)
        : base(messageBus, getViewCommand, createControllerCommand, crosswordData)
    {
        _wordSoupRepositoryController = wordSoupRepositoryController;
        _analyticsDispatcher = analyticsDispatcher;
        _crosswordData = crosswordData;
        _starSource = starSource;
        InputController.WordSwipedEvent += OnWordSwiped;
        InputController.ShuffleClickEvent += OnShuffle;
        ClueController.OnClickLeftEvent += OnLeft;
        ClueController.OnClickRightEvent += OnRight;
        CrosswordSelectionChanged += OnWordSelected;
    }

    /// <summary>
    /// Saved soups are kept only if they carry this crossword's id and have an entry for each of
    /// its answers. OnWordSelected looks soups up by answer without a check and relies on that.
    /// </summary>
    public void SetWordSoupRepositoryType(WordSoupRepositoryType type)
    {
        _wordSoupRepositoryType = type;
        _wordSoups = _wordSoupRepositoryController.GetRepository(type);
        var crossword = _crosswordData.CrosswordBalance;
        // A new version of the game may bring other words under the same number.
        if (_wordSoups.CrosswordBalanceGuid != crossword.Id || !crossword.Words.TrueForAll(word => _wordSoups.WordSoups.ContainsKey(word.Answer)))
            _wordSoups.InitNewSoups(crossword.Id, crossword.Words);
        InputController.ResetStreakIntensity(Progress.StreakCount);
    }

    protected override void UpdateClue(BalanceWordDTO word) => ClueController.UpdateClue(ClueMoveDirection.Right, word);

    protected override void UpdateStreakView() => InputController.UpdateStreak(Progress.StreakCount);

    /// <summary>
    /// Runs for a repeated selection of the same word too, unlike UpdateClue, which the base calls
    /// only when the word changes.
    /// </summary>
    void OnWordSelected(BalanceWordDTO word, IBaseWordController controller)
    {
        _selectedWord = word;
        InputController.SetSelectedPuzzle(_wordSoups.WordSoups[word.Answer], word.Answer.Length);
    }

    void OnWordSwiped(string word) => JudgeAsync(word).AvoidUnobserved();

    /// <summary>
    /// A swipe of the wrong length never reaches the crossword. For the answer HOUSE, CAT only
    /// plays the release sound and resets the circle, while HORSE has five letters, so it may cost
    /// a fake letter and is then submitted as a wrong word.
    /// </summary>
    async Task JudgeAsync(string word)
    {
        if (_selectedWord is not { Answer: var answer } || word.Length != answer.Length)
        {
            SoundManager.PlaySound(Sounds.ReleaseAnswer, ReleaseVolume);
            InputController.ResetWordSoupState();
            return;
        }
        _swiped = word;
        using (HoldSelection())
        {
            if (word == answer) await FlyFakeLettersAsync();
            else await TakeFakeLetterAsync(answer);
        }
        Submit();
    }

    /// The word must still be the selected one when its letters have gone.
    DisposableSource HoldSelection()
    {
        var block = CrosswordController.Block();
        ClueController.EnableInput(false);
        return new DisposableSource(() =>
        {
            block.Dispose();
            // The animation may outlast the controller: the board's block is released in either
            // case, but the clue gets its input back only while the controller lives.
            if (!IsControllerDead) ClueController.EnableInput(true);
        });
    }

    void Submit()
    {
        if (_swiped is not { } word) return;
        // Cleared before the word is passed on, so it is submitted once. If Settle comes during
        // the animation, the later call from JudgeAsync finds null and returns.
        _swiped = null;
        GridView.SetProjectileSettings(new ProjectileSettings(SparkSource));
        CrosswordController.SubmitWord(word);
    }

    /// Whoever goes while letters still leave has answered all the same.
    public override void Settle()
    {
        // The pending word has to reach the crossword first, or the base would settle the board
        // without it.
        Submit();
        base.Settle();
    }

    /// <summary>
    /// Without a flight the task is already complete, so a right word is submitted with no delay.
    /// </summary>
    Task FlyFakeLettersAsync() => _wordSoupRepositoryType == WordSoupRepositoryType.DailyChallenge && _starSource is not null
        ? InputController.FlyLettersToTargetAsync(_starSource.StarSource)
        : Task.CompletedTask;

    async Task TakeFakeLetterAsync(string answer)
    {
        InputController.AnimateIncorrectWordSubmission();
        var soup = _wordSoups.TryRemoveLetter(answer);
        // An empty soup leaves the circle as it is, and the word is submitted without waiting for
        // an update.
        if (soup.Length > 0) await InputController.UpdateWordSoupAsync(soup);
    }

    void OnShuffle()
    {
        if (_selectedWord is not { } word) return;
        InputController.SetNewSoup(_wordSoups.ShuffleWordSoup(word.Answer));
        _analyticsDispatcher.LogShuffleWordSoup(word.Index.ToString(), word.Answer, Progress.WordIncorrectAttempts(word.Id));
    }

    void OnLeft() => CrosswordController.SelectPrevWord().AvoidUnobserved();

    void OnRight() => CrosswordController.SelectNextWord().AvoidUnobserved();

    protected override void OnDispose()
    {
        InputController.WordSwipedEvent -= OnWordSwiped;
        InputController.ShuffleClickEvent -= OnShuffle;
        ClueController.OnClickLeftEvent -= OnLeft;
        ClueController.OnClickRightEvent -= OnRight;
        CrosswordSelectionChanged -= OnWordSelected;
        base.OnDispose();
    }
}
