/*
 * Keeps facts about program and device in static properties that other threads can read. The
 * static constructor fills them at the first use of a static member, so that first use has to come
 * from the main thread. GetPlatformType then sorts the stored platform into the coarser
 * PlatformType.
 */
using KestovarWords.Engine;

namespace KestovarWords;

public enum PlatformType
{
    Undefined = 0,
    Ios = 10,
    Windows = 20,
    AndroidGooglePlay = 30,
}

/// Facts about program and device for threads that may not ask the engine: read once, on the main thread.
public static class ThreadSafeContext
{
    public const int MainThreadId = 1;

    public static string? BuildVersion { get; }
    public static string? DeviceUniqueIdentifier { get; }
    public static bool IsEditor { get; }
    public static bool IsWebPlayer { get; }
    public static string? PersistentDataPath { get; }
    public static RuntimePlatform Platform { get; }

    /// <summary>
    /// Asks the engine at each call; BuildVersion holds the copy made at the start.
    /// </summary>
    public static string AppVersion => Application.Version + "d";

    static ThreadSafeContext()
    {
        // A static constructor runs once: after a first use from another thread the properties
        // keep their default values for the whole run. Reading MainThreadId doesn't trigger it, as
        // that is a constant.
        if (Environment.CurrentManagedThreadId != MainThreadId)
        {
            Log.Error("ThreadSafeContext should be initialized from the main thread.");
            return;
        }
        Platform = OperatingSystem.IsWindows() ? RuntimePlatform.WindowsPlayer
            : OperatingSystem.IsMacOS() ? RuntimePlatform.OsxPlayer
            : RuntimePlatform.LinuxPlayer;
        BuildVersion = AppVersion;
        PersistentDataPath = Application.PersistentDataPath;
        DeviceUniqueIdentifier = StoredDeviceId();
    }

    public static PlatformType GetPlatformType() => PlatformTypeOf(Platform);

    public static PlatformType PlatformTypeOf(RuntimePlatform platform) => platform switch
    {
        RuntimePlatform.OsxPlayer or RuntimePlatform.WindowsPlayer or RuntimePlatform.WindowsEditor => PlatformType.Windows,
        RuntimePlatform.IphonePlayer => PlatformType.Ios,
        RuntimePlatform.Android => PlatformType.AndroidGooglePlay,
        _ => PlatformType.Undefined,
    };

    /// Drawn once, and without any trace of the player's own names.
    static string StoredDeviceId()
    {
        // Later runs find this key and return the same id for as long as the preference is kept.
        const string key = "device_id";
        if (!KPlayerPrefs.HasKey(key)) KPlayerPrefs.SetString(key, Guid.NewGuid().ToString("N"));
        return KPlayerPrefs.GetString(key);
    }
}
