using KestovarWords.Engine;

namespace KestovarWords.Settings;

/// The popups in which players set the game up, write to its makers or leave it.
public sealed class SettingsInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        container.BindPopup<ISettingsPopupController, SettingsPopupController, SettingsPopupView>(new SettingsPopupTemplate());
        container.Bind<ISupportDesk, SupportDesk>();
        container.BindPopup<IContactUsPopupController, ContactUsPopupController, ContactUsView>(new ContactUsPopupTemplate());
        container.BindPopup<IEraseDataPopupController, EraseDataPopupController, EraseDataPopupView>(new EraseDataPopupTemplate());
        container.BindPopup<IQuitPopupController, QuitPopupController, QuitPopupView>(new QuitPopupTemplate());
    }
}
