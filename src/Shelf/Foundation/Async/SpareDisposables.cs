namespace KestovarWords;

/// Handles that end together.
public sealed class DisposablesContainer : IDisposable
{
    readonly List<IDisposable> _disposables = [];

    public void Add(IDisposable disposable) => _disposables.Add(disposable);

    public void Remove(IDisposable disposable) => _disposables.Remove(disposable);

    public void Dispose()
    {
        foreach (var disposable in _disposables) disposable.Dispose();
    }
}

public interface IDisposableOwner
{
    void AddOwnership(IDisposable disposable);
    void RemoveOwnership(IDisposable disposable);
}

public interface IOperation<out T>
{
    bool IsSuccess { get; }
    T Result { get; }
}

/// A result, or the fact that there is none.
public sealed class Operation<T> : IOperation<T>
{
    readonly T? _result;

    public bool IsSuccess { get; }

    public Operation() { }

    public Operation(T result) => (_result, IsSuccess) = (result, true);

    public T Result =>
        IsSuccess ? _result! : throw new InvalidOperationException("Trying to get result from invalid operation has been detected!");

    public static Operation<T> Success(T result) => new(result);

    public static Operation<T> Failed() => new();
}

public static class SemaphoreExtensions
{
    /// Waits for an entry and gives a handle that leaves again: dispose it exactly once.
    public static async Task<IDisposable> WaitAsyncModal(this SemaphoreSlim semaphore)
    {
        await semaphore.WaitAsync();
        return new DisposableSource(() => semaphore.Release());
    }
}
