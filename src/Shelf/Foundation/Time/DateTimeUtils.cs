/*
 * Converts between DateTime and counts of milliseconds, seconds or days since 1970. Only
 * DateTimeToTimestamp converts its argument to UTC; the other functions that take a DateTime
 * subtract as it stands, so they need UTC.
 */
namespace KestovarWords.Shared;

/// Times of the device as numbers since 1970. What the game decides by time asks SystemTime instead.
public static class DateTimeUtils
{
    public static DateTime GetCurrentUtcTime() => DateTime.UtcNow;

    public static long GetCurrentUtcMilliseconds() => GetUtcMilliseconds(DateTime.UtcNow);

    public static long GetUtcMilliseconds(DateTime time) => (time - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond;

    /// <summary>
    /// Halves go away from zero: 0.0625 seconds are 62.5 and become 63.
    /// </summary>
    public static long GetMilliseconds(float seconds) => (long)Math.Round(seconds * 1000d, MidpointRounding.AwayFromZero);

    /// Never below 0.
    public static float GetUtcSecondsLeft(DateTime startTime, int durationSeconds) =>
        Math.Max(0, (float)(startTime.AddSeconds(durationSeconds) - DateTime.UtcNow).TotalSeconds);

    public static DateTime MillisecondsToDateTime(long milliseconds) => DateTime.UnixEpoch.AddMilliseconds(milliseconds);

    public static DateTime TimestampToDateTime(long seconds) => DateTime.UnixEpoch.AddSeconds(seconds);

    /// <summary>
    /// Whole division cuts towards zero, so half a second before 1970 gives 0.
    /// </summary>
    public static long DateTimeToTimestamp(DateTime time) => (time.ToUniversalTime() - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond;

    public static long NowToTimestamp() => DateTimeToTimestamp(DateTime.UtcNow);

    public static int GetDayFromEpoch(DateTime time) => (time - DateTime.UnixEpoch).Days;

    /// <summary>
    /// Counts midnights, not spans of 24 hours: 01:00 against 23:00 of the evening before gives 1.
    /// Negative when first is the earlier day.
    /// </summary>
    public static int GetDaysDifference(DateTime first, DateTime second) => GetDayFromEpoch(first) - GetDayFromEpoch(second);
}
