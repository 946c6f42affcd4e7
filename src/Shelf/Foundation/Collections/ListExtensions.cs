/*
 * Gives lists queries, set-like comparisons, conversions, sorting, random picks and changes in
 * place. The work is done at once, not lazily as in LINQ, and most queries are built on a few
 * others here, such as CountOccurrences, DistinctBy, PopAt and Extreme. Before using a result,
 * check whether it is a new list or the one passed in: Safe, Concat, InsertMany, Pick and
 * OrderedBy can return the latter. Methods that remove, shuffle or populate change the list
 * itself.
 */
namespace KestovarWords.Collections;

/// What lists offer to whoever uses this namespace. Some of it is named like the standard sequence operations and stands before them:
/// First and Last of an empty list give the default, and Concat changes the list it is called on.
public static class ListExtensions
{
    public static bool IsEmpty<T>(this List<T> list) => list.Count == 0;

    /// <summary>
    /// A null list counts as one without elements.
    /// </summary>
    public static bool IsDefinedAndHasElements<T>(this List<T>? list) => list is { Count: > 0 };

    public static T? First<T>(this List<T> list) => list.Count > 0 ? list[0] : default;

    public static T? Last<T>(this List<T> list) => list.Count > 0 ? list[^1] : default;

    /// <summary>
    /// An empty list gives the default, which for int is 0 and looks like a real result.
    /// </summary>
    public static T? Max<T>(this List<T> list) where T : IComparable<T> => Extreme(list, 1);

    public static T? Min<T>(this List<T> list) where T : IComparable<T> => Extreme(list, -1);

    /// Never below the start value.
    public static TValue Max<T, TValue>(this List<T> list, Func<T, TValue> maxFunc, TValue min = default) where TValue : struct, IComparable<TValue>
    {
        // The start value is the default of TValue unless given: for -4 and -2 the result is 0, so
        // pass a lower start where values can be negative.
        foreach (var element in list)
            if (maxFunc(element) is var value && value.CompareTo(min) > 0)
                min = value;
        return min;
    }

    /// Never above the start value.
    public static TValue Min<T, TValue>(this List<T> list, Func<T, TValue> getValue, TValue initialValue) where TValue : struct, IComparable<TValue>
    {
        // An empty list gives initialValue, so choose one that no real value exceeds.
        foreach (var element in list)
            if (getValue(element) is var value && value.CompareTo(initialValue) < 0)
                initialValue = value;
        return initialValue;
    }

    public static int CountWhere<T>(this List<T> list, Predicate<T> match)
    {
        var count = 0;
        foreach (var element in list)
            if (match(element))
                count++;
        return count;
    }

    /// <summary>
    /// True for an empty list, and stops at the first element that fails.
    /// </summary>
    public static bool All<T>(this List<T> list, Func<T, bool> pred) => list.TrueForAll(element => pred(element));

    /// Asks about every element, also after a match.
    public static bool Contains<T>(this List<T> list, Func<T, bool> predicate) => list.CountWhere(element => predicate(element)) > 0;

    public static bool HasElementAfter<T>(this List<T> list, T element) => list.IndexOf(element) < list.Count - 1;

    /// <summary>
    /// With repeated elements the first one counts: in [1, 2, 1] there is nothing before 1.
    /// </summary>
    public static bool HasElementBefore<T>(this List<T> list, T element) => list.IndexOf(element) > 0;

    /// <summary>
    /// Throws for an element at the end, so ask HasElementAfter first.
    /// </summary>
    public static T ElementAfter<T>(this List<T> list, T element) => list[list.IndexOf(element) + 1];

    /// <summary>
    /// Throws for an element at the start, so ask HasElementBefore first.
    /// </summary>
    public static T ElementBefore<T>(this List<T> list, T element) => list[list.IndexOf(element) - 1];

    /// <summary>
    /// Repeats don't matter: [1, 1] is a subset of [1].
    /// </summary>
    public static bool IsSubsetOf<T>(this List<T> ourList, List<T> otherList) => new HashSet<T>(ourList).IsSubsetOf(otherList);

    /// <summary>
    /// Order doesn't matter but the number of repeats does: [1, 1, 2] and [1, 2, 2] differ, as 1
    /// occurs twice in one and once in the other.
    /// </summary>
    public static bool HasSameElementsAs<T>(this List<T>? ourList, List<T>? otherList) where T : notnull
    {
        // Two null lists are equal; a null list and an empty one aren't.
        if (ourList is null || otherList is null) return ourList is null && otherList is null;
        if (ourList.Count != otherList.Count) return false;
        var ours = ourList.CountOccurrences();
        // Checking one direction is enough. The totals are equal, so an extra element in ours
        // means that some other count falls short.
        return otherList.CountOccurrences().All(other => ours.GetValueOrDefault(other.Key) == other.Value);
    }

