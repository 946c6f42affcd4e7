using KestovarWords.Data;

namespace KestovarWords.Net;

/// Keeps asking the server how it is: at ease while it answers, soon again while it doesn't.
public sealed class PingController
{
    const float OnlineInterval = 10, OfflineInterval = 1;

    readonly CommandFactory _commandFactory;
    readonly BaseTimer _pingTimer;
    bool _isServerMaintenance;
    int _waitingPings;

    /// Online, and in maintenance.
    public event Action<bool, bool>? ServerConnectionChanged;

    public event Action? OnClientUpdateRequireEvent;

    public bool IsServerOnline { get; private set; }

    public PingController(IPersistentRoot persistentRoot, CommandFactory commandFactory)
    {
        _commandFactory = commandFactory;
        _pingTimer = new BaseTimer(ExecutePing) { IsLoop = true };
        persistentRoot.Updated += _pingTimer.Update;
    }

    public void Initialize(float delay)
    {
        if (!_pingTimer.IsEnabled) _pingTimer.Start(delay);
    }

    /// Asks now, beside the timer.
    public void ForcePing(Action<PingStatusType>? onComplete)
    {
        var command = _commandFactory.Create<PingCommand>();
        command.OnResponse.AddOnce(reply =>
        {
            _waitingPings--;
            var status = reply?.Status ?? PingStatusType.None;
            ChangeServerState(online: true, maintenance: status == PingStatusType.Maintenance);
            onComplete?.Invoke(status);
            if (status == PingStatusType.ForceUpdate) OnClientUpdateRequireEvent?.Invoke();
        });
        command.OnError.AddOnce((error, _) =>
        {
            _waitingPings--;
            // With one of these the server itself has refused, so it is there.
            ChangeServerState(online: (long)error.Code is > 400 and < 500, maintenance: false);
            onComplete?.Invoke(IsServerOnline ? PingStatusType.Available : PingStatusType.None);
        });
        _waitingPings++;
        command.Execute();
    }

    void ExecutePing()
    {
        // Pings to a silent server take longer than the interval; they would pile up before everything else.
        if (_waitingPings == 0) ForcePing(null);
    }

    void ChangeServerState(bool online, bool maintenance)
    {
        var changed = (online, maintenance) != (IsServerOnline, _isServerMaintenance);
        (IsServerOnline, _isServerMaintenance) = (online, maintenance);
        _pingTimer.TickTime = online ? OnlineInterval : OfflineInterval;
        if (changed) ServerConnectionChanged?.Invoke(online, maintenance);
    }
}
