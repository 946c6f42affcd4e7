/*
 * Registers the commands, the cheats controller and the debug popup with the container, which lets
 * the constructors of both controllers ask for the command classes they call.
 */
using KestovarWords.Engine;
using KestovarWords.Home;

namespace KestovarWords.Settings;

/// What developers change and try the game with.
public sealed class DeveloperInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        container.Bind<ConsoleCommandsContainer>();
        container.Bind<InboxConsoleCommands>();
        container.Bind<GameCheats>();
        container.BindController<IGameCheatsController, GameCheatsController>();
        container.BindPopup<IDebugPopupController, DebugPopupController, DebugPopupView>(new DebugPopupTemplate());
    }
}
