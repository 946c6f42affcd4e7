using KestovarWords.Accounts;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Net;

namespace KestovarWords.App;

/// Wires what lives as long as the program. It needs a loop and the data folder, but no window.
public static class GameApplication
{
    /// The services are those of the phone: the accounts, the settings from afar, and whatever else lies outside the game.
    public static Container Start(LaunchOptions options, params ReadOnlySpan<IInstaller> services)
    {
        var application = new Container("application") { KeepsObjectsOnSceneLoad = true };
        application.Bind<LaunchOptions>().ToInstance(options);
        application.Install(new GlobalInfrastructureInstaller());
        application.Install(new InfrastructureInstaller());
        application.Install(new SignInInstaller());
        foreach (var service in services) application.Install(service);
        application.Install(new ServerInstaller());
        application.Start();
        ScreenUtility.Init();
        Scenes.Register(SceneNames.Bootstrap, () => new BootstrapScene(application));
        Scenes.Register(SceneNames.Game, () => new GameScene(application));
        TroubleScene.Register(ModalsPresets.GenericErrorModalSetup.Data, static () => Scenes.Load(SceneNames.Bootstrap));
        Scenes.Fallback = SceneNames.Trouble;
        return application;
    }
}
