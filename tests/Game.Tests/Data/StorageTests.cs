/*
 * Runs storage, shared records and sync together on real files, against a server whose reply each
 * test chooses. A change to a repository is kept by DataStorage, written by the static
 * RecordWriter and picked up by YieldSyncService, whose requests Answer collects in _requests.
 * CommonGround keeps track of which records game and server both have, so that a reply doesn't
 * undo newer changes. Opening a second repository on the same storage plays a restart, and
 * RecordWriter.Finish has to come before a test looks at the files themselves. The test object
 * itself supplies the folder's path and the state of the connection.
 */
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Net;
using KestovarWords.Phone;
using KestovarWords.Seasons;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace KestovarWords.Tests;

/// The real store in a folder of its own, with a stand-in for the server.
public class StorageTests : IDisposable, IApplicationSupport, IConnectionListener
{
    readonly DataFolder _folder = new();
    readonly List<GameSyncDTO> _requests = [];
    readonly ServerStandIn _server;
    readonly SyncGameDataCommand _syncCommand;
    /// <summary>
    /// Null plays a reply that got lost; an empty one is an answer without records.
    /// </summary>
    GameSyncDTO? _reply = new();
    /// <summary>
    /// Runs after a request has been recorded and before its reply, the moment in which a player
    /// may go on earning.
    /// </summary>
    Action? _whileAnswering;
    bool _erases;

    public string PersistentDataPath => _folder.Path;
    public bool IsConnected { get; set; } = true;
    public bool IsPlayedElsewhere => false;
    public bool IsServerAvailable { get; set; } = true;

    DataStorage Storage { get; }
    YieldSyncService Sync { get; }

    string InventoryFile => Path.Combine(PersistentDataPath, "Progress", "PlayerInventory.json");

    public StorageTests()
    {
        // Storage and Sync get this object before its constructor has ended, which works because
        // _folder and the connection's state are set by field initialisers. Sync and the erasure
        // tests share one Storage, so they see the same records.
        _server = new ServerStandIn(Answer);
        _syncCommand = new SyncGameDataCommand(_server);
        Storage = new DataStorage(this, new DefaultDataLoader());
        Sync = new YieldSyncService(_syncCommand, this, Bystander.Of<IUserDataRepository>(), new CommonGround(Storage, new DefaultDataLoader()));
    }

    public void Dispose() => _folder.Dispose();

    /// <summary>
    /// Whatever isn't a sync counts as a request to erase and stays out of _requests. Many tests
    /// look at the outcome right after a SyncAsync that isn't awaited, so the reply has to arrive
    /// within that call.
    /// </summary>
    object? Answer(object? request)
    {
        if (request is not SyncGameDataRequestModel sync) return new GdprEraseUserResponseModel { Success = _erases };
        _requests.Add(sync.GameData);
        _whileAnswering?.Invoke();
        return new SyncGameDataResponseModel { GameData = _reply };
    }

    sealed class Inventory(IDataStorage storage, IYieldSyncService sync)
        : SharedRepository<PlayerInventoryDTO>(new RecordSharing(storage, sync), DataType.Dynamic, "PlayerInventory")
    {
        public int Coins
        {
            get => Data.Coins;
            set
            {
                // The bridge is disposed when the setter returns, which saves the change and
                // announces it, unless an outer edit is still open.
                using var bridge = GetUpdateBridge();
                bridge.Data.Coins = value;
            }
        }
    }

    Inventory Open() => new(Storage, Sync);

    [Fact]
    public void A_record_is_there_after_a_restart_and_unreadable_for_others()
    {
        Open().Coins = 4321;
        // Open would also find a change that is still in memory, so the writer has to finish
        // before the file proves anything.
        RecordWriter.Finish();
        Assert.DoesNotContain("4321", File.ReadAllText(InventoryFile));
        Assert.Equal(4321, Open().Coins);
    }

