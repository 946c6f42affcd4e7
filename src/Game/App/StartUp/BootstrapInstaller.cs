/*
 * Binds what the bootstrap scene runs on: its root controller and helpers, the two views, and the
 * controllers for policy, login and forced update.
 */
using KestovarWords.Accounts;
using KestovarWords.Engine;

namespace KestovarWords.App;

/// What leads into the game.
public sealed class BootstrapInstaller : InstallerComponent
{
    /// <summary>
    /// BootstrapScene sets both views while it builds the root; they must be there before
    /// InstallBindings binds them.
    /// </summary>
    public IBootstrapView LoadingScreen { get; set; } = null!;
    public IPolicyScreenView Agreement { get; set; } = null!;

    public override void InstallBindings(Container container)
    {
        container.BindController<BootstrapRootController>();
        container.Bind<ServerEnvironment>();
        container.Bind<ProgressConflictCheck>();
        container.BindView(LoadingScreen);
        container.BindView(Agreement);
        container.BindController<IPolicyViewController, PolicyViewController>();
        container.BindController<ILoginController, LoginController>();
        container.BindPopup<IForceUpdatePopupController, ForceUpdatePopupController, ForceUpdatePopupView>(new ForceUpdatePopupTemplate());
    }
}
