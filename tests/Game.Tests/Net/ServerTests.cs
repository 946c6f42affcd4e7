/*
 * Sends real commands over HTTP to a small server in the same process and checks what arrives
 * there and what comes back. The constructor builds the network services against the server's
 * address, and Answer serves pings from _ping and other calls from _reply. Most tests call LogIn
 * first and then set _reply, because LogIn overwrites it. The log handler is replaced for the
 * length of a test, so that messages land in _lines.
 */
using System.Net;
using System.Text;
using KestovarWords.Accounts;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Framework;
using KestovarWords.Net;

namespace KestovarWords.Tests;

/// The whole way from a command to a server and back.
public class ServerTests : LoopTest, ILogHandler
{
    const string Available = """{"Result":{"Status":1}}""";

    readonly ILogHandler _log = Log.Handler;
    readonly List<string> _lines = [];
    readonly IConnectionListener _connection;
    readonly INetworkCommandExecutionStrategy _gate;
    SmallServer _server;
    SmallServer.Reply _ping = new(Available);
    SmallServer.Reply _reply = new("{}");
    /// <summary>
    /// Called when a request other than a ping arrives, before it is answered.
    /// </summary>
    Action? _isHeard;

    /// <summary>
    /// The order matters: the server has to exist before its address can be set, and the address is
    /// set before the container starts its services. Version 7 turns up again in the addresses as
    /// api-version=7.
    /// </summary>
    public ServerTests()
    {
        Log.Handler = this;
        _server = new SmallServer(Answer);
        var application = new Container("application") { KeepsObjectsOnSceneLoad = true };
        application.Bind<IApplicationObserver, ApplicationSupport>().ToComponentOfNewObject().Single();
        application.Install(new ServerInstaller());
        Url.SetInfo(new ServerDataResponse { ServerUrl = _server.Address, ServerVersion = 7 });
        application.Start();
        (_connection, _gate) = (application.Resolve<IConnectionListener>(), application.Resolve<INetworkCommandExecutionStrategy>());
    }

