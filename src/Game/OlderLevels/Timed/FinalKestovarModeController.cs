/*
 * Runs the final level of a season: it fills the view with the state, plays an intro if this level
 * hasn't shown it yet, and only then lets the base class start the game. The constructor gets the
 * view and builds the state from the stored attempts, so Start finds both ready.
 */
using KestovarWords.Analytics;
using KestovarWords.Data;
using KestovarWords.Level;

namespace KestovarWords.OlderLevels;

public interface IFinalKestovarModeController : IBaseGameModeController;

/// A season's last level against the clock. Nothing counts the time down yet.
public sealed class FinalKestovarModeController : SeasonalModeController, IFinalKestovarModeController
{
    const string IntroShownKey = "LevelIntroShown_{0}";

    readonly IFinalKestovarLevelCompleteCommand _completeCommand;
    readonly IFinalKestovarView _view;
    readonly FinalKestovarState _state;
    readonly BoolPlayerPref _isIntroShown;

    public FinalKestovarModeController(
        GameModeServices services,
        IFinalKestovarAltCrosswordProgressRepository progress,
        IFinalKestovarRepository attempts,
        IFinalKestovarLevelCompleteCommand completeCommand,
        BalanceCrosswordDTO crossword)
        : base(services, progress, crossword, GameModes.FinalKestovar, AnalyticsConstants.FinalKestovarMode)
    {
        _completeCommand = completeCommand;
        _view = services.GetViewCommand.Execute<IFinalKestovarView>();
        _state = new FinalKestovarState(attempts.Attempts, incorrectAttempts: 0, timeRemaining: -1);
        // The key holds the player's total level, so each level remembers its own intro: at level
        // 12 it is "LevelIntroShown_12".
        _isIntroShown = new BoolPlayerPref(string.Format(IntroShownKey, SeasonsController.TotalPlayerLevel), false);
    }

    public override async Task Start()
    {
        ShowWaysOut();
        TopBarView.ShowScreenTitle(TextSet.FinalKestovar);
        _view.Toggle(true);
        _view.Init(_state.GetStateData());
        if (!_isIntroShown.Value)
        {
            await _view.PlayInitialAnimation();
            // The player may leave during the animation. Then the level doesn't start and the
            // intro isn't marked as shown, so it plays again next time.
            if (IsLeft) return;
            _isIntroShown.Value = true;
        }
        await base.Start();
        ExecuteLevelStartEvent();
    }

    public override Task Complete()
    {
        _view.Hide();
        return base.Complete();
    }

    protected override object GetResult() => _completeCommand.Execute();

    protected override void OnDispose()
    {
        // Complete hides the view too, so after a finished level Hide is called a second time
        // here.
        _view.Hide();
        base.OnDispose();
    }
}
