using KestovarWords.Engine;

namespace KestovarWords.Framework;

public interface IController : IDisposable
{
    bool IsControllerDead { get; }

    /// Cancelled when the controller is disposed.
    CancellationToken DisposeToken { get; }
}

/// A piece of screen logic. It owns what it starts and ends all of it when its own owner disposes it.
public abstract class BaseController : IController
{
    readonly List<IDisposable> _children = [];
    readonly CancellationTokenSource _disposeTokenSource = new();
    bool _disposed;

    public bool IsControllerDead => DisposeToken.IsCancellationRequested;

    public CancellationToken DisposeToken => _disposeTokenSource.Token;

    public void Dispose()
    {
        if (_disposed) return;
        _disposed = true;
        End(OnDispose);
        End(_disposeTokenSource.Cancel);
        foreach (var child in _children.ToArray()) End(child.Dispose);
    }

    /// Runs while the children still live and the token isn't cancelled yet.
    protected virtual void OnDispose() { }

    /// Subscribes until the controller ends: a view outlives it, and a closed screen must not answer clicks.
    /// `Listen(() => view.CloseClick += Close, () => view.CloseClick -= Close);`
    protected void Listen(Action subscribe, Action unsubscribe)
    {
        subscribe();
        AddChild(new DisposableSource(unsubscribe));
    }

    protected void Listen<TMessage>(IMessageBus messageBus, Action<TMessage> handler) where TMessage : IMessage =>
        Listen(() => messageBus.Subscribe(handler), () => messageBus.Unsubscribe(handler));

    protected void AddChild(IDisposable child) => _children.Add(child);

    protected void RemoveChild(IDisposable child, bool dispose = false)
    {
        _children.Remove(child);
        if (dispose) child.Dispose();
    }

    /// Whatever fails on the way, the rest still ends: among it is what saves the level.
    void End(Action end)
    {
        try
        {
            end();
        }
        catch (Exception error)
        {
            Log.Exception(error, GetType().Name);
        }
    }
}
