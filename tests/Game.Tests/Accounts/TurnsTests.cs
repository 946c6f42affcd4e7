/*
 * Plays short sequences of turns with one to three devices against a real server whose file lies
 * in a temporary folder. Device.Play opens the game anew from the device's records, logs in,
 * settles a conflict of progress, wins something and ends in one of the ways of End. Within a
 * sequence each win is a bit of its own, so one sum tells which wins have survived. The longer
 * sequences are checked against a small model: Expect foretells an opening before the turn, and
 * Remember must follow the turn to note what the device and the server hold then.
 */
using System.Text.Json.Nodes;
using KestovarWords.Accounts;
using KestovarWords.Analytics;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Net;
using KestovarWords.Phone;
using KestovarWords.PhoneServices;
using KestovarWords.Seasons;
using KestovarWords.Server;
using Newtonsoft.Json.Linq;

namespace KestovarWords.Tests;

/// One player with two devices and the real server, in every order of a few turns. There is no screen: a turn takes some milliseconds.
public sealed class TurnsTests : IDisposable
{
    readonly DataFolder _folder = new();
    GameServer _server;

    /// What becomes of the game after something was won in it.
    public enum End { Sent, KilledBefore, AnswerLost, KilledAtOnce, PlayedAlone }

    public TurnsTests()
    {
        Preferences.Open(null);
        _server = StartServer();
    }

    string ServerFile => Path.Combine(_folder.Path, "server.sqlite");

    GameServer StartServer()
    {
        // Port 0 lets the system choose, so a restarted server may have another address; the
        // devices therefore ask for it through a function. Task.Run keeps the blocking wait from
        // holding up a continuation that wants this thread.
        var server = Task.Run(() => GameServer.StartAsync("http://127.0.0.1:0", ServerFile)).Result;
        // Every login brings all rules, and none is needed here.
        server.Write(0, "Season", """{"Seasons":[],"TotalSeasons":40,"SeasonLoopPoint":4}""");
        server.Write(0, "DailyChallenge", "{}");
        return server;
    }

    public void Dispose()
    {
        StopServer();
        _folder.Dispose();
    }

    void StopServer() => Task.Run(async () => await _server.DisposeAsync()).Wait();

    [Fact]
    public void Nothing_is_lost_without_a_question_and_only_news_on_both_sides_ask_one()
    {
        // Five ends on two devices are ten turns, and their pairs make 100 sequences. The first
        // turn creates the account, and the last two win nothing: they open each device once more
        // to see what it has.
        var turns = Enum.GetValues<End>().SelectMany(end => new[] { (0, end), (1, end) }).ToArray();
        foreach (var first in turns)
            foreach (var second in turns)
                Play([(0, End.Sent), first, second, (0, End.KilledAtOnce), (1, End.KilledAtOnce)]);
    }

    [Fact]
    public void A_damaged_note_of_who_plays_takes_nothing_that_was_won()
    {
        // The damage starts at turn 4, so it hits the last opening of each device, when both may
        // hold wins that the other hasn't seen.
        foreach (var first in (ReadOnlySpan<End>)[End.Sent, End.KilledBefore, End.PlayedAlone])
            foreach (var second in (ReadOnlySpan<End>)[End.Sent, End.KilledBefore, End.PlayedAlone])
                Play([(0, End.Sent), (1, End.Sent), (0, first), (1, second), (0, End.KilledAtOnce), (1, End.KilledAtOnce)], damagedFrom: 4);
    }

