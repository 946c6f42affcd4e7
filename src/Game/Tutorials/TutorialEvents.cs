/*
 * Tells tutorials what has just happened in the game, as plain data without behaviour. Events
 * inside a level share a base with the game mode and solved words, which stay settable later; the
 * other values are fixed on creation.
 */
using KestovarWords.Data;
using KestovarWords.Level;

namespace KestovarWords.Tutorials;

/// Something that a tutorial may wait for.
public interface IGameEvent;

public sealed class LobbyOpenEvent : IGameEvent;

public abstract class BaseLevelActionEvent : IGameEvent
{
    public GameModes GameMode { get; set; }
    public int SolvedWordsCount { get; set; }
}

public sealed class LevelStartEvent : BaseLevelActionEvent
{
    public int LevelNumber { get; init; }
}

public sealed class WordEnterEvent : BaseLevelActionEvent
{
    public bool IsFullWord { get; init; }
    public bool IsCorrect { get; init; }

    /// Wrong answers to this word so far.
    public int IncorrectTries { get; init; }
}

public sealed class PowerUpUseEvent : BaseLevelActionEvent
{
    public PowerUpTypeDTO PowerUpType { get; init; }
}
