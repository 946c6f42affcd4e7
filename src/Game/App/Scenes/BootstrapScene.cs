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
        // Players' logs hold only what went wrong.
        Log.Enabled = false;
        try
        {
            _databaseLoader.Prepare();
        }
        catch (Exception error)
        {
            Scenes.GiveUp(error);
            return;
        }
        _loadSceneCommand.ExecuteAsync(SceneNames.Game, new GameSceneParameters(new GameSyncDTO()), LoadSceneMode.Single, static _ => { }, default).AvoidUnobserved();
    }
}
