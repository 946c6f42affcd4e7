using KestovarWords.Analytics;
using KestovarWords.Framework;
using KestovarWords.Level;

namespace KestovarWords.App;

public interface IGameStatesController : IController
{
    /// Runs a screen to its end and says which one comes next.
    Task<GameState> TransitToStateAsync(GameState state);

    /// Ends the running screen from outside. A screen that has already ended ignores it.
    void ForceNextState(GameStateResult result);
}

/// Owns the one screen that runs.
public sealed class GameStatesController(ICreateControllerCommand createControllerCommand, IAnalyticsContextData analyticsContextData)
    : BaseController, IGameStatesController
{
    static readonly Dictionary<GameState, Type> Screens = new()
    {
        [GameState.Game] = typeof(IGameStateController),
        [GameState.Summary] = typeof(IRegularResultScreenController),
    };

    GameState _currentState;
    IControllerWithResult<GameStateResult>? _controller;

    public async Task<GameState> TransitToStateAsync(GameState state)
    {
        var previous = _currentState;
        _currentState = state;
        using var screen = createControllerCommand.Execute<IControllerWithResult<GameStateResult>>(Screens[state]);
        _controller = screen;
        // A level's mode reports its own name.
        if (state != GameState.Game) analyticsContextData.SetGameState(state.ToString());
        var result = await screen.GetResultAsync(DisposeToken);
        return IsControllerDead ? GameState.Lobby : result?.ToState ?? previous;
    }

    public void ForceNextState(GameStateResult result) => _controller?.ForceCompleteWithResult(result);

    protected override void OnDispose() => _controller?.Dispose();
}
