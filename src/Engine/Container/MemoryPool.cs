namespace KestovarWords.Engine;

/// Keeps what is made often, such as the cells of a crossword, for the next use.
public abstract class MemoryPool<T> where T : class
{
    readonly Stack<T> _idle = [];

    internal Func<T> MakeItem { private get; set; } = null!;

    public T Take()
    {
        T? item;
        // An idle object of the scene may have been destroyed in the meantime.
        while (_idle.TryPop(out item) && item is EngineObject { IsDestroyed: true }) { }
        item ??= MakeItem();
        OnTaken(item);
        return item;
    }

    public void Return(T item)
    {
        if (_idle.Contains(item)) throw new InvalidOperationException($"{item} is in the {GetType().Name} already.");
        _idle.Push(item);
        OnReturned(item);
    }

    protected virtual void OnTaken(T item) { }

    protected virtual void OnReturned(T item) { }
}
