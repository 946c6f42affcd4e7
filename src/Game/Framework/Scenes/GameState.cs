namespace KestovarWords.Framework;

/// The screens that fill the window, one at a time.
public enum GameState
{
    Lobby = 0,
    Inbox = 1,
    Shop = 2,
    Game = 3,
    Summary = 4,
    MasteryChallenge = 5,
    LimitedTimeOffer = 6,
    Restart = 7,
}

/// Where a screen hands over to. Without a state: back to the screen before it.
public sealed record GameStateResult(GameState? ToState)
{
    public static GameStateResult ReturnToPrevious { get; } = new((GameState?)null);

    public static GameStateResult SwitchTo(GameState state) => new(state);
}
