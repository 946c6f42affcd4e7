/*
 * Runs the lobby from its first frame to the choice that ends it. The constructor fetches the
 * views and connects their events; OnStartAsync then shows the home, decorates it and works off
 * the scheduled tasks. A press ends in SwitchTo, which completes the controller with the next
 * state, and OnCompleteAsync closes the lobby behind it. The journey click leaves its ad in a
 * field, because the ad is started in the handler but awaited only while completing.
 */
using KestovarWords.Analytics;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.Seasons;
using KestovarWords.Tutorials;

namespace KestovarWords.Home;

public interface ILobbyController : IControllerWithResult<GameStateResult>;

/// Prepares the home of the game, lets prompts and tutorials have their moment, and leads to wherever the player wants to go.
public sealed class LobbyController : BaseControllerWithResult<GameStateResult>, ILobbyController
{
    /// <summary>
    /// The top bar is visible from the start; for this second only its input is off.
    /// </summary>
    const float SecondsWithoutTopBar = 1;

    readonly IDataBucket _dataBucket;
    readonly IScheduledTasksManager _scheduledTasks;
    readonly ISeasonsController _seasons;
    readonly ISeasonLook _seasonLook;
    readonly IAnalyticsDispatcher _analytics;
    readonly IFtueExecutor _ftueExecutor;
    readonly IMessageBus _messageBus;
    readonly ICreateSeasonalModeControllerCommand _journeyCreator;
    readonly IBackgroundController _background;
    readonly IPopupsManager _popupsManager;
    readonly IBlocker _blocker;
    readonly IConnectionManager _connection;
    readonly ShowBreakAdCommand _showBreakAd;
    readonly ILobbyView _lobby;
    readonly ITopBarView _topBar;
    /// <summary>
    /// Kept so that OnSeasonsChanged can close the popup once levels arrive. Null until the popup
    /// has been opened, and not cleared afterwards.
    /// </summary>
    IPopupContext<IInformationPopupController>? _lackOfLevels;

    /// On the way to the next level.
    Task _ad = Task.CompletedTask;

    public LobbyController(
        IDataBucket dataBucket,
        IScheduledTasksManager scheduledTasks,
        ISeasonsController seasons,
        ISeasonLook seasonLook,
        IAnalyticsDispatcher analytics,
        IFtueExecutor ftueExecutor,
        IMessageBus messageBus,
        IGetViewCommand getViewCommand,
        ICreateSeasonalModeControllerCommand journeyCreator,
        IBackgroundController background,
        IPopupsManager popupsManager,
        IBlocker blocker,
        IConnectionManager connection,
        ShowBreakAdCommand showBreakAd,
        IReadOnlyList<LobbyButton> buttons)
    {
        (_dataBucket, _scheduledTasks, _seasons, _analytics, _ftueExecutor) = (dataBucket, scheduledTasks, seasons, analytics, ftueExecutor);
        (_messageBus, _journeyCreator, _background, _popupsManager) = (messageBus, journeyCreator, background, popupsManager);
        (_blocker, _connection, _seasonLook, _showBreakAd) = (blocker, connection, seasonLook, showBreakAd);
        _lobby = getViewCommand.Execute<ILobbyView>();
        _lobby.Initialize(buttons);
        _topBar = getViewCommand.Execute<ITopBarView>();

        AddChild(_topBar.LeadToShop(analytics, "lobby", () => SwitchTo(GameState.Shop)));
        Listen(() => _lobby.ButtonClickEvent += OnButtonClick, () => _lobby.ButtonClickEvent -= OnButtonClick);
        // A change of any one button refreshes the whole row, as the view has no refresh for a
        // single button.
        foreach (var button in buttons) Listen(() => button.Changed += _lobby.RefreshButtons, () => button.Changed -= _lobby.RefreshButtons);
        Listen(() => _lobby.JourneyClickEvent += OnJourneyClick, () => _lobby.JourneyClickEvent -= OnJourneyClick);
        Listen(() => _seasons.Changed += OnSeasonsChanged, () => _seasons.Changed -= OnSeasonsChanged);
    }

    protected override async Task OnStartAsync()
    {
        // Not awaited, or the decoration and the scheduled tasks would have to wait for the top
        // bar's second as well.
        ShowHome().AvoidUnobserved();
        _lobby.ActivateHomeScreen();
        DecorateHomeScreen();
        _connection.SetReconnectEnabled(true);
        // The game is about to go back to its start: whatever waits comes after that.
        if (_connection.NeedReconnect) return;
        if (_seasons.GetSeasonProgress() is null) _scheduledTasks.Schedule(ShowLackOfInternetPopup);
        _scheduledTasks.Schedule(() => _ftueExecutor.Execute(new LobbyOpenEvent(), ExecutionToken));
        // Posted before Execute, since listeners answer it by scheduling tasks of their own, as
        // SeasonCompletePrompt does with its question.
        _messageBus.Post(new LobbyShownMessage());
        await _scheduledTasks.Execute();
    }

