using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace KestovarWords.Data;

/// Makes each record of a reply at once, on the thread that reads the reply: later, the seasons alone would cost the player some frames.
sealed class RecordsBySlotConverter : JsonConverter<Dictionary<GameDataId, object?>>
{
    static readonly Lazy<Dictionary<GameDataId, Type>> Records = new(() => typeof(IGameDataId).Assembly.GetTypes()
        .Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IGameDataId)))
        .ToDictionary(type => ((IGameDataId)Activator.CreateInstance(type)!).GameDataId));

    public override bool CanWrite => false;

    public override Dictionary<GameDataId, object?>? ReadJson(
        JsonReader reader, Type objectType, Dictionary<GameDataId, object?>? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        var data = new Dictionary<GameDataId, object?>();
        if (reader.TokenType != JsonToken.StartObject)
        {
            reader.Skip();
            return data;
        }
        while (reader.Read() && reader.TokenType == JsonToken.PropertyName)
        {
            var isKnown = Enum.TryParse<GameDataId>((string)reader.Value!, out var id);
            reader.Read();
            if (isKnown) data[id] = Read(id, reader);
            else reader.Skip();
        }
        return data;
    }

    public override void WriteJson(JsonWriter writer, Dictionary<GameDataId, object?>? value, JsonSerializer serializer) =>
        throw new NotSupportedException();

    /// What isn't of its slot's kind stays as it came: only the one who asks for it shall hear of the error.
    static object? Read(GameDataId id, JsonReader reader)
    {
        if (reader.TokenType == JsonToken.Null) return null;
        // As a text it costs one object: with one for each value, collecting them would hold up the game.
        var record = JRaw.Create(reader);
        try
        {
            return Records.Value.TryGetValue(id, out var type) ? GameJson.Read((string)record.Value!, type) : record;
        }
        catch (JsonException)
        {
            return record;
        }
    }
}