    /// For the device that has sent something before the copy was made, and for one that hadn't.
    [Theory]
    [InlineData(0, false)]
    [InlineData(0, true)]
    [InlineData(1, false)]
    [InlineData(1, true)]
    public void A_server_with_an_older_file_takes_nothing_back(int device, bool isPlayedElsewhere)
    {
        Device[] devices = [NewDevice(), NewDevice(), NewDevice()];
        devices[0].Play(1, End.Sent);
        devices[1].Join(devices[0]);
        devices[2].Join(devices[0]);
        var older = File.ReadAllBytes(ServerFile);
        devices[device].Play(2, End.Sent);
        // The server has to let go of its file before the older one is written over it. It then
        // knows 1 again, while the device has 1 + 2 = 3.
        StopServer();
        File.WriteAllBytes(ServerFile, older);
        _server = StartServer();

        // Now the server has 1 + 4 = 5, which is news to the device with 3. That device is asked
        // once, keeps its own, and isn't asked again at the next start.
        if (isPlayedElsewhere) Assert.Equal((1, false), devices[1 - device].Play(4, End.Sent));
        // Killed before it has sent anything, the game knows the next time what it knows now.
        for (var start = 0; start < 2; start++) Assert.Equal((3, isPlayedElsewhere && start == 0), devices[device].Play(0, End.KilledAtOnce));
        devices[device].Play(8, End.Sent);
        // 3 + 8 = 11: a 4 won elsewhere was given up with the answer above, and the third device,
        // without news of its own, takes what the server has.
        Assert.Equal((11, false), devices[2].Play(0, End.Sent));
    }

    /// A game that ends never hears what became of the last that it has sent.
    [Theory]
    [InlineData(End.Sent)]
    [InlineData(End.AnswerLost)]
    public void A_device_with_older_records_gets_the_newer_progress_back(End end)
    {
        var device = NewDevice();
        device.Play(1, end);
        var older = device.Records;
        device.Play(2, End.Sent);
        device.Records = older;
        Assert.Equal((3, false), device.Play(0, End.Sent));
    }

    Device NewDevice() => new(() => _server.Address, _folder.Path);

    void Play((int Device, End End)[] turns, int damagedFrom = int.MaxValue)
    {
        Device[] devices = [NewDevice(), NewDevice()];
        var atServer = 0;
        for (var i = 0; i < turns.Length; i++)
        {
            // Turn i wins 1 << i, so turns 0 to 2 add up to 7. If asked, even turns take the
            // server's progress and odd ones keep the device's.
            var (device, won, takesCloud) = (devices[turns[i].Device], 1 << i, i % 2 == 0);
            if (i >= damagedFrom) device.DamageNote();
            var expected = device.Expect(atServer, turns[i].End, takesCloud);
            var found = device.Play(won, turns[i].End, takesCloud);
            Assert.True(expected == found, $"{string.Join(", ", turns[..(i + 1)])}: expected {expected}, found {found}");
            atServer = device.Remember(found.Won, won, turns[i].End, atServer);
            // The account exists only after the first login, so the first turn has to be that of
            // device 0.
            if (i == 0) devices[1].Join(devices[0]);
        }
    }

    /// A data folder, and the game that is opened with it again and again. What was won is a bit each, in coins or in points.
    sealed class Device(Func<string> server, string root) : IApplicationSupport, IPopupsManager
    {
        /// <summary>
        /// What a new purse holds; it is taken off, so that Won starts at 0.
        /// </summary>
        const int Coins = 300;

        readonly Server.Tests.Game _game = new(server);
        readonly DefaultDataLoader _defaults = new();
        bool _takesCloud, _isAsked, _losesAnswer;

        // What a player would expect: what is here, and which part of it is no news, since both had it or it was given up.
        int _here, _known;

        public string PersistentDataPath { get; } = Directory.CreateDirectory(Path.Combine(root, Guid.NewGuid().ToString())).FullName;

        public Dictionary<string, byte[]> Records
        {
            get
            {
                RecordWriter.Finish();
                return Directory.GetFiles(PersistentDataPath, "*", SearchOption.AllDirectories).ToDictionary(path => path, File.ReadAllBytes);
            }
            set
            {
                // Puts the copied files back but deletes none that have come since.
                RecordWriter.Finish();
                foreach (var (path, content) in value) File.WriteAllBytes(path, content);
            }
        }

        public void Join(Device other)
        {
            // Gives this device the account of the other one, which must have logged in before,
            // but none of its progress.
            RecordWriter.Finish();
            var (mine, theirs) = (new UserDataRepository(new DataStorage(this, _defaults)), new UserDataRepository(new DataStorage(other, _defaults)));
            (mine.Id, mine.AuthorizationToken) = (theirs.Id, theirs.AuthorizationToken);
        }

