/*
 * Passes an outcome on to typed listeners first and to untyped ones after them. A sealed wrapper's
 * Dispatch calls Listener and OnceListener with the values, then EndDispatch clears the typed
 * once-list and hands the same values as an array to the base Dispatch. That one calls the untyped
 * lists and clears its own once-list. The calls are direct and in sequence, so a listener that
 * throws keeps the later ones from hearing this outcome.
 */
namespace KestovarWords.Net;

/// Listeners for an outcome, lasting ones and such that hear it once. This untyped side serves whoever listens to outcomes of all kinds.
public class BaseActionWrapper
{
    Action<BaseActionWrapper, object?[]?>? _baseListener;
    Action<BaseActionWrapper, object?[]?>? _onceBaseListener;

    /// Does nothing when the callback listens already.
    public void AddListener(Action<BaseActionWrapper, object?[]?> callback) => AddUnlessThere(ref _baseListener, callback);

    public void AddOnce(Action<BaseActionWrapper, object?[]?> callback) => AddUnlessThere(ref _onceBaseListener, callback);

    public void RemoveListener(Action<BaseActionWrapper, object?[]?> callback) => _baseListener -= callback;

    public virtual Type[] GetTypes() => [];

    public virtual void RemoveAllListeners() => _baseListener = _onceBaseListener = null;

    protected void Dispatch(object?[]? arguments)
    {
        _baseListener?.Invoke(this, arguments);
        _onceBaseListener?.Invoke(this, arguments);
        _onceBaseListener = null;
    }

    static void AddUnlessThere(ref Action<BaseActionWrapper, object?[]?>? list, Action<BaseActionWrapper, object?[]?> callback)
    {
        // A missing list gives null, which is also unequal to true, so the first callback gets in.
        // Delegates are equal when target and method are the same.
        if (list?.GetInvocationList().Contains(callback) != true) list += callback;
    }
}

/// The typed listeners. Delegates never change, so a dispatch isn't disturbed by who comes and goes meanwhile.
public abstract class BaseActionWrapper<TCallback> : BaseActionWrapper where TCallback : Delegate
{
    protected TCallback? Listener { get; private set; }

    protected TCallback? OnceListener { get; private set; }

    /// <summary>
    /// Unlike the untyped side, this keeps duplicates: a callback added twice is called twice, and
    /// RemoveListener takes away one of the two.
    /// </summary>
    public void AddListener(TCallback callback) => Listener = (TCallback)Delegate.Combine(Listener, callback);

    public void AddOnce(TCallback callback) => OnceListener = (TCallback)Delegate.Combine(OnceListener, callback);

    /// <summary>
    /// Gives null once the last callback is gone, hence the null checks in each Dispatch. A
    /// callback that isn't listed changes nothing.
    /// </summary>
    public void RemoveListener(TCallback callback) => Listener = (TCallback?)Delegate.Remove(Listener, callback);

    /// <summary>
    /// The types stand in the order of the dispatched values: Action&lt;int, string&gt; gives int
    /// and string, plain Action an empty array.
    /// </summary>
    public override Type[] GetTypes() => typeof(TCallback).GetGenericArguments();

    public override void RemoveAllListeners()
    {
        base.RemoveAllListeners();
        (Listener, OnceListener) = (null, null);
    }

    /// <summary>
    /// To be called last by a typed Dispatch: it drops OnceListener, so whoever hasn't been called
    /// by then won't hear the outcome.
    /// </summary>
    protected void EndDispatch(object?[]? arguments)
    {
        OnceListener = null;
        Dispatch(arguments);
    }
}

public sealed class ActionWrapper<T> : BaseActionWrapper<Action<T>>
{
    public void Dispatch(T value)
    {
        Listener?.Invoke(value);
        OnceListener?.Invoke(value);
        EndDispatch([value]);
    }
}

public sealed class ActionWrapper<T, TU> : BaseActionWrapper<Action<T, TU>>
{
    public void Dispatch(T first, TU second)
    {
        Listener?.Invoke(first, second);
        OnceListener?.Invoke(first, second);
        EndDispatch([first, second]);
    }
}

public sealed class ActionWrapper : BaseActionWrapper<Action>
{
    public void Dispatch()
    {
        Listener?.Invoke();
        OnceListener?.Invoke();
        // Untyped listeners get null here, not an empty array, and have to allow for it.
        EndDispatch(null);
    }
}

public sealed class ActionWrapper<T, TU, TV> : BaseActionWrapper<Action<T, TU, TV>>
{
    public void Dispatch(T first, TU second, TV third)
    {
        Listener?.Invoke(first, second, third);
        OnceListener?.Invoke(first, second, third);
        EndDispatch([first, second, third]);
    }
}

public sealed class ActionWrapper<T, TU, TV, TW> : BaseActionWrapper<Action<T, TU, TV, TW>>
{
    public void Dispatch(T first, TU second, TV third, TW fourth)
    {
        Listener?.Invoke(first, second, third, fourth);
        OnceListener?.Invoke(first, second, third, fourth);
        EndDispatch([first, second, third, fourth]);
    }
}
