/*
 * Stands for a connection that is there from the beginning, with a server whose availability a
 * test may switch.
 */
using KestovarWords.Net;

namespace KestovarWords.Tests;

/// For what asks for a connection before it does anything.
sealed class ConnectionStandIn : IConnectionListener
{
    /// <summary>
    /// The empty accessors drop their handlers, so changing IsServerAvailable notifies nobody.
    /// </summary>
    public event Action<bool>? ConnectionChangedEvent { add { } remove { } }
    public event Action<bool>? ServerAvailabilityChangedEvent { add { } remove { } }
    public event Action? ClientVersionUpdateNeedsEvent { add { } remove { } }
    public event Action? SuccessNetworkCommandEvent { add { } remove { } }

    public bool IsServerAvailable { get; set; } = true;
    public bool IsConnected => true;
    public bool IsPlayedElsewhere => false;
    public void OnSessionTimerEnd() { }
    public Task<PingStatusType> ForceCheckConnection() => Task.FromResult(PingStatusType.None);
}