    /// <summary>
    /// Compares place by place and stops at the first difference, so equalityFunc may not see every
    /// pair.
    /// </summary>
    public static bool SequenceEqual<T>(this List<T> ourList, List<T> otherList, Func<T, T, bool> equalityFunc)
    {
        if (ourList.Count != otherList.Count) return false;
        for (var i = 0; i < ourList.Count; i++)
            if (!equalityFunc(ourList[i], otherList[i]))
                return false;
        return true;
    }

    public static Dictionary<T, int> CountOccurrences<T>(this List<T> list) where T : notnull
    {
        var counts = new Dictionary<T, int>();
        // An element not met before counts as 0, so its first occurrence makes 1.
        foreach (var element in list) counts[element] = counts.GetValueOrDefault(element) + 1;
        return counts;
    }

    public static Dictionary<T, int> ElementsInListByCount<T>(this List<T> list) where T : notnull => list.CountOccurrences();

    /// Every repeat of an element, in order.
    public static List<T> GetDuplicateElements<T>(this List<T> list)
    {
        var seen = new HashSet<T>();
        // Add returns false for what is in the set already: [a, b, a, a] gives [a, a].
        return list.FindAll(element => !seen.Add(element));
    }

    public static List<TResult> Map<T, TResult>(this List<T> list, Func<T, TResult> fn) => list.ConvertAll(element => fn(element));

    public static List<T> Filter<T>(this List<T> list, Predicate<T> fn) => list.FindAll(fn);

    /// <summary>
    /// OfType passes over nulls, which also makes the element type non-nullable.
    /// </summary>
    public static List<T> RemoveNull<T>(this List<T?> list) where T : class => [.. list.OfType<T>()];

    /// <summary>
    /// Returns the list itself when there is one, so changes to the result reach it.
    /// </summary>
    public static List<T> Safe<T>(this List<T>? list) => list ?? [];

    /// <summary>
    /// Goes through object, so a value type must be unboxed as exactly its own type: casting a list
    /// of int to long throws.
    /// </summary>
    public static List<TTarget> Cast<T, TTarget>(this List<T> list) => list.ConvertAll(element => (TTarget)(object?)element!);

    /// <summary>
    /// Starts from initialValue and not from the first element, so fn gets null or 0 first when
    /// none is given; a product needs 1.
    /// </summary>
    public static T? Reduce<T>(this List<T> list, Func<T?, T, T> fn, T? initialValue = default) => list.ReduceTo(fn!, initialValue);

    /// <summary>
    /// An empty list gives initialValue back without calling fn.
    /// </summary>
    public static TResult ReduceTo<T, TResult>(this List<T> list, Func<TResult, T, TResult> fn, TResult initialValue) =>
        list.Aggregate(initialValue, fn);

    public static List<T> Flatten<T>(this List<List<T>> list) => [.. list.SelectMany(inner => inner)];

    public static List<T> FlattenRemovingDupes<T>(this List<List<T>> list) => list.Flatten().DistinctPreservingOrder();

    public static List<T> DistinctPreservingOrder<T>(this List<T> list) => list.DistinctBy(element => element);

    public static List<T> DistinctBy<T, TKey>(this List<T> list, Func<T, TKey> getProperty)
    {
        var seen = new HashSet<TKey>();
        // FindAll asks in list order, so the first element of each key stays: by length, [a, b,
        // cc] becomes [a, cc].
        return list.FindAll(element => seen.Add(getProperty(element)));
    }

    /// <summary>
    /// From 1 to 3 takes 3 - 1 + 1 = 3 elements. Positions outside the list throw.
    /// </summary>
    public static List<T> SliceInclusive<T>(this List<T> list, int startIndex, int endIndex) => list.GetRange(startIndex, endIndex - startIndex + 1);

    /// <summary>
    /// getProperty runs anew for each comparison, so keep it cheap and stable. Elements with equal
    /// keys may change their order, as List.Sort isn't stable.
    /// </summary>
    public static List<T> OrderedBy<T, TKey>(this List<T> list, Func<T, TKey> getProperty, bool inPlace = false)
    {
        var ordered = inPlace ? list : [.. list];
        ordered.Sort((a, b) => Comparer<TKey>.Default.Compare(getProperty(a), getProperty(b)));
        return ordered;
    }

    /// <summary>
    /// Without a comparer the default order of T is used. The list passed in keeps its order.
    /// </summary>
    public static List<T> Sorted<T>(this List<T> list, IComparer<T>? comparer = null)
    {
        List<T> sorted = [.. list];
        sorted.Sort(comparer);
        return sorted;
    }

    /// A later element replaces an earlier one with the same key.
    public static Dictionary<TKey, TValue> ToDictionary<T, TKey, TValue>(this List<T> list, Func<T, TKey> keyFunc, Func<T, TValue> valueFunc)
        where TKey : notnull
    {
        var map = new Dictionary<TKey, TValue>();
        // The indexer overwrites, where Add would throw on a repeated key.
        foreach (var element in list) map[keyFunc(element)] = valueFunc(element);
        return map;
    }

