using KestovarWords.Data;

namespace KestovarWords.App;

/// What the program was asked for when it was started.
public sealed record LaunchOptions
{
    /// Takes the place of the player's stored style of entering letters, for as long as the program runs.
    public GameInputType? InputType { get; init; }
}