        public void DamageNote()
        {
            RecordWriter.Finish();
            File.WriteAllText(Path.Combine(PersistentDataPath, "Progress", UserDataRepository.FileName + ".json"), "{}");
        }

        public (int Won, bool IsAsked) Expect(int atServer, End end, bool takesCloud)
        {
            if (end == End.PlayedAlone) return (_here, false);
            // A question needs news on both sides that differ. With 1 known, 3 here and 5 at the
            // server the player is asked, and gets 5 or 3 by his answer; with 1 here he gets 5
            // unasked.
            var isAsked = _here != _known && atServer != _known && _here != atServer;
            return (isAsked && takesCloud || _here == _known ? atServer : _here, isAsked);
        }

        /// Gives what the server has then.
        public int Remember(int found, int won, End end, int atServer)
        {
            if (end == End.KilledAtOnce)
            {
                // The side that wasn't taken is no longer news. With 3 here and 5 at the server,
                // taking 5 makes 3 known, so the next opening takes 5 again unasked; keeping 3
                // makes 5 known, and 3 stays.
                _known = found == atServer ? _here : atServer;
                return atServer;
            }
            _here = found | won;
            if (end == End.PlayedAlone) return atServer;
            // Opening has already sent what was found, so a game killed before the last sync
            // leaves the server with that, and the win is news here. A lost answer counts as sent,
            // since the server did get the win.
            return _known = end == End.KilledBefore ? found : _here;
        }

        /// Tells with what the game opened.
        public (int Won, bool IsAsked) Play(int won, End end, bool takesCloud = false)
        {
            (_takesCloud, _isAsked, _losesAnswer) = (takesCloud, false, false);
            RecordWriter.Finish();
            // Each turn builds its repositories anew over the same folder, so the game remembers
            // only what its files hold.
            var calls = new ServerStandIn(Answer);
            var storage = new DataStorage(this, _defaults);
            var user = new UserDataRepository(storage);
            if (!user.IsDamaged) user.IsFirstLaunch = false;
            var commonGround = new CommonGround(storage, _defaults);
            var command = new SyncGameDataCommand(calls);
            var sync = new YieldSyncService(command, new ConnectionStandIn(), user, commonGround);
            var sharing = new RecordSharing(storage, sync);
            var (progress, purse) = (new SeasonsProgressRepository(sharing), new PlayerInventoryRepository(sharing));
            var identity = new PlayerIdentity(user, new SocialConnectUserRepository(storage), new RegionDataRepository(this), sync, commonGround, progress, purse, this);

            if (end == End.PlayedAlone) return (Win(), false);
            var login = ResultOf(new ServerLogin(identity, user, new RemoteConfigController(new AppServices()), calls)
                .LogInAsync(new LoginData(Accounts.UserData.Empty, LoginType.Guest), LoginSessionResolveType.KillOldSession, null)).Response!;
            var check = new ProgressConflictCheck(user, progress, purse, commonGround, sync, command, new WhichProgress(progress, purse, commonGround, this, Bystander.Of<IAnalyticsDispatcher>()));
            var data = ResultOf(check.ResolveAsync(login.GameData, default))!;
            // With IsProgressMerge set, the progress that counts is still in the answer and not
            // yet in the repositories, so it is read from there.
            if (end == End.KilledAtOnce) return (user.IsProgressMerge ? WonIn(data) : Won(), _isAsked);
            sync.Take(data);
            if (user.IsProgressMerge) user.IsProgressMerge = false;
            else
            {
                // The device's own progress was kept, so the server gets it before anything is
                // won; the model of KilledBefore relies on that.
                progress.Queue();
                purse.Queue();
                sync.SyncAsync(default);
            }
            // Set only now, so that the login and the first sync are answered and just the sync
            // with the win is not.
            _losesAnswer = end == End.AnswerLost;
            var found = Win();
            if (end != End.KilledBefore) sync.SyncAsync(default);
            return (found, _isAsked);

            int Win()
            {
                // Divided by 3, the powers of two leave 1 and 2 in turn: 1, 4 and 16 become
                // points, 2, 8 and 32 coins, so that both records take part in the conflicts. The
                // sum is taken before the win, as Play tells what the game opened with.
                var (before, isLevel) = (Won(), won % 3 == 1);
                using (var bridge = progress.GetUpdateBridge()) (bridge.Data.TotalLevelsCompleted, bridge.Data.MasteryPoints) = (9, progress.MasteryPoints + (isLevel ? won : 0));
                using (var bridge = purse.GetUpdateBridge()) bridge.Data.Coins += isLevel ? 0 : won;
                return before;
            }

            int Won() => progress.MasteryPoints + purse.Coins - Coins;
        }

