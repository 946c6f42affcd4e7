using KestovarWords.Analytics;
using KestovarWords.Data;
using KestovarWords.Level;

namespace KestovarWords.OlderLevels;

public interface IFinalKestovarModeController : IBaseGameModeController;

/// A season's last level against the clock. Nothing counts the time down yet.
public sealed class FinalKestovarModeController : SeasonalModeController, IFinalKestovarModeController
{
    readonly IFinalKestovarLevelCompleteCommand _completeCommand;
    readonly IFinalKestovarView _view;
    readonly FinalKestovarState _state;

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
    }

    public override async Task Start()
    {
        ShowWaysOut();
        TopBarView.ShowScreenTitle(TextSet.FinalKestovar);
        _view.Toggle(true);
        _view.Init(_state.GetStateData());
        if (!IsIntroShown.Value)
        {
            await _view.PlayInitialAnimation();
            if (IsLeft) return;
            IsIntroShown.Value = true;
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
        _view.Hide();
        base.OnDispose();
    }
}
