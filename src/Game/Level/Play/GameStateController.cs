/*
 * Runs the screen of one level from opening to leaving. The constructor takes a mode creator from
 * the data bucket and creates the level, OnStartAsync starts it, and RunAsync plays it and stores
 * its result for the switch to the summary. Back, escape and the shop can end the screen earlier
 * with another target state. OnCompleteAsync hides the level. When no level could be opened, the
 * player gets a popup and goes back to the lobby.
 */
using KestovarWords.Analytics;
using KestovarWords.Crossword;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Seasons;
using KestovarWords.Ui;

namespace KestovarWords.Level;

public interface IGameStateController : IControllerWithResult<GameStateResult>;

/// The screen on which one level is played, whatever its mode.
public sealed class GameStateController : BaseControllerWithResult<GameStateResult>, IGameStateController
{
    /// Seasons 1 and 2 belong to the tutorials: no banner there.
    const int FirstSeasonWithBanner = 3;

    /// Seconds in which the player sees what he has finished.
    const float LastLook = 0.6f;

    readonly IMessageBus _messageBus;
    readonly IPopupsManager _popupsManager;
    readonly ITopBarView _topBarView;
    readonly IInputHandler _inputHandler;
    readonly IDataBucket _dataBucket;
    readonly bool _isBannerAdsAllowedOnStart;

    /// None when there is no level to open.
    readonly IBaseGameModeController? _controller;

    public GameStateController(
        IMessageBus messageBus,
        IPopupsManager popupsManager,
        IInputHandler inputHandler,
        IAnalyticsDispatcher analyticsDispatcher,
        IDataBucket dataBucket,
        ILevelThemeMaster theme,
        IGetViewCommand getViewCommand,
        IAdStrategy adStrategy,
        IAdsController adsController,
        ISeasonsController seasonsController,
        IPlayerGameSettingsSharedRepository playerGameSettings)
    {
        (_messageBus, _popupsManager, _inputHandler, _dataBucket) = (messageBus, popupsManager, inputHandler, dataBucket);
        _topBarView = getViewCommand.Execute<ITopBarView>();
        // A banner already on display is enough by itself; otherwise all three conditions must
        // hold, as && binds tighter than ||. In season 2 this is true only with a banner already
        // shown.
        _isBannerAdsAllowedOnStart = adsController.IsBannerAlreadyShown
            || adStrategy.CanAndShouldShow(AdType.Banner)
            && !adStrategy.HasPermanentlyStoppedInterstitialAndBannerAds()
            && seasonsController.SeasonNumber >= FirstSeasonWithBanner;
        var gameView = getViewCommand.Execute<IGameView>();
        gameView.SetupGameType(playerGameSettings.GameInputType);
        getViewCommand.Execute<IGridView>()
            .SetColorTheme(theme.GetThemeColor(LevelThemeColor.LetterRocket0), theme.GetThemeColor(LevelThemeColor.LetterRocket1));

        _controller = OpenLevel();
        if (_controller is not null) AddChild(_controller);

        AddChild(_topBarView.LeadToShop(analyticsDispatcher, "game", () => Leave(GameState.Shop)));
        Listen(() => _topBarView.BackClick += OnBack, () => _topBarView.BackClick -= OnBack);
        Listen(() => _inputHandler.OnEscapeClickEvent += OnEscape, () => _inputHandler.OnEscapeClickEvent -= OnEscape);
    }

    protected override async Task OnStartAsync()
    {
        if (_controller is null)
        {
            await _popupsManager.Open<IInformationPopupController, InfoModalData>(ModalsPresets.ConnectionErrorNoSeasonsModalSetup.Data)
                .WaitForCloseCompleteAsync();
            CompleteWithResult(GameStateResult.SwitchTo(GameState.Lobby));
            return;
        }
        // Escape doesn't come through the top bar, so the player can still leave during Start;
        // hence the check after it.
        _topBarView.ToggleInput(false);
        await _controller.Start();
        // The player may have gone while the level was still being set up.
        if (IsControllerDead || HasResult) return;
        _topBarView.ToggleInput(true);
        _messageBus.Post(new TriviaGameStartedMessage(_isBannerAdsAllowedOnStart));
        await RunAsync(_controller);
    }

    protected override async Task OnCompleteAsync()
    {
        // Without a level there is nothing to hide, and no completed message is posted.
        if (_controller is null || IsControllerDead) return;
        _topBarView.ToggleInput(false);
        _topBarView.ToggleTopBarContentVisible(false);
        await _controller.Complete();
        _topBarView.ToggleInput(true);
        _messageBus.Post(new TriviaGameCompletedMessage());
    }

    /// <summary>
    /// Gives null both when the bucket holds no creator and when the creator finds nothing to play.
    /// Other exceptions go on to whoever constructs the screen.
    /// </summary>
    IBaseGameModeController? OpenLevel()
    {
        try
        {
            return _dataBucket.TryTakeGameModeCreator<ICreateGameModeControllerCommand>(out var creator) ? creator!.Execute() : null;
        }
        catch (LevelMissingException error)
        {
            Log.Exception(error);
            return null;
        }
    }

    /// A level whose last word was solved before the game was closed goes straight to its result.
    async Task RunAsync(IBaseGameModeController controller)
    {
        // Read before playing, since playing can change it, and the pause below is only for a
        // level finished just now.
        var isPlayed = !controller.IsGameCompleted;
        var result = isPlayed ? await controller.Execute() : controller.ExecuteComplete();
        if (IsControllerDead || result is null) return;
        // Stored before the switch, so the result is in the bucket when the next state begins.
        _dataBucket.Put(result);
        // The last word has only just been lit.
        if (isPlayed) await Frames.Seconds(LastLook, DisposeToken).SkipCancelException();
        // A cancelled pause doesn't throw, so a screen disposed meanwhile has to be caught here.
        if (IsControllerDead) return;
        CompleteWithResult(GameStateResult.SwitchTo(GameState.Summary));
    }

    void OnEscape()
    {
        if (!_inputHandler.IsTakenByPopup) OnBack();
    }

    void OnBack()
    {
        // TryCancel goes first, so a pending letter pick is given up even on a tutorial level.
        // Elsewhere, with a pick pending, the first press drops it and the second leaves for the
        // lobby.
        if (_controller is { } level && level.TryCancel() && !level.IsFtueLevel) Leave(GameState.Lobby);
    }

    /// A solved level ends by itself in a moment, with what was won.
    void Leave(GameState state)
    {
        // A missing level passes this test too, so it doesn't stop the player from leaving.
        if (_controller is not { IsGameCompleted: true }) CompleteWithResult(GameStateResult.SwitchTo(state));
    }
}
