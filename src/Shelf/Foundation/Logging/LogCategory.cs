/*
 * Gives log lines an area through the type of their context object. CustomLogHandler takes the
 * concrete class name and looks it up in the logging settings, so the classes need no content, and
 * a fresh instance would count just like the shared one in LogCategory. A name without a setting
 * leaves the line untagged.
 */
namespace KestovarWords;

/// An area of the program. Given as the context of a log line, it tags the line and can silence it.
public abstract class LogCategoryObject;

/// <summary>
/// The class name is both the key in the settings and the text of the tag, so renaming a class cuts
/// it off from settings made under the old name.
/// </summary>
public sealed class NetworkCategory : LogCategoryObject;
/// <summary>
/// Names are matched whole: silencing NetworkCategory leaves the lines of this one alone.
/// </summary>
public sealed class NetworkDebugCategory : LogCategoryObject;
public sealed class UICategory : LogCategoryObject;
public sealed class LocalStorageCategory : LogCategoryObject;
public sealed class DebugCategory : LogCategoryObject;
public sealed class AnalyticsCategory : LogCategoryObject;
public sealed class PushNotificationCategory : LogCategoryObject;
public sealed class DICategory : LogCategoryObject;
public sealed class MetaGameCategory : LogCategoryObject;
public sealed class CoreGameCategory : LogCategoryObject;
public sealed class WebClientCategory : LogCategoryObject;
public sealed class SocialCategory : LogCategoryObject;
public sealed class CommandStorageCategory : LogCategoryObject;

public static class LogCategory
{
    public static LogCategoryObject Network { get; } = new NetworkCategory();
    public static LogCategoryObject NetworkDebug { get; } = new NetworkDebugCategory();
    public static LogCategoryObject UI { get; } = new UICategory();
    public static LogCategoryObject LocalStorage { get; } = new LocalStorageCategory();
    public static LogCategoryObject Debug { get; } = new DebugCategory();
    public static LogCategoryObject Analytics { get; } = new AnalyticsCategory();
    public static LogCategoryObject PushNotification { get; } = new PushNotificationCategory();
    public static LogCategoryObject DI { get; } = new DICategory();
    public static LogCategoryObject MetaGame { get; } = new MetaGameCategory();
    public static LogCategoryObject CoreGame { get; } = new CoreGameCategory();
    public static LogCategoryObject WebClient { get; } = new WebClientCategory();
    public static LogCategoryObject Social { get; } = new SocialCategory();
    public static LogCategoryObject CommandStorage { get; } = new CommandStorageCategory();
}
