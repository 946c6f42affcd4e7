using System.Security.Cryptography;
using System.Text;
using KestovarWords.Analytics;
using KestovarWords.Analytics.Vesk;
using KestovarWords.App;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.Phone;
using KestovarWords.PhoneServices;
using Newtonsoft.Json.Linq;

namespace KestovarWords.Tests;

/// What the game tells others about its players, and what it keeps to itself.
public class AnalyticsTests : LoopTest
{
    /// <summary>
    /// Sixteen ASCII characters are sixteen bytes, a key for AES-128. The settings and Decrypt have
    /// to share it.
    /// </summary>
    const string CryptoKey = "0123456789abcdef";

    static readonly GameStartData FirstLevel = new(PlayerLevel: 1, SeasonNumber: 1, SeasonLevelIndex: 0, GameModes.Regular, CurrentStreak: 0, WordsCount: 5);

    readonly DataFolder _folder = new();
    /// <summary>
    /// An entry is the event's name and then its keys in order, without values, so moving a key
    /// breaks the expected lines.
    /// </summary>
    readonly List<string> _attribution = [], _hosted = [];
    readonly List<object?> _levels = [];
    Container _game = null!;

    public AnalyticsTests() => Preferences.Open(null);

    [Fact]
    public void Each_service_hears_of_a_level_in_its_own_words()
    {
        var analytics = Start(new VeskSettings());
        Until(() => _game.Resolve<AppServicesInit>().Done, seconds: 0.001f);
        analytics.LogGameStart(FirstLevel, 1, 0);
        // The mode decides on the keys: a daily challenge is told by its own level, a regular word
        // by season and season level. Only the hosted service also gets a success key, for the
        // wrong word as for the right one.
        analytics.LogWordResolve("OAK", "ELM", AnalyticsConstants.DailyChallengeMode, 12);
        analytics.LogWordResolve("ELM", "ELM", "Regular", 1);
        analytics.LogApplicationPauseStateChange(true);
        Assert.Equal(
        [
            "level_start level season_name season_level coin_balance rating ab_test questions_number",
            "word_resolve level word_input correct_answer game_mode daily_challenge_level",
            "word_resolve level word_input correct_answer game_mode season_name season_level",
            "application_pause game_state opened_popups solved_words selected_word solved_words_count incorrect_attempts",
        ], _attribution);
        Assert.Equal(
        [
            "level_start level season_name season_level coin_balance rating ab_test questions_number",
            "word_resolve level word_input success correct_answer game_mode daily_challenge_level",
            "word_resolve level word_input success correct_answer game_mode season_level season_name",
            "application_pause game_state opened_popups",
        ], _hosted);
        // Without an address and a key the publisher's collection leaves no trace.
        Step(5, 1);
        Assert.False(Preferences.HasKey("VESKDATA_INSTALL") || Preferences.HasKey("VESKDATA_SESSIONSTARTTIME") || Preferences.HasKey("VESKDATA_SAVEDEVENTS"));
    }

    [Fact]
    public void The_end_of_a_level_carries_the_number_of_its_start()
    {
        var analytics = Start(new VeskSettings());
        Until(() => _game.Resolve<AppServicesInit>().Done, seconds: 0.001f);
        analytics.LogGameStart(FirstLevel, 1, 0);
        // The player level isn't passed here, yet the end must report the same 1 as the start with
        // FirstLevel.
        analytics.LogGameCompleted(passTime: 60, incorrectAttempts: 0, puzzles: 5, extraCoins: 0, seasonNumber: 1, seasonLevelIndex: 0);
        Assert.Equal([1L, 1L], _levels);
    }

