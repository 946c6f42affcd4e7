/*
 * Answers sign-in and remote configuration from memory, while Behaviour decides whether a request
 * is granted, refused, failed or left hanging. A setting goes from Configured to the fetched copy
 * in FetchAsync and becomes current in ActivateAsync. GetValue prefers it to the default.
 */
using KestovarWords.PhoneServices;

namespace KestovarWords.Phone;

/// The hosted services, as far as a game on a desktop needs them.
public sealed class AppServices : IAppServices, IAppServicesAuth, IRemoteConfig
{
    readonly Dictionary<string, string> _defaults = [];
    Dictionary<string, string> _fetched = [], _active = [];

    public Behaviour Behaviour { get; } = new();

    /// What the maker has configured. Nothing, unless a test does.
    public Dictionary<string, string> Configured { get; } = [];

    public IAppServicesAuth Auth => this;

    public IRemoteConfig RemoteConfig => this;

    public Task<bool> CheckAndFixDependenciesAsync() => Behaviour.IsWillingAsync();

    public async Task<AppServicesUser> SignInAsync(AppServicesProvider provider, string credential)
    {
        // Splits at the first space only: "7 Ann Lee" gives the id "7" and the name "Ann Lee". A
        // credential without a space has one part and throws, as a refusal does.
        return await Behaviour.IsWillingAsync() && credential.Split(' ', 2) is [var id, var name]
            ? new AppServicesUser(id, name)
            : throw new InvalidOperationException("Nobody is known by this credential.");
    }

    public Task SetDefaultsAsync(IReadOnlyDictionary<string, string> defaults)
    {
        foreach (var (key, value) in defaults) _defaults[key] = value;
        return Task.CompletedTask;
    }

    public async Task FetchAsync(TimeSpan cacheExpiration)
    {
        // A copy, so later changes to Configured wait for the next fetch. A refusal keeps what was
        // fetched before.
        if (await Behaviour.IsWillingAsync()) _fetched = new Dictionary<string, string>(Configured);
    }

    public Task<bool> ActivateAsync()
    {
        // Compares the objects, not their contents: a fetch of equal values still counts as new,
        // and a second activation with no fetch between gives false.
        var isNew = _active != _fetched;
        _active = _fetched;
        return Task.FromResult(isNew);
    }

    public string GetValue(string key) => _active.GetValueOrDefault(key) ?? _defaults.GetValueOrDefault(key) ?? "";
}
