using KestovarWords.Engine;

namespace KestovarWords.Data;

/// Writes records beside the game, which would lose frames if it waited for the disk. They reach it in the order in which they changed,
/// and only one state of a record is ever under way: a game that is killed finds the last one or the one before.
/// What a full disk refuses is written as soon as there is room, at the latest when the game ends.
public static class RecordWriter
{
    static readonly TimeSpan RetryDelay = TimeSpan.FromSeconds(2);
    static readonly Dictionary<string, (string Text, Task Write)> UnderWay = [];

    /// The last state of each record that the disk has refused.
    static readonly Dictionary<string, string> Refused = [];
    static readonly Lock Access = new();
    static readonly Timer Retry = new(_ => Enqueue(WriteRefused));
    static Task _last = Task.CompletedTask;

    static RecordWriter() => AppDomain.CurrentDomain.ProcessExit += (_, _) => Finish();

    public static void Write(string path, string text)
    {
        // Stored twice in a row, as happens when a level makes sure of a word, it would only be waited for.
        if (IsWriting(path) && UnderWay[path].Text == text) return;
        Finish(path);
        UnderWay[path] = (text, Enqueue(() => WriteNow(path, text)));
    }

    /// The record as it was written last, if the disk hasn't got it yet.
    public static string? GetUnwritten(string path)
    {
        Finish(path);
        lock (Access) return Refused.GetValueOrDefault(path);
    }

    public static void Finish()
    {
        _last.Wait();
        WriteRefused();
    }

    /// Gives up what the disk has refused: the player's files are deleted.
    public static void Forget()
    {
        Finish();
        lock (Access) Refused.Clear();
    }

    static bool IsWriting(string path) => UnderWay.TryGetValue(path, out var state) && !state.Write.IsCompleted;

    static void Finish(string path)
    {
        if (UnderWay.Remove(path, out var state)) state.Write.Wait();
    }

    static Task Enqueue(Action write)
    {
        lock (Access) return _last = _last.ContinueWith(_ => write(), TaskScheduler.Default);
    }

    static void WriteNow(string path, string text)
    {
        try
        {
            AtomicFile.WriteAllText(path, text);
            lock (Access) Refused.Remove(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            bool isNews;
            lock (Access)
            {
                isNews = !Refused.ContainsKey(path);
                Refused[path] = text;
            }
            if (isNews) Log.Exception(error, path);
            Retry.Change(RetryDelay, Timeout.InfiniteTimeSpan);
        }
    }

    static void WriteRefused()
    {
        KeyValuePair<string, string>[] refused;
        lock (Access) refused = [.. Refused];
        foreach (var (path, text) in refused) WriteNow(path, text);
    }
}
