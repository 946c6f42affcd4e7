
namespace KestovarWords;

/// A map kept as two lists, so that it can stand in a settings file. Reading an absent key adds it.
public class ObjectDictionary<TKey, TValue>
{
    public List<TKey> Keys { get; } = [];

    public List<TValue?> Values { get; } = [];

    public int Count => Values.Count;

    public TValue? this[TKey key]
    {
        get => Values[GetIndex(key)];
        set => Values[GetIndex(key)] = value;
    }

    public bool ContainsKey(TKey key) => Keys.IndexOf(key) >= 0;

    public void Add(TKey key, TValue value)
    {
        Keys.Add(key);
        Values.Add(value);
    }

    public void Remove(TKey key)
    {
        var index = Keys.IndexOf(key);
        if (index < 0) return;
        Keys.RemoveAt(index);
        Values.RemoveAt(index);
    }

    public int GetIndex(TKey key)
    {
        var index = Keys.IndexOf(key);
        if (index >= 0) return index;
        Keys.Add(key);
        Values.Add(default);
        return Keys.Count - 1;
    }
}
