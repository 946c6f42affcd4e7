namespace KestovarWords.Framework;

/// A screen as its feature announces it to the game's flow: which state it fills, and the contract of its controller.
public sealed record GameScreen(GameState State, Type Controller);

/// One of the screens that follow a level. The kind of the level's result picks it.
public sealed record SummaryScreen(Type Controller, Type Result, Action<IDataBucket, object> HandOver);
