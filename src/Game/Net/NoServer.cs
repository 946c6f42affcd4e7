/*
 * Plays the connection, the strategy builder and the strategy in one object, so that callers need
 * no branch of their own for a game without a server. Each step of the builder and Build return
 * this same object, and a call ends at once with a connection error. It holds no state, so one
 * instance can serve many callers.
 */
using KestovarWords.Data;
using KestovarWords.Framework;

namespace KestovarWords.Net;

/// The game on its own: nobody answers, and everything stays on this machine.
public sealed class NoServer : IConnectionListener, INetworkCommandExecutionStrategyBuilder, INetworkCommandExecutionStrategy
{
    /// <summary>
    /// Handlers are dropped, not kept: the states below never change, so there is nothing to tell
    /// them.
    /// </summary>
    public event Action<bool>? ConnectionChangedEvent { add { } remove { } }
    public event Action<bool>? ServerAvailabilityChangedEvent { add { } remove { } }
    public event Action? ClientVersionUpdateNeedsEvent { add { } remove { } }
    public event Action? SuccessNetworkCommandEvent { add { } remove { } }

    /// <summary>
    /// With this, OpenPageCommand shows the connection message for pages on the server and doesn't
    /// open them.
    /// </summary>
    public bool IsServerAvailable => false;
    public bool IsConnected => false;

    public void OnSessionTimerEnd() { }

    /// <summary>
    /// Already complete, with the same status that PingController gives when there is no server
    /// address.
    /// </summary>
    public Task<PingStatusType> ForceCheckConnection() => Task.FromResult(PingStatusType.None);

    /// <summary>
    /// The messages are let go, so a failed call shows the player nothing from here and the caller
    /// must handle the error.
    /// </summary>
    public INetworkCommandExecutionStrategyBuilder WithInfoModalIfFailedForError(ErrorCode errorCode, InfoModalSetup modalSetup) => this;
    public INetworkCommandExecutionStrategyBuilder WithRetryOrQuitModalUnlessSuccess(InfoModalSetup modalSetup) => this;
    public INetworkCommandExecutionStrategyBuilder WithInfoModalIfFailed(InfoModalSetup modalSetup) => this;
    public INetworkCommandExecutionStrategyBuilder WithInfoModalIfCondition(Predicate<object> condition, InfoModalSetup modalSetup) => this;
    public INetworkCommandExecutionStrategyBuilder WithLoadingFade() => this;
    public INetworkCommandExecutionStrategy Build() => this;

    public Task<ExecutionOperationResult<TResponse>> ExecuteAsync<TRequest, TResponse>(
        BaseCommand<TRequest, TResponse> command, Action<ulong, int>? onProgress = null)
        where TRequest : class where TResponse : class =>
        Task.FromResult(ExecutionOperationResult<TResponse>.Failed(new ServiceOperationError { Code = ErrorCode.ConnectionError }));
}
