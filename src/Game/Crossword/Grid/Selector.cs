namespace KestovarWords.Crossword;

/// A cursor that goes round an array and stops only at elements that pass a test.
public sealed class Selector<T>(T[] collection) where T : class
{
    int _headIndex = -1;

    public T? Head => _headIndex >= 0 && _headIndex < collection.Length ? collection[_headIndex] : null;

    public bool MoveForward(Func<T, bool>? predicate = null) => Move(predicate, static (index, count) => index + 1 < count ? index + 1 : 0);

    public bool MoveBackward(Func<T, bool>? predicate = null) => Move(predicate, static (index, count) => index - 1 >= 0 ? index - 1 : count - 1);

    /// Puts the head on the item, or on the next one that passes. An unknown item starts the search at the first element.
    public bool TryChangeHead(T? item, Func<T, bool>? predicate = null)
    {
        _headIndex = Math.Max(0, Array.IndexOf(collection, item));
        return Head is { } head && (predicate is null || predicate(head)) || MoveForward(predicate);
    }

    public T? PeekNext(Func<T, bool> predicate)
    {
        for (var step = 1; step <= collection.Length; step++)
        {
            var candidate = collection[(_headIndex + step) % collection.Length];
            if (predicate(candidate)) return candidate;
        }
        return null;
    }

    bool Move(Func<T, bool>? predicate, Func<int, int, int> next)
    {
        for (var step = 0; step < collection.Length; step++)
        {
            _headIndex = next(_headIndex, collection.Length);
            if (predicate is null || predicate(collection[_headIndex])) return true;
        }
        _headIndex = -1;
        return false;
    }
}

/// A selector whose test never changes.
public sealed class StaticSelector<T>(T[] collection, Func<T, bool> predicate) where T : class
{
    readonly Selector<T> _selector = new(collection);

    public T? Head => _selector.Head;

    public bool MoveForward() => _selector.MoveForward(predicate);

    public bool MoveBackward() => _selector.MoveBackward(predicate);

    public bool TryChangeHead(T? item) => _selector.TryChangeHead(item, predicate);
}
