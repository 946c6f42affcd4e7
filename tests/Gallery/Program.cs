/*
 * Opens a window on the stage named first on the command line, or on the overview if there is no
 * name; an unknown name is refused before a window opens.
 */
using KestovarWords.App;
using KestovarWords.Desktop;
using KestovarWords.Engine;
using KestovarWords.Gallery;
using KestovarWords.Phone;
using KestovarWords.Seasons;

// usage: Gallery [NAME] and the options of the game
return Arguments.Run(args, arguments =>
{
    var name = arguments.Names.FirstOrDefault() ?? Overview.SceneName;
    if (name != Overview.SceneName && !Stages.All.Any(stage => stage.Name == name))
        throw new UsageException($"There is no stage called {name}, only: {string.Join(", ", Stages.All.Select(stage => stage.Name))}.");
    return GameWindow.Show(arguments, "kestovar-words-gallery", () =>
    {
        // The stages are registered before Load asks for one by name.
        StageScene.Register(GameApplication.Start(new LaunchOptions(), new PhoneInstaller()));
        BackgroundTemplate.Prepare(season: 1);
        Scenes.Load(name);
    });
});
