using KestovarWords.Engine;
using Newtonsoft.Json;

namespace KestovarWords.Framework;

/// Writes floats with all their digits, and 1 for those that JSON has no number for.
public sealed class JsonFloatExporterOverride : JsonConverter<float>
{
    static readonly JsonSerializerSettings Everywhere = new() { Converters = [new JsonFloatExporterOverride()] };

    public override bool CanRead => false;

    /// From now on for all JSON that the game writes.
    public static void Register() => JsonConvert.DefaultSettings = static () => Everywhere;

    public override void WriteJson(JsonWriter writer, float value, JsonSerializer serializer)
    {
        if (float.IsNaN(value)) Log.Error("Serializing a float with a NAN value to json is not supported!");
        if (float.IsInfinity(value)) Log.Error("Serializing a float with a value of Infinity to json is not supported!");
        writer.WriteValue(float.IsFinite(value) ? (double)value : 1);
    }

    public override float ReadJson(JsonReader reader, Type objectType, float existingValue, bool hasExistingValue, JsonSerializer serializer) =>
        throw new NotSupportedException();
}
