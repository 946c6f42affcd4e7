using KestovarWords.Analytics;
using KestovarWords.Data;
using KestovarWords.Data.Sqlite;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Seasons;
using KestovarWords.Settings;
using KestovarWords.Tutorials;
using KestovarWords.Ui;

namespace KestovarWords.App;

/// Runs the game's own scene: decides how the player enters letters, and plays.
public sealed class GameRootController : BaseController, ISceneRootController
{
    /// Newcomers begin with the keyboard and keep it; whoever has come this far without a choice gets the circle.
    const int FirstLevelWithCircle = 2;

    readonly ICreateControllerCommand _createControllerCommand;
    readonly IPlayerGameSettingsSharedRepository _playerGameSettings;
    readonly ISeasonsProgressRepository _seasonsProgress;
    readonly IAnalyticsDispatcher _analyticsDispatcher;
    readonly LaunchOptions _launchOptions;
    readonly GameSceneParameters _parameters;

    public GameRootController(
        ICreateControllerCommand createControllerCommand,
        IPlayerGameSettingsSharedRepository playerGameSettings,
        ISeasonsProgressRepository seasonsProgress,
        IAnalyticsDispatcher analyticsDispatcher,
        LaunchOptions launchOptions,
        GameSceneParameters parameters,
        IInGameNotificationsController notifications)
    {
        (_createControllerCommand, _playerGameSettings, _seasonsProgress) = (createControllerCommand, playerGameSettings, seasonsProgress);
        (_analyticsDispatcher, _launchOptions, _parameters) = (analyticsDispatcher, launchOptions, parameters);
        MusicService.Instance.PlayMusic();
        AddChild(notifications);
        AddChild(createControllerCommand.Execute<IConnectionManager>());
    }

    public async Task StartAsync()
    {
        AddChild(_createControllerCommand.Execute<IUserSessionController>());
        var flow = _createControllerCommand.Execute<IGameFlowController>();
        AddChild(flow);
        // After the flow: a level saves itself when it ends.
        AddChild(new DisposableSource(Database.Close));
        InitializeInputMethod(_parameters.GameData);
        if (_launchOptions.IsDeveloper) AddChild(_createControllerCommand.Execute<IGameCheatsController>());
        await flow.PlayAsync(_parameters.GameData);
    }

    public void HandleSceneEvent(string name, string parameter)
    {
        if (name == "LogClick") _analyticsDispatcher.LogUiClick(parameter);
    }

    /// What the program was started with comes first, then the server's choice, then the player's, then what suits a player of this level.
    void InitializeInputMethod(GameSyncDTO data)
    {
        if (data.Find<PlayerGameSettingsDTO>() is { } server)
        {
            // What is decided here must not be overwritten when the rest of the records is worked in.
            data.Data.Remove(GameDataId.PlayerSettings);
            if (server.GameInputType == GameInputType.None) server.GameInputType = _playerGameSettings.GameInputType;
            using var bridge = _playerGameSettings.GetUpdateBridge();
            bridge.Data = server;
        }
        if (_launchOptions.InputType is { } chosen) SetupInput(chosen);
        else if (_playerGameSettings.GameInputType == GameInputType.None)
            SetupInput(_seasonsProgress.TotalLevelsCompleted < FirstLevelWithCircle ? GameInputType.KeyboardInput : GameInputType.CircleInput);
    }

    void SetupInput(GameInputType type)
    {
        using var bridge = _playerGameSettings.GetUpdateBridge();
        bridge.Data.GameInputType = type;
    }

    protected override void OnDispose()
    {
        HighlightableObjectCache.Clear();
    }
}

public sealed class GameRoot : BaseSceneRoot<GameRootController, GameSceneParameters>;
