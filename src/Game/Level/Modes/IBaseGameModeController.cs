using KestovarWords.Framework;

namespace KestovarWords.Level;

/// One level with its rules, as the game state runs it.
public interface IBaseGameModeController : IController
{
    /// Shows the level.
    Task Start();

    /// Plays to the end; no result when it was ended early.
    Task<object?> Execute();

    /// Closes a level whose last word is solved.
    object ExecuteComplete();

    /// False when there was a pick of a letter to give up first.
    bool TryCancel();

    /// Hides the level.
    Task Complete();

    bool IsFtueLevel { get; }
    bool IsGameCompleted { get; }
}

/// Makes the controller for the level that is next when it is asked.
public interface ICreateGameModeControllerCommand
{
    IBaseGameModeController Execute();
}
