using KestovarWords.Engine;

namespace KestovarWords.Accounts;

/// Both before the game opens and in its midst an account can turn out to have progress of its own.
public sealed class ProgressConflictInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        container.Bind<WhichProgress>();
        container.BindPopup<IProgressConflictPopupController, ProgressConflictPopupController, ProgressConflictPopupView>(new ProgressConflictPopupTemplate());
        container.BindPopup<IProgressConflictConfirmationPopupController, ProgressConflictConfirmationPopupController, ProgressConflictConfirmationPopupView>(
            new ProgressConflictConfirmationPopupTemplate());
    }
}
