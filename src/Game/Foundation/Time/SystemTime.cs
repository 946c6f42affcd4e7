namespace KestovarWords;

/// The game's clock: every rule that depends on the time reads this one, never the device's.
public static class SystemTime
{
    static TimeSpan _timeTravelDelta;
    static DateTime _freezeTime;
    static bool _frozen;

    public static DateTime Now => DateTime.SpecifyKind((_frozen ? _freezeTime : DateTime.UtcNow) + _timeTravelDelta, DateTimeKind.Utc);

    public static DateTime LastMidnight => Now.Date;

    public static DateTime NextMidnight => Now.Date.AddDays(1);

    /// For developers: moves the clock.
    public static void Travel(TimeSpan delta) => _timeTravelDelta += delta;

    /// For developers: stops the clock.
    public static void Freeze() => (_freezeTime, _frozen) = (DateTime.UtcNow, true);

    public static void Return() => (_timeTravelDelta, _frozen) = (TimeSpan.Zero, false);

    public static TimeSpan TimeUntil(DateTime time) => time - Now;

    public static TimeSpan TimeSince(DateTime time) => Now - time;
}
