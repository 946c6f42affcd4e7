namespace KestovarWords;

public static class DictionaryExtensions
{
    /// Each key comes out with its share of the total weight; the shared sequence draws when no generator is given.
    public static TKey? ChooseByWeight<TKey>(this IEnumerable<KeyValuePair<TKey, float>> weights, Random? random = null)
    {
        var sum = 0f;
        foreach (var (_, weight) in weights) sum += weight;
        var draw = (float)((random ?? Rand.Random).NextDouble() * sum);
        TKey? last = default;
        foreach (var (key, weight) in weights)
        {
            if (draw < weight) return key;
            last = key;
            draw -= weight;
        }
        return last;
    }

    public static void CreateOrAddToList<TKey, T>(this Dictionary<TKey, List<T>> dict, TKey key, T val) where TKey : notnull
    {
        if (!dict.TryGetValue(key, out var list) || list is null) dict[key] = list = [];
        list.Add(val);
    }
}
