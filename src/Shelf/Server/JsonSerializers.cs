namespace KestovarWords.Net;

/// How bodies are written. The game speaks JSON; the other numbers are those of older servers.
public enum SerializationType
{
    Json = 0,
    Binary = 1,
    Xml = 2,
    JsonGzip = 3,
}

/// Any thread may use it.
public interface IJsonSerializer
{
    string SerializeToString(object? record);
    TResult? DeserializeFromString<TResult>(string text);
    object? DeserializeFromString(string text, Type type);
}

public sealed class FullJsonSerializer : IJsonSerializer
{
    public string SerializeToString(object? record) => GameJson.Write(record);

    public TResult? DeserializeFromString<TResult>(string text) => GameJson.Read<TResult>(text);

    public object? DeserializeFromString(string text, Type type) => GameJson.Read(text, type);
}
