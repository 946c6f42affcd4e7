/*
 * Writes down, for a developer only, what the attribution and analytics calls would have sent.
 * Each call turns its event into one line on the caller's thread and queues it under a lock. A
 * background task, one at a time, then empties the queue into the file, so that lines keep the
 * order in which they were queued and no caller waits for the disk.
 */
using KestovarWords.Analytics;
using KestovarWords.App;
using KestovarWords.Engine;

namespace KestovarWords.Phone;

/// Stands in for the attribution service and the hosted analytics. Nobody hears of the player; a developer can read in
/// `analytics.log` in the data folder what they would.
public sealed class AnalyticsJournal(LaunchOptions options) : IAttributionService, IHostedAnalytics
{
    readonly Lock _lock = new();
    readonly List<string> _waiting = [];
    /// <summary>
    /// The first is guarded by the lock. The second needs none: it is touched by the writing task
    /// alone, and one runs at a time.
    /// </summary>
    bool _isWriting, _hasBegun;

    public static string FileName => Path.Combine(Application.PersistentDataPath, "analytics.log");

    public void SetDebug(bool isDebug) => Write("attribution", $"debug {isDebug}");

    /// <summary>
    /// Answers before it returns, and writes no line.
    /// </summary>
    public void Init(string devKey, string appId, IConversionDataReceiver? receiver) => receiver?.OnConversionDataSuccess("""{"status":"organic"}""");

    public void Start() => Write("attribution", "start");

    public void StartAdRevenue(bool isDebug) => Write("attribution", "ad revenue");

    public void SendEvent(string name, OrderedDictionary<string, string> values) => Write("attribution", name, values);

    public void LogEvent(string name, OrderedDictionary<string, object> values) => Write("hosted", name, values);

    /// The file is written beside the game.
    void Write(string service, string name, object? values = null)
    {
        if (!options.IsDeveloper) return;
        var line = $"{DateTime.Now:HH:mm:ss} {service} {name} {(values is null ? "" : GameJson.Write(values))}".TrimEnd();
        lock (_lock)
        {
            _waiting.Add(line);
            // The running task looks at the queue again before it ends, so it will find this line.
            if (_isWriting) return;
            _isWriting = true;
        }
        Task.Run(WriteOut);
    }

    void WriteOut()
    {
        while (true)
        {
            string[] lines;
            lock (_lock)
            {
                // The flag falls in the same lock that finds the queue empty. Otherwise a line
                // added in between would rely on a task that is already leaving.
                _isWriting = _waiting.Count > 0;
                if (!_isWriting) return;
                lines = [.. _waiting];
                _waiting.Clear();
            }
            try
            {
                // Each run has a log of its own.
                if (_hasBegun) File.AppendAllLines(FileName, lines);
                else File.WriteAllLines(FileName, lines);
                // Set only after a write has succeeded: until then the next batch still replaces
                // the log of the run before.
                _hasBegun = true;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"The log of the analytics can't be written: {error.Message}");
            }
        }
    }
}
