/*
 * Connects the top bar's view with the game. The constructor hands the inventory to the view,
 * fills both counters without animation, and subscribes to the bar's clicks and to server syncs.
 * After that a click posts a message, opens a popup or runs a command, and a sync that carries an
 * inventory refreshes the coins.
 */
using KestovarWords.Analytics;
using KestovarWords.Challenges;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Framework;
using KestovarWords.Seasons;
using KestovarWords.Settings;

namespace KestovarWords.Home;

public interface ITopBarController : IController
{
    void UpdateCoins();
}

/// What the top bar does on every screen alike: it shows the player's wealth, leads home and opens settings and leaderboard.
public sealed class TopBarController : BaseController, ITopBarController
{
    readonly IPopupsManager _popupsManager;
    readonly IAnalyticsDispatcher _analyticsDispatcher;
    readonly IPlayerInventory _inventory;
    readonly IShowLeaderboardCommand _showLeaderboardCommand;
    readonly IMessageBus _messageBus;
    readonly ITopBarView _view;

    public TopBarController(
        IPopupsManager popupsManager,
        IAnalyticsDispatcher analyticsDispatcher,
        IPlayerInventory inventory,
        ISeasonsController seasonsController,
        IShowLeaderboardCommand showLeaderboardCommand,
        IMessageBus messageBus,
        IYieldSyncService syncService,
        IGetViewCommand getViewCommand)
    {
        (_popupsManager, _analyticsDispatcher, _inventory, _showLeaderboardCommand, _messageBus) =
            (popupsManager, analyticsDispatcher, inventory, showLeaderboardCommand, messageBus);
        _view = getViewCommand.Execute<ITopBarView>();
        // Attaches the button actions that raise the events subscribed to below, and stores the
        // inventory that the animated coin count reads.
        _view.Initialize(inventory);
        UpdateCoins();
        _view.SetMetaRating(seasonsController.MasteryPoints);
        Listen(() => _view.HomeClick += GoHome, () => _view.HomeClick -= GoHome);
        // Back and home share one handler, so listeners to its message can't tell which of them
        // was pressed.
        Listen(() => _view.BackClick += GoHome, () => _view.BackClick -= GoHome);
        Listen(() => _view.SettingsClick += OnSettingsClick, () => _view.SettingsClick -= OnSettingsClick);
        Listen(() => syncService.Received += OnReceived, () => syncService.Received -= OnReceived);
        Listen(() => _view.LeaderboardClick += OnLeaderboardClick, () => _view.LeaderboardClick -= OnLeaderboardClick);
    }

    /// <summary>
    /// Sets the balance at once, which also keeps a coin count still under way from writing over
    /// it.
    /// </summary>
    public void UpdateCoins() => _view.SetCoins(_inventory.Coins);

    /// A purse that was damaged comes back from the server while the player looks at an empty one.
    void OnReceived(GameSyncDTO records)
    {
        // A sync without an inventory record leaves the counter alone, so it doesn't cut short a
        // running coin count.
        if (records.Find<PlayerInventoryDTO>() is not null) UpdateCoins();
    }

    void GoHome() => _messageBus.Post(new HomeButtonClickMessage());

    void OnSettingsClick()
    {
        _analyticsDispatcher.LogSettingsButtonClick();
        _popupsManager.Open<ISettingsPopupController>();
    }

    void OnLeaderboardClick()
    {
        _analyticsDispatcher.LogLeaderboardClick();
        // Not awaited; the controller's DisposeToken is what can cancel it.
        _showLeaderboardCommand.ExecuteAsync(DisposeToken).AvoidUnobserved();
    }
}
