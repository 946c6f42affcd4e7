using KestovarWords.App;
using KestovarWords.Desktop;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.Seasons;

return Arguments.Run(args, arguments =>
{
    if (arguments.Names.Count > 0) throw new UsageException($"What does {arguments.Names[0]} mean?");
    return GameWindow.Show(arguments, "kestovar-words", () =>
    {
        var application = GameApplication.Start(new LaunchOptions { InputType = arguments.Input });
        // Painting takes as long as opening the window: both at once.
        BackgroundTemplate.Prepare(SeasonLook.NumberFor(application.Resolve<ISeasonsProgressRepository>()));
        Scenes.Load(SceneNames.Bootstrap);
    });
});
