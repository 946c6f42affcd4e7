/*
 * Registers the inbox with the container, so that GameState.Inbox leads to its screen; the view is
 * an existing component, fetched here and not built.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Home;

public sealed class InboxInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        container.BindView<IInboxView>(Get<InboxView>()!);
        container.BindScreen<IInboxController, InboxController>(GameState.Inbox);
        container.BindLobbyButton<InboxButton>();
        container.BindController<VillagePost>();
        container.BindRepository<IInboxRepository, InboxRepository>();
    }
}