    /// The first press decides: from now on nothing else can be pressed, and nothing opens by itself.
    protected override async Task OnCompleteAsync()
    {
        // Held until the method ends, through the ad and the fade, and released on the early
        // return too.
        using var modal = _blocker.ExecuteModal();
        _scheduledTasks.Stop();
        _messageBus.Post(new LobbyHiddenMessage());
        _connection.SetReconnectEnabled(false);
        // Already completed unless OnJourneyClick has started an ad, so the other ways out don't
        // wait here. The controller may die during an ad, and then the views are left alone.
        await _ad;
        if (IsControllerDead) return;
        _topBar.ToggleTopBarContentVisible(false);
        // Hide calls back when the fade is over, or straight away if the lobby was still fading
        // in.
        await TaskUtils.FromCallback(_lobby.Hide);
        _topBar.ToggleShopIconButton(true);
    }

    /// Up to the wait it runs at once: a view has to be awake before it is decorated.
    async Task ShowHome()
    {
        _topBar.HideScreenTitle();
        _background.ResetView();
        _background.MoveHorizon(Horizon.Lobby);
        _topBar.ToggleTopBarContentVisible(true);
        _topBar.ToggleInput(false);
        _topBar.LeaderboardInput(true);
        _lobby.Show(null);
        _topBar.ToggleShopIconButton(true);
        _topBar.ShowSettingsButton();
        // A cancelled wait ends without an exception, so the code goes on even when the controller
        // is disposed. The check below keeps a dead controller from switching the input on.
        await Frames.Seconds(SecondsWithoutTopBar, DisposeToken).SkipCancelException();
        if (!IsControllerDead) _topBar.ToggleInput(true);
    }

    void OnSeasonsChanged()
    {
        // The levels may have arrived while the player was told that there are none.
        if (_seasons.GetSeasonProgress() is not null) _lackOfLevels?.ExecuteClose();
        DecorateHomeScreen();
    }

    /// <summary>
    /// Runs at the start and again whenever the seasons change, so it has to bear repetition. With
    /// no season to show, the level and progress on the view stay as they were, while the look, the
    /// rating and the buttons are still brought up to date.
    /// </summary>
    void DecorateHomeScreen()
    {
        if (_seasons.GetShownSeason() is { } progress)
            _lobby.SetMetaGameData(progress, _seasons.TotalPlayerLevel, _seasons.GetPreviousThemeData());
        _seasonLook.Wear();
        _topBar.SetMetaRating(_seasons.MasteryPoints);
        _lobby.RefreshButtons();
    }

    /// <summary>
    /// The task lasts until the popup has closed. OnStartAsync schedules it as a whole, while
    /// OnJourneyClick starts it and doesn't wait.
    /// </summary>
    Task ShowLackOfInternetPopup()
    {
        _lackOfLevels = _popupsManager.Open<IInformationPopupController, InfoModalData>(ModalsPresets.ConnectionErrorNoSeasonsModalSetup.Data);
        return _lackOfLevels.WaitForCloseCompleteAsync();
    }

    void OnButtonClick(Func<GameState?> press)
    {
        // It may be the gifts, which were about to open by themselves.
        _scheduledTasks.Stop();
        // A press that returns null has done its work without leaving the lobby; any other value
        // is the state to go to.
        if (press() is { } screen) SwitchTo(screen);
    }

    void OnJourneyClick(JourneyClickDestination from)
    {
        // Without season progress there is nothing to play, so the click ends in the popup: no
        // analytics, no ad and no change of state.
        if (_seasons.GetSeasonProgress() is null)
        {
            ShowLackOfInternetPopup().AvoidUnobserved();
            return;
        }
        _analytics.LogJourneyButtonClick(from);
        // The ad and the mode's creator have to be in place before SwitchTo, because completing
        // awaits the one and the next state begins after the other was stored.
        _ad = _showBreakAd.ExecuteAsync();
        _dataBucket.PutGameModeCreator<ICreateGameModeControllerCommand>(_journeyCreator);
        SwitchTo(GameState.Game);
    }

    void SwitchTo(GameState state) => CompleteWithResult(GameStateResult.SwitchTo(state));
}
