/*
 * Keeps integers and texts by key in memory and saves them as one JSON file. Setters go through
 * Change, which marks the content as changed and starts a timer; the timer calls Flush, which
 * writes through AtomicFile. Open should come first, as it replaces whatever the store holds.
 */
using System.Text.Json;

namespace KestovarWords.Engine;

/// Small choices of the player, by key. The store writes itself soon after a change, since nobody ever asks it to.
public static class Preferences
{
    sealed record Content(Dictionary<string, int> Integers, Dictionary<string, string> Texts);

    static readonly TimeSpan WriteDelay = TimeSpan.FromSeconds(0.5);
    static readonly Lock Access = new();
    /// <summary>
    /// Held for a whole save, so that two threads never write the same temporary file. It is taken
    /// before Access, which is released during the disk work, so getters and setters needn't wait
    /// for it.
    /// </summary>
    static readonly Lock Writing = new();
    static readonly Timer Writer = new(_ => Flush());
    static Content _content = new([], []);
    static string? _path;
    static bool _changed;

    /// Reads the store from a file, or keeps it in memory only when none is given.
    public static void Open(string? path)
    {
        // Pending changes belong to the old path, so they are written before it is replaced.
        Flush();
        lock (Access)
        {
            (_path, _changed) = (path, false);
            _content = Read(path) ?? new Content([], []);
        }
    }

    public static int GetInt(string key, int defaultValue = 0)
    {
        lock (Access) return _content.Integers.GetValueOrDefault(key, defaultValue);
    }

    public static void SetInt(string key, int value) => Change(() =>
    {
        // A key has one kind of value: after SetString("a", "x") and SetInt("a", 1),
        // GetString("a") gives its default.
        _content.Texts.Remove(key);
        _content.Integers[key] = value;
    });

    public static string GetString(string key, string defaultValue = "")
    {
        lock (Access) return _content.Texts.GetValueOrDefault(key, defaultValue);
    }

    public static void SetString(string key, string value) => Change(() =>
    {
        _content.Integers.Remove(key);
        _content.Texts[key] = value;
    });

    public static bool HasKey(string key)
    {
        lock (Access) return _content.Integers.ContainsKey(key) || _content.Texts.ContainsKey(key);
    }

    public static void Delete(string key) => Change(() =>
    {
        _content.Integers.Remove(key);
        _content.Texts.Remove(key);
    });

    public static void DeleteAll() => Change(() => _content = new Content([], []));

    /// Writes what has changed at once: when the game pauses or ends.
    public static void Flush()
    {
        lock (Writing)
        {
            string text;
            lock (Access)
            {
                if (!_changed || _path is null) return;
                // Cleared before writing, so that a change made meanwhile sets it again and gets
                // its own save.
                _changed = false;
                text = JsonSerializer.Serialize(_content);
            }
            try
            {
                AtomicFile.WriteAllText(_path, text);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Exception(error);
                // The next change, or the end of the game, tries again.
                lock (Access) _changed = true;
            }
        }
    }

    static void Change(Action change)
    {
        lock (Access)
        {
            change();
            _changed = true;
            // Each change restarts the wait: changes at 0, 0.3 and 0.4 seconds lead to one write
            // at about 0.9.
            Writer.Change(WriteDelay, Timeout.InfiniteTimeSpan);
        }
    }

    static Content? Read(string? path)
    {
        if (!Path.Exists(path)) return null;
        try
        {
            // JSON that lacks a dictionary still deserializes, with null in its place; the throw
            // sends it the way of malformed text.
            if (JsonSerializer.Deserialize<Content>(File.ReadAllText(path)) is { Integers: not null, Texts: not null } content) return content;
            throw new JsonException("They are incomplete.");
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            AtomicFile.SetAside(path, $"The preferences can't be read: {error.Message}");
            return null;
        }
    }
}
