/*
 * Runs a real server on a temporary folder for each test and gives tests a client that behaves
 * like the game. ServerTest starts the server before a test, stops it afterwards, and can restart
 * it with its file kept, lost or damaged. Game sends the HTTP calls and carries id, token, region
 * and cookie from one reply into the next request. Both meet at the address, which Game asks for
 * at every call because a restarted server may listen on another port.
 */
using System.Net;
using System.Text;
using System.Text.Json.Nodes;

namespace KestovarWords.Server.Tests;

/// A server of its own for each test, which talks to it as games do.
public abstract class ServerTest : IAsyncLifetime
{
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    /// <summary>
    /// Filled by InitializeAsync, which xunit awaits before the test; a constructor of a derived
    /// class can't use it yet.
    /// </summary>
    GameServer _server = null!;

    /// <summary>
    /// Read through _server, so after a restart it gives the Controls of the new server.
    /// </summary>
    protected Controls Controls => _server.Controls;

    public async ValueTask InitializeAsync() => _server = await StartAsync();

    public async ValueTask DisposeAsync()
    {
        // The server goes first, as it may still hold files open in the folder that is deleted
        // next.
        await _server.DisposeAsync();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>
    /// The address is passed as a function, so games made before a restart find the server that
    /// runs after it.
    /// </summary>
    protected Game NewGame(string? device = null) => new(() => _server.Address) { Device = device ?? Guid.NewGuid().ToString() };

    protected async Task RestartServerAsync(bool hasPanel = false)
    {
        await _server.DisposeAsync();
        _server = await StartAsync(hasPanel);
    }

    protected async Task LoseServerFileAsync()
    {
        await _server.DisposeAsync();
        File.Delete(FilePath);
        _server = await StartAsync();
    }

    /// As a failing disk or a careless hand leaves it: with these words inside, or as a folder.
    protected async Task DamageServerFileAsync(string? words)
    {
        // The file may be replaced only while no server has it open.
        await _server.DisposeAsync();
        File.Delete(FilePath);
        if (words is null) Directory.CreateDirectory(FilePath);
        else File.WriteAllText(FilePath, words);
        // SQLite takes a journal beside a database for an unfinished change and may play it back.
        // One left from the damaged file must not reach the new one.
        File.WriteAllText(FilePath + "-journal", "of the damaged file");
        _server = await StartAsync();
        // Path.Exists is true for files and folders alike, so this holds for both kinds of damage.
        Assert.Equal((true, false), (Path.Exists(FilePath + ".damaged"), Path.Exists(FilePath + "-journal")));
    }

    /// All that the server has written down, also what it no longer uses.
    protected string ServerFileText => string.Concat(Directory.GetFiles(_folder).Select(file =>
    {
        // The running server still has its database open, hence the shared access. Latin1 turns
        // every byte into one character, so a binary file can be searched; words outside ASCII
        // would not be found as written.
        using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        return new StreamReader(stream, Encoding.Latin1).ReadToEnd();
    }));

    string FilePath => Path.Combine(_folder, "server.sqlite");

    /// <summary>
    /// Port 0 lets the system pick a free port, so tests can run side by side.
    /// </summary>
    Task<GameServer> StartAsync(bool hasPanel = false) => GameServer.StartAsync("http://127.0.0.1:0", FilePath, hasPanel: hasPanel);
}

/// A game on a device of its own: it remembers what a login gives it.
public sealed class Game(Func<string> address)
{
    readonly CookieContainer _cookies = new();

    /// <summary>
    /// Made at the first call and then kept, with the cookie container that Session reads and
    /// writes.
    /// </summary>
    HttpClient Client => field ??= new HttpClient(new HttpClientHandler { CookieContainer = _cookies });

    public string Device { get; init; } = Guid.NewGuid().ToString();
    public int PlayerId { get; set; } = -1;
    public string? Token { get; set; }
    public int Region { get; set; }
    public JsonArray Regions { get; } = [];
    public bool IsFirstLaunch { get; set; } = true;

