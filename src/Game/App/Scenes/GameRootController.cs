using KestovarWords.Analytics;
using KestovarWords.Data;
using KestovarWords.Data.Sqlite;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Seasons;
using KestovarWords.Settings;

namespace KestovarWords.App;

/// Runs the game's own scene: decides how the player enters letters, and plays.
public sealed class GameRootController : BaseController, ISceneRootController
{
    /// Players learn the circle after two levels on the keyboard.
    const int FirstLevelWithCircle = 2;

    readonly ICreateControllerCommand _createControllerCommand;
    readonly IPlayerGameSettingsSharedRepository _playerGameSettings;
    readonly ISeasonsProgressRepository _seasonsProgress;
    readonly ISeasonLook _seasonLook;
    readonly IAnalyticsDispatcher _analyticsDispatcher;
    readonly LaunchOptions _launchOptions;
    readonly ApplicationEventBus _applicationEvents = new();

    public GameRootController(
        ICreateControllerCommand createControllerCommand,
        IPlayerGameSettingsSharedRepository playerGameSettings,
        ISeasonsProgressRepository seasonsProgress,
        ISeasonLook seasonLook,
        IAnalyticsDispatcher analyticsDispatcher,
        LaunchOptions launchOptions)
    {
        (_createControllerCommand, _playerGameSettings, _seasonsProgress, _seasonLook, _analyticsDispatcher, _launchOptions) =
            (createControllerCommand, playerGameSettings, seasonsProgress, seasonLook, analyticsDispatcher, launchOptions);
        DomainEventRegistrar.Setup(_applicationEvents);
        ApplicationEventRegistrar.Setup(_applicationEvents);
        MusicService.Instance.PlayMusic();
        AddChild(createControllerCommand.Execute<ITopBarController>());
    }

    public async Task StartAsync()
    {
        InitializeInputMethod();
        _seasonLook.Wear();
        var flow = _createControllerCommand.Execute<IGameFlowStateController>();
        AddChild(flow);
        // After the flow: a level saves itself when it ends.
        AddChild(new DisposableSource(Database.Close));
        await flow.PlayAsync();
    }

    public void HandleSceneEvent(string name, string parameter)
    {
        if (name == "LogClick") _analyticsDispatcher.LogUiClick(parameter);
    }

    void InitializeInputMethod()
    {
        if (_launchOptions.InputType is { } chosen) _playerGameSettings.OverrideInputType(chosen);
        if (_playerGameSettings.GameInputType != GameInputType.None) return;
        using var bridge = _playerGameSettings.GetUpdateBridge();
        bridge.Data.GameInputType =
            _seasonsProgress.TotalLevelsCompleted < FirstLevelWithCircle ? GameInputType.KeyboardInput : GameInputType.CircleInput;
    }

    protected override void OnDispose()
    {
        _applicationEvents.UnsubscribeAll();
        DomainEventRegistrar.Unregister();
        ApplicationEventRegistrar.Unregister();
        HighlightableObjectCache.Clear();
    }
}

public sealed class GameRoot : BaseSceneRoot<GameRootController>;
