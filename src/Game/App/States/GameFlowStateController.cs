using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.Seasons;

namespace KestovarWords.App;

/// Leads the player from screen to screen until the game starts anew.
public sealed class GameFlowStateController : BaseController, IGameFlowStateController
{
    readonly IDataBucket _dataBucket;
    readonly ISeasonsController _seasonsController;
    readonly IGameStatesController _gameStatesController;
    readonly IGameDataController _gameDataController;
    readonly ICreateSeasonalModeControllerCommand _createSeasonalMode;
    readonly IUserDataRepository _userDataRepository;
    readonly IPopupsManager _popupsManager;
    readonly ILoadSceneCommand _loadSceneCommand;

    public GameFlowStateController(
        IDataBucket dataBucket,
        ISeasonsController seasonsController,
        IGameStatesController gameStatesController,
        IGameDataController gameDataController,
        ICreateSeasonalModeControllerCommand createSeasonalMode,
        IUserDataRepository userDataRepository,
        IPopupsManager popupsManager,
        ILoadSceneCommand loadSceneCommand)
    {
        (_dataBucket, _seasonsController, _gameStatesController, _gameDataController) =
            (dataBucket, seasonsController, gameStatesController, gameDataController);
        (_createSeasonalMode, _userDataRepository, _popupsManager, _loadSceneCommand) =
            (createSeasonalMode, userDataRepository, popupsManager, loadSceneCommand);
        AddChild(gameStatesController);
        AddChild(gameDataController);
    }

    public async Task PlayAsync()
    {
        // Whoever has never finished a level begins with it; for all others the lobby puts the level of their choice here.
        _dataBucket.PutGameModeCreator<ICreateGameModeControllerCommand>(_createSeasonalMode);
        var state = _seasonsController.TotalPlayerLevel == 1 ? GameState.Game : GameState.Lobby;
        if (_gameDataController.HasTakenCloudProgress)
        {
            _userDataRepository.IsProgressMerge = false;
            // What the last game still owed has been paid into the purse from the server.
            _gameDataController.TrySyncWithServerAsync().AvoidUnobserved();
        }
        else if (_seasonsController.TotalPlayerLevel > 1) _gameDataController.SendAllAsync().AvoidUnobserved();
        await _gameDataController.TrySyncSeasonProgressAsync();
        while (!IsControllerDead)
        {
            state = await RunAsync(state);
            if (IsControllerDead) return;
            _gameDataController.TrySyncWithServerAsync().AvoidUnobserved();
            if (state != GameState.Restart) continue;
            await _popupsManager.CloseAllAsync();
            await _loadSceneCommand.ExecuteAsync(SceneNames.Bootstrap, LoadSceneMode.Single, default);
            return;
        }
    }

    public void ToNextState(GameState state) => _gameStatesController.ForceNextState(GameStateResult.SwitchTo(state));

    /// A screen that fails doesn't take the game with it: the player goes on from the lobby, or starts anew.
    async Task<GameState> RunAsync(GameState state)
    {
        try
        {
            return await _gameStatesController.TransitToStateAsync(state);
        }
        catch (Exception error) when (!IsControllerDead)
        {
            Log.Exception(error, state);
            var message = ModalsPresets.GenericErrorModalSetup.Data;
            if (state == GameState.Lobby)
            {
                await _popupsManager.OpenWithResult<IRetryPopupController, bool, InfoModalData>(message).WaitForResult();
                return GameState.Restart;
            }
            await _popupsManager.Open<IInformationPopupController, InfoModalData>(message).WaitForCloseCompleteAsync();
            return GameState.Lobby;
        }
    }

    /// The next scene makes its levels itself.
    protected override void OnDispose() => _dataBucket.PutGameModeCreator<ICreateGameModeControllerCommand?>(null);
}
