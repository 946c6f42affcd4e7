/*
 * Runs a game of the day's crossword on top of the base controller. The constructor readies the
 * panel for the player's way of entering letters, and Start shows it, plays the intro if the game
 * is new and only then lets the base start. From there each solved word adds points in
 * HandleWordSolve, HandleChangesData passes the gain to the panel, and GetResult has the result
 * worked out and paid.
 */
using KestovarWords.Analytics;
using KestovarWords.Crossword;
using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.Seasons;
using KestovarWords.Ui;

namespace KestovarWords.Challenges;

public interface IDailyChallengeModeController : IBaseGameModeController;

/// The crossword of the day: the fewer attempts a word takes, the more points it brings towards the stars.
public sealed class DailyChallengeModeController : BaseGameModeController<DailyChallengeProgressData>, IDailyChallengeModeController
{
    const int MinimumPointsToAdd = 1, MaximumPointsToAdd = 3;

    readonly IDailyChallengeCrosswordProgressRepository _progress;
    readonly IDailyChallengeBalanceRepository _balance;
    readonly IDCLevelCompleteCommand _levelComplete;
    readonly BalanceCrosswordDTO _crossword;
    readonly IDailyChallengeGameInfoView _panel;
    readonly IClueView _clueView;
    readonly IBackgroundController _background;
    /// <summary>
    /// The total the panel was last told of. It starts from the stored points, so a resumed game
    /// doesn't count them as a new gain.
    /// </summary>
    int _lastPointsGained;

    /// <summary>
    /// The top comes from the star bar in use, so it can be read only after the constructor has
    /// called InitStarBarView.
    /// </summary>
    protected override Borders GridBorders => new(
        Top: _panel.BottomBorder,
        Bottom: _clueView.BottomGameGridBorder,
        Left: GameView.LeftDailyChallengeBorderPos,
        Right: GameView.RightDailyChallengeBorderPos);

    protected override GameStartData GameInfo { get; }

    protected override WordSoupRepositoryType WordSoupRepositoryType => WordSoupRepositoryType.DailyChallenge;

    /// Whoever may play it knows the game.
    public override bool IsFtueLevel => false;

    public DailyChallengeModeController(
        GameModeServices services,
        IDailyChallengeCrosswordProgressRepository progress,
        IDailyChallengeBalanceRepository balance,
        IDailyChallengeSharedProgressRepository sharedProgress,
        IDCLevelCompleteCommand levelComplete,
        BalanceCrosswordDTO crossword) : base(services, progress, crossword)
    {
        (_progress, _balance, _levelComplete, _crossword) = (progress, balance, levelComplete, crossword);
        _panel = services.GetViewCommand.Execute<IDailyChallengeGameInfoView>();
        _panel.InitStarBarView(services.PlayerGameSettings.GameInputType);
        _clueView = services.GetViewCommand.Execute<IClueView>();
        _background = services.Background;
        _lastPointsGained = progress.CurrentPoints;
        GameInfo = new GameStartData(
            SeasonsController.TotalPlayerLevel, -1, sharedProgress.LastDayLoaded, GameModes.DailyChallenge, progress.StreakCount, crossword.Words.Count);
        services.AnalyticsContextData.SetGameState(AnalyticsConstants.DailyChallengeMode);
    }

    public override async Task Start()
    {
        var thresholds = _balance.PointThresholdForStars;
        // The last threshold is the full length of the bar, so there must be at least one.
        _panel.SetState(new ProgressData(0, _progress.CurrentPoints, thresholds[^1]), thresholds);
        _panel.Toggle(true);
        // No time played means a first visit; a resumed game goes straight to its bar.
        if (_progress.GamePassTime == 0)
        {
            _background.MoveHorizon(Horizon.Summary);
            await _panel.PlayIntroAnimation();
        }
        // The player may have left during the intro, and going on would set up the screen for a
        // game already over. The check after the base's start has the same reason.
        if (IsControllerDead) return;
        _panel.ToggleStarsBar(true);
        TopBarView.ToggleShopIconButton(true);
        TopBarView.ShowBackButton();
        TopBarView.ShowScreenTitle(TextSet.DailyChallengeLabel);
        await base.Start();
        if (IsControllerDead) return;
        SoundManager.PlaySound(Sounds.LevelFirstClueAppear);
        ExecuteLevelStartEvent();
    }

    public override Task Complete()
    {
        _panel.ToggleStarsBar(false);
        return base.Complete();
    }

    /// <summary>
    /// No wrong attempt brings 3 points, one brings 2, and two or more bring 1, so a solved word is
    /// worth something however long it took.
    /// </summary>
    protected override void HandleWordSolve(BalanceWordDTO word, DailyChallengeProgressData progress) =>
        progress.CurrentPoints += Math.Max(MinimumPointsToAdd, MaximumPointsToAdd - progress.GetWordIncorrectAttempts(word.Id));

    protected override Flow HandleChangesData(BaseState changes, DailyChallengeProgressData progress)
    {
        var flow = base.HandleChangesData(changes, progress);
        // Not awaited, so the bar's animation doesn't hold up the returned flow. The total is
        // noted at once, and the next gain counts from it even while the bar still moves.
        _panel.UpdatePoints(progress.CurrentPoints - _lastPointsGained).AvoidUnobserved();
        _lastPointsGained = progress.CurrentPoints;
        return flow;
    }

    protected override void HandleWordSubmissionAnalytics(string entered, string answer) =>
        AnalyticsDispatcher.LogWordResolve(entered, answer, AnalyticsConstants.DailyChallengeMode, GameInfo.SeasonLevelIndex);

    /// <summary>
    /// Asking for the result also pays the reward, if that hasn't happened yet.
    /// </summary>
    protected override object GetResult() => _levelComplete.Execute(_crossword);

    protected override void OnDispose()
    {
        base.OnDispose();
        // Hides an intro still playing as well, if the player leaves early.
        _panel.Toggle(false);
    }
}
