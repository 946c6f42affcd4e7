namespace KestovarWords.Crossword;

/// A cursor that goes round an array and stops only at elements that pass a test.
public sealed class Selector<T>(T[] collection, Func<T, bool> predicate) where T : class
{
    int _headIndex = -1;

    public T? Head => _headIndex >= 0 && _headIndex < collection.Length ? collection[_headIndex] : null;

    public bool MoveForward() => Move(static (index, count) => index + 1 < count ? index + 1 : 0);

    public bool MoveBackward() => Move(static (index, count) => index - 1 >= 0 ? index - 1 : count - 1);

    /// Puts the head on the item, or on the next one that passes. An unknown item starts the search at the first element.
    public bool TryChangeHead(T? item)
    {
        _headIndex = Math.Max(0, Array.IndexOf(collection, item));
        return Head is { } head && predicate(head) || MoveForward();
    }

    bool Move(Func<int, int, int> next)
    {
        for (var step = 0; step < collection.Length; step++)
        {
            _headIndex = next(_headIndex, collection.Length);
            if (predicate(collection[_headIndex])) return true;
        }
        _headIndex = -1;
        return false;
    }
}
