using KestovarWords.Analytics;
using KestovarWords.Crossword;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Level;

namespace KestovarWords.OlderLevels;

public interface IFinalKestovarModeController : IBaseGameModeController;

/// Opens a crossword against the clock, as often as it takes: for the data bucket.
public sealed class CreateFinalKestovarModeControllerCommand(ICreateControllerCommand create, BalanceCrosswordDTO crossword) : ICreateGameModeControllerCommand
{
    public IBaseGameModeController Execute() => create.Execute<IFinalKestovarModeController, BalanceCrosswordDTO>(crossword);
}

/// A season's last level against the clock. Whoever runs out of time begins the crossword anew, with the next attempt.
public sealed class FinalKestovarModeController : SeasonalModeController, IFinalKestovarModeController
{
    readonly IFinalKestovarAltCrosswordProgressRepository _progress;
    readonly IFinalKestovarProgressRepository _attempts;
    readonly IFinalKestovarLevelCompleteCommand _completeCommand;
    readonly IAnalyticsContextData _analyticsContext;
    readonly IPopupsManager _popupsManager;
    readonly IGameStatesController _gameStatesController;
    readonly IFinalKestovarView _view;
    readonly Guid _crosswordGuid;
    readonly FinalKestovarState _state;

    /// From the first moment in which letters can be entered to the last word.
    bool _isTimed;

    public FinalKestovarModeController(
        GameModeServices services,
        IFinalKestovarAltCrosswordProgressRepository progress,
        IFinalKestovarProgressRepository attempts,
        IFinalKestovarLevelCompleteCommand completeCommand,
        IPopupsManager popupsManager,
        IGameStatesController gameStatesController,
        IFramePulse framePulse,
        BalanceCrosswordDTO crossword)
        : base(services, progress, crossword, GameModes.FinalKestovar, AnalyticsConstants.FinalKestovarMode)
    {
        (_progress, _attempts, _completeCommand) = (progress, attempts, completeCommand);
        (_analyticsContext, _popupsManager, _gameStatesController) = (services.AnalyticsContextData, popupsManager, gameStatesController);
        _view = services.GetViewCommand.Execute<IFinalKestovarView>();
        _crosswordGuid = crossword.Id;
        _state = attempts.Resume(_crosswordGuid);
        Listen(() => framePulse.TickEvent += CountDown, () => framePulse.TickEvent -= CountDown);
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

    protected override void OnExecute()
    {
        base.OnExecute();
        _isTimed = !_state.GetStateData().IsUnlimitedTry;
    }

    protected override Flow HandleChangesData(BaseState changes, BaseCrosswordProgressData progress)
    {
        if (changes.Completed) _isTimed = false;
        KeepAttempt();
        return base.HandleChangesData(changes, progress);
    }

    protected override object GetResult() => _completeCommand.Execute();

    protected override void OnDispose()
    {
        // The attempts at a solved level may be paid and forgotten by now.
        if (!IsGameCompleted) KeepAttempt();
        _view.Hide();
        base.OnDispose();
    }

    /// Nobody loses time to a tutorial or another popup.
    void CountDown(float seconds)
    {
        if (!_isTimed || IsLeft || _analyticsContext.OpenedPopups.Length > 0) return;
        var left = Math.Max(0, _state.GetStateData().SecondsLeft - seconds);
        _state.SetTime(left);
        if (left == 0 || Time.IsDriftFrame) _view.UpdateTimer(left);
        if (left > 0) return;
        // A word that was entered just in time may be the last one.
        GameController.Settle();
        if (!_isTimed) return;
        _isTimed = false;
        EndAttemptAsync().AvoidUnobserved();
    }

    async Task EndAttemptAsync()
    {
        _state.SetNextAttempt();
        KeepAttempt();
        // The crossword begins anew, also for those who end the game now.
        _progress.CrosswordBalanceGuid = Guid.Empty;
        var restarts = await _popupsManager.OpenWithResult<ITimeIsUpPopupController, bool>().AsUnasked().WaitForResult();
        // What has made this level lies still in the data bucket, and makes it again.
        if (!IsLeft) _gameStatesController.ForceNextState(GameStateResult.SwitchTo(restarts ? GameState.Game : GameState.Lobby));
    }

    void KeepAttempt() => _attempts.Keep(_crosswordGuid, _state.GetStateData());
}
