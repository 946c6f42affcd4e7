using System.Numerics;
using KestovarWords.Data.Sqlite;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.App;

/// The first scene: a landscape to look at while the game is made ready.
sealed class BootstrapScene(Container application) : SceneDefinition
{
    protected override void Build(Scene scene)
    {
        LandscapeScene.BuildLandscape();
        new SceneObject("Root").Add<BootstrapRoot>();
    }

    protected override IInjector CreateInjector(Scene scene) => Container.ForScene(scene, application);
}

/// Opens the game.
sealed class BootstrapRoot : Component
{
    IDatabaseLoader _databaseLoader = null!;
    ILoadSceneCommand _loadSceneCommand = null!;

    void Construct(IDatabaseLoader databaseLoader, ILoadSceneCommand loadSceneCommand) =>
        (_databaseLoader, _loadSceneCommand) = (databaseLoader, loadSceneCommand);

    protected override void OnStart()
    {
        // Players' logs hold nothing but errors that were caught.
        Log.Enabled = false;
        _databaseLoader.Prepare();
        _loadSceneCommand.ExecuteAsync(SceneNames.Game, LoadSceneMode.Single, default).AvoidUnobserved();
    }
}

/// Nothing but the first season's landscape.
sealed class LandscapeScene : SceneDefinition
{
    protected override void Build(Scene scene) => BuildLandscape();

    public static void BuildLandscape()
    {
        var theme = Looks.ReadThemes()[0];
        ThemePalette.Publish([.. Enum.GetValues<LevelThemeColor>().Select(theme.GetColor)]);
        var landscape = BackgroundTemplate.Landscape("harbour");
        // Where the first level will have it.
        landscape.LayoutRect!.AnchoredPosition += new Vector2(0, SeasonBackground.Horizon - (float)Horizon.Level);
        Group("Background").With<Canvas>(canvas => canvas.FillsWindow = true).Holding(landscape);
    }
}
