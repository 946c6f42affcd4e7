using KestovarWords.App;
using KestovarWords.Desktop;
using KestovarWords.Engine;

return Arguments.Run(args, arguments =>
{
    if (arguments.Names.Count > 0) throw new UsageException($"What does {arguments.Names[0]} mean?");
    return GameWindow.Show(arguments, () =>
    {
        GameApplication.Start(new LaunchOptions { InputType = arguments.Input });
        Scenes.Load(SceneNames.Bootstrap);
    });
});
