using KestovarWords.App;
using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// The scenes of the game. Going back to the first one starts everything anew.
public static class SceneNames
{
    public const string Bootstrap = "Bootstrap";
    public const string Game = "Game";
}
