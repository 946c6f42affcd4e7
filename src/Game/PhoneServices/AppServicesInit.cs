using KestovarWords.Engine;

namespace KestovarWords.PhoneServices;

/// Starts the hosted services once, for everybody who waits for them.
public sealed class AppServicesInit(IAppServices services)
{
    readonly List<Action<bool>> _onInitializedCallback = [];
    bool _isInitializing;

    /// The services can be used.
    public bool Done { get; private set; }

    /// Calls back with whether they can. After a failed check the next call checks again.
    public void Start(Action<bool>? callback = null)
    {
        if (callback is not null) _onInitializedCallback.Add(callback);
        if (Done) RaiseInitializedCallback(true);
        else if (!_isInitializing) CheckAsync().AvoidUnobserved();
    }

    /// Goes on on the main thread, whichever one the check ends on.
    async Task CheckAsync()
    {
        _isInitializing = true;
        try
        {
            Done = await services.CheckAndFixDependenciesAsync();
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
        _isInitializing = false;
        RaiseInitializedCallback(Done);
    }

    void RaiseInitializedCallback(bool isUsable)
    {
        var waiting = _onInitializedCallback.ToArray();
        _onInitializedCallback.Clear();
        foreach (var callback in waiting) callback(isUsable);
    }
}

public interface IAppServicesAuthProvider
{
    /// Null when the services can't be used.
    Task<IAppServicesAuth?> GetAsync();
}

public sealed class AppServicesAuthProvider(AppServicesInit init, IAppServices services) : IAppServicesAuthProvider
{
    public async Task<IAppServicesAuth?> GetAsync() => await TaskUtils.FromCallback<bool>(init.Start) ? services.Auth : null;
}
