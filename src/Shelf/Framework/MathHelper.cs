/*
 * Compares, rounds and interpolates numbers with stateless functions.
 */
namespace KestovarWords.Framework;

/// Number functions of images and moving counters.
public static class MathHelper
{
    public static bool ApproximatelyWithinRange(float number1, float number2, float allowedDifference) =>
        number1 >= number2 - allowedDifference && number1 <= number2 + allowedDifference;

    public static bool ApproximatelyWithinRange(double number1, double number2, double allowedDifference) =>
        number1 >= number2 - allowedDifference && number1 <= number2 + allowedDifference;

    /// Rounds down, but not because of a last digit that got lost.
    public static int CorrectFloatingPointImprecisionFloor(float value, float allowedDelta) => (int)MathF.Floor(value + allowedDelta);

    /// <summary>
    /// Counterpart of the floor above: 3.0001 with a delta of 0.001 gives 3, not 4.
    /// </summary>
    public static int CorrectFloatingPointImprecisionCeil(float value, float allowedDelta) => (int)MathF.Ceiling(value - allowedDelta);

    /// <summary>
    /// Cuts towards zero, so 1 and 4 give 2; the sum must fit an int.
    /// </summary>
    public static int IntegerMidpoint(int number1, int number2) => (number1 + number2) / 2;

    /// <summary>
    /// Not clamped: a val outside the two ends gives less than 0 or more than 1. Equal ends give 0
    /// instead of a division by zero.
    /// </summary>
    public static float InverseLerpLong(long from, long to, long val) => from == to ? 0 : (float)(val - from) / (to - from);

    /// <summary>
    /// The step is cut towards from: halfway from 10 to 15 is 12.
    /// </summary>
    public static long LerpLong(long from, long to, float lerp, bool clamp01) =>
        from + (long)((clamp01 ? Math.Clamp(lerp, 0, 1) : lerp) * (to - from));

    /// <summary>
    /// An exponent of 0 or below gives 1. The product must fit a long.
    /// </summary>
    public static long Pow(int @base, int exponent)
    {
        var product = 1L;
        for (var i = 0; i < exponent; i++) product *= @base;
        return product;
    }

    public static bool IsEven(int i) => (i & 1) == 0;

    public static void Swap<T>(ref T a, ref T b) => (a, b) = (b, a);
}
