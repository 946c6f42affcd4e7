/*
 * Binds the LobbyView on this object, and LobbyController as the screen of GameState.Lobby, in the
 * given container.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Home;

public sealed class LobbyInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        container.BindView<ILobbyView>(Get<LobbyView>()!);
        container.BindScreen<ILobbyController, LobbyController>(GameState.Lobby);
    }
}
