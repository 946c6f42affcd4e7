using KestovarWords.Engine;

namespace KestovarWords.PhoneServices;

public interface IRemoteConfigController
{
    /// The variant of the game's rules that this player is to try. The server hears it with each login.
    string? CurrentAbTestName { get; }

    /// Fetches the configuration anew. Without an answer in time the last one holds.
    Task Init();

    void SetDebugConfig(string name);
}

public sealed class RemoteConfigController(IAppServices services) : IRemoteConfigController
{
    const string ConfigTag = "configTag", DefaultValue = "default";

    /// A test that nobody notices is no reason to wait.
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    string _remoteConfigTag = "balance_first_5_seasons";
    string? _configName, _debugConfigName;
    bool _isInitDefaults;

    public string? CurrentAbTestName => string.IsNullOrEmpty(_debugConfigName) ? _configName : _debugConfigName;

    public async Task Init()
    {
        if (services.RemoteConfig is not { } config) return;
        try
        {
            await FetchAsync(config).WaitAsync(Patience);
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    public void SetDebugConfig(string name)
    {
        Log.Info($"The remote configuration is taken for {name}.");
        _debugConfigName = name;
    }

    async Task FetchAsync(IRemoteConfig config)
    {
        if (!_isInitDefaults)
        {
            await config.SetDefaultsAsync(new Dictionary<string, string> { [_remoteConfigTag] = DefaultValue, [ConfigTag] = DefaultValue });
            _isInitDefaults = true;
        }
        Log.Info("Fetching the remote configuration.");
        await config.FetchAsync(TimeSpan.Zero);
        if (!await config.ActivateAsync()) Log.Warning("The remote configuration was active already.");
        _remoteConfigTag = config.GetValue(ConfigTag);
        _configName = config.GetValue(_remoteConfigTag);
    }
}
