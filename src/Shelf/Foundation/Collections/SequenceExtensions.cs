namespace KestovarWords.Collections;

public static class QueueExtensions
{
    public static bool IsEmpty<T>(this Queue<T> q) => q.Count == 0;

    /// Runs the callback at the front, if there is one.
    public static void Consume(this Queue<Action> q)
    {
        if (q.TryDequeue(out var next)) next();
    }

    public static void Consume<T>(this Queue<Action<T>> q, T arg)
    {
        if (q.TryDequeue(out var next)) next(arg);
    }

    public static void Consume<T1, T2>(this Queue<Action<T1, T2>> q, T1 arg1, T2 arg2)
    {
        if (q.TryDequeue(out var next)) next(arg1, arg2);
    }

    public static void Consume<T1, T2, T3>(this Queue<Action<T1, T2, T3>> q, T1 arg1, T2 arg2, T3 arg3)
    {
        if (q.TryDequeue(out var next)) next(arg1, arg2, arg3);
    }
}

public static class StackExtensions
{
    public static bool Exists<T>(this Stack<T> stack, Predicate<T> predicate) => stack.Any(element => predicate(element));

    /// A copy without the topmost match, or without the lowest element equal to it.
    public static Stack<T> Without<T>(this Stack<T> stack, Predicate<T> predicate)
    {
        if (!stack.Exists(predicate)) throw new InvalidOperationException("The item does not exist in the stack");
        var match = stack.First(element => predicate(element));
        var fromBottom = stack.Reverse().ToList();
        fromBottom.Remove(match);
        return new Stack<T>(fromBottom);
    }
}

public static class HashSetExtensions
{
    public static void AddAll<T>(this HashSet<T> set, IEnumerable<T> other) => set.UnionWith(other);
}

public static class EnumerableExtensions
{
    public static bool IsNotEmpty<T>(this IEnumerable<T> list) => list.Any();

    public static bool IsEmpty<T>(this IEnumerable<T> list) => !list.Any();

    public static IEnumerable<T> AsNotNull<T>(this IEnumerable<T>? enumerable) => enumerable ?? [];

    /// Empty for a missing sequence.
    public static List<TResult> Map<T, TResult>(this IEnumerable<T>? list, Func<T, TResult> fn) => [.. list.AsNotNull().Select(fn)];

    public static List<T> Filter<T>(this IEnumerable<T> list, Func<T, bool> fn) => [.. list.Where(fn)];

    /// The default for an empty sequence, for which the standard Max fails. Under that name C# would take the standard one, or neither.
    public static TValue? MaxOrDefault<T, TValue>(this IEnumerable<T> list, Func<T, TValue> valueGetter) => list.Select(valueGetter).Order().LastOrDefault();

    /// Wraps where the standard Sum fails because the sum is too large.
    public static int WrappingSum(this IEnumerable<int> list) => list.Aggregate(0, static (sum, number) => unchecked(sum + number));

    public static int WrappingSum<T>(this IEnumerable<T> list, Func<T, int> sumFunc) => list.Select(sumFunc).WrappingSum();

    public static string Join(this IEnumerable<string> stringEnumerable, string separator) => string.Join(separator, stringEnumerable);

    public static string Join(this IEnumerable<string> stringEnumerable, string separator, Func<string, string> formatter) =>
        string.Join(separator, stringEnumerable.Select(formatter));

    public static void ForEach<T>(this IEnumerable<T> sequence, Action<T> action)
    {
        foreach (var element in sequence) action(element);
    }

    public static void ForEach<T>(this IEnumerable<T> sequence, Action<T, int> action)
    {
        var index = 0;
        foreach (var element in sequence) action(element, index++);
    }
}

public static class CollectionExtensions
{
    public static List<T> AsList<T>(this ICollection<T> collection) => [.. collection];
}

public static class EnumeratorExtensions
{
    /// The next element: the caller knows that there is one.
    public static T First<T>(this IEnumerator<T> enumerator)
    {
        enumerator.MoveNext();
        return enumerator.Current;
    }
}

public static class ObjectExtensions
{
    public static bool In<T>(this T value, params T[]? set) => set is not null && Array.IndexOf(set, value) >= 0;

    public static bool NotIn<T>(this T value, params T[]? set) => !value.In(set);
}
