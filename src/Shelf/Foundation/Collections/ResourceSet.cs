/*
 * Keeps an amount per enumeration value and compares or combines whole sets. The operators and
 * Truncate build new sets and leave their operands unchanged; plus and minus share Combine. Counts
 * are read through the indexer, which throws for an absent kind, so sets that meet need matching
 * kinds, as the parameterless constructor gives them.
 */
namespace KestovarWords.Shared;

/// Counts of things, by kind. A new set knows every kind, with a count of 0.
public sealed class ResourceSet<T> : Dictionary<T, int>, IEquatable<ResourceSet<T>> where T : struct, Enum
{
    public ResourceSet()
    {
        foreach (var kind in Enum.GetValues<T>()) this[kind] = 0;
    }

    /// <summary>
    /// Takes only the kinds in counts; absent ones aren't filled with 0.
    /// </summary>
    public ResourceSet(IDictionary<T, int> counts) : base(counts) { }

    public bool Any() => Values.Any(count => count > 0);

    public bool IsEnough(ResourceSet<T>? required) => IsEnough(required, out _);

    public bool IsEnough(ResourceSet<T>? required, out ResourceSet<T>? missing)
    {
        // If this set has no positive count, missing stays the very object passed as required, not
        // a copy.
        missing = required;
        if (!Any()) return required is null || !required.Any();
        // Only kinds that fall short enter, with the gap: 2 held against 5 needed gives 3.
        missing = new ResourceSet<T>(required!.Where(need => this[need.Key] < need.Value).ToDictionary(need => need.Key, need => need.Value - this[need.Key]));
        return missing.Count == 0;
    }

    /// No count above the limit's.
    public ResourceSet<T> Truncate(ResourceSet<T> limit) => new(this.ToDictionary(entry => entry.Key, entry => Math.Min(entry.Value, limit[entry.Key])));

    /// Only the kinds of this set count.
    public bool Equals(ResourceSet<T>? other) => other is not null && this.All(entry => other[entry.Key] == entry.Value);

    public override bool Equals(object? obj) => obj is ResourceSet<T> other && Equals(other);

    /// Sets change while they lie in maps, so their counts can't take part.
    public override int GetHashCode() => typeof(T).GetHashCode();

    public static bool operator ==(ResourceSet<T>? a, ResourceSet<T>? b) => a is null ? b is null : a.Equals(b);

    public static bool operator !=(ResourceSet<T>? a, ResourceSet<T>? b) => !(a == b);

    public static ResourceSet<T> operator +(ResourceSet<T>? a, ResourceSet<T>? b) => Combine(a, b, 1);

    public static ResourceSet<T> operator -(ResourceSet<T>? a, ResourceSet<T>? b) => Combine(a, b, -1);

    /// <summary>
    /// The cast cuts towards zero: 3 times 0.5 gives 1.
    /// </summary>
    public static ResourceSet<T> operator *(ResourceSet<T> set, float factor) => new(set.ToDictionary(entry => entry.Key, entry => (int)(entry.Value * factor)));

    static ResourceSet<T> Combine(ResourceSet<T>? a, ResourceSet<T>? b, int sign)
    {
        // A null a counts as zeros, so null minus 3 gives -3.
        var sum = a is null ? new ResourceSet<T>() : new ResourceSet<T>(a);
        foreach (var (kind, count) in b ?? []) sum[kind] += sign * count;
        return sum;
    }
}
