#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

public enum GameInputType
{
    None = 0,
    KeyboardInput = 1,
    CircleInput = 2,
}

/// At which levels tutorials run.
public sealed class FtueBalanceDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.FtueBalance;

    public int RemoveAdsFtueLevel { get; set; }
    public int RevealRandomLetterPowerUpLevel { get; set; }
    public int SwitchTappingLetterLevel { get; set; }
    public int IncorrectTriesBeforeSwitchTappingFtue { get; set; }
}

/// Settings of the whole game.
public sealed class GameSettingDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.GameSettings;

    /// Idle seconds before the puzzle pulses to prompt the player.
    public int PuzzlePulseCooldownSeconds { get; set; }

    public int LetterPositioningAttempts { get; set; }
    public int NotificationPermissionRequestLevel { get; set; }
    public int SeasonLoopPoint { get; set; }
    public string FaqUrl { get; set; }
    public int DoubleRewardUnlockLevel { get; set; }
    public float DoubleRewardProfitFactor { get; set; }

    /// Length of a user session in seconds.
    public int AutoReconnectTimeInSeconds { get; set; }
}

/// The player's own choices that travel between devices.
public sealed class PlayerGameSettingsDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.PlayerSettings;

    public GameInputType GameInputType { get; set; }
}

/// The tutorials that the player has finished.
public sealed class PlayerCompletedTutorialDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.PlayerCompletedTutorial;

    public HashSet<string> CompletedTutorials { get; set; }
}

/// How often the player was asked for a rating.
public sealed class RateUsFlowProgressDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.RateUsFlowProgress;

    public string RatingVersion { get; set; }
    public bool RatedThisVersion { get; set; }
    public int NumTimesShownRatingThisVersion { get; set; }
    public DateTime LastRatingShownTime { get; set; }
}

/// When the game asks for a rating.
public sealed class RatingPromptDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.RatingPrompt;

    public int MinSeasons { get; set; }

    /// Whole days between two prompts.
    public int CooldownDays { get; set; }

    public int MaxShowsPerVersion { get; set; }

    /// Switch, non-zero is on: prompt after a season ends.
    public int EnabledSeasonEnd { get; set; }

    /// Switch, non-zero is on: prompt after a long word streak.
    public int EnabledBigStreak { get; set; }

    /// Switch, non-zero is on: prompt after a Marbix level.
    public int EnabledMarbix { get; set; }
}

/// Where the game is found and reviewed. Pages without a server's name lie on the game's own one.
public sealed class StoreUrlDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.AppStore;

    public string UrlIOS { get; set; } = "store";
    public string UrlIOSReview { get; set; } = "review";
    public string UrlAndroid { get; set; } = "store";
}

/// Texts and times of the notifications.
public sealed class LocalNotificationDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.LocalNotification;

    public List<BalanceLocalNotificationDTO> Notifications { get; set; }
}

/// One local notification.
public sealed class BalanceLocalNotificationDTO : IdentityModelGuid
{
    public string Key { get; set; }
    public string Message { get; set; }
    public string Group { get; set; }

    /// Delay of the notification in minutes.
    public int Minutes { get; set; }
}
