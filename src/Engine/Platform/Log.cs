namespace KestovarWords.Engine;

public enum LogType
{
    Error = 0,
    Assert = 1,
    Warning = 2,
    Log = 3,
    Exception = 4,
}

/// Takes the lines of the log and decides what becomes of them.
public interface ILogHandler
{
    void LogFormat(LogType type, object? context, string format, params object?[] args);
    void LogException(Exception error, object? context);
}

/// Where the game writes what happened. Any thread may write, and none has to fear it: a line that can't be written, as on a full disk, is lost.
public static class Log
{
    static readonly ILogHandler Console = new ConsoleLogHandler();

    /// Installed by the game to tag and sort lines; the engine's own writes them to the console.
    public static ILogHandler Handler { get; set; } = Console;

    /// Switches ordinary lines off. Warnings and errors are always written.
    public static bool Enabled { get; set; } = true;

    public static void Info(string message, object? context = null) => Write(LogType.Log, message, context);

    public static void Warning(string message, object? context = null) => Write(LogType.Warning, message, context);

    public static void Error(string message, object? context = null) => Write(LogType.Error, message, context);

    public static void Exception(Exception error, object? context = null) => Try(() => Handler.LogException(error, context));

    /// Answers whoever has started the program, word for word.
    public static void Tell(string sentence) => Try(() => System.Console.Error.WriteLine(sentence));

    static void Write(LogType type, string message, object? context)
    {
        if (Enabled || type != LogType.Log) Try(() => Handler.LogFormat(type, context, "{0}", message));
    }

    static void Try(Action write)
    {
        try
        {
            write();
        }
        catch (Exception)
        {
            // There is nobody left to tell.
        }
    }

    sealed class ConsoleLogHandler : ILogHandler
    {
        public void LogFormat(LogType type, object? context, string format, params object?[] args)
        {
            var text = args.Length == 0 ? format : string.Format(format, args);
            if (type == LogType.Log) System.Console.Out.WriteLine(text);
            else System.Console.Error.WriteLine($"{type}: {text}");
        }

        public void LogException(Exception error, object? context) =>
            System.Console.Error.WriteLine(context is null ? error.ToString() : $"{error}{Environment.NewLine}   in {context}");
    }
}
