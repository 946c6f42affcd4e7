/*
 * Settles the server address and API version, then starts analytics with the same environment. A
 * production build first asks the remote settings whether its version belongs elsewhere; other
 * builds keep their active environment.
 */
using KestovarWords.Analytics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.PhoneServices;

namespace KestovarWords.App;

/// Finds out with which server this version plays.
public sealed class ServerEnvironment(IRemoteSettings remoteSettings, IAnalyticsDispatcher analyticsDispatcher)
{
    public async Task SetUpAsync()
    {
        // Without an environment neither the address nor analytics is set up.
        if (await ChooseAsync() is not { } environment) return;
        Url.SetInfo(new ServerDataResponse { ServerUrl = environment.Url, ServerVersion = environment.ApiVersion });
        analyticsDispatcher.Initialize(environment);
    }

    /// Only players' own builds can be sent elsewhere.
    async Task<BuildSettings.Environment?> ChooseAsync()
    {
        var active = BuildSettings.GetActiveEnvironment();
        if (active is not { Type: EnvironmentType.Production }) return active;
        await RefreshAsync();
        // The setting's key is the app version and its value the name of an EnvironmentType. A
        // missing or unknown name, or a type without an environment, leaves the active one.
        return Enum.TryParse<EnvironmentType>(remoteSettings.GetString(Application.Version), out var type)
            ? BuildSettings.GetActiveEnvironment(type) ?? active
            : active;
    }

    async Task RefreshAsync()
    {
        var completed = new TaskCompletionSource();
        // Subscribed before the update is forced, or an answer that comes at once would be missed.
        // It is removed afterwards because a second SetResult would throw.
        remoteSettings.Completed += completed.SetResult;
        remoteSettings.ForceUpdate();
        await completed.Task;
        remoteSettings.Completed -= completed.SetResult;
    }
}