    [Fact]
    public void Nobody_else_on_the_machine_gets_at_a_players_files_not_even_at_those_of_older_versions()
    {
        Open().Coins = 1;
        RecordWriter.Finish();
        Assert.False(IsOpenToOthers(new FileInfo(InventoryFile)));
        // Gives the file a mode that others can read, as an older version might have left it, for
        // CloseToOthers to correct throughout the folder.
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(InventoryFile, UnixFileMode.UserRead | UnixFileMode.OtherRead);
        AtomicFile.CloseToOthers(PersistentDataPath);
        Assert.DoesNotContain(new DirectoryInfo(PersistentDataPath).GetFileSystemInfos("*", SearchOption.AllDirectories), IsOpenToOthers);

        // On Windows, no file has a mode.
        static bool IsOpenToOthers(FileSystemInfo entry) => entry.UnixFileMode is > 0 and var mode && (mode & (UnixFileMode.GroupRead | UnixFileMode.OtherRead)) != 0;
    }

    [Fact]
    public void A_plain_record_of_an_older_version_is_read()
    {
        // Nothing here creates the "Progress" folder, so the set-up has to have made it.
        File.WriteAllText(InventoryFile, """{"Coins":77}""");
        Assert.Equal(77, Open().Coins);
    }

    [Theory]
    [InlineData("")]
    [InlineData("\u0001\u0002 rubbish")]
    [InlineData("\0\0\0\0")]
    [InlineData("null")]
    [InlineData("{ }\n")]
    [InlineData(null)]
    public void After_a_damage_the_server_is_asked_for_its_copy_before_anything_is_sent(string? content)
    {
        // Null stands for a folder in the place of the file, which can't be read as a record
        // either.
        if (content is null) Directory.CreateDirectory(InventoryFile);
        else File.WriteAllText(InventoryFile, content);
        // 300 is the default, which the game goes on with once the damaged file has been set
        // aside.
        Assert.Equal(300, Open().Coins);
        Assert.True(Path.Exists(InventoryFile + ".damaged"));
        var inventory = Open();
        inventory.Coins = 3;
        // The coins change before the request (3) and again during it (4). Both build on the
        // default that replaced the damaged record, so the server's 500 has to win over them.
        _whileAnswering = () => inventory.Coins = 4;
        _reply = GameJson.Read<GameSyncDTO>("""{"Data":{"PlayerInventory":{"Coins":500}}}""");
        Sync.SyncAsync(default);
        // An entry without a value asks for the server's copy; sending 3 here would overwrite the
        // real progress.
        Assert.Equal(new(GameDataId.PlayerInventory, null), Assert.Single(_requests[0].Data));
        Assert.Equal(500, inventory.Coins);

        _whileAnswering = null;
        // With the server's copy in place, changes are sent in the usual way again.
        inventory.Coins = 501;
        Sync.SyncAsync(default);
        Assert.Equal(501, JObject.FromObject(Assert.Single(_requests[1].Data).Value!).Value<int>("Coins"));
    }

    [Fact]
    public void What_was_earned_while_the_reply_was_on_its_way_stays_and_a_lost_request_is_sent_again()
    {
        var inventory = Open();
        inventory.Coins = 1;
        // The reply confirms the 1 that was sent, while the player already has 2. Taking the reply
        // over as it stands would lose a coin.
        _whileAnswering = () => inventory.Coins = 2;
        _reply = GameJson.Read<GameSyncDTO>("""{"Data":{"PlayerInventory":{"Coins":1}}}""");
        Sync.SyncAsync(default);
        Assert.Equal(2, inventory.Coins);

        (_whileAnswering, _reply) = (null, null);
        // The first of these requests gets no answer, so the second has to carry the 2 again.
        Sync.SyncAsync(default);
        Sync.SyncAsync(default);
        // A request tells what there was when it was made, however long it has to wait.
        Assert.Equal([1, 2, 2], _requests.Select(static request => JObject.FromObject(Assert.Single(request.Data).Value!).Value<int>("Coins")));
    }

    [Fact]
    public void What_a_later_request_carries_outlives_the_reply_to_an_earlier_one()
    {
        var server = new SlowServer();
        var sync = new YieldSyncService(server, this, Bystander.Of<IUserDataRepository>(), new CommonGround(Storage, new DefaultDataLoader()));
        var inventory = new Inventory(Storage, sync);
        foreach (var coins in (int[])[1, 2])
        {
            inventory.Coins = coins;
            sync.SyncAsync(default);
        }
        // This reply is older than the 2 that the second request still carries, so it mustn't
        // replace it. The next reply answers the latest change, and its 3 is taken over.
        server.Answer(request: 0, new PlayerInventoryDTO { Coins = 1 });
        Assert.Equal(2, inventory.Coins);
        server.Answer(request: 1, new PlayerInventoryDTO { Coins = 3 });
        Assert.Equal(3, inventory.Coins);
    }

