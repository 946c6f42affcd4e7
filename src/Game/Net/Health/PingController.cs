using KestovarWords.Framework;

namespace KestovarWords.Net;

/// Keeps asking the server how it is: at ease while it answers, soon again while it doesn't.
public sealed class PingController
{
    const float OnlineInterval = 10, OfflineInterval = 1;

    readonly BaseTimer _pingTimer;
    bool _isServerMaintenance;
    bool _isPinging;
    Action<PingStatusType>? _onAnswer;

    /// Online, and in maintenance.
    public event Action<bool, bool>? ServerConnectionChanged;

    public event Action? OnClientUpdateRequireEvent;

    public bool IsServerOnline { get; private set; }

    public PingController(IPersistentRoot persistentRoot)
    {
        _pingTimer = new BaseTimer(() => Ping()) { IsLoop = true };
        persistentRoot.Updated += _pingTimer.Update;
    }

    public void Initialize(float delay)
    {
        if (!_pingTimer.IsEnabled) _pingTimer.Start(delay);
    }

    /// Asks now. A ping under way answers for this one too: a silent server takes longer than the interval, and pings would pile up before
    /// everything else.
    public void Ping(Action<PingStatusType>? onAnswer = null)
    {
        // Nobody has said yet where the server is, or there is none.
        if (Url.WebServerUrl.Length == 0)
        {
            onAnswer?.Invoke(PingStatusType.None);
            return;
        }
        _onAnswer += onAnswer;
        if (_isPinging) return;
        _isPinging = true;
        var command = new PingCommand();
        command.OnResponse.AddOnce(reply =>
        {
            var status = reply?.Status ?? PingStatusType.None;
            Answer(online: true, status);
            if (status == PingStatusType.ForceUpdate) OnClientUpdateRequireEvent?.Invoke();
        });
        // With one of these the server itself has refused, so it is there.
        command.OnError.AddOnce((error, _) => Answer((long)error.Code is > 400 and < 500));
        command.Execute();
    }

    void Answer(bool online) => Answer(online, online ? PingStatusType.Available : PingStatusType.None);

    void Answer(bool online, PingStatusType status)
    {
        _isPinging = false;
        ChangeServerState(online, status == PingStatusType.Maintenance);
        var waiting = _onAnswer;
        _onAnswer = null;
        waiting?.Invoke(status);
    }

    void ChangeServerState(bool online, bool maintenance)
    {
        var changed = (online, maintenance) != (IsServerOnline, _isServerMaintenance);
        (IsServerOnline, _isServerMaintenance) = (online, maintenance);
        _pingTimer.TickTime = online ? OnlineInterval : OfflineInterval;
        if (changed) ServerConnectionChanged?.Invoke(online, maintenance);
    }
}
