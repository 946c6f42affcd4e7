/*
 * Gives typed, read-only access to three shared records: the game's settings, the store links and
 * the player's input choice. Each repository passes its record's data type and name to
 * SharedRepository, and its properties read Data anew on each call instead of keeping copies. The
 * first two records are Static, while the player's own choice is Dynamic.
 */
namespace KestovarWords.Data;

public interface ISettingRepository : IRepository<GameSettingDTO>
{
    int NotificationPermissionRequestLevel { get; }
    string FaqUrl { get; }
    int TimeBeforeWordPulse { get; }
    int LetterPositioningAttempts { get; }
    int LevelLoopPoint { get; }

    /// Seconds without a successful call to the server after which the session counts as over.
    int GameSessionCooldown { get; }

    int DoubleRewardUnlockLevel { get; }
    float DoubleRewardProfitFactor { get; }
}

/// The server's settings of the whole game.
public sealed class SettingRepository(RecordSharing sharing)
    : SharedRepository<GameSettingDTO>(sharing, DataType.Static, "GameSettings"), ISettingRepository
{
    const int DefaultSessionSeconds = 60;

    public int NotificationPermissionRequestLevel => Data.NotificationPermissionRequestLevel;
    public string FaqUrl => Data.FaqUrl;
    /// <summary>
    /// In seconds, and read from a record field with another name.
    /// </summary>
    public int TimeBeforeWordPulse => Data.PuzzlePulseCooldownSeconds;
    public int LetterPositioningAttempts => Data.LetterPositioningAttempts;
    public int LevelLoopPoint => Data.SeasonLoopPoint;
    /// <summary>
    /// A value of 1 or less, including the 0 of a left-out field, gives 60 seconds, so a session
    /// doesn't count as over at once. The smallest setting that takes effect is 2.
    /// </summary>
    public int GameSessionCooldown => Data.AutoReconnectTimeInSeconds > 1 ? Data.AutoReconnectTimeInSeconds : DefaultSessionSeconds;
    public int DoubleRewardUnlockLevel => Data.DoubleRewardUnlockLevel;
    public float DoubleRewardProfitFactor => Data.DoubleRewardProfitFactor;
}

public interface IStoreUrlRepository
{
    string StoreUrl { get; }
    string StoreReviewUrl { get; }
}

/// Where the game can be found and reviewed.
public sealed class StoreUrlRepository(RecordSharing sharing)
    : SharedRepository<StoreUrlDTO>(sharing, DataType.Static, "StoreUrl"), IStoreUrlRepository
{
    public string StoreUrl => Data.UrlAndroid;
    public string StoreReviewUrl => Data.UrlIOSReview;
}

public interface IPlayerGameSettingsSharedRepository : IRepository<PlayerGameSettingsDTO>
{
    GameInputType GameInputType { get; }
}

/// How the player likes to enter letters.
public sealed class PlayerGameSettingsSharedRepository(RecordSharing sharing)
    : SharedRepository<PlayerGameSettingsDTO>(sharing, DataType.Dynamic, "PlayerGameSettings"), IPlayerGameSettingsSharedRepository
{
    /// <summary>
    /// A record that lacks the choice reads as None (0), which is neither of the two input modes.
    /// </summary>
    public GameInputType GameInputType => Data.GameInputType;
}