    /// The game is closed while a finished level is on its way: whichever part the server has got, it fits together and is known here.
    [Fact]
    public void What_still_waits_for_its_answer_goes_along_with_the_next_request()
    {
        var (server, ground) = (new SlowServer(), new CommonGround(Storage, new DefaultDataLoader()));
        var sync = new YieldSyncService(server, this, Bystander.Of<IUserDataRepository>(), ground);
        var (road, inventory) = (new SeasonsProgressRepository(new RecordSharing(Storage, sync)), new Inventory(Storage, sync));
        using (var bridge = road.GetUpdateBridge()) bridge.Data.TotalLevelsCompleted = 1;
        sync.SyncAsync(default);
        inventory.Coins = 1;
        sync.SyncAsync(default);
        var last = server.Requests[^1];
        // The season progress of the first request is still unanswered, so the second request
        // carries it along with the coins.
        Assert.Equal([GameDataId.PlayerInventory, GameDataId.PlayerSeasonProgress], last.Data.Keys.Order());
        // The server confirms the state of the last request and says nothing of the first. The
        // season progress is known to be there because the last request contained it.
        ground.Meet(null, "", new GameSyncDTO { State = last.State, SentState = last.State });
        Assert.True(ground.Contains(road.Record));
    }

    /// Its states have no numbers.
    [Fact]
    public void What_an_older_version_has_sent_in_vain_is_still_news()
    {
        var purse = new PlayerInventoryDTO { Coins = 1 };
        // The stored state is "b", and the purse went out with "c". The server names "d" and "a",
        // neither of which proves that the purse arrived, so it has to count as unsent.
        Storage.Save(new CommonGroundData { State = "b", Sent = [new("c", new() { [purse.GameDataId] = GameJson.Write(purse) })] }, DataType.Dynamic, "CommonGround");
        var ground = new CommonGround(Storage, new DefaultDataLoader());
        ground.Meet(null, "", new GameSyncDTO { State = "d", SentState = "a" });
        Assert.False(ground.Contains(purse));
    }

    /// <summary>
    /// Holds its replies back until the test gives them, so several requests can be under way at
    /// once. A request and its reply have the same index in the two lists.
    /// </summary>
    sealed class SlowServer : ISyncGameDataCommand
    {
        readonly List<TaskCompletionSource<GameSyncDTO?>> _replies = [];

        public List<GameSyncDTO> Requests { get; } = [];

        public Task<GameSyncDTO?> ExecuteAsync(GameSyncDTO data, CancellationToken token)
        {
            Requests.Add(data);
            _replies.Add(new());
            return _replies[^1].Task;
        }

        /// <summary>
        /// The completion source isn't told to run continuations asynchronously, so the waiting
        /// sync can go on inside SetResult and the test can look at the result at once.
        /// </summary>
        public void Answer(int request, PlayerInventoryDTO record) => _replies[request].SetResult(new() { Data = new() { [record.GameDataId] = record } });
    }

