/*
 * Registers what steers a game scene: the input handler, the connection and session controllers,
 * the game flow with its states and data, and the back key.
 */
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.App;

/// What leads through the game's screens.
public sealed class GameFlowInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        // The handler is taken from this installer's own object, so it has to be attached there
        // before the bindings are installed.
        container.Bind<IInputHandler>().ToInstance(Get<InputHandler>());
        container.BindController<GameRootController>();
        container.BindSingleController<IConnectionManager, ConnectionManager>();
        container.BindController<IUserSessionController, UserSessionController>();
        container.BindPopup<IForceUpdatePopupController, ForceUpdatePopupController, ForceUpdatePopupView>(new ForceUpdatePopupTemplate());
        container.BindSingleController<IGameFlowController, GameFlowController>();
        container.BindSingleController<IGameFlowStateController, GameFlowStateController>();
        container.BindSingleController<IGameStatesController, GameStatesController>();
        container.BindSingleController<IGameDataController, GameDataController>();
        // What waits to be shown belongs to this scene: after a restart its popups are gone.
        container.Bind<IScheduledTasksManager, ScheduledTasksManager>().Single();
        container.Bind<ISeasonLook, SeasonLook>().Single();
        container.BindRepository<LevelBreak, LevelBreak>();
        // Does its work by subscribing to the back key in its constructor, so it must be created
        // at the start without anybody asking for it. The binding as IDisposable gives access to
        // Dispose, which takes the subscription off again.
        container.Bind<EscapeButtonController>().Also<IDisposable>().SingleAtStart(StartTurns.BackKey);
    }
}
