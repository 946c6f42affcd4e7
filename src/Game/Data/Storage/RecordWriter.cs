using KestovarWords.Engine;

namespace KestovarWords.Data;

/// Writes records beside the game, which would lose frames if it waited for the disk. They reach it in the order in which they changed,
/// and only one state of a record is ever under way: a game that is killed finds the last one or the one before.
public static class RecordWriter
{
    static readonly Dictionary<string, (string Text, Task Write)> UnderWay = [];
    static Task _last = Task.CompletedTask;

    static RecordWriter() => AppDomain.CurrentDomain.ProcessExit += (_, _) => Finish();

    public static void Write(string path, string text)
    {
        // Stored twice in a row, as happens when a level makes sure of a word, it would only be waited for.
        if (IsWriting(path) && UnderWay[path].Text == text) return;
        Finish(path);
        UnderWay[path] = (text, _last = _last.ContinueWith(_ => WriteNow(path, text), TaskScheduler.Default));
    }

    public static bool IsWriting(string path) => UnderWay.TryGetValue(path, out var state) && !state.Write.IsCompleted;

    public static void Finish(string path)
    {
        if (UnderWay.Remove(path, out var state)) state.Write.Wait();
    }

    public static void Finish() => _last.Wait();

    /// A full disk costs the change, not the game.
    static void WriteNow(string path, string text)
    {
        try
        {
            AtomicFile.WriteAllText(path, text);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, path);
        }
    }
}
