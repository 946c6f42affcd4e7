namespace KestovarWords;

/// A handle whose disposal ends something. Every disposal runs the action again.
public sealed class DisposableSource(Action disposeAction) : IDisposable
{
    public void Dispose() => disposeAction();
}

/// A state that lasts while anybody holds it: told when the first one takes it, and when the last one lets go.
public sealed class Hold(Action<bool> changed)
{
    int _holders;

    public IDisposable Take()
    {
        if (_holders++ == 0) changed(true);
        return new DisposableSource(() =>
        {
            if (--_holders == 0) changed(false);
        });
    }
}

/// The empty value of results that carry nothing.
public sealed class NonResult
{
    public static readonly NonResult Value = new();
}
