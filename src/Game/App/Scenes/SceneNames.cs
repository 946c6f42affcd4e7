using KestovarWords.Engine;

namespace KestovarWords.App;

/// The scenes of the game. Going back to the first one starts everything anew.
public static class SceneNames
{
    public const string Bootstrap = "Bootstrap";
    public const string Game = "Game";

    internal static void Register(Container application)
    {
        Scenes.Register(Bootstrap, () => new BootstrapScene(application));
        Scenes.Register(Game, () => new GameScene(application));
    }
}
