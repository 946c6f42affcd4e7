/*
 * Turns an exception into a block of text for a log, each entry closed by a line break; with
 * neither exception nor message the result is empty.
 */
namespace KestovarWords.Logging;

public static class LogExtensions
{
    /// Everything that an exception knows, inner ones included.
    public static string ToLogString(this Exception? exception, string? additionalMessage = null)
    {
        var lines = new List<string>();
        if (!string.IsNullOrEmpty(additionalMessage)) lines.Add(additionalMessage);
        if (exception is not null)
        {
            lines.Add("Exception:");
            // Goes from the outermost message inwards; data, trace, source and target site below
            // come from the outer exception alone.
            for (var error = exception; error is not null; error = error.InnerException) lines.Add(error.Message);
            foreach (System.Collections.DictionaryEntry entry in exception.Data) lines.Add($"Data:{entry.Key}: {entry.Value}");
            if (exception.StackTrace is { } trace) lines.AddRange(["StackTrace:", trace]);
            if (exception.Source is { } source) lines.AddRange(["Source:", source]);
            if (exception.TargetSite is { } method) lines.AddRange(["TargetSite:", $"{method}"]);
            lines.AddRange(["BaseException:", $"{exception.GetBaseException()}"]);
        }
        return string.Concat(lines.Select(line => line + Environment.NewLine));
    }
}
