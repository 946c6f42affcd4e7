using KestovarWords.Engine;

namespace KestovarWords.Accounts;

/// Connecting and disconnecting accounts while the game is played.
public sealed class AccountsInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        container.BindController<IExternalLoginController, ExternalLoginController>();
        container.Bind<IPayFirstAccountCommand, PayFirstAccountCommand>();
    }
}
