/*
 * Runs one screen at a time for GameFlowStateController, which passes in a state and gets back the
 * one to go to next. TransitToStateAsync finds the controller type bound to the state, creates it,
 * waits for its result and disposes it. The running screen is kept in a field so that
 * ForceNextState can end it from outside.
 */
using KestovarWords.Accounts;
using KestovarWords.Analytics;
using KestovarWords.Framework;

namespace KestovarWords.App;

/// Owns the one screen that runs. Features bring the screens: see `BindScreen` and `BindSummaryScreen`.
public sealed class GameStatesController(
    IDataBucket dataBucket,
    ICreateControllerCommand createControllerCommand,
    IAnalyticsContextData analyticsContextData,
    IReadOnlyList<GameScreen> screens,
    IReadOnlyList<SummaryScreen> summaries,
    ISocialConnectController socialConnectController) : BaseController, IGameStatesController
{
    GameState _currentState;
    IControllerWithResult<GameStateResult>? _controller;

    public async Task<GameState> TransitToStateAsync(GameState state)
    {
        var previous = _currentState;
        _currentState = state;
        // On leaving a summary the connect offer comes first; if it calls for a restart, the
        // requested screen is never created.
        if (previous == GameState.Summary && await socialConnectController.TryConnectOfferOnLevelCompleteWithRestartCheckAsync()) return GameState.Restart;
        using var screen = createControllerCommand.Execute<IControllerWithResult<GameStateResult>>(ControllerFor(state));
        _controller = screen;
        // A level's mode reports its own name.
        if (state != GameState.Game) analyticsContextData.SetGameState(state.ToString());
        var result = await screen.GetResultAsync(DisposeToken);
        // A screen that ends without a result leads back to where the player came from: Lobby,
        // then Game with null, gives Lobby. For a dead controller the value only fills the return,
        // as the caller checks for that itself.
        return IsControllerDead ? GameState.Lobby : result?.ToState ?? previous;
    }

    public void ForceNextState(GameStateResult result) => _controller?.ForceCompleteWithResult(result);

    protected override void OnDispose() => _controller?.Dispose();

    Type ControllerFor(GameState state) =>
        state == GameState.Summary ? SummaryForLastLevel()
        : screens.FirstOrDefault(screen => screen.State == state)?.Controller ?? throw new InvalidOperationException($"No screen is bound to the state {state}.");

    Type SummaryForLastLevel()
    {
        if (!dataBucket.TryTake<object>(out var result) || result is null)
            throw new InvalidOperationException("Attempt to start summary screen without relevant data.");
        // The first match wins, so a summary bound to a base type must stand after those for its
        // derived types.
        var summary = summaries.FirstOrDefault(summary => summary.Result.IsInstanceOfType(result))
            ?? throw new InvalidOperationException($"Could not find relevant summary controller for: {result.GetType().Name}");
        // Happens before the summary's controller is created, so what is handed over is there for
        // its constructor.
        summary.HandOver(dataBucket, result);
        return summary.Controller;
    }
}