    public static List<int> IndexList(int entryCount)
    {
        var list = new List<int>(entryCount);
        list.PopulateWitAscendingIntegers(entryCount);
        return list;
    }

    /// <summary>
    /// Adds to what the list holds already: a length of 3 appends 0, 1, 2.
    /// </summary>
    public static void PopulateWitAscendingIntegers(this List<int> list, int length)
    {
        for (var i = 0; i < length; i++) list.Add(i);
    }

    /// Swaps every place with any other: quick, and not quite even.
    public static void Shuffle<T>(this List<T> list, Random? random = null)
    {
        // Pass a seeded Random to get the same order again.
        random ??= new Random(Environment.TickCount);
        for (var i = 0; i < list.Count; i++)
        {
            var j = random.Next(list.Count);
            (list[i], list[j]) = (list[j], list[i]);
        }
    }

    /// <summary>
    /// Removes the first match only. Without a match the default comes back, which for value types
    /// can look like an element.
    /// </summary>
    public static T? Pop<T>(this List<T> list, Predicate<T> predicate)
    {
        var index = list.FindIndex(predicate);
        return index < 0 ? default : list.PopAt(index);
    }

    /// <summary>
    /// Everything after the index moves down by one, so positions taken before the call no longer
    /// hold.
    /// </summary>
    public static T PopAt<T>(this List<T> list, int index)
    {
        var element = list[index];
        list.RemoveAt(index);
        return element;
    }

    /// <summary>
    /// Throws on an empty list, where First would give the default.
    /// </summary>
    public static T PopFirst<T>(this List<T> list) => list.PopAt(0);

    /// <summary>
    /// Copies the matches and leaves them in source. The result counts what was added, not the size
    /// of dest.
    /// </summary>
    public static int AddToListWhere<T>(this List<T> source, List<T> dest, Predicate<T> predicate, bool preClearDestination = false)
    {
        if (preClearDestination) dest.Clear();
        // Collected before adding, so dest may be the source itself when it isn't cleared.
        var matches = source.FindAll(predicate);
        dest.AddRange(matches);
        return matches.Count;
    }

    /// Positions count in the list as it was before the call.
    public static List<T> InsertMany<T>(this List<T> list, IDictionary<int, List<T>> itemsToInsertByIndex)
    {
        var inserted = 0;
        // Ascending order makes the shift right: with [a, b], x and y at 1 and z at 2, two
        // insertions come first, so z goes to 2 + 2 = 4 and the list is a, x, y, b, z.
        foreach (var (position, items) in itemsToInsertByIndex.OrderBy(entry => entry.Key))
            foreach (var item in items)
                list.Insert(position + inserted++, item);
        return list;
    }

    /// Appends to the list itself.
    public static List<T> Concat<T>(this List<T>? list, params List<T>?[] listsToAppend)
    {
        // For a null list a new one is made, so use the return value and don't rely on the
        // variable passed in.
        list ??= [];
        foreach (var other in listsToAppend)
            if (other is { Count: > 0 })
                list.AddRange(other);
        return list;
    }

    public static T PickOne<T>(this List<T> thingsToPickFrom)
    {
        if (thingsToPickFrom.Count == 0) throw new InvalidOperationException("Tried to pick an element from an empty list.");
        return thingsToPickFrom[new Random(Environment.TickCount).Next(thingsToPickFrom.Count)];
    }

    /// Different elements, the later ones first; the list itself when it holds no more than asked for.
    public static List<T> Pick<T>(this List<T> thingsToPickFrom, int quantity)
    {
        if (quantity >= thingsToPickFrom.Count) return thingsToPickFrom;
        var picked = new List<T>();
        var random = new Random(Environment.TickCount);
        // Each element is taken with the chance of places still open to elements still left. For 2
        // of 3, the last has 2/3; the middle one then has 1/2 if that was taken and 2/2 if not.
        for (var i = thingsToPickFrom.Count - 1; i >= 0 && picked.Count < quantity; i--)
            if ((float)random.NextDouble() < (float)(quantity - picked.Count) / (i + 1))
                picked.Add(thingsToPickFrom[i]);
        return picked;
    }

    /// <summary>
    /// A sign of 1 looks for the largest and -1 for the smallest, by turning the comparison round.
    /// Among equals the first one stays, as only a strictly better element replaces it.
    /// </summary>
    static T? Extreme<T>(List<T> list, int sign) where T : IComparable<T>
    {
        if (list.Count == 0) return default;
        var best = list[0];
        foreach (var element in list)
            if (element.CompareTo(best) * sign > 0)
                best = element;
        return best;
    }
}
