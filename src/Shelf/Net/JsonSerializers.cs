using Newtonsoft.Json;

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

/// For amounts of money: two places, halves away from zero.
public sealed class DecimalFormatJsonConverter : JsonConverter<decimal>
{
    const int NumberOfDecimals = 2;

    public override bool CanRead => false;

    public override void WriteJson(JsonWriter writer, decimal value, JsonSerializer serializer) =>
        writer.WriteValue(decimal.Round(value, NumberOfDecimals, MidpointRounding.AwayFromZero));

    public override decimal ReadJson(JsonReader reader, Type objectType, decimal existingValue, bool hasExistingValue, JsonSerializer serializer) =>
        throw new NotSupportedException("Unnecessary because CanRead is false. The type will skip the converter.");
}
