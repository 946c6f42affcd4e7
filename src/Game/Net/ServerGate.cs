using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Net;

/// Refuses at once the calls that can't succeed: it keeps asking how the server is, and knows whether the player is logged in.
public sealed class ServerGate : INetworkCommandExecutionStrategy, IConnectionListener
{
    const float FirstInterval = 3, OnlineInterval = 10, OfflineInterval = 1;

    readonly WebClient _client;
    float _pingInterval = FirstInterval;
    bool _isMaintenance;
    Task<PingStatusType> _ping = Task.FromResult(PingStatusType.None);

    public event Action<bool>? ConnectionChangedEvent;
    public event Action<bool>? ServerAvailabilityChangedEvent;
    public event Action? ClientVersionUpdateNeedsEvent;
    public event Action? SuccessNetworkCommandEvent;

    /// Also while the server says that it is in maintenance.
    public bool IsServerAvailable { get; private set; }

    /// Whether the player is logged in.
    public bool IsConnected { get; private set; }

    public bool IsPlayedElsewhere { get; private set; }

    public ServerGate(WebClient client)
    {
        _client = client;
        KeepPingingAsync().AvoidUnobserved();
    }

    public async Task<ExecutionOperationResult<TResponse>> ExecuteAsync<TResponse>(NetworkCommand<TResponse> command, Action<ulong, int>? onProgress)
        where TResponse : class
    {
        if (!IsServerAvailable || !IsConnected && command.NeedsSession)
            return ExecutionOperationResult<TResponse>.Failed(new ConnectionFailure(ConnectionErrorType.ServerUnavailable));
        var result = await SendAsync(command, () => !IsServerAvailable, onProgress);
        // What it means for the connection comes first: whoever waits for the reply may send the next call at once.
        if (result.Error is null)
        {
            if (!command.IsSuccess(result.Response)) return result;
            if (IsConnected) Tell(() => SuccessNetworkCommandEvent?.Invoke());
            else if (command.OpensSession) SetConnected(true);
        }
        else if (IsConnected && result.Error is not ConnectionFailure)
        {
            ForceCheckConnection().AvoidUnobserved();
        }
        return result;
    }

    public void OnSessionTimerEnd() => SetConnected(false);

    /// A ping under way answers for this one too: a silent server takes longer than the interval, and pings would pile up before everything else.
    public Task<PingStatusType> ForceCheckConnection() => _ping.IsCompleted ? _ping = PingAsync() : _ping;

    async Task KeepPingingAsync()
    {
        while (true)
        {
            ForceCheckConnection().AvoidUnobserved();
            var start = Time.Now;
            await Frames.Until(() => Time.Now - start >= _pingInterval);
        }
    }

    async Task<PingStatusType> PingAsync()
    {
        // Nobody has said yet where the server is, or there is none.
        if (Url.WebServerUrl.Length == 0) return PingStatusType.None;
        var result = await SendAsync(new PingCommand(), static () => false, null);
        // With one of these the server itself has refused, so it is there.
        var isRefused = (long?)result.Error?.Code is > 400 and < 500;
        var status = isRefused ? PingStatusType.Available : result.Response?.Status ?? PingStatusType.None;
        SetServerState(result.Error is null || isRefused, status == PingStatusType.Maintenance);
        if (status == PingStatusType.ForceUpdate) Tell(() => ClientVersionUpdateNeedsEvent?.Invoke());
        return status;
    }

    async Task<ExecutionOperationResult<TResponse>> SendAsync<TResponse>(
        NetworkCommand<TResponse> command, Func<bool> isServerGone, Action<ulong, int>? onProgress)
        where TResponse : class
    {
        var result = await _client.SendAsync(command, isServerGone, onProgress is null ? null : (bytes, length) => Tell(() => onProgress(bytes, length)));
        if (result.Error?.Code is ErrorCode.Unauthorized or ErrorCode.SessionKilled)
        {
            IsPlayedElsewhere |= result.Error.Code == ErrorCode.SessionKilled;
            SetConnected(false);
        }
        return result;
    }

    void SetServerState(bool isAvailable, bool isMaintenance)
    {
        var isNews = (isAvailable, isMaintenance) != (IsServerAvailable, _isMaintenance);
        (IsServerAvailable, _isMaintenance) = (isAvailable, isMaintenance);
        _pingInterval = isAvailable ? OnlineInterval : OfflineInterval;
        if (isNews) Tell(() => ServerAvailabilityChangedEvent?.Invoke(isAvailable && !isMaintenance));
    }

    void SetConnected(bool isConnected)
    {
        if (IsConnected == isConnected) return;
        IsConnected = isConnected;
        if (isConnected) IsPlayedElsewhere = false;
        Tell(() => ConnectionChangedEvent?.Invoke(isConnected));
    }

    /// What fails in a listener is no matter of the call that has brought the news.
    static void Tell(Action news)
    {
        try
        {
            news();
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }
}

/// Asks the server how it is.
sealed class PingCommand : PostCommand<PingRequestDTO, PingResponseDTO>
{
    public PingCommand() : base(Url.Service.Ping, new PingRequestDTO { ClientVersion = Application.Version }) => Patience = TimeSpan.FromSeconds(5);
}