    /// Killed after the journal, before the last of its files.
    [Fact]
    public void What_changed_together_is_there_together_after_a_kill()
    {
        // While a game loop lives, changes wait for the end of a frame, so the two saves below are
        // written as one batch.
        using var frame = new GameLoop();
        Open().Coins = 1;
        RecordWriter.Finish();
        var before = File.ReadAllText(InventoryFile);
        Open().Coins = 4321;
        // Static records go to the "Balance" folder, Dynamic ones to "Progress", so blocking one
        // folder stops one of the two files.
        Storage.Save(new PlayerInventoryDTO { Coins = 5 }, DataType.Static, "Other");
        var journal = Path.Combine(PersistentDataPath, "unfinished.json");
        // A file in the place of the second one's folder stops the writer half-way.
        var folder = Path.Combine(PersistentDataPath, "Balance");
        Directory.Delete(folder);
        File.WriteAllText(folder, "in the way");
        RecordWriter.Finish();
        Assert.True(File.Exists(journal));
        var left = File.ReadAllText(journal);
        File.Delete(folder);
        // Makes the writer forget what it still holds, as a kill would. Otherwise the storage
        // below could answer from memory and the journal would prove nothing.
        RecordWriter.Forget();

        // Restores the moment of the kill: the first file still has 1 coin, the second doesn't
        // exist, and the journal holds both changes.
        File.WriteAllText(InventoryFile, before);
        File.WriteAllText(journal, left);
        var next = new DataStorage(this, new DefaultDataLoader());
        Assert.True(next.TryLoad<PlayerInventoryDTO>(out var purse, DataType.Dynamic, "PlayerInventory"));
        Assert.True(next.TryLoad<PlayerInventoryDTO>(out var second, DataType.Static, "Other"));
        Assert.Equal((4321, 5), (purse!.Coins, second!.Coins));
        // Loading already gives the new values; finishing brings them into the files, and then the
        // journal has to go.
        RecordWriter.Finish();
        Assert.False(File.Exists(journal));
        Assert.NotEqual(before, File.ReadAllText(InventoryFile));
    }

    [Theory]
    [InlineData("unfinished.json")]
    [InlineData("unfinished.json.new")]
    [InlineData("Progress/PlayerInventory.json")]
    public void A_folder_in_the_place_of_a_file_makes_room(string place)
    {
        using var frame = new GameLoop();
        Open().Coins = 4321;
        // A second record in the same frame gives the journal something to hold together, which
        // the first two places need to be used at all.
        Storage.Save(new PlayerInventoryDTO(), DataType.Dynamic, "Other");
        // The folder comes after the saves and before Finish, which works because the open frame
        // holds the writing back.
        Directory.CreateDirectory(Path.Combine(PersistentDataPath, place));
        RecordWriter.Finish();
        Assert.True(File.Exists(InventoryFile) && Directory.Exists(Path.Combine(PersistentDataPath, place + ".damaged")));
    }

    [Fact]
    public void What_the_disk_refuses_counts_and_is_written_later()
    {
        var inventory = Open();
        var progress = Path.GetDirectoryName(InventoryFile)!;
        Directory.Delete(progress, recursive: true);
        // A file under the folder's name makes writing below it fail.
        File.WriteAllText(progress, "in the way");
        inventory.Coins = 4321;
        // The file can't exist yet, so this value comes from what the writer holds in memory.
        Assert.Equal(4321, Open().Coins);
        File.Delete(progress);
        // With the obstacle gone, the writer tries again and makes the folder anew.
        RecordWriter.Finish();
        Assert.True(File.Exists(InventoryFile));
        Assert.Equal(4321, Open().Coins);
    }

    [Fact]
    public void Changes_wait_for_the_server_and_travel_once_in_their_latest_state()
    {
        var inventory = Open();
        IsServerAvailable = false;
        inventory.Coins = 1;
        inventory.Coins = 2;
        // With the server away no request is made, and the changes stay marked as unsent.
        Sync.SyncAsync(default);
        Assert.Empty(_requests);

        IsServerAvailable = true;
        Sync.SyncAsync(default);
        Sync.SyncAsync(default);
        var (slot, sent) = Assert.Single(_requests[0].Data);
        Assert.Equal((GameDataId.PlayerInventory, 2), (slot, JObject.FromObject(sent!).Value<int>("Coins")));
        // A sync with nothing new still asks the server, but carries no records.
        Assert.Empty(_requests[1].Data);
    }

    [Fact]
    public void What_the_server_sends_is_kept_and_not_sent_back()
    {
        var inventory = Open();
        var changes = 0;
        inventory.Changed += () => changes++;
        _reply = GameJson.Read<GameSyncDTO>("""{"Data":{"PlayerInventory":{"Coins":500},"Ads":null}}""");
        Sync.SyncAsync(default);
        Sync.SyncAsync(default);
        // Each of the two replies announces a change, even though the second brings the same 500.
        // The null for "Ads" does no harm.
        Assert.Equal((500, 2), (inventory.Coins, changes));
        Assert.All(_requests, request => Assert.Empty(request.Data));
        Assert.Equal(500, Open().Coins);
    }

