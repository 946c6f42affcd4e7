using System.Globalization;
using KestovarWords.Engine;
using Newtonsoft.Json.Linq;

namespace KestovarWords.Settings;

/// A reminder as the machine shows it. The fire time is the machine's own.
public sealed record DeviceNotification(string Title, string Text, DateTime FireTime, string SmallIcon, string LargeIcon, string Channel);

/// Shows notifications also when the game has ended.
public interface INotificationService
{
    void RegisterChannel(string id, string name, string description);

    /// Gives the number by which it can be cancelled.
    int Send(DeviceNotification notification);

    void Cancel(int id);
    void CancelAll();
    void RemoveDisplayed();
}

/// For programs that leave no reminders behind.
public sealed class NoNotifications : INotificationService
{
    public void RegisterChannel(string id, string name, string description) { }
    public int Send(DeviceNotification notification) => 0;
    public void Cancel(int id) { }
    public void CancelAll() { }
    public void RemoveDisplayed() { }
}

public interface INotificationScheduler
{
    void RegisterForNotifications();
    void PrepareForNotifications(int baseId, int count);
    void Schedule(LocalNotificationId id, string message, string translationKey, string groupId, DateTime time);
    void SetReceiveNotificationCallback(Action<string, string>? callback);
    void CancelAll();
}

/// Hands reminders to the machine, and remembers them over a restart so that they can be withdrawn.
public sealed class LocalNotificationManager : Component, INotificationScheduler
{
    const string TypeKey = "local_notification_type";
    const string TranslationKey = "translation_key";
    const string NotificationsChannelId = "NotificationChannel";
    const string NotificationsKey = "Notifications";

    /// Nobody is reminded of a game that he has just left.
    static readonly TimeSpan ShortestDelay = TimeSpan.FromSeconds(180);

    readonly List<int> _notificationIds = [];
    INotificationService _service = null!;
    Action<string, string>? _onReceiveNotification;
    bool _isReady;

    void Construct(INotificationService? service = null) => _service = service ?? new NoNotifications();

    /// Nothing to ask on a desktop.
    public void RegisterForNotifications() => GetReady();

    /// The machine gives its own numbers.
    public void PrepareForNotifications(int baseId, int count) => GetReady();

    public void Schedule(LocalNotificationId id, string message, string translationKey, string groupId, DateTime time)
    {
        GetReady();
        var wait = time - SystemTime.Now;
        var seconds = Math.Floor((wait > ShortestDelay ? wait : ShortestDelay).TotalSeconds);
        _notificationIds.Add(_service.Send(new DeviceNotification(
            Application.ProductName, message, DateTime.UtcNow.AddSeconds(seconds).ToLocalTime(), "icon_0", "icon_1", NotificationsChannelId)));
        Remember();
    }

    public void SetReceiveNotificationCallback(Action<string, string>? callback) => _onReceiveNotification = callback;

    public void CancelAll()
    {
        GetReady();
        _service.CancelAll();
        foreach (var id in _notificationIds) _service.Cancel(id);
        _notificationIds.Clear();
        Remember();
        _service.RemoveDisplayed();
    }

    /// The machine hands over what the player has tapped.
    public void ReceiveNotification(string jsonPayload)
    {
        if (_onReceiveNotification is null) return;
        var payload = JObject.Parse(jsonPayload);
        _onReceiveNotification((string?)payload[TypeKey] ?? "", (string?)payload[TranslationKey] ?? "");
    }

    void GetReady()
    {
        if (_isReady) return;
        _isReady = true;
        foreach (var part in KPlayerPrefs.GetString(NotificationsKey).Split(','))
            if (int.TryParse(part, CultureInfo.InvariantCulture, out var id))
                _notificationIds.Add(id);
        _service.RegisterChannel(NotificationsChannelId, Application.ProductName, Application.ProductName);
    }

    void Remember() => KPlayerPrefs.SetString(NotificationsKey, string.Concat(_notificationIds.Select(static id => $"{id},")));
}
