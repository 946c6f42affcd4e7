/*
 * Adds to, reduces, merges and searches dictionaries in a single call, without the caller checking
 * first whether a key exists. The counting, list and Merge methods change the map they are called
 * on, while Filter builds a new one. The list overload that takes a whole map passes each entry to
 * the one for a single key.
 */
namespace KestovarWords;

/// Counts and lists kept in maps.
public static class SpareDictionaryExtensions
{
    /// A count that comes to 0 leaves the map.
    public static void CreateOrAddToCount<TKey>(this Dictionary<TKey, int> dict, TKey key, int val) where TKey : notnull
    {
        var count = dict.GetValueOrDefault(key) + val;
        if (count == 0) dict.Remove(key);
        else dict[key] = count;
    }

    /// <summary>
    /// Unlike the int overload, this keeps a key whose sum is 0.
    /// </summary>
    public static void CreateOrAddToCount<TKey>(this Dictionary<TKey, float> dict, TKey key, float val) where TKey : notnull =>
        dict[key] = dict.GetValueOrDefault(key) + val;

    /// False, and nothing taken, when there isn't enough.
    public static bool RemoveOrReduceCount<TKey>(this Dictionary<TKey, int> dict, TKey key, int val) where TKey : notnull
    {
        // An absent key gives false even for a val of 0.
        if (!dict.TryGetValue(key, out var count) || count < val) return false;
        if (count == val) dict.Remove(key);
        else dict[key] = count - val;
        return true;
    }

    public static void CreateOrAddToList<TKey, T>(this Dictionary<TKey, List<T>> target, Dictionary<TKey, List<T>> toAdd) where TKey : notnull
    {
        foreach (var (key, list) in toAdd) target.CreateOrAddToList(key, list);
    }

    public static void Merge<TKey, TValue>(this Dictionary<TKey, TValue> dict, Dictionary<TKey, TValue>? other) where TKey : notnull
    {
        // On a shared key the value from other wins; a null other changes nothing.
        foreach (var (key, value) in other ?? []) dict[key] = value;
    }

    /// <summary>
    /// The new map uses the default key comparer, whatever dict uses.
    /// </summary>
    public static Dictionary<TKey, TValue> Filter<TKey, TValue>(this Dictionary<TKey, TValue> dict, Func<KeyValuePair<TKey, TValue>, bool> shouldKeep)
        where TKey : notnull => new(dict.Where(shouldKeep));

    public static TKey? FirstKey<TKey, TValue>(this Dictionary<TKey, TValue> dict) where TKey : notnull => dict.Keys.FirstOrDefault();

    /// <summary>
    /// Without a match this gives the default key, which for int is 0 and looks like a real key 0.
    /// </summary>
    public static TKey? GetKeyWithValue<TKey, TValue>(this Dictionary<TKey, TValue> dict, TValue value) where TKey : notnull =>
        dict.FirstOrDefault(pair => Equals(pair.Value, value)).Key;

    public static void CreateOrAddToList<TKey, T>(this Dictionary<TKey, List<T>> dict, TKey key, List<T> list) where TKey : notnull
    {
        // An empty list adds nothing, so its key isn't created here.
        foreach (var val in list) dict.CreateOrAddToList(key, val);
    }
}