    /// <summary>
    /// The old log handler is put back last, so that what is logged while closing still goes to
    /// _lines.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        _server.Dispose();
        Log.Handler = _log;
    }

    void ILogHandler.LogFormat(LogType type, object? context, string format, params object?[] args) => _lines.Add(string.Format(format, args));

    void ILogHandler.LogException(Exception error, object? context) => _lines.Add(error.Message);

    SmallServer.Reply Answer(SmallServer.Call call)
    {
        if (call.Address.StartsWith("/Service/Ping", StringComparison.Ordinal)) return _ping;
        _isHeard?.Invoke();
        return _reply;
    }

    /// A login is let through without a session.
    sealed class Login : LoginCommand<LoginGuestRequestModel>
    {
        public Login(double patience = 10) : base(Url.Authorization.LoginGuest, new LoginGuestRequestModel { PlayerId = 5 }) =>
            Patience = TimeSpan.FromSeconds(patience);
    }

    ExecutionOperationResult<TResponse> Run<TResponse>(NetworkCommand<TResponse> command) where TResponse : class => Wait(_gate.ExecuteAsync(command));

    void LogIn()
    {
        Until(() => _connection.IsServerAvailable);
        // An AuthorizationResult of 1 makes the connection count as connected. The reply also
        // shows that a lower-case "result" is read and an unknown member does no harm.
        _reply = new SmallServer.Reply("""{"result":{"UserId":12,"AuthorizationResult":1,"Unheard":1}}""");
        Assert.Equal(12, Run(new Login()).Response!.UserId);
        Assert.True(_connection.IsConnected);
    }

    [Fact]
    public void The_server_hears_only_of_what_this_disk_has()
    {
        using var folder = new DataFolder();
        LogIn();
        var (record, isOnDisk) = (Path.Combine(folder.Path, "large.json"), false);
        _isHeard = () => isOnDisk = File.Exists(record);
        // Thirty million characters take time to write. The hook looks for the file at the moment
        // the request arrives, so the test fails if the command overtakes the record.
        RecordWriter.Write(record, new string('x', 30_000_000));
        Run(new GetCountryNetworkCommand());
        Assert.True(isOnDisk);
    }

    [Fact]
    public void Before_the_login_only_the_login_goes_out()
    {
        // Before the first successful ping even a login is turned down.
        var early = Run(new Login()).Error!;
        Assert.Equal((ErrorCode.ConnectionError, "ServerUnavailable"), (early.Code, early.Data));
        Until(() => _connection.IsServerAvailable);
        _reply = new SmallServer.Reply("""{"Result":{"Name":"Austria"}}""");
        Assert.Equal("Austria", Run(new GetCountryNetworkCommand()).Response!.Name);
        // The country could be asked for without a login, but this command is refused.
        Assert.Equal(ErrorCode.ConnectionError, Run(new LogoutExternalNetworkCommand(new())).Error!.Code);
        // The login command succeeds here, yet a result of 12 does not connect the player.
        _reply = new SmallServer.Reply("""{"Result":{"AuthorizationResult":12}}""");
        Assert.NotNull(Run(new Login()).Response);
        Assert.False(_connection.IsConnected);
        LogIn();

        var (login, country) = (_server.CallsTo("Authorization")[^1], _server.CallsTo("Country").Single());
        Assert.Equal(("POST", "/Authorization/LoginGuest?api-version=7"), (login.Method, login.Address));
        Assert.Contains("\"PlayerId\":5", login.Body);
        Assert.Contains("\"DeviceId\":null", login.Body);
        Assert.Equal(("GET", "/Country/GetCountry?api-version=7", ""), (country.Method, country.Address, country.Body));
        foreach (var headers in (Dictionary<string, string>[])[login.Headers, country.Headers])
        {
            Assert.Equal(("application/json; charset=utf-8", "identity", "1"), (headers["Content-Type"], headers["Accept-Encoding"], headers["SendAttempt"]));
            Assert.False(headers.ContainsKey("Cookie") || headers.ContainsKey("CommandId"));
        }
    }

    /// <summary>
    /// Errors may come in the body of a 200 or from the status, and some are translated: 503
    /// becomes 10, and the page of an unavailable web app becomes 503. Codes 401 and 499 end the
    /// connection in these cases, the others leave it standing.
    /// </summary>
    [Theory]
    [InlineData(200, """{"Error":{"Code":499,"Message":"taken"},"Result":{}}""", 499, "taken", false)]
    [InlineData(200, """{"Error":{"Code":404}}""", 404, null, true)]
    [InlineData(401, "", 401, "401 Unauthorized", false)]
    [InlineData(499, "<html>", 499, "499", false)]
    [InlineData(500, """{"Message":"broken"}""", 0, "broken", true)]
    [InlineData(500, "{}", 500, "500 Internal Server Error", true)]
    [InlineData(503, """{"Message":"broken"}""", 10, null, true)]
    [InlineData(403, "<h1>Web App - Unavailable</h1>", 503, null, true)]
    [InlineData(0, "", 20, null, true)]
    public void A_failure_comes_back_as_an_error(int status, string body, long code, string? message, bool staysConnected)
    {
        LogIn();
        _reply = new SmallServer.Reply(body, status);
        // The short patience keeps the case with status 0 from waiting the usual ten seconds.
        var error = Run(new Login(patience: 0.3)).Error!;
        Assert.Equal((code, message), ((long)error.Code, error.Message));
        Assert.Equal(staysConnected, _connection.IsConnected);
    }

    [Fact]
    public void Who_asks_for_no_record_gets_what_came()
    {
        LogIn();
        _reply = new SmallServer.Reply("no record at all");
        Assert.Equal(_reply.Body, Encoding.UTF8.GetString((byte[])Run(new GetCompressedRefDataNetworkCommand()).Response!));
    }

    sealed class Unwritable
    {
        /// <summary>
        /// Refers to itself, so that writing it as JSON runs into a loop.
        /// </summary>
        public Unwritable Self => this;
    }

    sealed class UnwritableCommand() : PostCommand<Unwritable, EmptyResponse>(Url.Cheat.UpdatePlayerSeasonProgress, new Unwritable());

    [Fact]
    public void What_can_not_be_sent_says_what_it_is_and_why()
    {
        LogIn();
        var message = Run(new UnwritableCommand()).Error!.Message;
        Assert.StartsWith("Cannot serialize the sent data of Unwritable type to JSON string (Reason: Self referencing loop", message);
        // The command fails before anything goes out.
        Assert.Empty(_server.CallsTo("Cheat"));
    }

    [Fact]
    public void What_goes_to_this_machine_itself_passes_no_proxy()
    {
        // The default proxy holds for the whole process, so it is put back even when the login
        // fails.
        var before = HttpClient.DefaultProxy;
        HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:9");
        try
        {
            LogIn();
        }
        finally
        {
            HttpClient.DefaultProxy = before;
        }
    }

    [Fact]
    public void An_unreadable_login_keeps_the_players_key_to_itself()
    {
        LogIn();
        // The key also stands where a number belongs. Reading fails on just that value, and the
        // error must not quote it.
        _reply = new SmallServer.Reply("""{"Result":{"AuthorizationToken":"key-of-the-player","UserId":"key-of-the-player"}}""");
        var error = Run(new Login()).Error!;
        Assert.Equal(ErrorCode.Unknown, error.Code);
        Assert.StartsWith("Cannot deserialize", error.Message);
        Assert.DoesNotContain("key-of-the-player", $"{error} {error.Data}");
    }

    [Fact]
    public void Requests_go_one_at_a_time_in_their_order_even_when_a_listener_fails()
    {
        LogIn();
        // Throws after each successful command. The four replies must still arrive, and the fault
        // is logged four times.
        _connection.SuccessNetworkCommandEvent += () => throw new InvalidOperationException("a listener's own fault");
        var replies = new List<int>();
        for (var i = 0; i < 4; i++) AskAsync(i).AvoidUnobserved();
        Until(() => replies.Count == 4);
        Assert.Equal([0, 1, 2, 3], replies);
        // The server never had more than one request in hand, although all four were asked for
        // without waiting.
        Assert.Equal(1, _server.MostAtOnce);
        Assert.Equal(Enumerable.Repeat("a listener's own fault", 4), _lines);

        async Task AskAsync(int number)
        {
            await _gate.ExecuteAsync(new GetCountryNetworkCommand());
            replies.Add(number);
        }
    }

    [Fact]
    public void Once_the_game_has_ended_a_call_still_goes_out_but_its_reply_wakes_nobody()
    {
        LogIn();
        var calls = new[] { _gate.ExecuteAsync(new GetCountryNetworkCommand()), _gate.ExecuteAsync(new GetCountryNetworkCommand()) };
        Loop.Quit();
        // Both requests have reached the server by the time Quit returns, the queued second one
        // included.
        Assert.Equal(2, _server.CallsTo("Country").Count);
        Assert.DoesNotContain(calls, call => call.IsCompleted);
    }

    [Fact]
    public void A_server_that_goes_and_comes_back_is_noticed_without_a_word_in_the_log()
    {
        var news = new List<bool>();
        _connection.ServerAvailabilityChangedEvent += news.Add;
        Until(() => _connection.IsServerAvailable);
        _server.Dispose();
        Until(() => !_connection.IsServerAvailable);
        Assert.Equal(PingStatusType.None, Wait(_connection.ForceCheckConnection()));
        // The new server takes the old address, because the game still asks there. Dispose then
        // closes this one.
        _server = new SmallServer(Answer, _server.Address);
        Until(() => _connection.IsServerAvailable);
        // Listeners hear of changes only: the forced check while the server is away adds no second
        // false.
        Assert.Equal([true, false, true], news);
        Assert.Empty(_lines);
    }

    [Theory]
    [InlineData("""{"Result":{"Status":2}}""", 200, PingStatusType.Maintenance, true, false)]
    [InlineData("""{"Result":{"Status":3}}""", 200, PingStatusType.ForceUpdate, true, true)]
    [InlineData("", 401, PingStatusType.Available, true, false)]
    [InlineData("""{"Error":{"Code":555}}""", 200, PingStatusType.None, false, false)]
    public void A_ping_tells_how_the_server_is(string body, int status, PingStatusType expected, bool online, bool needsUpdate)
    {
        // Waits for the first good ping, so that what follows comes from the changed reply.
        Until(() => _connection.IsServerAvailable);
        var updates = 0;
        _connection.ClientVersionUpdateNeedsEvent += () => updates++;
        _ping = new SmallServer.Reply(body, status);
        Assert.Equal(expected, Wait(_connection.ForceCheckConnection()));
        // A required update leaves the server available. The test asks for at least one update
        // event and does not fix their number.
        Assert.Equal((online, needsUpdate), (_connection.IsServerAvailable, updates > 0));
    }
}
