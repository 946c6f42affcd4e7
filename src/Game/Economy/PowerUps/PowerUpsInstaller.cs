/*
 * Registers the parts that help in a level is made of: the buttons of both styles, their
 * controller, the idle prompt with its repository, and two popups with their templates. The views
 * are not created here but looked up among the children, so they must already lie there when
 * InstallBindings runs.
 */
using KestovarWords.Engine;

namespace KestovarWords.Economy;

/// Help during a level. Lies on the screen that holds the buttons of both styles.
public sealed class PowerUpsInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        // Inactive children are searched as well, so a style that is switched off is still found.
        container.BindView<ICirclePowerUpsView>(Object.GetInChildren<CirclePowerUpsView>(includeInactive: true)!);
        container.BindView<IKeyboardPowerUpsView>(Object.GetInChildren<KeyboardPowerUpsView>(includeInactive: true)!);
        container.BindController<IPowerUpsController, PowerUpsController>();
        container.Bind<ICluePowerUpPrompt, CluePowerUpPrompt>();
        container.BindRepository<ICluePowerupPromptRepository, CluePowerupPromptRepository>();
        container.BindPopup<INotEnoughPowerUpsPopUpController, NotEnoughPowerUpsPopUpController, NotEnoughPowerUpsPopupView>(new NotEnoughPowerUpsPopupTemplate());
        container.BindPopup<ISpecialLetterPowerUpPopupController, SpecialLetterPowerUpPopupController, SpecialLetterPowerUpPopupView>(new SpecialLetterPowerUpPopupTemplate());
    }
}
