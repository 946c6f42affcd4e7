namespace KestovarWords.Engine;

/// Where the game writes what happened. Errors always reach standard error.
public static class Log
{
    public static void Info(string message, object? context = null) => Write("Info", message, context);

    public static void Warning(string message, object? context = null) => Write("Warning", message, context);

    public static void Exception(Exception error, object? context = null) => Write("Error", error.ToString(), context);

    static void Write(string level, string message, object? context) =>
        Console.Error.WriteLine(context is null ? $"{level}: {message}" : $"{level}: {message} [{context}]");
}
