using KestovarWords.Framework;

namespace KestovarWords.App;

public interface IGameStatesController : IController
{
    /// Ends the running screen from outside. A screen that has already ended ignores it.
    void ForceNextState(GameStateResult result);
}
