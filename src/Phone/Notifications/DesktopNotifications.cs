using KestovarWords.Engine;
using KestovarWords.Settings;
using Newtonsoft.Json;

namespace KestovarWords.Phone;

/// Writes down what the player is to be reminded of, and leaves it to a small process that waits when the game has ended.
public sealed class DesktopNotifications(string folder) : INotificationService
{
    readonly Dictionary<int, DeviceNotification> _sent = [];
    int _lastId;

    string List => Path.Combine(folder, Reminder.ListName);

    /// A desktop has no channels.
    public void RegisterChannel(string id, string name, string description) { }

    public int Send(DeviceNotification notification)
    {
        var isFirst = _sent.Count == 0;
        _sent[++_lastId] = notification;
        Write();
        if (isFirst) Reminder.Start(folder);
        return _lastId;
    }

    public void Cancel(int id)
    {
        if (_sent.Remove(id)) Write();
    }

    /// The waiting process ends without its list, and takes what it shows off the screen.
    public void CancelAll()
    {
        _sent.Clear();
        File.Delete(List);
    }

    public void RemoveDisplayed() { }

    void Write() => AtomicFile.WriteAllText(List, JsonConvert.SerializeObject(_sent.Values));
}
