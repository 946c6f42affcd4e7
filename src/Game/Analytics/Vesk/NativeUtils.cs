using KestovarWords.PhoneServices;

namespace KestovarWords.Analytics.Vesk;

/// What a locale such as de_AT tells about its owner.
public static class NativeUtils
{
    const string UnknownLanguage = "Unknown";

    static readonly Dictionary<string, string> Languages = new()
    {
        ["cs"] = "Czech", ["da"] = "Danish", ["de"] = "German", ["el"] = "Greek", ["en"] = "English", ["es"] = "Spanish", ["fi"] = "Finnish", ["fr"] = "French",
        ["hu"] = "Hungarian", ["it"] = "Italian", ["ja"] = "Japanese", ["ko"] = "Korean", ["nb"] = "Norwegian", ["nl"] = "Dutch", ["pl"] = "Polish",
        ["pt"] = "Portuguese", ["ro"] = "Romanian", ["ru"] = "Russian", ["sv"] = "Swedish", ["tr"] = "Turkish", ["uk"] = "Ukrainian", ["zh"] = "Chinese",
    };

    /// Two letters, or null for a locale without a country.
    public static string? GetLocaleCountry(this INative native) => native.LocaleIdentifier.Split('_') is [_, { Length: 2 } country, ..] ? country : null;

    /// In English.
    public static string GetSystemLanguage(this INative native) => Languages.GetValueOrDefault(native.LocaleIdentifier.Split('_')[0], UnknownLanguage);
}