    [Fact]
    public void The_publisher_gets_each_batch_in_the_end_and_once()
    {
        // The server reads this at each call, so it refuses at first and accepts after the change
        // below.
        var status = 500;
        using var server = new SmallServer(_ => new SmallServer.Reply("""{"ok":true}""", status));
        var settings = new VeskSettings { Host = server.Address, CryptoKey = CryptoKey };
        var analytics = Start(settings);
        Step(3, 1);
        analytics.LogGameStart(FirstLevel, 1, 0);
        // The name contains the very mark that parts saved events, and must still come back whole
        // and as one event.
        _game.Resolve<Events>().TrackCustomEvent("odd|?name");
        Step(40, 1);
        Until(() => server.CallsTo("prod/userdb").Count == 1, seconds: 0.001f);
        var sent = server.CallsTo("prod/userdb")[0].Body;
        Assert.Equal(["appInstall", "sessionStart", "round_start", "odd|?name"], Decrypt(sent).Select(told => (string?)told["eventName"]));
        Assert.Equal("""'{"roomid":"1","roundid":"1","maxlevelcd":"1","resulttype":"START"}'""", (string?)Decrypt(sent)[2]["extraParams"]);
        // A refused batch stays in the preferences just as it was sent, ready for the next start.
        Assert.Equal(sent + "|?", Preferences.GetString("VESKDATA_SAVEDBATCHES"));

        status = 200;
        Restart();
        Start(settings);
        Step(2, 0.1f);
        Until(() => Preferences.GetString("VESKDATA_SAVEDBATCHES") == "", seconds: 0.001f);
        // Each attempt has the same body to the letter: the saved text is sent again, not built or
        // encrypted anew.
        Assert.All(server.CallsTo("prod/userdb"), call => Assert.Equal(sent, call.Body));

        // Half an hour away ends the session; ten minutes don't.
        Step(3, 1);
        // The last start came shortly after the game was active, so it opened no new session.
        Assert.Equal("", Preferences.GetString("VESKDATA_SAVEDEVENTS"));
        // Changed right before the restart, with no step between in which the running game could
        // note a newer time.
        BeAwayFor(31);
        Restart();
        Start(settings);
        Step(3, 1);
        var events = Preferences.GetString("VESKDATA_SAVEDEVENTS").Split("|?", StringSplitOptions.RemoveEmptyEntries).Select(JObject.Parse).ToArray();
        Assert.Equal(["sessionEnd", "sessionStart"], events.Select(told => (string?)told["eventName"]));

        // So does a machine that sleeps with the game open.
        BeAwayFor(31);
        // No restart this time: the running game has to notice the gap itself and adds another end
        // and start, so 2 + 2 = 4 events are saved.
        Step(2, 1);
        Assert.Equal(4, Preferences.GetString("VESKDATA_SAVEDEVENTS").Split("|?", StringSplitOptions.RemoveEmptyEntries).Length);

        // After an erasure nothing of the player is left to send.
        KPlayerPrefs.DeleteAll();
        // Clearing the preferences alone would leave what the running game still holds in memory;
        // the report lets it drop that, so the next event is saved without the earlier ones.
        _game.Resolve<IDataStorage>().ReportErased();
        _game.Resolve<Events>().TrackFtueProgress(3);
        Assert.Single(Preferences.GetString("VESKDATA_SAVEDEVENTS").Split("|?", StringSplitOptions.RemoveEmptyEntries));
    }

    [Fact]
    public void While_the_publisher_is_out_of_reach_all_that_happens_waits_for_one_batch()
    {
        var analytics = Start(new VeskSettings { Host = "http://127.0.0.1:9", CryptoKey = CryptoKey });
        // Each round has one event and 36 seconds. While the first batch waits, later events
        // mustn't form batches beside it, so one is expected in the end and not three.
        for (var round = 0; round < 3; round++)
        {
            analytics.LogGameStart(FirstLevel, 1, 0);
            Step(36, 1);
        }
        Assert.Single(Preferences.GetString("VESKDATA_SAVEDBATCHES").Split("|?", StringSplitOptions.RemoveEmptyEntries));
    }

    [Fact]
    public void Nothing_is_told_of_a_player_who_has_not_agreed_and_logged_in()
    {
        var analytics = Start(new VeskSettings { Host = "http://127.0.0.1:9", CryptoKey = CryptoKey }, hasLoggedIn: false);
        analytics.LogGameStart(FirstLevel, 1, 0);
        Step(3, 1);
        Assert.Equal("", Preferences.GetString("VESKDATA_SAVEDEVENTS"));
        Assert.False(Preferences.HasKey("VESKDATA_INSTALL") || Preferences.HasKey("VESKDATA_SESSIONSTARTTIME"));

        // Registration starts the collection in the running game. The level start told before it
        // is dropped and not made up for: the expected list has no round_start.
        var user = _game.Resolve<IUserDataRepository>();
        (user.Id, user.IsPlayerRegistered) = ("7", true);
        Step(2, 1);
        var events = Preferences.GetString("VESKDATA_SAVEDEVENTS").Split("|?", StringSplitOptions.RemoveEmptyEntries).Select(JObject.Parse);
        Assert.Equal([("appInstall", "7"), ("sessionStart", "7")], events.Select(told => ((string?)told["eventName"], (string?)told["userID"])));
    }

