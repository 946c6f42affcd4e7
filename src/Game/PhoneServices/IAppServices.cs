namespace KestovarWords.PhoneServices;

/// The hosted services of the application: accounts and remote configuration. To be used once the check has said so.
public interface IAppServices
{
    IAppServicesAuth Auth { get; }

    /// Null where there is none.
    IRemoteConfig? RemoteConfig { get; }

    /// True when everything that the services need is there. May answer on any thread.
    Task<bool> CheckAndFixDependenciesAsync();
}

public enum AppServicesProvider
{
    Google,
    PlayGames,
}

public sealed record AppServicesUser(string UserId, string DisplayName)
{
    /// The address of the account's picture, if it has one.
    public string? PhotoUrl { get; init; }
}

public interface IAppServicesAuth
{
    Task<AppServicesUser> SignInAsync(AppServicesProvider provider, string credential);
}

/// Values that the maker changes without a new version of the game.
public interface IRemoteConfig
{
    Task SetDefaultsAsync(IReadOnlyDictionary<string, string> defaults);

    /// Gets what is not older than the given age.
    Task FetchAsync(TimeSpan cacheExpiration);

    /// Lets the fetched values count. False when they already did.
    Task<bool> ActivateAsync();

    /// Empty for an unknown key.
    string GetValue(string key);
}
