/*
 * Wires up the reminders: one scheduler and one creator serve them, while the reminders themselves
 * are bound side by side under the same interface.
 */
using KestovarWords.Engine;

namespace KestovarWords.Settings;

/// Reminders of the game itself; features bind those of their own as `ILocalNotification`.
public sealed class NotificationsInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        container.BindController<ILocalNotificationController, LocalNotificationController>();
        // One for the whole game, since it keeps the numbers of sent reminders in memory and needs
        // them again to cancel.
        container.Bind<INotificationScheduler, LocalNotificationManager>().ToComponentOfNewObject().Single();
        container.Bind<ILocalNotificationCreator, LocalNotificationCreator>().Also<IDisposable>().Single();
        container.Bind<ILocalNotification, AnswerForLastTriedPuzzle>();
        // Each turn has an id of its own, which its factory keeps until it is called.
        foreach (var id in (ReadOnlySpan<LocalNotificationId>)
        [
            LocalNotificationId.LocalNotificationInactiveOneDay, LocalNotificationId.LocalNotificationInactiveThreeDays,
            LocalNotificationId.LocalNotificationInactiveSevenDays,
        ])
            container.Bind<ILocalNotification>().ToFactory(services => new InactiveNotification(id, services.Resolve<ILocalNotificationRepository>()));
    }
}
