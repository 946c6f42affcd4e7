namespace KestovarWords.PhoneServices;

/// Facts about the device, as it tells them itself.
public interface INative
{
    string Platform { get; }
    string SystemName { get; }
    string SystemVersion { get; }

    /// What kind of machine it is.
    string DeviceMachineType { get; }

    string JailBroken { get; }
    string LocaleIdentifier { get; }
    string LocaleTimeZone { get; }

    /// Seconds.
    string LocaleTimeGMTOffsetString { get; }

    string Manufacturer { get; }

    /// "android_id", and "adid" once it is known.
    IReadOnlyDictionary<string, string> Identifiers { get; }

    /// Asks for the advertising identifier. Where the player doesn't allow it there is no answer.
    void FetchAsyncIndentifiersIfNecessary(Action<IReadOnlyDictionary<string, string>>? callback = null);
}
