/*
 * Runs either a wait for reminders or the game in its window, and gives the exit code.
 * GameWindow.Show calls the start action only after DataFolder.Open has set
 * Application.PersistentDataPath, from which the folders for reminders and server are derived. The
 * companion server is disposed once the window has closed.
 */
using KestovarWords.Analytics;
using KestovarWords.App;
using KestovarWords.Desktop;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Phone;

return Arguments.Run(args, arguments =>
{
    if (arguments.Names.Count > 0) throw new UsageException($"What does {arguments.Names[0]} mean?");
    if (arguments.Reminds) return Remind(arguments.Data ?? DataFolder.Default("kestovar-words"));
    using var server = new CompanionServer();
    return GameWindow.Show(arguments, "kestovar-words", () =>
    {
        GameApplication.Start(new LaunchOptions { InputType = arguments.Input, IsDeveloper = arguments.IsDeveloper }, new PhoneInstaller(FindServer(arguments, server))
        {
            RemindsFrom = arguments.Shot is null ? Path.GetDirectoryName(Application.PersistentDataPath) : null,
        }, new AnalyticsInstaller());
        // Painting takes as long as opening the window: both at once.
        LoadingScenery.Prepare();
        Scenes.Load(SceneNames.Bootstrap);
    });
});

static int Remind(string folder)
{
    using var messages = new DesktopMessages();
    new Reminder(folder, messages, () => DataFolder.IsInUse(folder)).RunAsync().GetAwaiter().GetResult();
    return 0;
}

// The settings from afar tell the game where it plays today.
static RemoteSettings FindServer(Arguments arguments, CompanionServer server)
{
    // --offline wins over --server, and either keeps the companion from starting.
    // PersistentDataPath ends in "player": with --data /k it is /k/player, so the server's files
    // go into /k.
    var address = arguments.IsOffline ? ""
        : arguments.Server ?? (server.IsThere ? server.Start(Path.GetDirectoryName(Application.PersistentDataPath)!) : null);
    if (address is null) return new RemoteSettings([]);
    BuildSettings.Instance.Environments.Add(new() { Name = "Development", Type = EnvironmentType.Development, Url = address, ApiVersion = 1 });
    // Start has replaced Ready by now; where no companion was started, it is already completed.
    return new RemoteSettings(new() { [Application.Version] = nameof(EnvironmentType.Development) }, server.Ready);
}
