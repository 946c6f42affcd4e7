/*
 * Runs commands against a function given by the test and hands back finished tasks. The same
 * object is builder and strategy, so conditions added while building are still there when
 * ExecuteAsync checks them against a reply and collects their messages.
 */
using KestovarWords.Framework;
using KestovarWords.Net;

namespace KestovarWords.Tests;

/// Answers the game's calls at once, without a network: with a reply or with an error.
sealed class ServerStandIn(Func<object?, object?> answer) : INetworkCommandExecutionStrategyBuilder, INetworkCommandExecutionStrategy
{
    /// <summary>
    /// Kept for the life of the object, so a condition added for one command is also checked
    /// against the replies to later ones.
    /// </summary>
    readonly List<(Predicate<object> Condition, InfoModalSetup Message)> _conditions = [];

    /// What the player was told.
    public List<InfoModalSetup> Messages { get; } = [];

    public Task<ExecutionOperationResult<TResponse>> ExecuteAsync<TResponse>(NetworkCommand<TResponse> command, Action<ulong, int>? onProgress)
        where TResponse : class
    {
        // Requests and replies travel as text, as on the real road.
        var answered = answer(command.Request is { } request ? GameJson.Read(GameJson.Write(request), request.GetType()) : null);
        // An error returns before the conditions are looked at, so it adds no message.
        if (answered is ServiceOperationError error) return Task.FromResult(ExecutionOperationResult<TResponse>.Failed(error));
        var reply = GameJson.Read<TResponse>(GameJson.Write(answered));
        if (reply is not null) Messages.AddRange(_conditions.Where(check => check.Condition(reply)).Select(check => check.Message));
        return Task.FromResult(ExecutionOperationResult<TResponse>.Success(reply));
    }

    public INetworkCommandExecutionStrategyBuilder WithInfoModalIfCondition(Predicate<object> condition, InfoModalSetup modalSetup)
    {
        _conditions.Add((condition, modalSetup));
        return this;
    }

    /// <summary>
    /// This setting and the ones below are accepted to keep the chain going, but have no effect.
    /// </summary>
    public INetworkCommandExecutionStrategyBuilder WithInfoModalIfFailedForError(ErrorCode errorCode, InfoModalSetup modalSetup) => this;
    public INetworkCommandExecutionStrategyBuilder WithRetryOrQuitModalUnlessSuccess(InfoModalSetup modalSetup) => this;
    public INetworkCommandExecutionStrategyBuilder WithInfoModalIfFailed(InfoModalSetup modalSetup) => this;
    public INetworkCommandExecutionStrategyBuilder WithLoadingFade() => this;
    public INetworkCommandExecutionStrategy Build() => this;
}
