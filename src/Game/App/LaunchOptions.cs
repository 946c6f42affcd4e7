using KestovarWords.Data;

namespace KestovarWords.App;

/// What the program was asked for when it was started.
public sealed record LaunchOptions
{
    /// How the player wants to enter letters from now on.
    public GameInputType? InputType { get; init; }

    /// Whether the tools of developers can be opened.
    public bool IsDeveloper { get; init; }
}
