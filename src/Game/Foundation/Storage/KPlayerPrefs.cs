/*
 * Hands the player's settings on to the engine's Preferences and adds flags, which are kept as
 * integers and share their keys.
 */
using KestovarWords.Engine;

namespace KestovarWords;

/// The player's choices and small flags. Flags are stored as 1 and 0.
public static class KPlayerPrefs
{
    public static void SetInt(string key, int value) => Preferences.SetInt(key, value);

    public static int GetInt(string key, int defaultValue = 0) => Preferences.GetInt(key, defaultValue);

    public static void SetString(string key, string value) => Preferences.SetString(key, value);

    public static string GetString(string key, string defaultValue = "") => Preferences.GetString(key, defaultValue);

    public static void SetBool(string key, bool value) => SetInt(key, value ? 1 : 0);

    /// <summary>
    /// The default takes the same way as a stored flag: true becomes 1 and is read back as true.
    /// Any stored number but 1 counts as false.
    /// </summary>
    public static bool GetBool(string key, bool defaultValue = false) => GetInt(key, defaultValue ? 1 : 0) == 1;

    public static bool HasKey(string key) => Preferences.HasKey(key);

    public static void DeleteKey(string key) => Preferences.Delete(key);

    /// <summary>
    /// Clears all of Preferences, not just the flags.
    /// </summary>
    public static void DeleteAll() => Preferences.DeleteAll();
}
