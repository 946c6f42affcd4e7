using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Home;

public sealed class InGameNotificationsInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        container.BindView<IInGameNotificationsView>(Get<InGameNotificationsView>()!);
        container.BindSingleController<IInGameNotificationsController, InGameNotificationsController>();
    }
}
