namespace KestovarWords.Framework;

public interface IConnectionManager : IController
{
    /// The game will go back to its start to log in again, as soon as the player is in the lobby.
    bool NeedReconnect { get; }

    /// The lobby says when it is open: only from there the game may go back to its start.
    void SetReconnectEnabled(bool enabled);

    /// Whether the server answers.
    bool IsInternet { get; }
}
