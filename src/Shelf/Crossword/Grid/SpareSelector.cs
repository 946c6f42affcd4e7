namespace KestovarWords.Crossword;

/// The game's cursor with another test for each step. Every element stands in the array once.
public sealed class SpareSelector<T> where T : class
{
    readonly T[] _collection;
    readonly Selector<T> _selector;
    Func<T, bool> _test = static _ => true;

    public T? Head => _selector.Head;

    public SpareSelector(T[] collection) => (_collection, _selector) = (collection, new Selector<T>(collection, element => _test(element)));

    public bool MoveForward(Func<T, bool> test) => With(test).MoveForward();

    public bool MoveBackward(Func<T, bool> test) => With(test).MoveBackward();

    public bool TryChangeHead(T? item, Func<T, bool> test) => With(test).TryChangeHead(item);

    /// Where the next step would lead. The head itself comes last.
    public T? PeekNext(Func<T, bool> test)
    {
        var next = Array.IndexOf(_collection, Head) + 1;
        return _collection.Skip(next).Concat(_collection.Take(next)).FirstOrDefault(test);
    }

    Selector<T> With(Func<T, bool> test)
    {
        _test = test;
        return _selector;
    }
}
