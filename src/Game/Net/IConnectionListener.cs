namespace KestovarWords.Net;

/// Whether there is a network and a server that answers.
public interface IConnectionListener
{
    event Action<bool>? ConnectionChangedEvent;
    event Action<bool>? ServerAvailabilityChangedEvent;
    event Action? ClientVersionUpdateNeedsEvent;
    event Action? SuccessNetworkCommandEvent;

    bool IsServerAvailable { get; }
    bool IsConnected { get; }

    /// The session was lost to another device of the player: this game is about to end.
    bool IsPlayedElsewhere { get; }

    void OnSessionTimerEnd();
    Task<PingStatusType> ForceCheckConnection();
}
