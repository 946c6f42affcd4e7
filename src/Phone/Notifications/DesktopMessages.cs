/*
 * Shows reminders through the notification service on the session bus and runs a callback when one
 * is clicked. TryShowAsync connects on first use, sends the message and keeps its callback under
 * the id that the service returns. The signals for a click or a closing take that entry out again,
 * so the number of entries is the number of messages still on screen. The caller and the signal
 * handlers share the entries, which is why each access holds their lock.
 */
using KestovarWords.Settings;
using Tmds.DBus.Protocol;

namespace KestovarWords.Phone;

/// What the desktop shows beside its windows.
public interface IDesktopMessages
{
    /// How many the player has neither clicked nor closed.
    int OnScreen { get; }

    /// False on a desktop that shows none.
    Task<bool> TryShowAsync(DeviceNotification notification, Action clicked);

    Task CloseAllAsync();
}

/// Speaks to the desktop's own notification service.
public sealed class DesktopMessages : IDesktopMessages, IDisposable
{
    const string Service = "org.freedesktop.Notifications", Path = "/org/freedesktop/Notifications";

    /// The key of a click on the message itself.
    const string DefaultAction = "default";

    /// <summary>
    /// Also serves as its own lock, since the signal handlers don't return to the caller's context.
    /// </summary>
    readonly Dictionary<uint, Action> _clicks = [];
    /// <summary>
    /// Stays null when connecting fails, so the next message tries again.
    /// </summary>
    DBusConnection? _bus;

    public int OnScreen
    {
        get
        {
            lock (_clicks) return _clicks.Count;
        }
    }

    public async Task<bool> TryShowAsync(DeviceNotification notification, Action clicked)
    {
        try
        {
            var bus = _bus ??= await ConnectAsync();
            var id = await bus.CallMethodAsync(Notify(bus, notification), static (message, _) => message.GetBodyReader().ReadUInt32());
            lock (_clicks) _clicks[id] = clicked;
            return true;
        }
        // No bus, no service, or one that refuses.
        catch (Exception error) when (error is DBusExceptionBase or IOException or InvalidOperationException)
        {
            return false;
        }
    }

    public async Task CloseAllAsync()
    {
        uint[] shown;
        // Copied first: a lock can't be held across an await, and the closing signals remove
        // entries while the loop runs.
        lock (_clicks) shown = [.. _clicks.Keys];
        foreach (var id in shown)
        {
            try
            {
                // There is a bus here, because an id is only entered after a message has gone over
                // it.
                await _bus!.CallMethodAsync(Close(_bus, id));
            }
            catch (Exception error) when (error is DBusExceptionBase or IOException)
            {
                // The first failure ends the round, and the remaining ids aren't tried.
                return;
            }
        }
    }

    public void Dispose() => _bus?.Dispose();

    async Task<DBusConnection> ConnectAsync()
    {
        // TryShowAsync turns this exception into false, as for a desktop that shows no messages.
        var bus = new DBusConnection(DBusAddress.Session ?? throw new InvalidOperationException("There is no session bus."));
        await bus.ConnectAsync();
        // Both signals are watched before the connection is handed out, so before the first
        // message is sent.
        await bus.WatchSignalAsync<(uint, string)>(Service, Path, Service, "ActionInvoked", static (message, _) =>
        {
            var reader = message.GetBodyReader();
            return (reader.ReadUInt32(), reader.ReadString());
        }, OnAction, ObserverFlags.None, emitOnCapturedContext: false);
        await bus.WatchSignalAsync<uint>(Service, Path, Service, "NotificationClosed", static (message, _) => message.GetBodyReader().ReadUInt32(),
            OnClosed, ObserverFlags.None, emitOnCapturedContext: false);
        return bus;

        void OnAction(Notification<(uint Id, string Action)> said)
        {
            // Take removes the entry, so a callback runs at most once, and the closing signal that
            // follows a click finds nothing left.
            if (!said.HasValue || said.Value.Action != DefaultAction || Take(said.Value.Id) is not { } clicked) return;
            // Not every desktop takes a clicked message away by itself.
            bus.TrySendMessage(Close(bus, said.Value.Id));
            clicked();
        }

        void OnClosed(Notification<uint> said)
        {
            if (said.HasValue) Take(said.Value);
        }
    }

    /// <summary>
    /// Looks up and removes under one lock: of a click and a closing that meet, just one gets the
    /// callback.
    /// </summary>
    Action? Take(uint id)
    {
        lock (_clicks) return _clicks.Remove(id, out var clicked) ? clicked : null;
    }

    static MessageBuffer Notify(DBusConnection bus, DeviceNotification notification)
    {
        var (small, large) = (Icon(notification.SmallIcon), Icon(notification.LargeIcon));
        using var writer = bus.GetMessageWriter();
        // The signature fixes the order and types of the writes below: name, replaced id, icon,
        // title, text, actions, hints and timeout.
        writer.WriteMethodCallHeader(Service, Path, Service, "Notify", "susssasa{sv}i");
        writer.WriteString(notification.Title);
        // Zero replaces no earlier message, so each gets an id of its own.
        writer.WriteUInt32(0);
        writer.WriteString(small);
        writer.WriteString(notification.Title);
        writer.WriteString(notification.Text);
        // Actions come in pairs of key and label. The key is what ActionInvoked sends back.
        writer.WriteArray(new[] { DefaultAction, "Play" });
        writer.WriteDictionary(new Dictionary<string, VariantValue> { ["image-path"] = large });
        // It stays until the player has seen it.
        writer.WriteInt32(0);
        return writer.CreateMessage();
    }

    static MessageBuffer Close(DBusConnection bus, uint id)
    {
        using var writer = bus.GetMessageWriter();
        writer.WriteMethodCallHeader(Service, Path, Service, "CloseNotification", "u");
        writer.WriteUInt32(id);
        return writer.CreateMessage();
    }

    /// <summary>
    /// A full path, because another process opens the picture: "big_lamp" becomes "big-lamp.png" in
    /// the assets folder. The namespace is spelled out because the constant Path hides the class.
    /// </summary>
    static string Icon(string name) => System.IO.Path.Combine(AppContext.BaseDirectory, "assets", name.Replace('_', '-') + ".png");
}
