using KestovarWords.Framework;

namespace KestovarWords.Net;

/// Runs a command and gives its reply or its error, never an exception for what the server or the network did.
public interface INetworkCommandExecutionStrategy
{
    /// On the way it tells how many bytes have come, and how many there will be.
    Task<ExecutionOperationResult<TResponse>> ExecuteAsync<TResponse>(NetworkCommand<TResponse> command, Action<ulong, int>? onProgress = null)
        where TResponse : class;
}

/// The reply or the error of a call. A success without a body has neither.
public sealed class ExecutionOperationResult<TResponse> where TResponse : class
{
    public TResponse? Response { get; private init; }
    public ServiceOperationError? Error { get; private init; }

    public static ExecutionOperationResult<TResponse> Success(TResponse? response) => new() { Response = response };

    public static ExecutionOperationResult<TResponse> Failed(ServiceOperationError error) => new() { Error = error };
}

/// What the player sees of a call: put together for each command, forgotten with Build.
public interface INetworkCommandExecutionStrategyBuilder
{
    INetworkCommandExecutionStrategyBuilder WithInfoModalIfFailedForError(ErrorCode errorCode, InfoModalSetup modalSetup);
    INetworkCommandExecutionStrategyBuilder WithRetryOrQuitModalUnlessSuccess(InfoModalSetup modalSetup);
    INetworkCommandExecutionStrategyBuilder WithInfoModalIfFailed(InfoModalSetup modalSetup);
    INetworkCommandExecutionStrategyBuilder WithInfoModalIfCondition(Predicate<object> condition, InfoModalSetup modalSetup);
    INetworkCommandExecutionStrategyBuilder WithLoadingFade();
    INetworkCommandExecutionStrategy Build();
}

public static class NetworkCommandExecutionStrategyBuilderPresetsExtensions
{
    public static INetworkCommandExecutionStrategyBuilder WithCommonErrorsHandling(this INetworkCommandExecutionStrategyBuilder builder) => builder
        .WithInfoModalIfFailedForError(ErrorCode.ServiceMaintenanceMode, ModalsPresets.ServerMaintenanceErrorModalSetup)
        .WithInfoModalIfFailedForError(ErrorCode.ConnectionError, ModalsPresets.ConnectionErrorModalSetup);

    public static INetworkCommandExecutionStrategyBuilder WithDefaultHandling(
        this INetworkCommandExecutionStrategyBuilder builder, InfoModalSetup? modalSetup = null) =>
        builder.WithLoadingFade().WithCommonErrorsHandling().WithInfoModalIfFailed(modalSetup ?? ModalsPresets.GenericErrorModalSetup);

    public static INetworkCommandExecutionStrategyBuilder WithDefaultHandlingAndRetry(
        this INetworkCommandExecutionStrategyBuilder builder, InfoModalSetup? modalSetup = null) =>
        builder.WithLoadingFade().WithCommonErrorsHandling().WithRetryOrQuitModalUnlessSuccess(modalSetup ?? ModalsPresets.GenericErrorModalSetup);
}
