using KestovarWords.App;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Level;

public interface ILevelResultController : IControllerWithResult<GameStateResult>;

public interface ILevelResultView : IView
{
    Task ShowAsync(SeasonalLevelResult result);
    Task HideAsync();
}

/// Shows for a moment what a level brought, then opens the next one.
public sealed class LevelResultController(IDataBucket dataBucket, IGetViewCommand getViewCommand)
    : BaseControllerWithResult<GameStateResult>, ILevelResultController
{
    const float ReadingSeconds = 1.6f;

    readonly ILevelResultView _view = getViewCommand.Execute<ILevelResultView>();

    protected override async Task OnStartAsync()
    {
        if (dataBucket.TryTake<object>(out var result) && result is SeasonalLevelResult level)
        {
            await _view.ShowAsync(level);
            await Frames.Seconds(ReadingSeconds, ExecutionToken).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
            if (IsControllerDead) return;
            await _view.HideAsync();
        }
        CompleteWithResult(GameStateResult.SwitchTo(GameState.Game));
    }

    protected override void OnDispose() { }
}