    [Fact]
    public async Task Records_are_looked_at_fetched_or_sent_in_one_call()
    {
        var inventory = Open();
        var records = new RepositoriesManager([inventory], Sync, _syncCommand);
        _reply = GameJson.Read<GameSyncDTO>("""{"Data":{"PlayerInventory":{"Coins":500}}}""");
        inventory.Coins = 1;
        Assert.Equal(500, (await records.GetAllCloudProgressAsync(default))!.Find<PlayerInventoryDTO>()!.Coins);
        // Looking at the cloud asks for 13 records, though the manager knows one repository, and
        // leaves the local coin as it is.
        Assert.Equal((13, 1), (_requests[0].Data.Count, inventory.Coins));

        await records.ReceiveCloudProgressAsync(default);
        // The null asks for the server's copy, which then replaces the local record.
        Assert.Null(_requests[1].Data[GameDataId.PlayerInventory]);
        Assert.Equal(500, inventory.Coins);

        _reply = new();
        await records.ReceiveBalanceAsync(default);
        await records.SyncDataAsync(GameDataId.PlayerInventory, default);
        Assert.Empty(_requests[2].Data);
        // Naming a record sends it even though the server has the same 500 already.
        Assert.Equal(500, JObject.FromObject(Assert.Single(_requests[3].Data).Value!).Value<int>("Coins"));
    }

    [Fact]
    public void A_reply_gives_records_that_are_ready_and_fails_only_whoever_asks_for_a_broken_one()
    {
        // "Season" has a number where its content should be, and "Marvel" is a key without a
        // record. Neither may spoil the inventory, so the broken one throws when it is asked for.
        var reply = GameJson.Read<GameSyncDTO>("""{"Data":{"PlayerInventory":{"Coins":500},"Season":{"Seasons":7},"Marvel":{}}}""")!;
        var inventory = reply.Find<PlayerInventoryDTO>();
        Assert.Same(reply.Data[GameDataId.PlayerInventory], inventory);
        // The text has no power-ups, yet the member is an empty collection and not null.
        Assert.Empty(inventory!.PowerUps);
        Assert.ThrowsAny<JsonException>(() => reply.Find<SeasonsBalanceDTO>());
    }

    [Fact]
    public async Task After_an_erasure_neither_old_nor_default_records_reach_disk_or_server()
    {
        var scrub = new ScrubService(new RemovePlayerDataCommand(_server, new AccountBook(Path.Combine(PersistentDataPath, "accounts.json"))), this, Storage, Sync);
        var inventory = Open();
        inventory.Coins = 99999;
        // The server refuses at first: the local record has to stay, and the player gets the one
        // error message.
        Assert.False(await scrub.ScrubAsync());
        Assert.Equal((99999, ModalsPresets.GenericErrorModalSetup), (inventory.Coins, Assert.Single(_server.Messages)));

        _erases = true;
        Assert.True(await scrub.ScrubAsync());
        Assert.NotEqual(99999, inventory.Coins);
        // The inventory shows defaults again, but these mustn't be written, or an erased player
        // would leave a file behind.
        Assert.Empty(Directory.GetFileSystemEntries(PersistentDataPath));
        await Sync.SyncAsync(default);
        // Erasure requests aren't recorded, so the single request is the sync above, and the
        // defaults aren't in it.
        Assert.Empty(Assert.Single(_requests).Data);
    }

    [Fact]
    public void In_another_region_only_the_player_stays_the_same()
    {
        var (inventory, user) = (Open(), new UserDataRepository(Storage) { Name = "Ada" });
        inventory.Coins = 99999;
        new RegionDataRepository(this).AddRegion(new RegionAuthorizationDTO { AuthorizationToken = "home" }, overwrite: false);
        // DeleteLocalState gets no command for the server, so it has to do its work on the device
        // alone.
        new ScrubService(null!, this, Storage, Sync).DeleteLocalState();
        Assert.NotEqual(99999, inventory.Coins);
        // Both on the disk: the game may be killed at once.
        Assert.Equal(("Ada", user.DeviceToken), (new UserDataRepository(Storage).Name, new UserDataRepository(Storage).DeviceToken));
        Assert.Equal("home", Assert.Single(new RegionDataRepository(this).GetRegions()).AuthorizationToken);
    }