        static int WonIn(GameSyncDTO data) =>
            ((PlayerSeasonProgressDTO)data.Data[GameDataId.PlayerSeasonProgress]!).MasteryPoints + ((PlayerInventoryDTO)data.Data[GameDataId.PlayerInventory]!).Coins - Coins;

        object Answer(object? request)
        {
            var name = request is LoginGuestRequestModel ? "Authorization/LoginGuest" : "SyncData/SyncGameData";
            var reply = Task.Run(() => _game.CallAsync(name, JsonNode.Parse(GameJson.Write(request))!.AsObject())).Result;
            // The server has handled the request by now, so only its answer is lost.
            return _losesAnswer ? new ServiceOperationError() : JToken.Parse(reply["Result"]!.ToJsonString());
        }

        /// <summary>
        /// Without frames nothing would finish a waiting task, so one that isn't complete fails the
        /// test instead of hanging it.
        /// </summary>
        static T ResultOf<T>(Task<T> call) => call.IsCompleted ? call.Result : throw new InvalidOperationException("Something waits for a frame.");

        IPopupContextWithResult<TController, TResult> IPopupsManager.OpenWithResult<TController, TResult, TData>(TData data)
        {
            // Being called is the question itself. The cast through object works only where the
            // popup's result is an ExternalAccountResolveType; another type throws.
            _isAsked = true;
            return new Choice<TController, TResult>((TResult)(object)(_takesCloud ? ExternalAccountResolveType.TakeOld : ExternalAccountResolveType.TakeCurrent));
        }

        sealed class Choice<TController, TResult>(TResult result) : IPopupContextWithResult<TController, TResult>
        {
            public Task<TResult?> WaitForResult() => Task.FromResult<TResult?>(result);
            public IPopupContextWithResult<TController, TResult> AsOverlay() => this;
            public IPopupContextWithResult<TController, TResult> AsUnasked() => this;
            public void ExecuteClose(TResult ignored) { }
            public TController GetController() => throw new NotSupportedException();
            public Task WaitForOpenStartAsync() => Task.CompletedTask;
            public Task WaitForOpenCompleteAsync() => Task.CompletedTask;
            public Task WaitForCloseStartAsync() => Task.CompletedTask;
            public Task WaitForCloseCompleteAsync() => Task.CompletedTask;
        }

        /// <summary>
        /// The turns need no other kind of popup, so opening one fails the test.
        /// </summary>
        IPopupContext<T> IPopupsManager.Open<T>() => throw new NotSupportedException();
        IPopupContext<T> IPopupsManager.Open<T, TData>(TData data) => throw new NotSupportedException();
        IPopupContextWithResult<T, TResult> IPopupsManager.OpenWithResult<T, TResult>() => throw new NotSupportedException();
        bool IPopupsManager.OnEscapeClickEventHandler() => false;
        Task IPopupsManager.CloseAllAsync() => Task.CompletedTask;
        string IApplicationSupport.ProductName => "";
        string IApplicationSupport.Version => "";
        Task<bool> IApplicationSupport.OpenUrl(string url) => Task.FromResult(true);
        void IApplicationSupport.Quit() { }
    }
}
