namespace KestovarWords.Framework;

/// The player's country. The game doesn't ask the device: it takes everybody for a reader of its one language.
public static class UserCountryDetector
{
    public static string GetUserCountryCode() => LocaleManager.DeviceLocale.Split('-')[1];
}
