/*
 * Follows the connection listener's events, tells the player about them, and leads back to the
 * bootstrap scene when the connection is lost. A connection that drops while the server is
 * available, or a server that returns while the connection is still down, starts ReconnectAsync.
 * That asks with a popup at once if SetReconnectEnabled has allowed it, and otherwise waits until
 * it does. Requests to update the client take a path of their own, with their own flag against
 * repeats.
 */
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Net;

namespace KestovarWords.App;

/// Tells the player when the server goes and comes back, and logs in again when the session is lost.
public sealed class ConnectionManager : BaseController, IConnectionManager
{
    readonly IConnectionListener _connectionListener;
    readonly ILoadSceneCommand _loadSceneCommand;
    readonly IInGameNotificationsController _notificationsController;
    readonly IPopupsManager _popupsManager;
    bool _isConnected;
    /// <summary>
    /// Null until a reconnect has had to wait; SetReconnectEnabled(true) completes it.
    /// </summary>
    TaskCompletionSource? _lobby;
    bool _canOpenBootstrap;
    bool _isUpdateAsked;

    /// <summary>
    /// True from the start of a reconnect until just before the bootstrap scene is loaded, so a
    /// second break meanwhile starts nothing.
    /// </summary>
    public bool NeedReconnect { get; private set; }

    public bool IsInternet { get; private set; }

    public ConnectionManager(
        IConnectionListener connectionListener,
        ILoadSceneCommand loadSceneCommand,
        IInGameNotificationsController notificationsController,
        IPopupsManager popupsManager)
    {
        (_connectionListener, _loadSceneCommand, _notificationsController, _popupsManager) =
            (connectionListener, loadSceneCommand, notificationsController, popupsManager);
        (_isConnected, IsInternet) = (connectionListener.IsConnected, connectionListener.IsServerAvailable);
        Listen(() => _connectionListener.ServerAvailabilityChangedEvent += OnServerAvailabilityChanged,
            () => _connectionListener.ServerAvailabilityChangedEvent -= OnServerAvailabilityChanged);
        Listen(() => _connectionListener.ConnectionChangedEvent += OnConnectionChanged, () => _connectionListener.ConnectionChangedEvent -= OnConnectionChanged);
        Listen(() => _connectionListener.ClientVersionUpdateNeedsEvent += OnUpdateNeeded, () => _connectionListener.ClientVersionUpdateNeedsEvent -= OnUpdateNeeded);
    }

    /// <summary>
    /// Allowing it releases a reconnect that already waits. Forbidding it later doesn't call that
    /// one back, and repeated calls do no harm because TrySetResult ignores a finished source.
    /// </summary>
    public void SetReconnectEnabled(bool enabled)
    {
        _canOpenBootstrap = enabled;
        if (enabled) _lobby?.TrySetResult();
    }

    void OnServerAvailabilityChanged(bool available)
    {
        if (available == IsInternet) return;
        IsInternet = available;
        // Going offline only notifies. On return the connection decides: if it held, good news is
        // enough; if it broke meanwhile, OnConnectionChanged only noted that, and the reconnect is
        // made up for here.
        if (!available) _notificationsController.Schedule(TextSet.OfflineNotificationTitle, TextSet.OnlineFeaturesDisabled, IconType.ConnectionOffline);
        else if (_isConnected) _notificationsController.Schedule(TextSet.OnlineNotificationTitle, TextSet.OnlineFeaturesEnabled, IconType.ConnectionOnline);
        else ReconnectAsync().AvoidUnobserved();
    }

    void OnConnectionChanged(bool connected)
    {
        // Has to run before the field is overwritten, since it needs the old value to tell a fresh
        // break from a repeated report.
        if (!connected && _isConnected && IsInternet) ReconnectAsync().AvoidUnobserved();
        _isConnected = connected;
    }

    async Task ReconnectAsync()
    {
        // One way back is enough, however often the connection breaks meanwhile. To log in again here would end the player's other game.
        if (NeedReconnect || _connectionListener.IsPlayedElsewhere) return;
        NeedReconnect = true;
        if (_canOpenBootstrap)
        {
            var message = new ConfirmationViewData(WithoutFullStop(TextSet.OfflineNotificationTitle), WithoutFullStop(TextSet.WillReload), TextSet.Ok);
            // The answer isn't read: however the popup is closed, the reload follows.
            await _popupsManager.OpenWithResult<IConfirmationPopupController, bool, ConfirmationViewData>(message).AsOverlay().AsUnasked().WaitForCloseCompleteAsync();
        }
        else
        {
            _notificationsController.Schedule(TextSet.OfflineNotificationTitle, TextSet.GoToSeasonalScreen, IconType.ConnectionOffline);
            _lobby = new TaskCompletionSource();
            await _lobby.Task.WithFastCancellationSafe(DisposeToken);
        }
        // The wait can outlast this controller; a dead one must not load a scene over whatever has
        // taken its place.
        if (IsControllerDead) return;
        NeedReconnect = false;
        await _loadSceneCommand.ExecuteAsync(SceneNames.Bootstrap, LoadSceneMode.Single, default);
    }

    void OnUpdateNeeded() => AskForUpdateAsync().AvoidUnobserved();

    /// Each ping asks for the update again; the player has it in front of them already.
    async Task AskForUpdateAsync()
    {
        if (_isUpdateAsked) return;
        _isUpdateAsked = true;
        await _popupsManager.Open<IForceUpdatePopupController>().AsUnasked().WaitForCloseCompleteAsync();
        // Once the popup is closed, the next request may open it again.
        _isUpdateAsked = false;
    }

    /// <summary>
    /// Takes out every full stop, not just the last: "Wait. Loading." becomes "Wait Loading".
    /// </summary>
    static string WithoutFullStop(string text) => text.Replace(".", "");
}
