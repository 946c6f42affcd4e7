namespace KestovarWords.Framework;

public interface IGameStatesController : IController
{
    /// Runs a screen to its end and says which one comes next.
    Task<GameState> TransitToStateAsync(GameState state);

    /// Ends the running screen from outside. A screen that has already ended ignores it.
    void ForceNextState(GameStateResult result);
}
