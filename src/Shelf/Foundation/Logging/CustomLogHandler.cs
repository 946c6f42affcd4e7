/*
 * Routes log lines to the handler that was there before and to an optional second logger.
 * LoggerInstaller builds a CustomLogHandler, and SetCustomLogger puts it in place of the handler
 * it remembered. LogFormat and LogException write to the remembered handler first, then to the
 * second logger. Categories found in the settings get a coloured tag or are kept off the default
 * log. With no second logger, the first line that arrives puts the remembered handler back.
 */
using KestovarWords.Engine;

namespace KestovarWords.Logging;

/// A second log beside the console.
public interface ILogger
{
    ILogHandler? LogHandler { get; set; }

    void Log(string tag, object? message, object? context);
    void LogWarning(string tag, object? message, object? context);
    void LogError(string tag, object? message, object? context);
    void LogException(Exception exception, object? context);
}

/// Keeps nothing: the place of a second log that nobody has asked for yet.
public sealed class CustomLogger : ILogger
{
    public ILogHandler? LogHandler { get; set; }

    public void Log(string tag, object? message, object? context) { }
    public void LogWarning(string tag, object? message, object? context) { }
    public void LogError(string tag, object? message, object? context) { }
    public void LogException(Exception exception, object? context) { }
}

public interface ILogManager
{
    void SetCustomLogger(ILogger? logger);
}

/// Tags the lines of listed categories, drops those of silenced ones, and copies every line to the second log.
public sealed class CustomLogHandler(ILoggingSettings? loggingSettings) : ILogHandler, ILogManager
{
    /// <summary>
    /// Read at construction, before SetCustomLogger replaces it, so that forwarding doesn't lead
    /// back here.
    /// </summary>
    readonly ILogHandler _defaultLogHandler = Engine.Log.Handler;
    ILogger? _customLogger;

    public void SetCustomLogger(ILogger? logger)
    {
        Engine.Log.Handler = this;
        _customLogger = logger;
        if (logger is not null) logger.LogHandler = _defaultLogHandler;
    }

    public void LogFormat(LogType type, object? context, string format, params object?[] args)
    {
        ReturnIfAlone();
        // Without arguments the text isn't formatted, so braces in it, as in "{x}", can't make
        // string.Format throw.
        var text = args.Length == 0 ? format : string.Format(format, args);
        WriteToDefaultLog(type, context, text);
        if (_customLogger is not { } second) return;
        var tag = type.ToString();
        switch (type)
        {
            case LogType.Error or LogType.Assert: second.LogError(tag, text, context); break;
            case LogType.Warning: second.LogWarning(tag, text, context); break;
            case LogType.Log: second.Log(tag, text, context); break;
            default: throw new ArgumentOutOfRangeException("logType", type, "Exceptions have an entry of their own.");
        }
    }

    public void LogException(Exception exception, object? context)
    {
        ReturnIfAlone();
        _defaultLogHandler.LogException(exception, context);
        _customLogger?.LogException(exception, context);
    }

    /// Without a second log this handler has nothing to add for long: later lines pass it by.
    void ReturnIfAlone()
    {
        if (_customLogger is null) Engine.Log.Handler = _defaultLogHandler;
    }

    void WriteToDefaultLog(LogType type, object? context, string text)
    {
        var prefix = "";
        // The key is the class name of the context, such as NetworkCategory. With LoggingSettings
        // a listed name needs an entry in LogCategoryLevels too, as level and colour are read from
        // there.
        if (context is LogCategoryObject category && category.GetType().Name is var name && loggingSettings?.CheckCategoryExist(name) == true)
        {
            // Keeps the line off the default log only: LogFormat still hands it to the second
            // logger. Other levels filter nothing here.
            if (loggingSettings.GetCategoryLevel(name) == LogLevel.None) return;
            prefix = $"<b><color=#{LoggingSettings.DebugConsoleColors[loggingSettings.GetColorIndex(name)]}ff>[{name}] </color></b>";
        }
        // The text goes in as an argument, so braces in it aren't read as placeholders.
        _defaultLogHandler.LogFormat(type, context, "{0}", prefix + text);
    }
}

/// Comes before all other installers, so that their lines are tagged too.
public sealed class LoggerInstaller : IInstaller
{
    public void InstallBindings(Container container)
    {
        // The handler keeps this very object: categories listed in it later count from the next
        // line on, while assigning another object to Settings doesn't reach the handler.
        var settings = PersonalLoggingSettings.Settings;
        var logger = new CustomLogger();
        var handler = new CustomLogHandler(settings);
        handler.SetCustomLogger(logger);
        container.Bind<LoggingSettings>().ToInstance(settings);
        container.Bind<ILogger>().ToInstance(logger).Single();
        container.Bind<ILogManager>().ToInstance(handler).SingleAtStart();
    }
}
