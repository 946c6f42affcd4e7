/*
 * Gives arrays searching, counting, extremes, slices and random picks, plus a random number
 * between two long bounds. No method here writes to the array it gets: those that return a
 * collection build a new one at once. First, ToList and Append accept a null array, and the others
 * need a real one.
 */
namespace KestovarWords.Collections;

/// What arrays offer to whoever uses this namespace. First of an empty array gives the default, Last of one fails.
public static class ArrayExtensions
{
    /// <summary>
    /// Slice(FirstIndex, LastIndex) gives the whole of an array that isn't empty.
    /// </summary>
    public const int FirstIndex = 0;

    /// The last element, for Slice.
    public const int LastIndex = -1;

    public static T? First<T>(this T[]? list) => list is { Length: > 0 } ? list[0] : default;

    public static T Last<T>(this T[] list) => list[^1];

    /// <summary>
    /// The count is clamped: of [1, 2, 3], 2 gives [2, 3], 5 gives all three, and a negative count
    /// gives an empty list.
    /// </summary>
    public static List<T> Last<T>(this T[] list, int count) => [.. list[^Math.Clamp(count, 0, list.Length)..]];

    public static T? Find<T>(this T[] array, Predicate<T> match) => Array.Find(array, match);

    public static T[] FindAll<T>(this T[] array, Predicate<T> match) => Array.FindAll(array, match);

    public static bool Exists<T>(this T[] array, Predicate<T> match) => Array.Exists(array, match);

    /// <summary>
    /// Compares with the default equality of T, so null can be looked for too.
    /// </summary>
    public static bool Contains<T>(this T[] array, T element) => Array.IndexOf(array, element) >= 0;

    public static int CountWhere<T>(this T[] array, Predicate<T> match)
    {
        var count = 0;
        foreach (var element in array)
            if (match(element))
                count++;
        return count;
    }

    public static void ForEach<T>(this T[] array, Action<T> action) => Array.ForEach(array, action);

    public static List<T> ToList<T>(this T[]? array) => array is null ? [] : [.. array];

    public static List<T> AsList<T>(this T[] array) => [.. array];

    /// <summary>
    /// Copies the whole array each time, so collect in a list when adding many elements.
    /// </summary>
    public static T[] Append<T>(this T[]? array, T element) => array is null ? [element] : [.. array, element];

    /// Never below the start value.
    public static int Max<T>(this T[] array, Func<T, int> getValue, int min = -1)
    {
        // With the default start, an empty array gives -1, and so do the values -5 and -3.
        foreach (var element in array) min = Math.Max(min, getValue(element));
        return min;
    }

    /// <summary>
    /// An empty array gives initialValue. It takes part in the comparison, so it must not lie above
    /// the values that matter.
    /// </summary>
    public static TValue Max<T, TValue>(this T[] array, Func<T, TValue> getValue, TValue initialValue) where TValue : IComparable<TValue>
    {
        foreach (var element in array)
            if (getValue(element) is var value && value.CompareTo(initialValue) > 0)
                initialValue = value;
        return initialValue;
    }

    /// <summary>
    /// The mirror of Max: a start that is too low would win over every element.
    /// </summary>
    public static TValue Min<T, TValue>(this T[] array, Func<T, TValue> getValue, TValue initialValue) where TValue : IComparable<TValue>
    {
        foreach (var element in array)
            if (getValue(element) is var value && value.CompareTo(initialValue) < 0)
                initialValue = value;
        return initialValue;
    }

    /// Both ends included. Negative positions count from the end; a range that ends before it starts goes round.
    public static T[] Slice<T>(this T[] self, long fromIndex, long toIndex)
    {
        var length = self.LongLength;
        // Valid positions run from -length to length - 1. An empty array has none, so slicing it
        // throws.
        if (toIndex >= length || fromIndex >= length || Math.Abs(toIndex) > length || Math.Abs(fromIndex) > length)
            throw new IndexOutOfRangeException("Array.Slice argument out of bounds");
        // Of five elements, -2 becomes 3 and -1 becomes 4.
        var from = (int)(fromIndex < 0 ? fromIndex + length : fromIndex);
        var to = (int)(toIndex < 0 ? toIndex + length : toIndex);
        // Of five elements, 3 to 1 goes round and takes positions 3, 4, 0, 1. The + 1 is there
        // because the end of a range is excluded.
        return to >= from ? self[from..(to + 1)] : [.. self[from..], .. self[..(to + 1)]];
    }

    /// <summary>
    /// Next leaves out its upper bound, so the length itself can't come out as an index.
    /// </summary>
    public static T? Random<T>(this T[] array) => array.Length > 0 ? array[System.Random.Shared.Next(array.Length)] : default;
}

/// <summary>
/// From 1 to 3 a number between 0 and 2 is rounded: 1 and 3 come out a quarter of the time each, 2
/// half of the time. At least one argument must be a long, because two ints pick Random's own Next,
/// which excludes the maximum.
/// </summary>
public static class RandomExtensions
{
    /// Both bounds can come out, each half as often as a value between them.
    public static long Next(this Random rand, long minInclusive, long maxInclusive) =>
        minInclusive + (long)Math.Round(rand.NextDouble() * (maxInclusive - minInclusive), MidpointRounding.ToEven);
}
