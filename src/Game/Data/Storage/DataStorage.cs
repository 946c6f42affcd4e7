using KestovarWords.Engine;
using KestovarWords.Framework;
using Newtonsoft.Json;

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

    /// The player's files were deleted, but for the named ones: whoever holds a record goes back to the one that comes with the game.
    event Action<IReadOnlySet<string>>? Erased;

    void ReportErased(params string[] keptFileNames);
}

public sealed class DataStorage : IDataStorage
{
    const string StaticSubFolder = "Balance";
    const string DynamicSubFolder = "Progress";
    const string LeftOverMark = "refdata-";

    readonly IApplicationSupport _applicationSupport;
    readonly IDefaultDataLoader _defaultDataLoader;

    public event Action<IReadOnlySet<string>>? Erased;

    public DataStorage(IApplicationSupport applicationSupport, IDefaultDataLoader defaultDataLoader)
    {
        _applicationSupport = applicationSupport;
        _defaultDataLoader = defaultDataLoader;
        Directory.CreateDirectory(GetFolder(DataType.Static));
        Directory.CreateDirectory(GetFolder(DataType.Dynamic));
        foreach (var leftOver in Directory.GetFiles(applicationSupport.PersistentDataPath, $"*{LeftOverMark}*")) File.Delete(leftOver);
    }

    public bool TryLoad<T>(out T? data, DataType type, string fileName) where T : class
    {
        var path = GetPath(type, fileName);
        RecordWriter.Finish(path);
        if (File.Exists(path))
        {
            try
            {
                data = GameJson.Read<T>(ReadJson(path));
                return data is not null;
            }
            catch (Exception error) when (error is JsonException or InvalidDataException)
            {
                Log.Warning("Seems to be old data with old id types are in the stock");
                SetAside(path);
            }
        }
        data = _defaultDataLoader.Load<T>(type, fileName);
        return data is not null;
    }

    public void Save<T>(T data, DataType type, string fileName) where T : class => Write(data, GetPath(type, fileName));

    public bool TryLoad(IStorableObject destination)
    {
        var path = GetPath(destination.DataType, destination.FileName);
        RecordWriter.Finish(path);
        if (!File.Exists(path)) return false;
        GameJson.Fill(ReadJson(path), destination);
        return true;
    }

    public void Save(IStorableObject source) => Write(source, GetPath(source.DataType, source.FileName));

    public bool Contains(IStorableObject source) => Contains(source.DataType, source.FileName);

    public bool Contains(DataType type, string fileName) => GetPath(type, fileName) is var path && (RecordWriter.IsWriting(path) || File.Exists(path));

    public void ReportErased(params string[] keptFileNames) => Erased?.Invoke(keptFileNames.ToHashSet());

    /// A damaged file no longer counts as stored, so that no default record replaces the server's copy.
    public static void SetAside(string path) => File.Move(path, path + ".damaged", overwrite: true);

    static string ReadJson(string path)
    {
        var text = File.ReadAllText(path);
        if (text.Length == 0) throw new InvalidDataException($"{path} is empty.");
        return RecordCipher.Decipher(text);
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
