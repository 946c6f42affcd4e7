namespace KestovarWords;

/// The game's clock, for what the server and the calendar decide: durations on this device go by its own clock in UTC, and only reminders are shown in local time.
public static class SystemTime
{
    static TimeSpan _timeTravelDelta, _differenceBetweenServerAndDeviceUtc;
    static DateTime _freezeTime;
    static bool _frozen;

    static TimeSpan Offset => _timeTravelDelta + _differenceBetweenServerAndDeviceUtc;

    public static DateTime Now => DateTime.SpecifyKind((_frozen ? _freezeTime : DateTime.UtcNow) + Offset, DateTimeKind.Utc);

    public static DateTime LastMidnight => Now.Date;

    public static DateTime NextMidnight => Now.Date.AddDays(1);

    public static bool HasServerTime { get; private set; }

    /// From now on the clock runs as far ahead of the device's, or behind it, as the server's does.
    public static void SetServerTime(DateTime time) => (_differenceBetweenServerAndDeviceUtc, HasServerTime) = (time.ToUniversalTime() - DateTime.UtcNow, true);

    /// What was learned about the device's clock stays.
    public static void RemoveServerTime() => HasServerTime = false;

    /// What the device's clock shows in UTC at a time of the game's or the server's.
    public static DateTime FromServerTime(DateTime time) => DateTime.SpecifyKind(time, DateTimeKind.Utc) - Offset;

    /// The same in local time.
    public static DateTime ToDeviceTime(DateTime time) => FromServerTime(time).ToLocalTime();

    /// For developers: moves the clock.
    public static void Travel(TimeSpan delta) => _timeTravelDelta += delta;

    /// For developers: stops the clock.
    public static void Freeze() => (_freezeTime, _frozen) = (DateTime.UtcNow, true);

    public static void Return() => (_timeTravelDelta, _frozen) = (TimeSpan.Zero, false);

    public static TimeSpan TimeUntil(DateTime time) => time - Now;

    public static TimeSpan TimeSince(DateTime time) => Now - time;
}
