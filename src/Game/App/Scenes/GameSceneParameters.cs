using KestovarWords.Data;

namespace KestovarWords.App;

/// What the start-up hands to the game's scene: the records that came with the login, none when the game starts offline.
public sealed record GameSceneParameters(GameSyncDTO GameData);
