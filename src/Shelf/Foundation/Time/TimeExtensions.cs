/*
 * Writes seconds out in words, and rounds and compares time spans.
 */
namespace KestovarWords;

public static class TimeExtensions
{
    /// 90061 becomes "1 day 1 hours 1 minutes 1 seconds".
    public static string CovertTimeFromSecond(this double seconds)
    {
        // Parts that are zero are left out and fractions dropped, so anything from 0 to below 1
        // gives empty text.
        var time = TimeSpan.FromSeconds(seconds);
        (int Count, string Unit)[] parts = [(time.Days, "day"), (time.Hours, "hours"), (time.Minutes, "minutes"), (time.Seconds, "seconds")];
        return string.Join(' ', parts.Where(part => part.Count > 0).Select(part => $"{part.Count} {part.Unit}"));
    }
}

public static class TimeSpanExtensions
{
    /// <summary>
    /// Halves go to the even multiple: in steps of 5 minutes, 7.5 and 12.5 both give 10.
    /// roundingSpan must not be zero.
    /// </summary>
    public static TimeSpan Round(this TimeSpan spanToRound, TimeSpan roundingSpan) =>
        roundingSpan * Math.Round((double)spanToRound.Ticks / roundingSpan.Ticks, MidpointRounding.ToEven);

    public static bool IsApproximately(this TimeSpan source, TimeSpan target, long errorMarginTicks = TimeSpan.TicksPerSecond) =>
        Math.Abs((source - target).Ticks) <= errorMarginTicks;
}
