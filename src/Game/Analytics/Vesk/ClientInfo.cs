using System.Runtime.InteropServices;
using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.PhoneServices;

namespace KestovarWords.Analytics.Vesk;

/// Who plays, with what: read when an event is built, since players log in after the start and their clocks change with the season.
public sealed class ClientInfo(IUserDataRepository userData, IApplicationSupport application, INative native)
{
    public string PlayerId => userData.Id;

    /// The game asks for the player's agreement before it logs in for the first time.
    public bool HasAgreed => userData.IsPlayerRegistered;

    /// "My Game" is my_game here.
    public string AppName { get; } = application.ProductName.Underscore().Replace(" ", "");

    public string AppVersion => application.Version;

    /// The game takes every machine for a phone.
    public string Platform => "ANDROID";

    public string DeviceOS { get; } = RuntimeInformation.OSDescription;
    public string DeviceModel => native.DeviceMachineType;

    /// Two letters; null where the device doesn't tell.
    public string? Country { get; private set; }

    public string Language => native.GetSystemLanguage();
    public string? AdvertisingId => Identifier("adid");
    public string? DeviceId => Identifier("android_id");

    /// Whole hours.
    public int TimezoneOffset => (int)DateTimeOffset.Now.Offset.TotalHours;

    public bool IsComplete => !string.IsNullOrEmpty(PlayerId) && !string.IsNullOrEmpty(AppName) && !string.IsNullOrEmpty(AppVersion);

    public void GatherDeviceFacts()
    {
        Country = native.GetLocaleCountry();
        if (Country is null) Log.Warning($"Couldn't get the device country: its locale is {native.LocaleIdentifier}");
        // The answer may come after the first events.
        native.FetchAsyncIndentifiersIfNecessary();
    }

    string? Identifier(string name) => native.Identifiers.GetValueOrDefault(name);
}
