using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Net;

public sealed class NetworkCommandExecutionStrategyBuilder(
    INetworkCommandExecutionStrategy server, IPopupsManager popupsManager, ICreateControllerCommand createControllerCommand, SessionEnd sessionEnd)
    : INetworkCommandExecutionStrategyBuilder
{
    ExecutionStrategy _next = new(server, popupsManager, createControllerCommand, sessionEnd);

    public INetworkCommandExecutionStrategyBuilder WithInfoModalIfFailedForError(ErrorCode errorCode, InfoModalSetup modalSetup)
    {
        _next.ErrorMessages.Add(errorCode, modalSetup);
        return this;
    }

    public INetworkCommandExecutionStrategyBuilder WithRetryOrQuitModalUnlessSuccess(InfoModalSetup modalSetup)
    {
        _next.RetryMessage = modalSetup;
        return this;
    }

    /// For all errors that have no message of their own.
    public INetworkCommandExecutionStrategyBuilder WithInfoModalIfFailed(InfoModalSetup modalSetup)
    {
        if (!_next.ErrorMessages.TryAdd(ErrorCode.Unknown, modalSetup))
            throw new InvalidOperationException("Trying to use WithInfoModalIfFailed twice for the one strategy");
        return this;
    }

    public INetworkCommandExecutionStrategyBuilder WithInfoModalIfCondition(Predicate<object> condition, InfoModalSetup modalSetup)
    {
        _next.ReplyMessages.Add((condition, modalSetup));
        return this;
    }

    public INetworkCommandExecutionStrategyBuilder WithLoadingFade()
    {
        _next.HasFade = true;
        return this;
    }

    public INetworkCommandExecutionStrategy Build()
    {
        var built = _next;
        _next = new ExecutionStrategy(server, popupsManager, createControllerCommand, sessionEnd);
        return built;
    }
}

/// Covers the screen while a call is under way, then tells the player what came of it, then lets them try again: each only where it was asked for.
sealed class ExecutionStrategy(
    INetworkCommandExecutionStrategy server, IPopupsManager popupsManager, ICreateControllerCommand createControllerCommand, SessionEnd sessionEnd)
    : INetworkCommandExecutionStrategy
{
    public bool HasFade { get; set; }

    /// What a reply may have to say. Every message shows whose condition holds.
    public List<(Predicate<object> Condition, InfoModalSetup Message)> ReplyMessages { get; } = [];

    /// Without any, errors are for the caller alone.
    public Dictionary<ErrorCode, InfoModalSetup> ErrorMessages { get; } = [];

    /// For calls without which the game can't go on: the player tries again until there is a reply, or leaves.
    public InfoModalSetup? RetryMessage { get; set; }

    public async Task<ExecutionOperationResult<TResponse>> ExecuteAsync<TResponse>(NetworkCommand<TResponse> command, Action<ulong, int>? onProgress)
        where TResponse : class
    {
        while (true)
        {
            var result = await SendAsync(command, onProgress);
            if (result.Response is { } response)
                foreach (var (condition, message) in ReplyMessages)
                    if (condition(response))
                        await TellAsync(message);
            // Also a call of which the player sees nothing may be the first to hear of it.
            if (result.Error?.Code == ErrorCode.SessionKilled) await sessionEnd.TellAndQuitAsync();
            else if (result.Error is { } error && ErrorMessages.Count > 0) await ExplainAsync(error.Code, command.OpensSession);
            if (result.Response is not null || RetryMessage is not { } retry) return result;
            await popupsManager.OpenWithResult<IRetryPopupController, bool, InfoModalData>(retry.Data).AsOverlay().WaitForResult();
        }
    }

    async Task<ExecutionOperationResult<TResponse>> SendAsync<TResponse>(NetworkCommand<TResponse> command, Action<ulong, int>? onProgress)
        where TResponse : class
    {
        using var overlay = HasFade ? createControllerCommand.Execute<IProcessingOverlayController>() : null;
        using var shown = overlay?.Show();
        return await server.ExecuteAsync(command, onProgress);
    }

    /// Without a valid session the game starts anew.
    Task ExplainAsync(ErrorCode code, bool isLogin) => code switch
    {
        // A login that is refused would be refused again after every new start: that is for its caller to ask the player about.
        ErrorCode.Unauthorized when !isLogin => Scenes.Load(SceneNames.Bootstrap).Done,
        _ => TellAsync(
            ErrorMessages.GetValueOrDefault(code) ?? ErrorMessages.GetValueOrDefault(ErrorCode.Unknown) ?? ModalsPresets.GenericErrorModalSetup),
    };

    async Task TellAsync(InfoModalSetup message)
    {
        await popupsManager.Open<IInformationPopupController, InfoModalData>(message.Data).AsOverlay().WaitForCloseCompleteAsync();
        message.OnClose?.Invoke();
    }
}