    [Fact]
    public void Edits_within_an_edit_are_saved_once_with_all_that_comes_after_them()
    {
        var (inventory, changes) = (Open(), 0);
        inventory.Changed += () => changes++;
        using (var outer = inventory.GetUpdateBridge())
        {
            // The setter opens an edit inside the outer one. Its end neither saves nor announces
            // anything; that waits for the outer edit.
            inventory.Coins = 6;
            outer.Data.MetaPoints = 5;
            Assert.Equal(0, changes);
        }
        Assert.Equal(1, changes);
        using var stored = Open().GetUpdateBridge();
        // Read through a new repository: the inner 6 and the 5 set after it were stored together.
        Assert.Equal((6, 5), (stored.Data.Coins, stored.Data.MetaPoints));
    }

    [Fact]
    public void An_edit_of_a_record_that_the_server_has_replaced_changes_nothing()
    {
        var inventory = Open();
        using (var bridge = inventory.GetUpdateBridge())
        {
            _reply = GameJson.Read<GameSyncDTO>("""{"Data":{"PlayerInventory":{"Coins":500}}}""");
            Sync.SyncAsync(default);
            // The reply has put a new record in the repository while this bridge still holds the
            // old one. Saving the 7 would overwrite the server's 500 with outdated data.
            bridge.Data.Coins = 7;
        }
        Assert.Equal((500, 500), (inventory.Coins, Open().Coins));
    }

    /// The next change has to come in the very moment in which the writer returns from the last one.
    [Fact]
    public void Each_change_reaches_the_disk_however_soon_it_follows_the_last()
    {
        // Nor has it to wait for the end of a frame.
        new GameLoop().Dispose();
        for (var i = 1; i <= 1000; i++)
        {
            RecordWriter.Write(InventoryFile, "a change");
            // The loop polls without a pause, so the next write follows as closely as it can. The
            // limit of 30 seconds turns a change that was left behind into a failure instead of an
            // endless wait.
            var limit = Environment.TickCount64 + 30_000;
            while (RecordWriter.GetUnwritten(InventoryFile) is not null) Assert.True(Environment.TickCount64 < limit, $"Change {i} is still in memory.");
        }
    }

    [Fact]
    public void A_login_of_a_region_is_only_replaced_when_asked_and_kept_after_a_damaged_file()
    {
        var regions = new RegionDataRepository(this);
        Assert.Equal("first", AfterLogin("first", overwrite: false));
        Assert.Equal("first", AfterLogin("second", overwrite: false));
        Assert.Equal("third", AfterLogin("third", overwrite: true));
        // The file can't be read any more, so there is no login left to protect and "fourth" gets
        // in without overwriting.
        File.WriteAllText(Path.Combine(PersistentDataPath, RegionDataRepository.FileName), "\u0001");
        Assert.Equal("fourth", AfterLogin("fourth", overwrite: false));

        string? AfterLogin(string token, bool overwrite)
        {
            regions.AddRegion(new RegionAuthorizationDTO { ServerRegion = ServerRegionType.Frankfurt, AuthorizationToken = token }, overwrite);
            // All logins are for the same region, so Single also proves that a later one is not
            // added beside the first.
            return Assert.Single(regions.GetRegions()).AuthorizationToken;
        }
    }

    string IApplicationSupport.ProductName => "";
    string IApplicationSupport.Version => "";
    Task<bool> IApplicationSupport.OpenUrl(string url) => Task.FromResult(true);
    void IApplicationSupport.Quit() { }
    /// <summary>
    /// Subscribers are dropped, so no event tells the sync of a change; tests set the properties
    /// and call SyncAsync themselves.
    /// </summary>
    event Action<bool>? IConnectionListener.ConnectionChangedEvent { add { } remove { } }
    event Action<bool>? IConnectionListener.ServerAvailabilityChangedEvent { add { } remove { } }
    event Action? IConnectionListener.ClientVersionUpdateNeedsEvent { add { } remove { } }
    event Action? IConnectionListener.SuccessNetworkCommandEvent { add { } remove { } }
    void IConnectionListener.OnSessionTimerEnd() { }
    Task<PingStatusType> IConnectionListener.ForceCheckConnection() => Task.FromResult(PingStatusType.Available);
}
