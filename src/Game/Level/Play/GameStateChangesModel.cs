using KestovarWords.Crossword;

namespace KestovarWords.Level;

/// One change of the board, with the seconds since the last one that had a failed or a solved word.
public sealed record GameStateChangesModel(
    IReadOnlyList<IBaseWordController> FailedWords, IReadOnlyList<IBaseWordController> SolvedWords, float TimeDelta);

/// Works a change of the board into the level; ends when its effects have played.
public delegate Task HandleGameChanges(GameStateChangesModel changes);
