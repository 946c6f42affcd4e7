/*
 * Schedules reminders when the game is paused and cancels them when it resumes. The controller
 * passes the pause event on to the creator, which asks each notification in its list for data and
 * schedules what is valid. When the lobby is shown, the controller also has the creator register
 * for notifications, provided the player's level is high enough.
 */
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.Settings;

public interface ILocalNotificationCreator
{
    void RegisterForNotifications();
    void InterpretPauseStateChange(bool paused);
    void RegisterNewNotification(ILocalNotification notification);
}

/// Leaves reminders behind when the player goes, and takes all of them back when he comes.
public sealed class LocalNotificationCreator : ILocalNotificationCreator, IDisposable
{
    const int BaseId = 500000;

    readonly INotificationScheduler _scheduler;
    readonly List<ILocalNotification> _notifications;
    readonly IUserDataRepository _userDataRepository;

    public LocalNotificationCreator(INotificationScheduler scheduler, List<ILocalNotification> notifications, IUserDataRepository userDataRepository)
    {
        (_scheduler, _notifications, _userDataRepository) = (scheduler, notifications, userDataRepository);
        _scheduler.PrepareForNotifications(BaseId, _notifications.Count);
        // A fresh start counts as a return, so what an earlier run has scheduled is cancelled
        // here.
        _scheduler.CancelAll();
    }

    public void RegisterForNotifications() => _scheduler.RegisterForNotifications();

    /// <summary>
    /// Takes part from the next pause on; nothing is scheduled at once.
    /// </summary>
    public void RegisterNewNotification(ILocalNotification notification) => _notifications.Add(notification);

    public void InterpretPauseStateChange(bool paused)
    {
        // With notifications turned off, a pause cancels as well, so nothing scheduled earlier
        // outlasts that choice.
        if (!paused || !_userDataRepository.NotificationsEnabled)
        {
            _scheduler.CancelAll();
            return;
        }
        // Prepared anew because the list may have grown since the constructor passed its count.
        _scheduler.PrepareForNotifications(BaseId, _notifications.Count);
        foreach (var notification in _notifications) TrySchedule(notification);
    }

    public void Dispose() => _scheduler.SetReceiveNotificationCallback(null);

    /// One kind that fails doesn't stop the others.
    void TrySchedule(ILocalNotification notification)
    {
        try
        {
            // The data is asked for at the pause, so delays count from the moment of leaving. The
            // empty value is not valid and is passed over.
            if (notification.GetData() is { IsValid: true } data)
                _scheduler.Schedule(data.Id, data.Message, data.TranslationKey, data.GroupId, data.SendTime);
        }
        catch (Exception error)
        {
            Log.Exception(error, notification);
        }
    }
}

public interface ILocalNotificationController : IController;

/// Tells the creator of reminders when the player goes and comes, and when he has come far enough to be asked whether he wants any.
public sealed class LocalNotificationController : BaseController, ILocalNotificationController
{
    public LocalNotificationController(
        IApplicationObserver application, ILocalNotificationCreator creator, IMessageBus messageBus, ISeasonsController seasons, ISettingRepository settings)
    {
        Listen(() => application.PauseEvent += creator.InterpretPauseStateChange, () => application.PauseEvent -= creator.InterpretPauseStateChange);
        Listen<LobbyShownMessage>(messageBus, OnLobbyShown);

        void OnLobbyShown(LobbyShownMessage message)
        {
            // Runs each time the lobby is shown, so registering has to bear being repeated. The
            // level itself counts: with a setting of 5, level 5 is enough.
            if (seasons.TotalPlayerLevel >= settings.NotificationPermissionRequestLevel) creator.RegisterForNotifications();
        }
    }
}
