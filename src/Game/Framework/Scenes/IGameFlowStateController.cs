namespace KestovarWords.Framework;

public interface IGameFlowStateController : IController
{
    /// Lasts as long as the game is played.
    Task PlayAsync();

    /// Ends the running screen in favour of another one.
    void ToNextState(GameState state);
}
