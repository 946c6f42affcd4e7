using KestovarWords.Level;

namespace KestovarWords.Tutorials;

/// Something that a tutorial may wait for.
public interface IGameEvent;

public sealed class LobbyOpenEvent : IGameEvent;

public abstract class BaseLevelActionEvent : IGameEvent
{
    public GameModes GameMode { get; set; }
}

public sealed class LevelStartEvent : BaseLevelActionEvent
{
    public int LevelNumber { get; init; }
}

public sealed class WordEnterEvent : BaseLevelActionEvent;

public sealed class PowerUpUseEvent : BaseLevelActionEvent;
