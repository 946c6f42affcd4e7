using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.Seasons;

namespace KestovarWords.App;

public interface IGameFlowStateController : IController
{
    /// Lasts as long as the game is played.
    Task PlayAsync();

    void ToNextState(GameState state);
}

/// Leads the player from screen to screen: from level to level while the road has no lobby.
public sealed class GameFlowStateController : BaseController, IGameFlowStateController
{
    readonly IDataBucket _dataBucket;
    readonly IGameStatesController _gameStatesController;
    readonly ICreateSeasonalModeControllerCommand _createSeasonalMode;
    readonly IPopupsManager _popupsManager;

    public GameFlowStateController(
        IDataBucket dataBucket,
        IGameStatesController gameStatesController,
        ICreateSeasonalModeControllerCommand createSeasonalMode,
        IPopupsManager popupsManager)
    {
        (_dataBucket, _gameStatesController, _createSeasonalMode, _popupsManager) =
            (dataBucket, gameStatesController, createSeasonalMode, popupsManager);
        AddChild(gameStatesController);
    }

    public async Task PlayAsync()
    {
        _dataBucket.PutGameModeCreator<ICreateGameModeControllerCommand>(_createSeasonalMode);
        var state = GameState.Game;
        while (true)
        {
            state = await TransitAsync(state);
            if (IsControllerDead) return;
            // Without a level to open, the level's screen says so and the player stays.
            if (state is not GameState.Summary) state = GameState.Game;
        }
    }

    /// A screen that fails doesn't take the game with it: the player tries again or leaves.
    async Task<GameState> TransitAsync(GameState state)
    {
        try
        {
            return await _gameStatesController.TransitToStateAsync(state);
        }
        catch (Exception error) when (!IsControllerDead)
        {
            Log.Exception(error, state);
            await _popupsManager.OpenWithResult<IRetryPopupController, bool, InfoModalData>(ModalsPresets.GenericErrorModalSetup.Data).WaitForResult();
            return GameState.Game;
        }
    }

    public void ToNextState(GameState state) => _gameStatesController.ForceNextState(GameStateResult.SwitchTo(state));

    /// The next scene makes its levels itself.
    protected override void OnDispose() => _dataBucket.PutGameModeCreator<ICreateGameModeControllerCommand?>(null);
}
