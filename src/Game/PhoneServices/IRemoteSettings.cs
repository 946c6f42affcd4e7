namespace KestovarWords.PhoneServices;

/// Settings that are asked for at each start, among them the environment in which this version plays.
public interface IRemoteSettings
{
    /// Answers a refresh, also when there is no network: then the last settings hold.
    event Action? Completed;

    void ForceUpdate();

    /// Null for an unknown key.
    string? GetString(string key);
}
