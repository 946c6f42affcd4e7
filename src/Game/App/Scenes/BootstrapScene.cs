using KestovarWords.Data;
using KestovarWords.Data.Sqlite;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.App;

/// The first scene: a landscape to look at while the game is made ready.
sealed class BootstrapScene(Container application) : OpeningScene(SeasonLook.NumberFor(application.Resolve<ISeasonsProgressRepository>()))
{
    protected override void BuildRoot(UILayout layout) => new SceneObject("Root").Add<BootstrapRoot>();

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
        _loadSceneCommand.ExecuteAsync(SceneNames.Game, new GameSceneParameters(new GameSyncDTO()), LoadSceneMode.Single, static _ => { }, default).AvoidUnobserved();
    }
}
