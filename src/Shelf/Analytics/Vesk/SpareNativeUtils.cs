using KestovarWords.PhoneServices;

namespace KestovarWords.Analytics.Vesk;

/// What else a locale tells.
public static class SpareNativeUtils
{
    /// "de" for de_AT; null where the device doesn't tell.
    public static string? GetLocaleLanguage(this INative native)
    {
        if (native.LocaleIdentifier.Split('_')[0] is { Length: 2 or 3 } language) return language;
        Log.Warning($"Couldn't get the device language: its locale is {native.LocaleIdentifier}");
        return null;
    }
}
