using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Data;

public enum DataType
{
    /// What the server configures, in the folder "Balance".
    Static = 0,

    /// What the player has done, in the folder "Progress".
    Dynamic = 1,
}

/// An object that names its own file.
public interface IStorableObject
{
    DataType DataType { get; }
    string FileName { get; }
}

/// Keeps each record as one small enciphered file.
public interface IDataStorage
{
    /// The stored record, or the one that comes with the game.
    bool TryLoad<T>(out T? data, DataType type, string fileName) where T : class;

    void Save<T>(T data, DataType type, string fileName) where T : class;
    bool TryLoad(IStorableObject destination);
    void Save(IStorableObject source);
    bool Contains(IStorableObject source);
    bool Contains(DataType type, string fileName);

    /// A record was found damaged, and nobody has asked for a copy of it since.
    bool IsDamaged(DataType type, string fileName);

    void ForgetDamage(DataType type, string fileName);

    /// The player's files were deleted, but for the named ones: whoever holds a record goes back to the one that comes with the game.
    event Action<IReadOnlySet<string>>? Erased;

    void ReportErased(params string[] keptFileNames);
}

public sealed class DataStorage : IDataStorage
{
    const string StaticSubFolder = "Balance";
    const string DynamicSubFolder = "Progress";
    const string LeftOverMark = "refdata-";
    const string LostMark = ".lost";

    readonly IApplicationSupport _applicationSupport;
    readonly IDefaultDataLoader _defaultDataLoader;

    public event Action<IReadOnlySet<string>>? Erased;

    public DataStorage(IApplicationSupport applicationSupport, IDefaultDataLoader defaultDataLoader)
    {
        _applicationSupport = applicationSupport;
        _defaultDataLoader = defaultDataLoader;
        try
        {
            RecordWriter.Recover();
            foreach (var folder in (ReadOnlySpan<string>)[GetFolder(DataType.Static), GetFolder(DataType.Dynamic)])
            {
                if (File.Exists(folder)) AtomicFile.SetAside(folder, "There is a file in the place of a folder.");
                AtomicFile.CreateFolder(folder);
            }
            foreach (var leftOver in Directory.GetFiles(applicationSupport.PersistentDataPath, $"*{LeftOverMark}*")) File.Delete(leftOver);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Every record has a default, and is written as soon as that works.
            Log.Exception(error);
        }
    }

    public bool TryLoad<T>(out T? data, DataType type, string fileName) where T : class
    {
        var path = GetPath(type, fileName);
        try
        {
            if (ReadJson(path) is { } json)
            {
                data = GameJson.Read<T>(json)!;
                return true;
            }
        }
        catch (Exception error)
        {
            // It no longer counts as stored, so that no default record replaces the server's copy.
            AtomicFile.SetAside(path, $"Seems to be old data with old id types are in the stock ({error.Message})");
            MarkAsLost(path);
        }
        data = _defaultDataLoader.Load<T>(type, fileName);
        return data is not null;
    }

    public void Save<T>(T data, DataType type, string fileName) where T : class => Write(data, GetPath(type, fileName));

    public bool TryLoad(IStorableObject destination)
    {
        var path = GetPath(destination.DataType, destination.FileName);
        if (ReadJson(path) is not { } json) return false;
        GameJson.Fill(json, destination);
        return true;
    }

    public void Save(IStorableObject source) => Write(source, GetPath(source.DataType, source.FileName));

    public bool Contains(IStorableObject source) => Contains(source.DataType, source.FileName);

    public bool Contains(DataType type, string fileName) => GetPath(type, fileName) is var path && (RecordWriter.GetUnwritten(path) is not null || File.Exists(path));

    public bool IsDamaged(DataType type, string fileName) => File.Exists(GetPath(type, fileName) + LostMark);

    public void ForgetDamage(DataType type, string fileName) => File.Delete(GetPath(type, fileName) + LostMark);

    public void ReportErased(params string[] keptFileNames) => Erased?.Invoke(keptFileNames.ToHashSet());

    /// None when the record was never stored.
    static string? ReadJson(string path)
    {
        var text = RecordWriter.GetUnwritten(path);
        if (text is null && !Path.Exists(path)) return null;
        var json = RecordCipher.Decipher(text ?? File.ReadAllText(path));
        // What a crashed machine or a careless tool leaves behind would pass for a player who owns nothing.
        return json.Trim().Trim('\0', '{', '}', ' ', '\r', '\n', '\t') is "" or "null" ? throw new InvalidDataException("It is empty.") : json;
    }

    /// The record's owner learns from the mark that the server may have a better one.
    static void MarkAsLost(string path)
    {
        try
        {
            File.Create(path + LostMark).Dispose();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, path);
        }
    }

    static void Write(object data, string path) => RecordWriter.Write(path, RecordCipher.Encipher(GameJson.Write(data)));

    string GetPath(DataType type, string fileName) => Path.Combine(GetFolder(type), fileName + ".json");

    string GetFolder(DataType type) => type switch
    {
        DataType.Static => Path.Combine(_applicationSupport.PersistentDataPath, StaticSubFolder),
        DataType.Dynamic => Path.Combine(_applicationSupport.PersistentDataPath, DynamicSubFolder),
        _ => _applicationSupport.PersistentDataPath,
    };
}

public interface IDefaultDataLoader
{
    /// None when the game comes without such a record.
    T? Load<T>(DataType type, string fileName) where T : class;
}

/// Reads the records with which the game begins.
public sealed class DefaultDataLoader : IDefaultDataLoader
{
    public T? Load<T>(DataType type, string fileName) where T : class
    {
        var folder = type switch
        {
            DataType.Static => "DefaultData/Balance",
            DataType.Dynamic => "DefaultData/Progress",
            _ => "DefaultData",
        };
        return Resources.LoadText($"{folder}/{fileName}") is { } json ? GameJson.Read<T>(json) : null;
    }
}
