/*
 * Offers console commands that need no services of the game, which is why they are static and
 * ConsoleController registers the class by its type. They act on the engine directly: its clock,
 * frame rate, locale, scenes and objects. The guest credentials kept in the preferences under
 * numbered keys are handled here too, because ChangeEnvironment has to carry them over when it
 * deletes all preferences.
 */
using System.Globalization;
using KestovarWords.Data.Sqlite;
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Settings;

/// What a developer's console offers in every game.
public static class CommonConsoleCommands
{
    /// <summary>
    /// The guest's number follows, as in guest_cred_backup_1. Under another prefix the guests
    /// already stored would no longer be found.
    /// </summary>
    public const string GUEST_CRED_PREFIX = "guest_cred_backup_";

    /// <summary>
    /// Numbers run from 1 to this. A guest stored under a higher one would not be read, and
    /// ChangeEnvironment would lose it.
    /// </summary>
    const int GuestCredentialCount = 5;
    const float FastTime = 4.3f;

    /// Starts anew without the preferences and the database. The player's records and the guests put aside stay.
    [ConsoleCommand("Forgets the server, the preferences and the database, and starts anew")]
    public static void ChangeEnvironment()
    {
        BuildSettings.ResetActiveEnvironment();
        Database.Delete(true);
        // Must be read before DeleteAll, which wipes them with the rest, and written back after
        // it. The scene is loaded last, so that the new start meets the finished state.
        var guests = GetStoredGuestCredentials();
        KPlayerPrefs.DeleteAll();
        ReapplyStoredGuestCredentials(guests);
        Scenes.Load(SceneNames.Bootstrap);
    }

    [ConsoleCommand("Shows which servers the game talks to")]
    public static string PrintEnvironment() => BuildSettings.EnvironmentType.ToString();

    [ConsoleCommand("Lets the game run slower or faster")]
    public static void GameSetTimeScale(float scale) => Time.Scale = scale;

    [ConsoleCommand("Sets the frames a second")]
    public static void GameFrameRateSet(int fps) => Application.TargetFrameRate = fps;

    /// <summary>
    /// Only from normal speed does it hurry. Any other scale, such as 2 set by GameSetTimeScale,
    /// goes back to 1 first. The small tolerance spares an exact comparison of floats.
    /// </summary>
    [ConsoleCommand("Hurries the game, or lets it go on as always")]
    public static void GameFast() => Time.Scale = MathF.Abs(Time.Scale - 1) < 1e-4f ? FastTime : 1;

    [ConsoleCommand("Shows the time that the game goes by")]
    public static string ServerTimeDisplay() => SystemTime.Now.ToString("u", CultureInfo.InvariantCulture);

    [ConsoleCommand("Sets the locale until the next start")]
    public static void SetLocale(string locale) => LocaleManager.Locale = locale;

    /// <summary>
    /// Inactive objects are searched too, or a hidden display could never be shown again. Without a
    /// display nothing happens.
    /// </summary>
    [ConsoleCommand("Shows or hides frames a second, memory and draw calls")]
    public static void ClientStatsDisplayToggle(bool on) => SceneObject.FindFirst<ClientStatsDisplay>(includeInactive: true)?.ToggleActive(on);

    [ConsoleCommand("Shows what the game runs on")]
    public static string DebugPrintDeviceModel() => System.Runtime.InteropServices.RuntimeInformation.OSDescription;

    [ConsoleCommand("Finds the scene's objects of a name")]
    public static IReadOnlyList<SceneObject> ObjectsWithName(string name) => [.. SceneObject.FindAll(name, includeInactive: true)];

    /// By its full name, in the engine or the game.
    [ConsoleCommand("Finds a class by its full name")]
    public static Type? FindType(string name) => typeof(EngineObject).Assembly.GetType(name) ?? typeof(CommonConsoleCommands).Assembly.GetType(name);

    /// Guests that were put aside on this device, by their number. They are secrets: they stay out of every log.
    public static Dictionary<int, string> GetStoredGuestCredentials() =>
        Enumerable.Range(1, GuestCredentialCount).Where(number => KPlayerPrefs.HasKey(KeyOf(number))).ToDictionary(number => number, number => KPlayerPrefs.GetString(KeyOf(number)));

    /// <summary>
    /// Overwrites the numbers given and leaves others alone.
    /// </summary>
    public static void ReapplyStoredGuestCredentials(Dictionary<int, string> credentials)
    {
        foreach (var (number, credential) in credentials) KPlayerPrefs.SetString(KeyOf(number), credential);
    }

    static string KeyOf(int number) => GUEST_CRED_PREFIX + number.ToString(CultureInfo.InvariantCulture);
}
