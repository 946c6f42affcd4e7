/*
 * Settles which language the game uses and keeps the choice in the preferences. The static
 * constructor runs the update before first use, and SetLangKey stores a key and runs it again, so
 * LangKey ends up as a supported key and Locale matches it.
 */
using KestovarWords.Engine;

namespace KestovarWords.Framework;

public sealed record LanguageInfo(string Key, string Name);

public static class SupportedLanguages
{
    static readonly Dictionary<string, LanguageInfo> LanguageInfos = new() { ["en"] = new("en", "English") };

    public static IReadOnlyCollection<string> AllKeys => LanguageInfos.Keys;

    public static LanguageInfo GetInfo(string languageKey) => LanguageInfos.GetValueOrDefault(languageKey) ?? new("unknown", "unknown");
}

/// The language of the game, so that texts can be kept by language.
public static class LocaleManager
{
    public const string DefaultLang = "en";

    const string SettingKey = "lang_key";

    /// <summary>
    /// Needs a region after a hyphen, because UserCountryDetector splits this text there and takes
    /// the second part.
    /// </summary>
    public static string DeviceLocale => "en-US";

    public static string? LangKey { get; private set; }

    /// Language and region.
    public static string Locale { get; set; } = DeviceLocale;

    public static string? LangKeySetting
    {
        get => Preferences.HasKey(SettingKey) ? Preferences.GetString(SettingKey) : null;
        set => Preferences.SetString(SettingKey, value ?? "");
    }

    static LocaleManager() => UpdateLangKeyAndLocale();

    /// A stored language that isn't supported gives way to the device's, or else to English.
    public static void UpdateLangKeyAndLocale()
    {
        // Starts afresh from the device, since the last step overwrites Locale.
        Locale = DeviceLocale;
        LangKey = LangKeySetting is { } stored && IsSupported(stored) ? stored : null;
        if (LangKey is null)
        {
            var candidate = Locale.Length < 3 ? DefaultLang : Locale[..2];
            // Stores the fallback too, so an unsupported key given to SetLangKey doesn't stay in
            // the preferences.
            LangKeySetting = LangKey = IsSupported(candidate) ? candidate : DefaultLang;
        }
        // With "en" and "en-US" this gives "en-US"; a locale that isn't five characters long gives
        // "en_xx".
        Locale = LangKey + (Locale.Length == 5 ? Locale[2..] : "_xx");
    }

    public static void SetLangKey(string key)
    {
        LangKeySetting = key;
        UpdateLangKeyAndLocale();
    }

    public static string AppendLangKey(string text) => $"{text}_{LangKey}";

    static bool IsSupported(string key) => SupportedLanguages.AllKeys.Contains(key);
}
