/*
 * Decides command by command what goes out, by two states: what the last ping found and whether a
 * login has succeeded. Construct comes before all else, as it hooks up the transport and the
 * pings. A login command that succeeds connects; an unauthorized call or the end of the session
 * timer disconnects. A command that fails while connected brings on a ping, whose answer renews
 * the first state.
 */
namespace KestovarWords.Net;

/// Lets commands through while the server answers and knows the player, and refuses them at once otherwise.
public sealed class LazyServerNetworkManager : INetworkManager, IConnectionListener
{
    const float FirstPingDelay = 3;

    IClient _transportClient = null!;
    PingController _pingController = null!;

    public event Action<bool>? ConnectionChangedEvent;
    public event Action<bool>? ServerAvailabilityChangedEvent;
    public event Action? ClientVersionUpdateNeedsEvent;
    public event Action? SuccessNetworkCommandEvent;

    /// Also while the server says that it is in maintenance.
    public bool IsServerAvailable => _pingController.IsServerOnline;

    /// Whether the player is logged in.
    public bool IsConnected { get; private set; }

    public bool IsPlayedElsewhere { get; private set; }

    public void Construct(IClient transportClient, PingController pingController)
    {
        (_transportClient, _pingController) = (transportClient, pingController);
        _transportClient.ConnectionFailed += TransportClientOnConnectionFailed;
        _transportClient.Unauthorized += TransportClientOnUnauthorized;
        // Maintenance is told as false although IsServerAvailable stays true, so a change from
        // offline to maintenance raises false and still opens the gate.
        _pingController.ServerConnectionChanged += (online, maintenance) => ServerAvailabilityChangedEvent?.Invoke(online && !maintenance);
        _pingController.OnClientUpdateRequireEvent += () => ClientVersionUpdateNeedsEvent?.Invoke();
        _pingController.Initialize(FirstPingDelay);
        _pingController.Ping();
    }

    public void ExecuteCommand(ICommand command)
    {
        // Only a ping's answer can open the gate, so pings held back by it would keep it shut for
        // good.
        if (command is PingCommand)
        {
            command.ExecuteNetworkCommand(null);
        }
        else if (IsServerAvailable && (IsConnected || !command.NeedsSession))
        {
            command.OnExecutionComplete += success => OnCommandCompleted(command, success);
            command.ExecuteNetworkCommand(null);
        }
        else
        {
            // Also the answer when the server is there but the command needs a session and the
            // player isn't logged in.
            command.ExecuteError(ErrorOf(ConnectionErrorType.ServerUnavailable));
        }
    }

    public void OnSessionTimerEnd() => SetConnected(false);

    public Task<PingStatusType> ForceCheckConnection()
    {
        // SetResult throws when called twice; the controller forgets its callbacks before it calls
        // them, so each runs once.
        var answer = new TaskCompletionSource<PingStatusType>();
        _pingController.Ping(answer.SetResult);
        return answer.Task;
    }

    void OnCommandCompleted(ICommand command, bool success)
    {
        if (!success)
        {
            if (IsConnected) ForceCheckConnection();
            return;
        }
        if (IsConnected) SuccessNetworkCommandEvent?.Invoke();
        else if (command.IsAuthorizationCommand) SetConnected(true);
    }

    void TransportClientOnConnectionFailed(ConnectionErrorType type, ICommand command) => command.ExecuteError(ErrorOf(type));

    void TransportClientOnUnauthorized(ServiceOperationError error)
    {
        // Set before the event goes out, so that its handlers can already read why the session
        // ended.
        IsPlayedElsewhere = error.Code == ErrorCode.SessionKilled;
        SetConnected(false);
    }

    void SetConnected(bool connected)
    {
        if (IsConnected == connected) return;
        IsConnected = connected;
        if (connected) IsPlayedElsewhere = false;
        ConnectionChangedEvent?.Invoke(connected);
    }

    /// <summary>
    /// Types without an arm of their own become ConnectionError, and Data keeps them apart: a
    /// refusal at the gate carries "ServerUnavailable".
    /// </summary>
    static ServiceOperationError ErrorOf(ConnectionErrorType type) => new()
    {
        Code = type switch
        {
            ConnectionErrorType.ServerMaintenance => ErrorCode.ServiceUnavailable,
            ConnectionErrorType.TimeoutExceeded => ErrorCode.CommandTimeout,
            _ => ErrorCode.ConnectionError,
        },
        Data = type.ToString(),
    };
}
