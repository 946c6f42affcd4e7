/*
 * Collects facts about the machine from system files, environment variables and the runtime. The
 * property initialisers do the reading, so a new instance is complete once constructed, and
 * ForceUpdateInfo refreshes an old one by copying from a new one. The helpers turn a missing,
 * empty or unreadable source into null, which lets each property fall back to its next source.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using KestovarWords.PhoneServices;

namespace KestovarWords.Phone;

/// Reads the facts of this machine once. What it doesn't tell is unknown, never wrong.
public sealed class MachineInformation : INative
{
    const string Unknown = "unknown";

    public string Platform => "android";
    public string SystemName { get; private set; } = SystemFact("NAME") ?? RuntimeInformation.OSDescription;
    public string SystemVersion { get; private set; } = SystemFact("VERSION_ID") ?? Environment.OSVersion.Version.ToString();
    public string DeviceMachineType { get; private set; } = Read("/sys/class/dmi/id/product_name") ?? $"PC {RuntimeInformation.OSArchitecture}";
    public string JailBroken => "false";
    /// <summary>
    /// LC_ALL comes first because it overrides LANG. Encoding and variant are cut off:
    /// "de_DE.UTF-8" gives "de_DE".
    /// </summary>
    public string LocaleIdentifier { get; private set; } = (Setting("LC_ALL") ?? Setting("LANG"))?.Split('.', '@')[0] ?? Unknown;
    public string LocaleTimeZone { get; private set; } = TimeZoneInfo.Local.Id;
    /// <summary>
    /// Whole zone offset in seconds without summer time: one hour ahead of UTC gives "3600" all
    /// year.
    /// </summary>
    public string LocaleTimeGMTOffsetString { get; private set; } = TimeZoneInfo.Local.BaseUtcOffset.TotalSeconds.ToString(CultureInfo.InvariantCulture);
    public string Manufacturer { get; private set; } = Read("/sys/class/dmi/id/sys_vendor") ?? Unknown;

    /// <summary>
    /// Sixteen hex digits are the first eight bytes of the hash. The value is the same in each run
    /// as long as the machine id, or the machine's name in its place, stays the same.
    /// </summary>
    public IReadOnlyDictionary<string, string> Identifiers { get; private set; } = new Dictionary<string, string>
    {
        // The machine's own number is nobody's business: this one means something to the game alone.
        ["android_id"] = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes("kestovar:" + (Read("/etc/machine-id") ?? Environment.MachineName))))[..16],
    };

    /// Reads everything again: whoever takes the machine along comes to another time zone.
    public void ForceUpdateInfo()
    {
        // The runtime keeps the local time zone once it has read it. Without this the new instance
        // would get the old zone again.
        TimeZoneInfo.ClearCachedData();
        var now = new MachineInformation();
        (SystemName, SystemVersion, DeviceMachineType, Manufacturer) = (now.SystemName, now.SystemVersion, now.DeviceMachineType, now.Manufacturer);
        (LocaleIdentifier, LocaleTimeZone, LocaleTimeGMTOffsetString) = (now.LocaleIdentifier, now.LocaleTimeZone, now.LocaleTimeGMTOffsetString);
        // Replaces the dictionary instead of changing it, so whoever holds the earlier one keeps
        // the earlier values.
        Identifiers = now.Identifiers;
    }

    /// A desktop has no number for advertisers.
    public void FetchAsyncIndentifiersIfNecessary(Action<IReadOnlyDictionary<string, string>>? callback = null) { }

    /// <summary>
    /// A variable that is set but empty counts as unset, so an empty LC_ALL still leads on to LANG.
    /// </summary>
    static string? Setting(string name) => Environment.GetEnvironmentVariable(name) is { Length: > 0 } value ? value : null;

    /// <summary>
    /// The key must begin the line, so "NAME" doesn't match PRETTY_NAME. The line NAME="Some Linux"
    /// gives Some Linux, without its quotes.
    /// </summary>
    static string? SystemFact(string key) =>
        Read("/etc/os-release")?.Split('\n').FirstOrDefault(line => line.StartsWith(key + "=", StringComparison.Ordinal))?[(key.Length + 1)..].Trim('"');

    static string? Read(string file)
    {
        try
        {
            return File.Exists(file) && File.ReadAllText(file).Trim() is { Length: > 0 } text ? text : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
