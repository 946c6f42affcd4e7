using KestovarWords.Crossword;
using KestovarWords.Engine;

namespace KestovarWords.Level;

/// One change of the board, with the seconds since the last one that had a failed or a solved word.
public sealed record GameStateChangesModel(
    IReadOnlyList<IBaseWordController> FailedWords, IReadOnlyList<IBaseWordController> SolvedWords, float TimeDelta);

/// Works a change of the board into the level; ends when its effects have played.
public delegate Task HandleGameChanges(GameStateChangesModel changes);

/// For a mode in which it matters how long the player thinks.
public static class GameStateChanges
{
    /// Gives a function to which the mode passes each change of the board. Counts from now on, then from each answer, whether it was right or wrong.
    public static Func<BaseState, Task> WithTime(HandleGameChanges handle)
    {
        var lastAnswered = Time.Now;
        return state =>
        {
            var seconds = (float)(Time.Now - lastAnswered);
            if (state.FailedWords.Count + state.SolvedWords.Count > 0) lastAnswered = Time.Now;
            return handle(new GameStateChangesModel(state.FailedWords, state.SolvedWords, seconds));
        };
    }
}
