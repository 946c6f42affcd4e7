/*
 * Collects options through chained calls and turns them into one nested strategy in Build, which
 * then resets the builder for the next use. The order of the With calls doesn't affect how the
 * layers are nested; it matters just among the conditions, whose messages appear in the order they
 * were added.
 */
using KestovarWords.Framework;

namespace KestovarWords.Net;

/// Puts the layers together, in an order of its own: trying again is outermost, the fade covers only the call itself.
public sealed class NetworkCommandExecutionStrategyBuilder(IPopupsManager popupsManager, ICreateControllerCommand createControllerCommand)
    : INetworkCommandExecutionStrategyBuilder
{
    bool _loadingFade;
    InfoModalSetup? _retryOrQuitModalSetup;
    /// <summary>
    /// Build hands this very dictionary to the strategy and puts a new one here, as it does with
    /// the list below. Clearing them instead would empty the strategy just built.
    /// </summary>
    Dictionary<ErrorCode, InfoModalSetup> _errorsModalsDataMap = [];
    List<(Predicate<object> Condition, InfoModalSetup ModalSetup)> _infoModalConditions = [];

    public INetworkCommandExecutionStrategyBuilder WithInfoModalIfFailedForError(ErrorCode errorCode, InfoModalSetup modalSetup)
    {
        // A second message for the same code throws. Unknown is also the key of
        // WithInfoModalIfFailed, so one build can't use both for it.
        _errorsModalsDataMap.Add(errorCode, modalSetup);
        return this;
    }

    public INetworkCommandExecutionStrategyBuilder WithRetryOrQuitModalUnlessSuccess(InfoModalSetup modalSetup)
    {
        // Unlike the error messages, a second call replaces the first.
        _retryOrQuitModalSetup = modalSetup;
        return this;
    }

    /// For all errors that have no message of their own.
    public INetworkCommandExecutionStrategyBuilder WithInfoModalIfFailed(InfoModalSetup modalSetup)
    {
        if (!_errorsModalsDataMap.TryAdd(ErrorCode.Unknown, modalSetup))
            throw new InvalidOperationException("Trying to use WithInfoModalIfFailed twice for the one strategy");
        return this;
    }

    public INetworkCommandExecutionStrategyBuilder WithInfoModalIfCondition(Predicate<object> condition, InfoModalSetup modalSetup)
    {
        _infoModalConditions.Add((condition, modalSetup));
        return this;
    }

    public INetworkCommandExecutionStrategyBuilder WithLoadingFade()
    {
        _loadingFade = true;
        return this;
    }

    /// <summary>
    /// With everything set, the retry layer holds the error messages, these hold the conditions,
    /// then come the fade and the plain call. The fade is thus gone before a popup opens, and a
    /// failed round shows its error message before the question whether to retry. Without any error
    /// message set, the layer that handles Unauthorized and SessionKilled is left out as well.
    /// </summary>
    public INetworkCommandExecutionStrategy Build()
    {
        INetworkCommandExecutionStrategy strategy = new OrdinaryNetworkCommandExecutionStrategy();
        if (_loadingFade) strategy = new FadeStrategyWrapper(strategy, createControllerCommand);
        if (_infoModalConditions.Count > 0) strategy = new InfoModalIfConditionStrategyWrapper(strategy, popupsManager, _infoModalConditions);
        if (_errorsModalsDataMap.Count > 0) strategy = new InfoModalIfFailedStrategyWrapper(strategy, popupsManager, _errorsModalsDataMap);
        if (_retryOrQuitModalSetup is { } retry) strategy = new RetryOrQuitModalUntilSuccessStrategyWrapper(strategy, popupsManager, retry);
        (_loadingFade, _retryOrQuitModalSetup, _errorsModalsDataMap, _infoModalConditions) = (false, null, [], []);
        return strategy;
    }
}
