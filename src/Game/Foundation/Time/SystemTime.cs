namespace KestovarWords;

/// The game's clock: every rule that depends on the time reads this one, never the device's.
public static class SystemTime
{
    static DateTime? _serverTime;
    static TimeSpan _timeTravelDelta;
    static DateTime _freezeTime;
    static bool _frozen;
    static TimeSpan _differenceBetweenServerAndDeviceUtc;

    static TimeSpan Offset => _timeTravelDelta + _differenceBetweenServerAndDeviceUtc;

    public static DateTime Now => DateTime.SpecifyKind((_frozen ? _freezeTime : DateTime.UtcNow) + Offset, DateTimeKind.Utc);

    public static DateTime LastMidnight => Now.Date;

    public static DateTime NextMidnight => Now.Date.AddDays(1);

    public static bool HasServerTime => _serverTime.HasValue;

    public static void SetServerTime(DateTime time)
    {
        _serverTime = time.ToUniversalTime();
        _differenceBetweenServerAndDeviceUtc = _serverTime.Value - DateTime.UtcNow;
    }

    public static void RemoveServerTime() => _serverTime = null;

    /// For developers: moves the clock.
    public static void Travel(TimeSpan delta) => _timeTravelDelta += delta;

    /// For developers: stops the clock.
    public static void Freeze() => (_freezeTime, _frozen) = (DateTime.UtcNow, true);

    public static void Return() => (_timeTravelDelta, _frozen) = (TimeSpan.Zero, false);

    /// The device's UTC at a server or game time.
    public static DateTime FromServerTime(DateTime time) => DateTime.SpecifyKind(time, DateTimeKind.Utc) - Offset;

    public static DateTime ToDeviceTime(DateTime time) => FromServerTime(time).ToLocalTime();

    public static DateTime ConvertMillisToDateTimeUtc(long milliseconds) => DateTime.UnixEpoch.AddMilliseconds(milliseconds);

    public static TimeSpan TimeUntil(DateTime time) => time - Now;

    public static TimeSpan TimeSince(DateTime time) => Now - time;
}
