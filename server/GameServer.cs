using System.Text.Json;

namespace KestovarWords.Server;

/// The game's server, from its first open port to its end. Here stands which calls there are and who answers them.
public sealed class GameServer : IAsyncDisposable
{
    /// A player's whole progress is a hundredth of it.
    const int LargestRequest = 1 << 20;

    readonly WebApplication _application;
    readonly ServerFile _file;
    readonly Balance _balance = new(Path.Combine(AppContext.BaseDirectory, "records"));

    public Controls Controls { get; } = new();

    /// With the port that the system gave when the address named none.
    public string Address => _application.Urls.First();

    GameServer(string address, string file, TextWriter? log, bool hasPanel)
    {
        // Other builders look for settings in the folder where the game was started, and watch all that lies in it: in a player's home, that takes seconds.
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().UseUrls(address).ConfigureKestrel(static options => options.Limits.MaxRequestBodySize = LargestRequest);
        _application = builder.Build();
        _file = new ServerFile(file);
        var players = new Players(_file, Controls);
        var sessions = new Sessions(_file, Controls);
        var country = Countries.OfThisMachine();
        var tournament = new Tournament(_file, players, _balance, Controls);
        var synchronisation = new Synchronisation(players, _balance, new Offers(_file, players, _balance, Controls), tournament);
        var logins = new Logins(players, sessions, synchronisation, _balance, Controls, country);
        var leaderboards = new Leaderboards(players, country, _file.Birthday, Controls);

        var calls = new CallTable(_file, players, sessions, Controls, log);
        calls.Open<PingRequest>("Service/Ping", (_, _) => new PingReply(Controls.Status));
        calls.Open<EmptyRequest>("Country/GetCountry", (_, _) => country);
        calls.Open<LoginGuestRequest>("Authorization/LoginGuest", logins.AsGuest);
        calls.Open<LoginExternalRequest>("Authorization/LoginExternal", logins.AsExternal);
        calls.Add<EmptyRequest>("Authorization/LogoutGuest", (caller, _) =>
        {
            sessions.Close(caller.Session!);
            return new EmptyRequest();
        });
        calls.Add<LogoutExternalRequest>("Authorization/LogoutExternal", logins.Disconnect);
        calls.Add<SyncRequest>("SyncData/SyncGameData", (caller, request) => new SyncReply(synchronisation.Exchange(caller.Player!, caller.Session!, request.GameData)));
        calls.Add<EmptyRequest>("Leaderboard/GetLeaderboards", (caller, _) => leaderboards.For(caller.Player!));
        calls.Add<EmptyRequest>("MasteryChallenge/GetLeaderboard", (caller, _) => tournament.Group(caller.Player!));
        calls.Add<EmptyRequest>("MasteryChallenge/ClaimTournamentReward", (caller, _) => tournament.ClaimPrize(caller.Player!));
        calls.Add<SupportRequest>("Support/SendRequest", (caller, request) => new SupportReply(players.Hear(caller.Player!, request)));
        calls.AddLast<EmptyRequest>("Gdpr/EraseUser", (caller, _) => new EraseReply(true, players.Erase(caller.Player!)));
        if (hasPanel) ControlPanel.AddTo(calls, this);
        _application.Run(async context =>
        {
            if (!await Pages.TryAnswerAsync(context, hasPanel)) await calls.AnswerAsync(context);
        });
    }

    /// Listens when this is done. With the panel, the controls can be reached from outside.
    public static async Task<GameServer> StartAsync(string address, string file, TextWriter? log = null, bool hasPanel = false)
    {
        var server = new GameServer(address, file, log, hasPanel);
        await server._application.StartAsync();
        return server;
    }

    /// Replaces a player's record, or one of the rules when the player is 0, as if it had been so all the time.
    public void Write(int player, string slot, string json)
    {
        if (player == 0) _balance[slot] = JsonElement.Parse(json);
        else _file.Change("INSERT OR REPLACE INTO record (player, slot, json) VALUES (?1, ?2, ?3)", player, slot, json);
    }

    /// The games that play for this player hear of it with their next call.
    public void EndSessions(int player) => _file.Change("UPDATE session SET ended = 1 WHERE player = ?1", player);

    /// Until somebody ends the program.
    public Task WaitForEndAsync() => _application.WaitForShutdownAsync();

    /// Calls under way still come to their end.
    public async ValueTask DisposeAsync()
    {
        await _application.StopAsync();
        await _application.DisposeAsync();
        _file.Dispose();
    }
}
