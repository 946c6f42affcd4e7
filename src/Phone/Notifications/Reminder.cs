using System.Diagnostics;
using KestovarWords.Settings;
using Newtonsoft.Json;

namespace KestovarWords.Phone;

/// The process that waits for the time of the reminders, shows them, and opens the game when one is clicked. One for each data folder.
/// It ends when the last reminder is gone, or when the game takes its list away.
public sealed class Reminder(string folder, IDesktopMessages messages, Func<bool> isOpen)
{
    public const string Option = "--remind", ListName = "reminders.json";

    /// Asks a minimised game to come forward.
    public const string CallName = "come-forward";

    /// Timers stand still while a machine sleeps, so the time of day is looked at again and again.
    static readonly TimeSpan Glance = TimeSpan.FromSeconds(1);

    /// A process that is just leaving still holds the place.
    static readonly TimeSpan Handover = TimeSpan.FromSeconds(4);

    readonly HashSet<DeviceNotification> _shown = [];

    string List => Path.Combine(folder, ListName);

    /// Begins to wait beside the game, and goes on after it.
    public static void Start(string folder) => Launch(Option, "--data", folder);

    public async Task RunAsync()
    {
        using var place = await TakePlaceAsync();
        if (place is null) return;
        try
        {
            while (Read() is { } list)
            {
                // When summer time ends, an hour of the local clock comes twice.
                foreach (var reminder in list.Where(reminder => reminder.FireTime.ToUniversalTime() <= DateTime.UtcNow && _shown.Add(reminder)))
                    if (!await messages.TryShowAsync(reminder, Open))
                        return;
                if (_shown.Count >= list.Count && messages.OnScreen == 0) return;
                await Task.Delay(Glance);
            }
        }
        finally
        {
            await messages.CloseAllAsync();
        }
    }

    async Task<FileStream?> TakePlaceAsync()
    {
        for (var waited = TimeSpan.Zero; waited < Handover; waited += Glance / 4)
        {
            try
            {
                return new FileStream(Path.Combine(folder, "reminding"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, 1, FileOptions.DeleteOnClose);
            }
            catch (IOException)
            {
                await Task.Delay(Glance / 4);
            }
        }
        return null;
    }

    /// None when the game has taken it away.
    List<DeviceNotification>? Read()
    {
        try
        {
            return JsonConvert.DeserializeObject<List<DeviceNotification>>(File.ReadAllText(List));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            return null;
        }
    }

    /// A game that is open comes forward; otherwise it is started.
    void Open()
    {
        if (isOpen()) File.WriteAllText(Path.Combine(folder, CallName), "");
        else Launch("--data", folder);
    }

    /// Of a session of its own, so that it outlives whoever starts it.
    static void Launch(params string[] words)
    {
        try
        {
            Process.Start(new ProcessStartInfo("setsid", [Environment.ProcessPath!, .. words])
            {
                RedirectStandardOutput = true, RedirectStandardError = true, RedirectStandardInput = true,
            })?.Dispose();
        }
        catch (System.ComponentModel.Win32Exception)
        {
            // A system that can't do that has no reminders.
        }
    }
}
