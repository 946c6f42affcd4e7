/*
 * Runs a crossword level whose jackpot shrinks with wrong answers. Start plays the intro if it is
 * due, sets up the ring and only then lets the base class begin the level. From there the base
 * calls back: HandleWordFail for a mistake, FitGrid when the window changes, GetResult at the end.
 * The number of mistakes lives in the progress repository, and the coins shown are worked out from
 * it anew each time, so a resumed level shows the right amount.
 */
using KestovarWords.Analytics;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Seasons;
using KestovarWords.Ui;

namespace KestovarWords.Level;

public interface IMarbixModeController : IBaseGameModeController;

/// A level with a jackpot, which every wrong answer makes smaller.
public sealed class MarbixModeController : SeasonalModeController, IMarbixModeController
{
    const float FadeSeconds = 0.5f, FadeDelay = 2, LongestWait = 0.5f;

    readonly ICrosswordProgressRepository _progress;
    readonly IMarbixLevelCompleteCommand _completeCommand;
    readonly IMarbixRepository _jackpot;
    readonly IBackgroundController _background;
    readonly BalanceCrosswordDTO _crossword;
    readonly IMarbixView _view;
    bool _wasIntroShown;

    /// <summary>
    /// True while no letter stands anywhere: a word without stored letters, a missing letter and
    /// '\0' all count as empty. ShouldShowIntro is looser, as it lets letters pass that were not
    /// submitted.
    /// </summary>
    bool IsFresh => _progress.CrosswordDataDictionary.Values.All(letters => letters is null || letters.All(letter => letter is null or { Letter: '\0' }));

    bool ShouldShowIntro => !_wasIntroShown && _progress.IncorrectAttempts == 0
        && !_progress.CrosswordDataDictionary.Values.Any(letters => letters?.Any(letter => letter is { Submitted: true }) == true);

    public MarbixModeController(
        GameModeServices services,
        ICrosswordProgressRepository progress,
        IMarbixLevelCompleteCommand completeCommand,
        IMarbixRepository jackpot,
        IBackgroundController background,
        BalanceCrosswordDTO crossword)
        : base(services, progress, crossword, GameModes.Marbix, AnalyticsConstants.MarbixMode)
    {
        (_progress, _completeCommand, _jackpot, _background, _crossword) = (progress, completeCommand, jackpot, background, crossword);
        _view = services.GetViewCommand.Execute<IMarbixView>();
    }

    public override async Task Start()
    {
        // Has to come first, as the sound, the fade and the intro below all read _wasIntroShown,
        // which keeps the state from before this start.
        CheckAndSetIntroAsShown();
        if (!ShouldShowIntro) SoundManager.PlaySound(Sounds.LevelFirstClueAppear);
        TopBarView.ShowScreenTitle(TextSet.MarbixLabel);
        GameView.AnimateFadeIn(_wasIntroShown ? 0 : FadeDelay, FadeSeconds);
        var marble = _background.SetMarbix(true);
        marble.AvoidUnobserved();
        if (IsFresh && !_wasIntroShown) await PlayIntroAsync(marble);
        if (IsLeft) return;
        _view.Toggle(true);
        // After the intro, not before: the intro darkens the ring, and this call then lights it
        // and counts the coins up.
        _view.SetInitialState(GetCurrentCoinReward(), _jackpot.MaxAttempts(), _progress.IncorrectAttempts);
        ShowWaysOut();
        await base.Start();
        ExecuteLevelStartEvent();
    }

    public override Task Complete()
    {
        _view.Toggle(false);
        return base.Complete();
    }

    /// The scene is played on marble. Where painting that takes long, it begins without.
    async Task PlayIntroAsync(Task marble)
    {
        TopBarView.HideAllButtons();
        await Task.WhenAny(marble, Frames.Seconds(LongestWait, DisposeToken));
        if (IsLeft) return;
        _view.Toggle(true);
        // The intro's coin flies to wherever the ring hangs, so the ring needs its place before
        // the clip plays.
        FitGrid();
        await _view.ShowIntroAnimationAsync();
    }

    /// An intro is offered once for each level that the player has reached, whether it plays or not.
    void CheckAndSetIntroAsShown()
    {
        _wasIntroShown = IsIntroShown.Value;
        IsIntroShown.Value = true;
    }

    int GetCurrentCoinReward() => _jackpot.ShownAfter(_progress.IncorrectAttempts);

    /// <summary>
    /// The base records the wrong answer before it calls this, so the reward already counts it.
    /// </summary>
    protected override void HandleWordFail() => _view.DecrementJackpot(GetCurrentCoinReward());

    protected override object GetResult() => _completeCommand.Execute();

    /// The jackpot hangs in the corner that the two words leave free, or above them if they leave none.
    protected override void FitGrid()
    {
        base.FitGrid();
        var words = _crossword.Words;
        var (left, top) = (words.Min(word => word.StartColumn), words.Min(word => word.StartRow));
        var lying = words.Find(word => word.IsHorizontal);
        var standing = words.Find(word => !word.IsHorizontal);
        // The corner is as high as the rows above the lying word: if the grid begins at row 2 and
        // that word lies in row 4, two rows are free.
        var corner = GridView.AreaOf(0, 0, 1, words.Count == 2 && lying is not null && standing is not null ? lying.StartRow - top : 0);
        var (start, end) = (GameView.LeftBorderPos, GameView.RightBorderPos);
        if (corner.Height > 0)
        {
            // A standing word right of the grid's left edge leaves the space on its left, from the
            // border to its column. One that stands on the edge leaves the space on its right.
            var column = GridView.AreaOf(standing!.StartColumn - left, 0, 1, 1);
            if (standing.StartColumn > left) end = column.XMin;
            else start = column.XMax;
        }
        _view.PlaceRing(new Rect(start, corner.YMin, end - start, TopBarView.TopBarGameGridBorder(false) - corner.YMin));
    }

    protected override void OnDispose()
    {
        _view.Toggle(false);
        base.OnDispose();
    }
}
