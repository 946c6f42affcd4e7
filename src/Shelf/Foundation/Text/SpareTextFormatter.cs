using static KestovarWords.TextFormatter;

namespace KestovarWords;

/// More ways to write numbers, amounts and durations, the same in every country.
public static class SpareTextFormatter
{
    public enum DurationUnit
    {
        Days = 0,
        Hours = 1,
        Minutes = 2,
        Seconds = 3,
    }

    static readonly string[] ByteUnits = ["B", "KB", "MB", "GB"];

    public static bool WouldTruncateCash(long cash) => Cash(cash) != Commas(cash);

    public static string Signed(int n) => n < 0 ? "-" + Plain(Math.Abs((long)n)) : "+" + Plain(n);

    public static string CashMultiplier(int cash, int multiplier) => CashMultiplier(cash, Plain(multiplier));

    public static string CashMultiplier(int cash, string multiplier) => $"{Cash(cash)} x {multiplier}";

    public static string CashFraction(long numerator, long denominator, bool useCeilingNumerator = false, bool useCeilingDenominator = false) =>
        $"{Cash(numerator, 2, useCeilingNumerator)} / {Cash(denominator, 2, useCeilingDenominator)}";

    public static string CommaFraction(long numerator, long denominator) => $"{Commas(numerator)} / {Commas(denominator)}";

    public static string CollectibleFraction(int numerator, int denominator) => $"{Cash(numerator, 1)}/{Plain(denominator)}";

    public static string Fraction(int numerator, int denominator) => $"{Plain(numerator)}/{Plain(denominator)}";

    public static string Count(long number, bool space = false) => (space ? "x " : "x") + Plain(number);

    public static string LeadingCount(long number, bool space = false) => number <= 1 ? "" : Plain(number) + (space ? " x" : "x");

    public static string AbbreviatedCount(long number, bool space = false) => (space ? "x " : "x") + Cash(number, 1);

    public static string CappedNumber(long number, long cap) => number > cap ? Plain(cap) + "+" : Plain(number);

    public static string Minutes(int minutes) => $"{Plain(minutes / 60)}h {Plain(minutes % 60)}m";

    public static string Percent(float percentage, bool floor = false)
    {
        var value = percentage * 100;
        return Write("{0:G15}%", (double)(floor ? MathF.Floor(value) : value));
    }

    public static string CeilingPercent(float percentage) => Write("{0:G15}%", Math.Ceiling((double)(percentage * 100)));

    public static string BonusPercent(float percentage, bool floor = false) => "+" + Percent(percentage, floor);

    public static string BytesToString(long bytes)
    {
        var power = bytes < 1 ? 0 : Math.Clamp((int)Math.Floor(Math.Log(bytes, 1024)), 0, ByteUnits.Length - 1);
        return Write("{0} {1}", Math.Round(bytes / Math.Pow(1024, power), 1), ByteUnits[power]);
    }

    public static string Parenthesize(string s) => $"({s})";

    public static string LeadingParen(string s) => "(" + s;

    public static string TrailingParen(string s) => s + ")";

    public static string Dashes(string s) => $"- {s} -";

    public static string LeadingDash(string s) => "-" + s;

    public static string LeadingMult(string s) => "x" + s;

    public static string TrailingMult(string s) => s + "x";

    public static string LeadingPlus(string s) => "+" + s;

    public static string TrailingPlus(string s) => s + "+";

    public static string Range(int low, int high) => Range(Plain(low), Plain(high));

    public static string Range(float low, float high) => Range(Write("{0:G7}", low), Write("{0:G7}", high));

    public static string Range(string low, string high) => $"{low} - {high}";

    public static string Truncate(string? s, int length) => string.IsNullOrEmpty(s) ? "" : s.Length > length ? s[..length] + "..." : s;

    public static string FirstWordOnly(string fullName) => fullName.Split(' ')[0];

    public static string FirstNameLastInitial(string? firstName, string? lastName) =>
        string.IsNullOrEmpty(firstName) ? "" : string.IsNullOrEmpty(lastName) ? firstName : $"{firstName} {lastName[0]}";

    public static string ReverseLines(string s) => string.Join('\n', s.Split(["\r\n", "\n"], StringSplitOptions.None).Reverse());

    public static string LeaderboardPlace(int place) => Plain(place) + (place % 100 is >= 11 and <= 19
        ? "th"
        : (place % 10) switch { 1 => "st", 2 => "nd", 3 => "rd", _ => "th" });

    public static string Points(long points, int size, Func<long, string> formatter) => $"{formatter(points)} <size={Plain(size)}>pts</size>";

    public static string PointsFormattedWithCommas(long points, int size) => Points(points, size, Commas);

    public static string PointsFormattedLikeCash(long points, int size) => Points(points, size, amount => Cash(amount));

    /// The largest part that isn't zero.
    public static int Duration(TimeSpan d, out DurationUnit unit)
    {
        (unit, var value) = d switch
        {
            { Days: > 0 } => (DurationUnit.Days, d.Days),
            { Hours: > 0 } => (DurationUnit.Hours, d.Hours),
            { Minutes: > 0 } => (DurationUnit.Minutes, d.Minutes),
            _ => (DurationUnit.Seconds, d.Seconds),
        };
        return value;
    }

    public static bool DurationStringsMatch(TimeSpan a, TimeSpan b)
    {
        if (a.Days > 0 || b.Days > 0) return a.Days == b.Days;
        if (a.Hours > 0 || b.Hours > 0) return a.Hours == b.Hours;
        if (a.Minutes > 0 || b.Minutes > 0) return a.Minutes == b.Minutes;
        return a.Seconds <= 0 && b.Seconds <= 0 || a.Seconds == b.Seconds;
    }
}
