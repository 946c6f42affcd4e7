/*
 * Measures how far a Change moved, and supplies a sorted list, a pair and a list of enumeration
 * values. OrderedSet looks for an equal item before each insertion and sorts after it. Its lookups
 * scan the list with the comparer and don't rely on the order.
 */
using System.Collections;
using KestovarWords.Collections;

namespace KestovarWords;

public static class ChangeExtensions
{
    /// <summary>
    /// Positive when the value fell: from 10 to 7 gives 3, where GrantedAmount gives -3.
    /// </summary>
    public static long ConsumedAmount(this Change<long> change) => change.OldValue - change.NewValue;

    public static long GrantedAmount(this Change<long> change) => change.NewValue - change.OldValue;

    public static long AbsoluteDifference(this Change<long> change) => Math.Abs(change.NewValue - change.OldValue);

    public static int AbsoluteDifference(this Change<int> change) => Math.Abs(change.NewValue - change.OldValue);
}

/// A sorted list without repeats; the comparer decides what is equal.
public sealed class OrderedSet<T>(IComparer<T> comparer) : IEnumerable<T>
{
    readonly List<T> _list = [];

    public int Count => _list.Count;

    public T this[int index] => _list[index];

    public bool Contains(T item) => _list.Exists(other => comparer.Compare(other, item) == 0);

    public void Add(T item)
    {
        if (Contains(item)) return;
        _list.Add(item);
        // List.Sort isn't stable, but that doesn't matter while no two items compare equal.
        _list.Sort(comparer);
    }

    public void Remove(T item)
    {
        var index = _list.FindIndex(other => comparer.Compare(other, item) == 0);
        if (index >= 0) _list.RemoveAt(index);
    }

    /// Takes the first in order.
    public T? PopMax() => _list.Count > 0 ? _list.PopFirst() : default;

    public void Clear() => _list.Clear();

    /// <summary>
    /// Hands out the live list: adding to it directly skips the check for repeats and the sorting.
    /// </summary>
    public List<T> GetList() => _list;

    public List<T> GetListCopy() => [.. _list];

    public IEnumerator<T> GetEnumerator() => _list.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

public sealed record Pair<T1, T2>(T1 First, T2 Second)
{
    public override string ToString() => $"Pair({First}, {Second})";
}

public static class Pair
{
    public static Pair<T1, T2> Create<T1, T2>(T1 first, T2 second) => new(first, second);
}

public static class EnumUtility
{
    public static List<T> GetValues<T>() where T : struct, Enum => [.. Enum.GetValues<T>()];
}
