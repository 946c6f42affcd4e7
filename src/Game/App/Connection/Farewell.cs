using KestovarWords.Accounts;
using KestovarWords.Data;
using KestovarWords.Net;

namespace KestovarWords.App;

/// Says goodbye to the server when the game ends: it gets what it hasn't heard of yet, and another device may go on at once.
public sealed class Farewell
{
    public Farewell(WebClient client, INetworkCommandExecutionStrategy server, IYieldSyncService yieldSyncService) => client.Closing += () =>
    {
        yieldSyncService.SyncAsync(default).AvoidUnobserved();
        server.ExecuteAsync(new LogoutGuestNetworkCommand()).AvoidUnobserved();
    };
}
