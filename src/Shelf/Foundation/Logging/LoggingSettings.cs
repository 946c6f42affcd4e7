using KestovarWords.Engine;

namespace KestovarWords.Logging;

public enum LogLevel : byte
{
    All = 0,
    None = 1,
    Debug = 2,
    Warning = 3,
    Error = 4,
    Exception = 5,
}

/// How a category's lines look, and whether they are written at all.
public sealed record LogLevelInfo(int ColorIndex, LogLevel LogLevel);

public interface ILoggingSettings
{
    bool CheckCategoryExist(string name);
    int GetColorIndex(string name);
    LogLevel GetCategoryLevel(string name);
}

/// The categories that have a setting. What isn't listed is written untagged.
public class LoggingSettings : ILoggingSettings
{
    public const string GameSettingsAsset = "Settings/LoggerSettings";

    public static readonly IReadOnlyList<string> DebugConsoleColors =
    [
        "00ffff", "000000", "0000ff", "a52a2a", "00ffff", "0000a0", "ff00ff", "008000", "808080", "add8e6", "00ff00",
        "ff00ff", "800000", "000080", "808000", "ffa500", "800080", "ff0000", "c0c0c0", "008080", "ffffff", "ffff00",
    ];

    static LoggingSettings? _instance;

    public List<string>? LogCategories { get; set; }

    public ObjectDictionary<string, LogLevelInfo> LogCategoryLevels { get; set; } = new();

    /// The settings that come with the game.
    public static LoggingSettings Instance => _instance ??= Load();

    public virtual bool CheckCategoryExist(string name) => LogCategories?.Contains(name) ?? false;

    public virtual int GetColorIndex(string name) => LogCategoryLevels[name]!.ColorIndex;

    public virtual LogLevel GetCategoryLevel(string name) => LogCategoryLevels[name]!.LogLevel;

    static LoggingSettings Load()
    {
        if (Resources.LoadText(GameSettingsAsset) is { } text && GameJson.Read<LoggingSettings>(text) is { } settings) return settings;
        Engine.Log.Warning($"Couldn't load Logging Settings at path '{GameSettingsAsset}'. Add that file to the resources.");
        return new LoggingSettings();
    }
}

/// What this run of the program shows; empty until somebody lists categories.
public sealed class PersonalLoggingSettings : LoggingSettings
{
    public static PersonalLoggingSettings Settings { get; set; } = new();
}
