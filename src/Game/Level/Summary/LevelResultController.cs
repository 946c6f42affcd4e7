/*
 * Plays a short pause between two levels: it takes the last result, shows it while the top bar
 * counts up coins and mastery points, hides it and completes with the game state that opens the
 * next level. Without a seasonal result it completes at once.
 */
using KestovarWords.App;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;

namespace KestovarWords.Level;

public interface ILevelResultController : IControllerWithResult<GameStateResult>;

public interface ILevelResultView : IView
{
    Task ShowAsync(SeasonalLevelResult result);
    Task HideAsync();
}

/// Shows for a moment what a level brought, then opens the next one.
public sealed class LevelResultController(
    IDataBucket dataBucket,
    IGetViewCommand getViewCommand,
    IShowMoneyRewardAnimationCommand showMoneyRewardAnimationCommand,
    ISeasonsController seasonsController,
    IBackgroundController background,
    ISeasonLook seasonLook)
    : BaseControllerWithResult<GameStateResult>, ILevelResultController
{
    const float ReadingSeconds = 0.6f;

    readonly ILevelResultView _view = getViewCommand.Execute<ILevelResultView>();
    readonly ITopBarView _topBarView = getViewCommand.Execute<ITopBarView>();

    protected override async Task OnStartAsync()
    {
        // Taken as an object, whatever its type: a result of another kind is not shown, and the
        // next level opens straight away.
        if (dataBucket.TryTake<object>(out var result) && result is SeasonalLevelResult level)
        {
            _topBarView.HideScreenTitle();
            _topBarView.HideAllButtons();
            _topBarView.ToggleTopBarContentVisible(true);
            background.MoveHorizon(Horizon.Summary);
            await _view.ShowAsync(level);
            // Both counts run side by side, and the time for reading begins when the slower one is
            // done.
            await Task.WhenAll(
                showMoneyRewardAnimationCommand.ExecuteAsync(ExecutionToken),
                _topBarView.SetMetaRatingAnimatedAsync(seasonsController.MasteryPoints, ExecutionToken));
            await Frames.Seconds(ReadingSeconds);
            // A controller that died meanwhile changes no look and gives no result.
            if (IsControllerDead) return;
            seasonLook.Wear();
            background.MoveHorizon(Horizon.Level);
            await _view.HideAsync();
        }
        CompleteWithResult(GameStateResult.SwitchTo(GameState.Game));
    }

    protected override void OnDispose() { }
}
