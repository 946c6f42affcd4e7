namespace KestovarWords;

/// Rounding to multiples and small helpers. A step of 0 gives 0.
public static class NumericExtensions
{
    public static int RemoveRemainder(this int number, int mod) => (int)((long)number).RemoveRemainder(mod);

    public static long RemoveRemainder(this long number, int mod) => mod == 0 ? 0 : number / mod * mod;

    public static long RemoveRemainder(this float number, int mod) => ((long)number).RemoveRemainder(mod);

    /// The next multiple at or above a positive number.
    public static int Ceiling(this int number, int mod) => (int)((long)number).Ceiling(mod);

    public static long Ceiling(this long number, long mod) => mod == 0 ? 0 : number % mod is var rest && rest == 0 ? number : number + mod - rest;

    public static int Ceiling(this float number, int mod) => ((int)number).Ceiling(mod);

    /// The nearest multiple; halfway goes to the even one.
    public static int RoundTo(this int number, int mod) => (int)((long)number).RoundTo(mod);

    public static long RoundTo(this long number, int mod) => ((float)number).RoundTo(mod);

    public static long RoundTo(this float number, int mod) => mod == 0 ? 0 : (long)MathF.Round(number / mod, MidpointRounding.ToEven) * mod;

    public static long RoundTo(this double number, int mod) => mod == 0 ? 0 : (long)Math.Round(number / mod, MidpointRounding.ToEven) * mod;

    public static int RoundToNearestInt(this float number) => (int)number.RoundTo(1);

    public static int RoundToNearestInt(this double number) => (int)number.RoundTo(1);

    public static int FloorToInt(this float number) => (int)MathF.Floor(number);

    public static int FloorToInt(this double number) => (int)Math.Floor(number);

    /// 123456 with two digits becomes 120000.
    public static int RemoveRemainderAfterDigits(this int number, int digits) => (int)((long)number).RemoveRemainderAfterDigits(digits);

    public static long RemoveRemainderAfterDigits(this long number, int digits)
    {
        if (number == 0) return 0;
        var count = (int)Math.Log10(Math.Abs((double)number)) + 1;
        if (count < digits) return number;
        var power = (long)Math.Pow(10, count - digits);
        return number / power * power;
    }

    public static int Clamp(this int number, int min, int max) => number < min ? min : number > max ? max : number;

    public static bool IsEven(this int number) => (number & 1) == 0;

    public static bool IsOdd(this int number) => (number & 1) != 0;

    public static T SwitchOnEven<T>(this int number, T evenChoice, T oddChoice) => number.IsEven() ? evenChoice : oddChoice;

    /// A price factor of 0.8 is 20 off.
    public static int AsDiscountPercentage(this float number) => ((1 - number) * 100).RoundToNearestInt();

    /// An amount factor of 1.25 is 25 more.
    public static int AsBonusPercentage(this float number) => ((number - 1) * 100).RoundToNearestInt();

    public static TimeSpan Days(this int number) => TimeSpan.FromDays(number);

    public static TimeSpan Hours(this int number) => TimeSpan.FromHours(number);

    public static TimeSpan Minutes(this int number) => TimeSpan.FromMinutes(number);

    public static TimeSpan Seconds(this int number) => TimeSpan.FromSeconds(number);
}