    /// <summary>
    /// The age limit depends on the country: at fifteen one is a minor in Germany and the United
    /// States but not in France. Without a country, sixteen is old enough.
    /// </summary>
    [Theory]
    [InlineData(15, "DE", true)]
    [InlineData(15, "FR", false)]
    [InlineData(15, "US", true)]
    [InlineData(16, null, false)]
    public void Each_country_says_who_is_a_minor(int age, string? country, bool isMinor) => Assert.Equal(isMinor, CoppaGdprCompliance.IsMinor(age, country));

    [Fact]
    public void Contact_details_go_to_the_consent_service_unless_a_minor_gave_them()
    {
        using var server = new SmallServer(_ => new SmallServer.Reply("{}"));
        Start(new VeskSettings { Host = server.Address, CryptoKey = CryptoKey, Consent = new() { Host = server.Address, ApiKey = "key", PreferenceCenter = "center" } });
        var events = _game.Resolve<Events>();
        events.TrackUserAge(true);
        events.TrackUserPII("zoe@example.org", "Zoë", "Lamp");
        events.TrackUserAge(false);
        events.TrackUserPII("ann@example.org", "Zoë", "Lamp");
        Until(() => server.CallsTo("api/consentmanager/v1/preferencecenters/center").Count == 1, seconds: 0.001f);
        // A single data subject, and that with the second address, shows that the minor's details
        // were held back and not sent later.
        var created = Assert.Single(server.CallsTo("api/consentmanager/v1/datasubjects"));
        Assert.Equal(("ann@example.org", "key"), (created.Headers["dataSubjectIdentifier"], created.Headers["APIKey"]));
        Assert.Equal("Zoë", (string?)JObject.Parse(created.Body)["dataElements"]![0]!["value"]);
    }

    IAnalyticsDispatcher Start(VeskSettings settings, bool hasLoggedIn = true)
    {
        _game = GameApplication.Start(new LaunchOptions(), new PhoneInstaller(new RemoteSettings([])), new AnalyticsInstaller(), new StandIns(this, settings));
        _game.Resolve<IUserDataRepository>().IsPlayerRegistered = hasLoggedIn;
        var analytics = _game.Resolve<IAnalyticsDispatcher>();
        analytics.Initialize(new BuildSettings.Environment());
        return analytics;
    }

    /// What has run so far is gone, the preferences stay.
    static void Restart() => EngineObject.DestroyImmediate(SceneObject.FindFirst<VeskObj>()!.Object);

    /// <summary>
    /// Waits for nothing: it moves the noted time of the last activity back, so at 12:00:00 UTC 31
    /// minutes give 11:29:00.
    /// </summary>
    static void BeAwayFor(int minutes) =>
        Preferences.SetString("VESKDATA_LASTACTIVETIME", DateTime.UtcNow.AddMinutes(-minutes).ToString("s"));

    static JArray Decrypt(string body)
    {
        // The data are two Base64 parts around a colon, first the IV and then the ciphertext,
        // while DecryptCbc takes them the other way round.
        var data = ((string)JObject.Parse(body)["data"]!).Split(':').Select(Convert.FromBase64String).ToArray();
        using var cipher = Aes.Create();
        cipher.Key = Encoding.UTF8.GetBytes(CryptoKey);
        return JArray.Parse(Encoding.UTF8.GetString(cipher.DecryptCbc(data[1], data[0])));
    }

    sealed class StandIns(AnalyticsTests test, VeskSettings settings) : IInstaller, IAttributionService, IHostedAnalytics
    {
        public void InstallBindings(Container container)
        {
            container.Rebind<IAttributionService>().ToInstance(this);
            container.Rebind<IHostedAnalytics>().ToInstance(this);
            container.Rebind<VeskSettings>().ToInstance(settings);
        }

        public void SetDebug(bool isDebug) { }
        /// <summary>
        /// The game is expected to ask for no conversion data, so passing a receiver fails the
        /// test.
        /// </summary>
        public void Init(string devKey, string appId, IConversionDataReceiver? receiver) => Assert.Null(receiver);
        public void Start() { }
        public void StartAdRevenue(bool isDebug) { }
        public void SendEvent(string name, OrderedDictionary<string, string> values) => test._attribution.Add($"{name} {string.Join(' ', values.Keys)}");
        public void LogEvent(string name, OrderedDictionary<string, object> values)
        {
            test._hosted.Add($"{name} {string.Join(' ', values.Keys)}");
            // An event without a level adds null, so the list keeps one entry for each event.
            test._levels.Add(values.GetValueOrDefault("level"));
        }
    }

    public override void Dispose()
    {
        base.Dispose();
        _folder.Dispose();
    }
}
