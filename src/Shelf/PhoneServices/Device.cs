/*
 * Gathers what is known of the device and passes questions on to INative.
 */
using KestovarWords.Framework;

namespace KestovarWords.PhoneServices;

/// The device that runs the game, and how it introduces itself to others.
public sealed class Device(INative native, IApplicationSupport application)
{
    public INative Native => native;

    public IReadOnlyDictionary<string, string> Identifiers => native.Identifiers;

    /// <summary>
    /// Put together once, when the device object is made: a locale or time zone that changes later
    /// doesn't show here, whereas Identifiers asks INative at every call.
    /// </summary>
    public string UserAgent { get; } =
        $"{application.ProductName}/{application.Version} (Model: {native.DeviceMachineType}; System: {native.SystemName}; Locale: {native.LocaleIdentifier}; "
        + $"TimeOffset: {native.LocaleTimeGMTOffsetString} ({native.LocaleTimeZone}); "
        + $"Platform: {native.Platform}/{native.Manufacturer}/{native.DeviceMachineType}; Jailbroken: {native.JailBroken})";

    public void FetchAsyncIndentifiersIfNecessary(Action<IReadOnlyDictionary<string, string>>? callback = null) => native.FetchAsyncIndentifiersIfNecessary(callback);
}
