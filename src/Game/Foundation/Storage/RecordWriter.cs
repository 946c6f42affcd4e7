using KestovarWords.Engine;
using Newtonsoft.Json;

namespace KestovarWords;

/// Writes records beside the game, which would lose frames if it waited for the disk. All that changes within one frame reaches the disk
/// together or not at all: a gift's coins and the mark that it was taken lie in two files, and no killed game may keep just one of them.
/// What a full disk refuses is written as soon as there is room, at the latest when the game ends.
public static class RecordWriter
{
    const string JournalName = "unfinished.json";

    static readonly TimeSpan RetryDelay = TimeSpan.FromSeconds(2);
    static readonly Lock Access = new();
    static readonly Timer Retry = new(static _ => Begin());

    /// Texts by path, from the youngest: changed in this frame, waiting for the disk, on their way there.
    static readonly Dictionary<string, string> Changed = [], Waiting = [], UnderWay = [];

    static bool _sealsThisFrame, _isWriting, _isRefused;
    static Task _writing = Task.CompletedTask;

    static RecordWriter() => AppDomain.CurrentDomain.ProcessExit += static (_, _) => Finish();

    static string Journal => Path.Combine(Application.PersistentDataPath, JournalName);

    public static void Write(string path, string text)
    {
        lock (Access) Changed[path] = text;
        if (_sealsThisFrame) return;
        _sealsThisFrame = true;
        SealAtEndOfFrame().AvoidUnobserved();
    }

    /// The record as it was written last, if the disk may not have got it yet.
    public static string? GetUnwritten(string path)
    {
        lock (Access) return Changed.GetValueOrDefault(path) ?? Waiting.GetValueOrDefault(path) ?? UnderWay.GetValueOrDefault(path);
    }

    /// Whether the disk has everything, but for what it refuses.
    public static bool IsSettled
    {
        get
        {
            lock (Access) return _isRefused || Changed.Count + Waiting.Count + UnderWay.Count == 0;
        }
    }

    /// Waits until the disk has everything, or has refused it once more.
    public static void Finish()
    {
        Seal();
        _writing.Wait();
        Begin();
        _writing.Wait();
    }

    /// Gives up what the disk has refused: the player's files are deleted.
    public static void Forget()
    {
        Finish();
        lock (Access) Waiting.Clear();
        if (File.Exists(Journal)) File.Delete(Journal);
    }

    /// Goes on with what a killed game had begun to write. Comes before any record is read.
    public static void Recover()
    {
        if (!Path.Exists(Journal)) return;
        try
        {
            var records = JsonConvert.DeserializeObject<Dictionary<string, string>>(File.ReadAllText(Journal)) ?? [];
            lock (Access)
                foreach (var (name, text) in records)
                    if (Path.Combine(Application.PersistentDataPath, name) is var path && GetUnwritten(path) is null)
                        Waiting[path] = text;
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            AtomicFile.SetAside(Journal, error.Message);
        }
        Begin();
    }

    static async Task SealAtEndOfFrame()
    {
        if (GameLoop.Current is not null) await Frames.End();
        Seal();
    }

    static void Seal()
    {
        _sealsThisFrame = false;
        lock (Access) Move(Changed, Waiting);
        Begin();
    }

    static void Begin()
    {
        lock (Access)
        {
            if (_isWriting || Waiting.Count == 0) return;
            _isWriting = true;
            _writing = Task.Run(WriteAll);
        }
    }

    static void WriteAll()
    {
        while (TryTakeWaiting())
        {
            try
            {
                WriteTogether(UnderWay);
                _isRefused = false;
            }
            // Whatever went wrong: nobody else would write it.
            catch (Exception error)
            {
                if (!_isRefused) Log.Exception(error);
                _isRefused = true;
                GiveBack();
                Retry.Change(RetryDelay, Timeout.InfiniteTimeSpan);
                return;
            }
        }
    }

    /// Whoever finds nothing more to write has stopped writing in the same moment: no change can fall in between.
    static bool TryTakeWaiting()
    {
        lock (Access)
        {
            UnderWay.Clear();
            Move(Waiting, UnderWay);
            return _isWriting = UnderWay.Count > 0;
        }
    }

    static void GiveBack()
    {
        lock (Access)
        {
            // What has changed meanwhile is younger.
            Move(Waiting, UnderWay);
            Move(UnderWay, Waiting);
            _isWriting = false;
        }
    }

    /// Once the journal is there, the whole set counts as written: the next start finishes what this one doesn't.
    static void WriteTogether(IReadOnlyDictionary<string, string> records)
    {
        var journal = Journal;
        // One that is left from a refused write holds older states and must not outlive a younger one.
        var needsJournal = records.Count > 1 || File.Exists(journal);
        if (needsJournal)
            AtomicFile.WriteAllText(journal, JsonConvert.SerializeObject(records.ToDictionary(
                static record => Path.GetRelativePath(Application.PersistentDataPath, record.Key), static record => record.Value)));
        foreach (var (path, text) in records) AtomicFile.WriteAllText(path, text);
        if (needsJournal) File.Delete(journal);
    }

    static void Move(Dictionary<string, string> from, Dictionary<string, string> to)
    {
        foreach (var (path, text) in from) to[path] = text;
        from.Clear();
    }
}
