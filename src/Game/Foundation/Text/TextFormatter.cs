/*
 * Turns numbers, sizes and time spans into short texts, all in the invariant culture through Plain
 * and Write. Cash picks a unit from Loads and falls back to Plain below a thousand. The duration
 * methods pass anything of a day or more to LongDuration, which counts whole days, and otherwise
 * print clock parts.
 */
using System.Globalization;

namespace KestovarWords;

/// Writes numbers, amounts and durations as short as the screens want them, the same in every country.
public static class TextFormatter
{
    public const long ONE_K = 1_000;
    public const long ONE_MIL = 1_000_000;
    public const long ONE_BIL = 1_000_000_000;
    public const long ONE_TRIL = 1_000_000_000_000;
    public const long ONE_QUAD = 1_000_000_000_000_000;
    public const long ONE_QUIN = 1_000_000_000_000_000_000;

    /// <summary>
    /// Must stay in descending order: Cash takes the first threshold that the amount reaches.
    /// </summary>
    static readonly (long Threshold, string Suffix)[] Loads =
        [(ONE_QUIN, "E"), (ONE_QUAD, "Q"), (ONE_TRIL, "T"), (ONE_BIL, "B"), (ONE_MIL, "M"), (ONE_K, "K")];

    public static string Commas(long amount) => Write("{0:n0}", amount);

    /// 1234567 becomes 1.23M: cut, never rounded up unless asked.
    public static string Cash(long cash, int maxDecimalPlaces = 2, bool useCeiling = false)
    {
        // Taken as a decimal, since Math.Abs throws for the smallest long.
        var magnitude = Math.Abs((decimal)cash);
        foreach (var (threshold, suffix) in Loads)
        {
            if (magnitude < threshold) continue;
            var scale = (decimal)Math.Pow(10, Math.Max(0, maxDecimalPlaces));
            // For 1234567 and two places this is 123.4567: truncated to 123 it gives 1.23M, with
            // the ceiling 124 and 1.24M. Negative amounts are cut towards zero.
            var units = (decimal)cash / threshold * scale;
            if (useCeiling) units = decimal.Ceiling(units);
            var pattern = "0." + new string('#', Math.Max(0, maxDecimalPlaces));
            return (decimal.Truncate(units) / scale).ToString(pattern, CultureInfo.InvariantCulture) + suffix;
        }
        return Plain(cash);
    }

    public static string CashOrCommas(long quantity, long thresholdForCash) => quantity > thresholdForCash ? Cash(quantity) : Commas(quantity);

    public static string BytesToString(double speed) => speed switch
    {
        < 1024 => Write("{0:F1} B", speed),
        < 1024 * 1024 => Write("{0:F1} KB", speed / 1024),
        _ => Write("{0:F1} MB", speed / (1024 * 1024)),
    };

    public static string ReplaceIfEmpty(string? s, string ifEmpty) => string.IsNullOrEmpty(s) ? ifEmpty : s;

    public static string LongDuration(TimeSpan d)
    {
        if (d < TimeSpan.FromDays(1)) return DurationHHMMSS(d);
        // Halves go to the even number: 1.5 and 2.5 days both read "2 days".
        var days = (int)Math.Round(d.TotalDays, MidpointRounding.ToEven);
        return days == 1 ? "1 day" : $"{Plain(days)} days";
    }

    /// <summary>
    /// Prints the hours within a day, 00 to 23, so whole days would be dropped; LongDuration calls
    /// it only below one day.
    /// </summary>
    public static string DurationHHMMSS(TimeSpan d) => Write(@"{0:hh\:mm\:ss}", d);

    public static string ShortDuration(TimeSpan d) =>
        d >= TimeSpan.FromDays(1) ? LongDuration(d) : d >= TimeSpan.FromHours(1) ? Write(@"{0:hh\:mm}", d) : Write(@"{0:mm\:ss}", d);

    public static string ShortCharacterDuration(TimeSpan d) =>
        d >= TimeSpan.FromDays(1) ? LongDuration(d) : d >= TimeSpan.FromHours(1) ? Write("{0:hh}h {0:mm}m", d) : Write("{0:mm}m {0:ss}s", d);

    internal static string Plain(long number) => number.ToString(CultureInfo.InvariantCulture);

    internal static string Write(string format, params object[] values) => string.Format(CultureInfo.InvariantCulture, format, values);
}
