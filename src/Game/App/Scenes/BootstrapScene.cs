/*
 * Adds the loading and policy screens to the opening scenery, and a root object on which the
 * installers come before the BootstrapRoot that uses their bindings.
 */
using KestovarWords.Accounts;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.App;

/// The first scene, and the one to which every restart leads back.
sealed class BootstrapScene(Container application) : OpeningScene
{
    protected override void BuildRoot(UILayout layout)
    {
        var main = layout.MainPlaceholder.Object;
        var loading = new LoadingScreenTemplate().Make().Under(main);
        // OpeningScene puts the scenery on the background layer before it calls BuildRoot, so it
        // can be found here, even if inactive.
        var agreement = new PolicyScreenTemplate(layout.BackgroundPlaceholder.Object.GetInChildren<LoadingScenery>(includeInactive: true)!, loading).Make().Under(main);
        new SceneObject("Root")
            .With<BootstrapInstaller>(it => (it.LoadingScreen, it.Agreement) = (loading.Get<BootstrapView>()!, agreement.Get<PolicyScreenView>()!))
            .With<ProgressConflictInstaller>()
            .With<BootstrapRoot>();
    }

    protected override IInjector CreateInjector(Scene scene) => Container.ForScene(scene, application);
}
