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
        if (JToken.Load(reader) is not JObject slots) return [];
        var data = new Dictionary<GameDataId, object?>();
        foreach (var (name, record) in slots)
            if (Enum.TryParse<GameDataId>(name, out var id))
                data[id] = Read(id, record, serializer);
        return data;
    }

    public override void WriteJson(JsonWriter writer, Dictionary<GameDataId, object?>? value, JsonSerializer serializer) =>
        throw new NotSupportedException();

    /// What isn't of its slot's kind stays as it came: only the one who asks for it shall hear of the error.
    static object? Read(GameDataId id, JToken? record, JsonSerializer serializer)
    {
        if (record is null or { Type: JTokenType.Null }) return null;
        try
        {
            return Records.Value.TryGetValue(id, out var type) ? record.ToObject(type, serializer) : record;
        }
        catch (JsonException)
        {
            return record;
        }
    }
}
