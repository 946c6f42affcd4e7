/*
 * Runs the game against a server started in the same process, and drives it through the screen.
 * The constructor starts the server first, because its address goes into the build settings that
 * the application needs. Derived tests open the start scene with Open or OpenLobby, wait with
 * Until, See and Answer, and may stop, restart or rewind the server in between. The build settings
 * are shared by the whole process, so Dispose puts the old ones back.
 */
using KestovarWords.App;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Framework;
using KestovarWords.Net;
using KestovarWords.Phone;
using KestovarWords.PhoneServices;
using KestovarWords.Seasons;
using KestovarWords.Server;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

/// The game as the program starts it, with its real server, played by pressing what is on the screen.
public abstract class OnlineTest : PointerTest
{
    const float Frame = 1 / 15f;

    readonly DataFolder _folder = new();
    readonly ICommonGround _commonGround;
    /// <summary>
    /// The address that the first server really got. A restart uses it again, so that the running
    /// game finds the new server where the old one was.
    /// </summary>
    readonly string _address;
    /// <summary>
    /// Read by the field initializer, thus before the constructor body replaces the shared
    /// instance.
    /// </summary>
    readonly BuildSettings _settings = BuildSettings.Instance;
    readonly string _serverFolder = Directory.CreateTempSubdirectory().FullName;

    string ServerFile => Path.Combine(_serverFolder, "server.sqlite");

    protected GameServer Server { get; private set; }

    /// <summary>
    /// A server started again writes to the same log, so whoever counts calls counts them from the
    /// beginning of the test.
    /// </summary>
    protected StringWriter Calls { get; } = new();

    protected static Container Game => (Container)Scenes.Active.Injector!;

    protected IUserDataRepository User { get; }

    protected ISeasonsProgressRepository Seasons { get; }

    protected IPlayerInventoryRepository Purse { get; }

    protected IYieldSyncService SyncService { get; }

    /// The game is open, and its server has all that counts.
    protected bool IsAllSent => Scenes.Active.Name == SceneNames.Game && _commonGround.Contains(Seasons.Record) && _commonGround.Contains(Purse.Record);

    protected AccountBook Accounts { get; }

    protected OnlineTest()
    {
        Preferences.Open(null);
        // Port 0 lets the system pick a free one, which Server.Address then tells.
        Server = StartServer("http://127.0.0.1:0");
        _address = Server.Address;
        BuildSettings.Instance = new BuildSettings
        {
            Environments = [new() { Type = EnvironmentType.Production }, new() { Type = EnvironmentType.Development, Url = Server.Address, ApiVersion = 1 }],
        };
        // Maps the running version to the development environment, the one whose URL is the local
        // server.
        var settings = new RemoteSettings(new() { [Application.Version] = nameof(EnvironmentType.Development) });
        var phone = new PhoneInstaller(settings) { AccountsFile = Path.Combine(_serverFolder, "accounts.json") };
        Accounts = new AccountBook(phone.AccountsFile);
        var application = GameApplication.Start(new LaunchOptions { InputType = GameInputType.CircleInput, IsDeveloper = true }, phone, new Marta(Accounts));
        (User, Seasons, Purse) =
            (application.Resolve<IUserDataRepository>(), application.Resolve<ISeasonsProgressRepository>(), application.Resolve<IPlayerInventoryRepository>());
        (SyncService, _commonGround) = (application.Resolve<IYieldSyncService>(), application.Resolve<ICommonGround>());
    }

    /// Whenever the phone asks for an account, it is hers.
    sealed class Marta(AccountBook accounts) : IInstaller
    {
        public void InstallBindings(Container container) =>
            container.Rebind<ISocialNetwork>().ToInstance(new SocialNetwork(accounts, _ => Task.FromResult<string?>("Marta")));
    }

    /// Goes to the lobby of a player who has come some way.
    protected void OpenLobby()
    {
        User.IsFirstLaunch = false;
        using (var progress = Seasons.GetUpdateBridge()) (progress.Data.SeasonNumber, progress.Data.LevelIndex, progress.Data.TotalLevelsCompleted) = (3, 1, 13);
        Open();
    }

    protected void Open()
    {
        Scenes.Load(SceneNames.Bootstrap);
        Until(() => Scenes.Active.Name == SceneNames.Bootstrap);
    }

    /// <summary>
    /// The server is stopped before its folder is deleted, since its database file lies there.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        StopServer();
        BuildSettings.Instance = _settings;
        WebClient.ForgetSession();
        _folder.Dispose();
        Directory.Delete(_serverFolder, recursive: true);
    }

    /// <summary>
    /// Runs on the thread pool, so that the awaited steps do not need the thread that blocks here.
    /// </summary>
    protected void StopServer() => Task.Run(async () => await Server.DisposeAsync()).Wait();

    protected void LoseServerFile() => File.Delete(ServerFile);

    protected void RestartServer() => Server = StartServer(_address);

    protected byte[] CopyServerFile() => File.ReadAllBytes(ServerFile);

    /// <summary>
    /// Takes the server back to an earlier state. The file is exchanged between stop and start, so
    /// that no running server works on it meanwhile.
    /// </summary>
    protected void PutServerFileBack(byte[] copy)
    {
        StopServer();
        File.WriteAllBytes(ServerFile, copy);
        RestartServer();
    }

    protected void Until(Func<bool> condition) =>
        Until(condition, Frame, () => $"{Scenes.Active.Name} shows: {string.Join(" | ", Texts())}. Calls: {Calls}");

    /// Waits for the button and presses it.
    protected void Answer(string button)
    {
        Until(() => Find() is not null);
        // Popups are pressed where they come to rest, and may have to wait for others to leave.
        Step(30, Frame);
        // The 30 frames last 2 seconds, in which the button can vanish or move, so it is looked up
        // again rather than kept.
        Until(() => Find() is not null);
        var place = Find()!.Transform.Position;
        Click(place.X, place.Y);

        TarvoButton? Find() => SceneObject.FindAll<TarvoButton>().FirstOrDefault(it => it.Name == button && it.Interactable);
    }

    /// <summary>
    /// Matches the whole content of a text, not a part of it.
    /// </summary>
    protected void See(string text) => Until(() => Texts().Contains(text));

    protected static IEnumerable<string> Texts() => SceneObject.FindAll<Text>().Select(text => text.Content);

    GameServer StartServer(string address) => Task.Run(() => GameServer.StartAsync(address, ServerFile, Calls)).Result;
}
