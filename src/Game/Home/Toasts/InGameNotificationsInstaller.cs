/*
 * Binds the notifications view, obtained through Get, and the single controller that feeds it,
 * both under their interfaces.
 */
using KestovarWords.Engine;

namespace KestovarWords.Home;

public sealed class InGameNotificationsInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        container.BindView<IInGameNotificationsView>(Get<InGameNotificationsView>()!);
        container.BindSingleController<IInGameNotificationsController, InGameNotificationsController>();
    }
}
