/*
 * Executes a command through nested strategies: the innermost turns the command's callbacks into a
 * result that can be awaited, and the others wrap a further strategy and act around it. A call
 * passes inward through the wrappers, and its result comes back outward unchanged. Popups are
 * awaited on that way, so the next layer out sees the result after the player has closed them. The
 * retry layer may pass the same command object inward many times, so a round must not leave
 * listeners behind that would answer in the next.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Net;

/// Runs a command once and waits for it.
public sealed class OrdinaryNetworkCommandExecutionStrategy : INetworkCommandExecutionStrategy
{
    public async Task<ExecutionOperationResult<TResponse>> ExecuteAsync<TRequest, TResponse>(
        BaseCommand<TRequest, TResponse> command, Action<ulong, int>? onProgress = null)
        where TRequest : class where TResponse : class
    {
        // The first callback decides. With TrySetResult a second one is ignored, where SetResult
        // would throw into the command that raised it.
        var outcome = new TaskCompletionSource<ExecutionOperationResult<TResponse>>();
        command.OnResponse.AddOnce(response => outcome.TrySetResult(ExecutionOperationResult<TResponse>.Success(response)));
        command.OnError.AddOnce((error, _) => outcome.TrySetResult(ExecutionOperationResult<TResponse>.Failed(error)));
        if (onProgress is not null) command.OnProgress.AddListener(onProgress);
        // The listeners are added before this, so that a reply given during Execute itself is not
        // lost.
        command.Execute();
        var result = await outcome.Task;
        // After an error the response listener is still waiting, and the progress listener stays
        // in either case. Left in place, they would be called again when the same command is
        // retried, and progress would be reported twice.
        command.OnResponse.RemoveAllListeners();
        command.OnProgress.RemoveAllListeners();
        return result;
    }
}

/// Covers the screen while the command runs.
public sealed class FadeStrategyWrapper(INetworkCommandExecutionStrategy strategy, ICreateControllerCommand createControllerCommand)
    : INetworkCommandExecutionStrategy
{
    public async Task<ExecutionOperationResult<TResponse>> ExecuteAsync<TRequest, TResponse>(
        BaseCommand<TRequest, TResponse> command, Action<ulong, int>? onProgress = null)
        where TRequest : class where TResponse : class
    {
        using var overlay = createControllerCommand.Execute<IProcessingOverlayController>();
        using var shown = overlay.Show();
        // The await matters: handing back the bare task would dispose the overlay as soon as the
        // call had started. Both are disposed when the call ends, also by an exception, the shown
        // state before its controller.
        return await strategy.ExecuteAsync(command, onProgress);
    }
}

/// Tells the player what a reply means, one message for each condition that holds.
public sealed class InfoModalIfConditionStrategyWrapper(
    INetworkCommandExecutionStrategy strategy,
    IPopupsManager popupsManager,
    IReadOnlyList<(Predicate<object> Condition, InfoModalSetup ModalSetup)> conditions) : INetworkCommandExecutionStrategy
{
    public async Task<ExecutionOperationResult<TResponse>> ExecuteAsync<TRequest, TResponse>(
        BaseCommand<TRequest, TResponse> command, Action<ulong, int>? onProgress = null)
        where TRequest : class where TResponse : class
    {
        var result = await strategy.ExecuteAsync(command, onProgress);
        // Without a response there is nothing to test, so errors and empty successes pass through
        // without a message.
        if (result.Response is not { } response) return result;
        foreach (var (condition, modalSetup) in conditions)
            if (condition(response))
                await popupsManager.TellAsync(modalSetup);
        return result;
    }
}

/// Tells the player what went wrong. Without a valid session the game starts anew, or ends where another device plays.
public sealed class InfoModalIfFailedStrategyWrapper(
    INetworkCommandExecutionStrategy strategy,
    IPopupsManager popupsManager,
    IReadOnlyDictionary<ErrorCode, InfoModalSetup> errorModalsInfoDataMap) : INetworkCommandExecutionStrategy
{
    public async Task<ExecutionOperationResult<TResponse>> ExecuteAsync<TRequest, TResponse>(
        BaseCommand<TRequest, TResponse> command, Action<ulong, int>? onProgress = null)
        where TRequest : class where TResponse : class
    {
        var result = await strategy.ExecuteAsync(command, onProgress);
        switch (result.Error?.Code)
        {
            // This means that there is no error at all. An error with the code Unknown (0) is not
            // null and gets a message below.
            case null: break;
            // A login that is refused would be refused again after every new start: that is for its caller to ask the player about.
            case ErrorCode.Unauthorized when !command.IsAuthorizationCommand: await Scenes.Load(SceneNames.Bootstrap).Done; break;
            case ErrorCode.SessionKilled: await SessionEnd.TellAndQuitAsync(popupsManager); break;
            // A refused login lands here too: with 401 and an authorization command the guard
            // above is false, so the player gets a message and no restart.
            case { } code: await popupsManager.TellAsync(MessageFor(code)); break;
        }
        return result;
    }

    /// <summary>
    /// Looks for the code's own message, then for the general one kept under Unknown, then for the
    /// preset. A 502 with no entry of its own thus shows the Unknown message.
    /// </summary>
    InfoModalSetup MessageFor(ErrorCode code) =>
        errorModalsInfoDataMap.GetValueOrDefault(code)
        ?? errorModalsInfoDataMap.GetValueOrDefault(ErrorCode.Unknown)
        ?? ModalsPresets.GenericErrorModalSetup;
}

/// For calls without which the game can't go on: the player tries again until there is a reply, or leaves.
public sealed class RetryOrQuitModalUntilSuccessStrategyWrapper(
    INetworkCommandExecutionStrategy strategy,
    IPopupsManager popupsManager,
    InfoModalSetup modalSetup) : INetworkCommandExecutionStrategy
{
    public async Task<ExecutionOperationResult<TResponse>> ExecuteAsync<TRequest, TResponse>(
        BaseCommand<TRequest, TResponse> command, Action<ulong, int>? onProgress = null)
        where TRequest : class where TResponse : class
    {
        while (true)
        {
            var result = await strategy.ExecuteAsync(command, onProgress);
            // Success is judged by the response, not by the absence of an error: a reply without
            // content also leads to another round. Errors therefore stay inside this loop, and the
            // caller never gets them.
            if (result.Response is not null) return result;
            // The popup's answer isn't read here. Once the wait is over, the loop executes the
            // command again, with no limit on the rounds.
            await popupsManager.OpenWithResult<IRetryPopupController, bool, InfoModalData>(modalSetup.Data).AsOverlay().WaitForResult();
        }
    }
}

static class MessagePopups
{
    public static async Task TellAsync(this IPopupsManager popupsManager, InfoModalSetup modalSetup)
    {
        // OnClose runs after the popup has closed completely, so it may open another one. If it
        // throws, the exception reaches the strategy that is telling the player, and the result of
        // the call is lost to the caller.
        await popupsManager.Open<IInformationPopupController, InfoModalData>(modalSetup.Data).AsOverlay().WaitForCloseCompleteAsync();
        modalSetup.OnClose?.Invoke();
    }
}
