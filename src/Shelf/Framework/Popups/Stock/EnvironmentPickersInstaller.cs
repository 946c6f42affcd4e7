/*
 * Binds the two popups that ask testers for an environment and for a variant of the rules, each
 * with its controller, its view and a new template.
 */
using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// What testers are asked before the game starts.
public sealed class EnvironmentPickersInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        container.BindPopup<IEnvironmentsPopupController, EnvironmentsPopupController, EnvironmentsPopupView>(new EnvironmentsPopupTemplate());
        container.BindPopup<IABEnvironmentsPopupController, ABEnvironmentsPopupController, ABEnvironmentsPopupView>(new ABEnvironmentsPopupTemplate());
    }
}
