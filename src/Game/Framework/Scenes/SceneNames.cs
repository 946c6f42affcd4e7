namespace KestovarWords.Framework;

/// The scenes of the game. Going back to the first one starts everything anew.
public static class SceneNames
{
    public const string Bootstrap = "Bootstrap";
    public const string Game = "Game";

    /// Takes the place of the others when they can't be opened.
    public const string Trouble = "Trouble";
}
