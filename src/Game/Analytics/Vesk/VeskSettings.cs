/*
 * Holds the addresses and keys of the data collection, the names of its stored preferences and its
 * own way into the game's log. Load reads the settings from a text resource, or gives a record of
 * defaults where there is no such resource, and the completeness checks then tell callers whether
 * there is enough to work with. Log drops the lines that its level doesn't admit and hands the
 * others to the engine's log with a prefix.
 */
using System.Text;
using KestovarWords.Engine;

namespace KestovarWords.Analytics.Vesk;

/// Where the publisher's data service and its consent service are, and the keys shared with them. The game ships without any:
/// then nothing is collected.
public sealed record VeskSettings
{
    /// The consent service's account.
    public sealed record ConsentAccount
    {
        public string Host { get; init; } = "";
        public string ApiKey { get; init; } = "";
        public string PreferenceCenter { get; init; } = "";
        public string PrivacyPolicyPurpose { get; init; } = "";
        public string CaliforniaPurpose { get; init; } = "";

        /// <summary>
        /// PreferenceCenter and the two purposes don't count here: an account without them is still
        /// complete.
        /// </summary>
        public bool IsComplete => IsAddress(Host) && ApiKey.Length > 0;
    }

    const int KeyLength = 16;

    /// Scheme and name, such as https://data.example.org.
    public string Host { get; init; } = "";

    /// 16 characters.
    public string CryptoKey { get; init; } = "";

    public ConsentAccount Consent { get; init; } = new();

    public bool HasHost => IsAddress(Host);

    /// <summary>
    /// Counts UTF-8 bytes, not characters: 16 plain letters pass, but with one é among them they
    /// make 17 bytes and fail.
    /// </summary>
    public bool IsComplete => HasHost && Encoding.UTF8.GetByteCount(CryptoKey) == KeyLength;

    public static VeskSettings Load() => Resources.LoadText("Settings/Vesk") is { } text ? GameJson.Read<VeskSettings>(text)! : new VeskSettings();

    /// <summary>
    /// TryCreate returns false for null or malformed text instead of throwing, so a bad address
    /// simply counts as none. Other absolute addresses, such as a file path or an ftp one, parse
    /// but fail at the scheme.
    /// </summary>
    static bool IsAddress(string host) =>
        Uri.TryCreate(host, UriKind.Absolute, out var address) && (address.Scheme == Uri.UriSchemeHttps || address.Scheme == Uri.UriSchemeHttp);
}

/// Names that the publisher's service and the stored preferences know.
static class Keys
{
    public const string SDK_VERSION = "5.2";
    public const string ENDPOINT_PROD = "/prod/userdb";
    public const string ENDPOINT_DEV = "/prod/userdb-test";
    public const string ENDPOINT_SWEEPS_PROD = "/prod/sweepstakes";
    public const string ENDPOINT_SWEEPS_TEST = "/prod/sweepstakes-test";
    /// <summary>
    /// The PREFSKEY texts are the keys in the stored preferences. Once one is changed, what a
    /// device has stored under the old text is no longer found.
    /// </summary>
    public const string PREFSKEY_INSTALL = "VESKDATA_INSTALL";
    public const string PREFSKEY_ATTRIBUTION = "VESKDATA_ATTRIBUTION";
    public const string PREFSKEY_SOCIALCONNECTED = "VESKDATA_SOCIALCONNECTED";
    public const string PREFSKEY_PIICOLLECTED = "VESKDATA_PIICOLLECTED";
    public const string PREFSKEY_ISMINOR = "VESKDATA_ISMINOR";
    public const string PREFSKEY_FTUE = "VESKDATA_FTUE";
    public const string PREFSKEY_SAVEDEVENTS = "VESKDATA_SAVEDEVENTS";
    public const string PREFSKEY_SAVEDBATCHES = "VESKDATA_SAVEDBATCHES";
    public const string PREFSKEY_SAVEDSWEEPS = "VESKDATA_SWEEPS";
    /// <summary>
    /// Stored as UTC text together with PREFSKEY_LASTACTIVETIME. VeskObj begins a new session when
    /// this one is missing or unreadable.
    /// </summary>
    public const string PREFSKEY_SESSIONSTART = "VESKDATA_SESSIONSTARTTIME";
    public const string PREFSKEY_LASTACTIVETIME = "VESKDATA_LASTACTIVETIME";
    /// <summary>
    /// VeskObj compares with &gt;=, so an absence of exactly 1800 seconds already ends the session,
    /// while 1799 seconds keep it.
    /// </summary>
    public const int SESSION_TIMEOUT_SECONDS = 1800;
}

public enum ENV
{
    TEST = 1,
    PROD = 2,
}

/// <summary>
/// The order of the values matters, because Log compares them with &lt;=. At WARNING, 1 &lt;= 1
/// lets warnings through and 1 &lt;= 2 errors; at NONE, 3 lets neither through.
/// </summary>
public enum LogLevel
{
    DEBUG = 0,
    WARNING = 1,
    ERROR = 2,
    NONE = 3,
}

/// The lines of the data collection in the game's log.
static class Log
{
    const string Prefix = "[VESK] ";

    public static LogLevel Level { get; set; } = LogLevel.WARNING;

    public static void Debug(string text)
    {
        // DEBUG is the lowest level, so equality admits the same as <= would. Engine.Log is
        // written in full because Log alone means this class here.
        if (Level == LogLevel.DEBUG) Engine.Log.Info(Prefix + text);
    }

    public static void Warning(string text)
    {
        if (Level <= LogLevel.WARNING) Engine.Log.Warning(Prefix + text);
    }

    public static void Error(string text)
    {
        if (Level <= LogLevel.ERROR) Engine.Log.Error(Prefix + text);
    }
}
