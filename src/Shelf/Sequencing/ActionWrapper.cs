/*
 * Hands a dispatch of zero, three or four arguments to Listener, then to OnceListener, in the
 * caller's own call. EndDispatch of the base class comes last and gets the arguments as an array,
 * or null without any; a listener that throws keeps it from running.
 */
namespace KestovarWords.Net;

public sealed class ActionWrapper : BaseActionWrapper<Action>
{
    public void Dispatch()
    {
        Listener?.Invoke();
        OnceListener?.Invoke();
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
