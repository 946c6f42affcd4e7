using KestovarWords.Framework;

namespace KestovarWords.Settings;

/// What developers can do to the level that is being played. Elsewhere it changes nothing.
public sealed class GameCheats(IMessageBus messageBus)
{
    [ConsoleCommand("Solve current puzzle")]
    public void GameSolvePuzzle() => messageBus.Post(new CheatSolveMessage(wholeCrossword: false));

    [ConsoleCommand("Solve all the puzzles")]
    public void GameEnd() => messageBus.Post(new CheatSolveMessage(wholeCrossword: true));
}
