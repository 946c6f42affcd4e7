/*
 * Turns DateTime values into text or whole counts and back, and finds coming weekdays and hours.
 * Text and counts are converted to UTC first, and a value of unspecified kind is taken for local
 * time in doing so. The day and hour functions convert nothing and work on the value's own clock.
 */
using System.Globalization;

namespace KestovarWords;

/// Times as they are stored and exchanged: UTC text, or counts since an epoch.
public static class DateTimeExtensions
{
    public const string DATETIME_FORMAT = "yyyy-MM-ddTHH:mm:ss.fffK";
    public const string DATEONLY_FORMAT = "MM-dd-yyyy";

    public static readonly DateTime Epoch = DateTime.UnixEpoch;
    public static readonly DateTime RecentEpoch = new(2018, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public static string AsSerializableString(this DateTime datetime) => datetime.StringFromDate();

    public static string StringFromDate(this DateTime datetime, string format = DATETIME_FORMAT) =>
        datetime.ToUniversalTime().ToString(format, CultureInfo.InvariantCulture);

    /// <summary>
    /// Text with a zone comes out as UTC; K also accepts text without one, which stays of
    /// unspecified kind.
    /// </summary>
    public static DateTime DateFromString(this string str, string format = DATETIME_FORMAT) =>
        DateTime.ParseExact(str, format, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal);

    public static bool IsDateParseable(this string? value) =>
        DateTime.TryParseExact(value, DATETIME_FORMAT, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out _);

    /// <summary>
    /// Reverses only counts made from Epoch, not those made with useSoonerEpoch.
    /// </summary>
    public static DateTime DateTimeUtcFromSecondsSinceEpoch(this long secondsSinceEpoch) => Epoch.AddSeconds(secondsSinceEpoch);

    /// <summary>
    /// Floor keeps times before the epoch in order: half a second before it gives -1, not 0.
    /// </summary>
    public static long SecondsSinceEpoch(this DateTime dateTime, bool useSoonerEpoch = false) =>
        (long)Math.Floor(SinceEpoch(dateTime, useSoonerEpoch).TotalSeconds);

    public static long MillisecondsSinceEpoch(this DateTime dateTime, bool useSoonerEpoch = false) =>
        (long)Math.Floor(SinceEpoch(dateTime, useSoonerEpoch).TotalMilliseconds);

    public static TimeSpan TimeSinceMidnight(this DateTime dateTime) => new(dateTime.Hour, dateTime.Minute, dateTime.Second);

    public static DateTime BeginningOfDay(this DateTime dateTime) => dateTime.Date;

    /// Midnight of the next such weekday, never the same day.
    public static DateTime Next(this DateTime from, DayOfWeek dayOfWeek)
    {
        // Adding 7 keeps the remainder from going negative: Friday to Monday is (1 - 5 + 7) % 7 =
        // 3.
        var days = ((int)dayOfWeek - (int)from.DayOfWeek + 7) % 7;
        return from.Date.AddDays(days == 0 ? 7 : days);
    }

    /// <summary>
    /// Moving back lets the day begin at hourOfDay: Monday 08:00 asked for Monday 10 becomes Sunday
    /// 22:00 and finds 10:00 the same Monday. At 10:00 sharp it finds next week's.
    /// </summary>
    public static DateTime Next(this DateTime from, DayOfWeek dayOfWeek, int hourOfDay) => from.AddHours(-hourOfDay).Next(dayOfWeek).AddHours(hourOfDay);

    /// <summary>
    /// Today only while the hour is still to come; during that hour it is already tomorrow.
    /// </summary>
    public static DateTime Next(this DateTime from, int hourOfDay) => from.Date.AddDays(from.Hour < hourOfDay ? 0 : 1).AddHours(hourOfDay);

    /// Zero once the time has come.
    public static TimeSpan GetRemainingTime(this DateTime dateTime) => SystemTime.TimeUntil(dateTime) is var left && left > TimeSpan.Zero ? left : TimeSpan.Zero;

    public static bool IsSameOrLaterDayThan(this DateTime initial, DateTime other) => initial.Date >= other.Date;

    static TimeSpan SinceEpoch(DateTime dateTime, bool useSoonerEpoch) => dateTime.ToUniversalTime() - (useSoonerEpoch ? RecentEpoch : Epoch);
}