    /// The cookie that stands for the player.
    public string Session { get => _cookies.GetCookieHeader(new Uri(address())); set => _cookies.SetCookies(new Uri(address()), value); }

    /// The whole envelope.
    public async Task<JsonNode> CallAsync(string name, JsonObject? request = null)
    {
        // The HTTP status isn't looked at, so an error comes back as an envelope with its code. A
        // lost connection throws.
        var content = new StringContent((request ?? []).ToJsonString(), Encoding.UTF8, "application/json");
        var reply = await Client.PostAsync($"{address()}/{name}?api-version=1", content);
        return JsonNode.Parse(await reply.Content.ReadAsStringAsync())!;
    }

    public Task<string> ReadAsync(string page) => Client.GetStringAsync($"{address()}/{page}");

    /// <summary>
    /// 0 means that the envelope has no error code.
    /// </summary>
    public async Task<int> ErrorOfAsync(string name, JsonObject? request = null) => (int?)(await CallAsync(name, request))["Error"]?["Code"] ?? 0;

    public Task<JsonNode> LoginAsync(bool endsOtherGame = false) => EnterAsync("LoginGuest", new()
    {
        ["AuthorizationToken"] = Token,
        ["DeviceId"] = Device,
        ["SessionResolveType"] = endsOtherGame ? 1 : 0,
    });

    public Task<JsonNode> ConnectAsync(string account, int resolveType = 0, int type = 3) => EnterAsync("LoginExternal", new()
    {
        ["ExternalAccountId"] = account,
        ["ExternalAccountName"] = account,
        ["ExternalAccountType"] = type,
        ["ResolveType"] = resolveType,
    });

    /// The player as the server sees them from now on.
    public async Task<JsonNode> DisconnectAsync(string account) =>
        (await CallAsync("Authorization/LogoutExternal", new() { ["ExternalAccountId"] = account, ["ExternalAccountType"] = 3 }))["Result"]!["PlayerData"]!;

    /// Sends records, asks for those that are null, and gives back what comes.
    public async Task<JsonObject> SyncAsync(JsonObject? records = null) =>
        (await CallAsync("SyncData/SyncGameData", new() { ["GameData"] = new JsonObject { ["Data"] = records ?? [] } }))["Result"]!["GameData"]!["Data"]!.AsObject();

    /// <summary>
    /// Levels and points are totals, not what was added: 25 after 10 means 25 levels.
    /// </summary>
    public Task<JsonObject> PlayAsync(int levels, int points = 0, int season = 1) => SyncAsync(new()
    {
        ["PlayerSeasonProgress"] = new JsonObject { ["SeasonNumber"] = season, ["TotalLevelsCompleted"] = levels, ["LevelIndex"] = 0, ["MasteryPoints"] = points },
    });

    async Task<JsonNode> EnterAsync(string login, JsonObject request)
    {
        request["PlayerId"] = PlayerId;
        request["ClientVersion"] = "1.0.0";
        request["FirstLaunch"] = IsFirstLaunch;
        request["LastServerRegion"] = Region;
        // A JSON node can have only one parent. Without the copy the second login would throw, as
        // Regions would still belong to the first request.
        request["RegionAuthorizations"] = Regions.DeepClone();
        var reply = (await CallAsync("Authorization/" + login, request))["Result"]!;
        // Taken over even when the login was refused: after a change of region the next login has
        // to name the new one.
        Region = (int)reply["ServerRegion"]!;
        // Only these two results make the reply's player the own one. A conflict shows somebody
        // else's player, and storing that would skip the question.
        if ((int)reply["AuthorizationResult"]! is not (1 or 2)) return reply;
        (PlayerId, Token, IsFirstLaunch) = ((int)reply["PlayerData"]!["Id"]!, (string?)reply["AuthorizationToken"], false);
        return reply;
    }
}
