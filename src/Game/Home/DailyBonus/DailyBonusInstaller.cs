/*
 * Registers the daily gifts with the container: their rules and stored progress, the reminder, the
 * popup and the lobby button that opens it.
 */
using KestovarWords.Engine;
using KestovarWords.Settings;

namespace KestovarWords.Home;

/// The gifts of the day.
public sealed class DailyBonusInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        container.BindController<IDailyBonusController, DailyBonusController>();
        container.Bind<IDailyBonusDataMapper, DailyBonusDataMapper>().Single();
        container.BindRepository<IDailyBonusBalanceRepository, DailyBonusBalanceRepository>();
        container.BindRepository<IDailyBonusProgressRepository, DailyBonusProgressRepository>();
        container.Bind<ILocalNotification, ClaimDailyBonusNotification>();
        // The view comes from the template, which builds its objects in code and attaches
        // DailyBonusPopupView to them.
        container.BindPopup<IDailyBonusPopupController, DailyBonusPopupController, DailyBonusPopupView>(new DailyBonusPopupTemplate());
        container.BindLobbyButton<GiftsButton>();
    }
}
