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
    }
}

/// Letters come with the login, before the inbox has a scene.
public sealed class InboxRecordsInstaller : IInstaller
{
    public void InstallBindings(Container container) => container.Bind<IInboxRepository, InboxRepository>().Single();
}
