namespace KestovarWords.Framework;

/// Who is made first at a scene's start, wherever its installer lies. Everything else comes after these, in turn 0.
public static class StartTurns
{
    /// The back key reaches popups before anybody else hears of it.
    public const int BackKey = -2;

    /// Of two tutorials for one moment, the one made first is shown.
    public const int Tutorials = -1;
}
