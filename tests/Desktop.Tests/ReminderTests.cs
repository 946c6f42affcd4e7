/*
 * Runs the real reminder program against a private message bus, on which the test itself plays the
 * desktop's notification service. The test writes a list of reminders into a temporary directory,
 * starts the program with that directory and the address of the bus, and then reads from a
 * blocking queue what the program asked of the service. The service must hold its name and the
 * list must be written before the program starts, so that it finds both. Dispose stops the bus and
 * removes the directory.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using KestovarWords.Phone;
using KestovarWords.Settings;
using Newtonsoft.Json;
using Tmds.DBus.Protocol;

namespace KestovarWords.Tests;

/// The process that waits for the time of the reminders, with a desktop of the test's own on a bus of its own.
public sealed class ReminderTests : IDisposable
{
    /// <summary>
    /// Limits each wait for the program, so that one which stays silent fails the test instead of
    /// hanging it.
    /// </summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);

    readonly DirectoryInfo _data = Directory.CreateTempSubdirectory();
    readonly Process _bus = Desk.Start("dbus-daemon", "--session", "--nofork", "--print-address");

    public void Dispose()
    {
        _bus.Kill();
        _bus.Dispose();
        _data.Delete(recursive: true);
    }

    /// Says what it is asked for.
    sealed class Notifications : IPathMethodHandler
    {
        public BlockingCollection<string> Asked { get; } = [];

        public string Path => "/org/freedesktop/Notifications";

        public bool HandlesChildPaths => false;

        public ValueTask HandleMethodAsync(MethodContext context)
        {
            var reader = context.Request.GetBodyReader();
            if (context.Request.MemberAsString == "CloseNotification")
            {
                Asked.Add($"close {reader.ReadUInt32()}");
                using var done = context.CreateReplyWriter("");
                context.Reply(done.CreateMessage());
                return default;
            }
            // Arguments can only be read in the order in which they were sent, so the
            // application's name and the number of the notification to replace are read and
            // dropped to reach the icon.
            reader.ReadString();
            reader.ReadUInt32();
            var icon = File.Exists(reader.ReadString()) ? "lantern" : "no icon";
            Asked.Add($"{icon} {reader.ReadString()} {reader.ReadString()}");
            using var writer = context.CreateReplyWriter("u");
            // The program has to remember this number, because the test later expects "close 7".
            writer.WriteUInt32(7);
            context.Reply(writer.CreateMessage());
            return default;
        }
    }

    [Fact]
    public async Task A_reminder_comes_when_it_is_due_and_goes_when_the_game_is_opened()
    {
        var address = (await _bus.StandardOutput.ReadLineAsync())!;
        using var desktop = new DBusConnection(address);
        await desktop.ConnectAsync();
        var notifications = new Notifications();
        desktop.AddMethodHandler(notifications);
        await desktop.RequestNameAsync("org.freedesktop.Notifications");
        var list = Path.Combine(_data.FullName, Reminder.ListName);
        // One reminder is due at once and one tomorrow, so a second text in the queue before the
        // closing would mean that the latter came too early.
        File.WriteAllText(list, JsonConvert.SerializeObject((DeviceNotification[])
        [
            new("Kestovar", "One word will light it.", DateTime.Now, "icon_0", "icon_1", ""),
            new("Kestovar", "Tomorrow.", DateTime.Now.AddDays(1), "icon_0", "icon_1", ""),
        ]));

        using var waiting = Process.Start(new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "kestovar-words"), [Reminder.Option, "--data", _data.FullName])
        {
            Environment = { ["DBUS_SESSION_BUS_ADDRESS"] = address },
        })!;

        Assert.Equal("lantern Kestovar One word will light it.", await Next());
        Assert.False(waiting.HasExited);
        // Stands for opening the game: without its list the program must take back what it showed
        // and end, though one reminder is still a day away.
        File.Delete(list);
        Assert.Equal("close 7", await Next());
        Assert.True(waiting.WaitForExit(Patience));

        // Aside: the answers may come on this very thread.
        Task<string?> Next() => Task.Run(() => notifications.Asked.TryTake(out var asked, Patience) ? asked : null);
    }
}
