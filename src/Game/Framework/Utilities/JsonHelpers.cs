using System.Reflection;
using Newtonsoft.Json;

namespace KestovarWords.Framework;

/// Reads and writes a member by the name that it has in JSON.
public static class ReflectionHelper
{
    public static T? GetPropertyValueByJsonAlias<T, S>(S obj, string alias) =>
        Find<S>(alias) switch
        {
            FieldInfo field => (T?)field.GetValue(obj),
            PropertyInfo property => (T?)property.GetValue(obj),
            _ => default,
        };

    public static bool SetPropertyValueByJsonAlias<T, S>(S obj, string alias, T value) where S : class
    {
        switch (Find<S>(alias))
        {
            case FieldInfo field: field.SetValue(obj, value); return true;
            case PropertyInfo property: property.SetValue(obj, value); return true;
            default: return false;
        }
    }

    static MemberInfo? Find<S>(string alias) =>
        typeof(S).GetFields().Concat<MemberInfo>(typeof(S).GetProperties())
            .FirstOrDefault(member => member.GetCustomAttribute<JsonPropertyAttribute>()?.PropertyName == alias);
}

/// Writes floats with all their digits, and 1 for those that JSON has no number for.
public sealed class JsonFloatExporterOverride : JsonConverter<float>
{
    static readonly JsonSerializerSettings Everywhere = new() { Converters = [new JsonFloatExporterOverride()] };

    public override bool CanRead => false;

    /// From now on for all JSON that the game writes.
    public static void Register() => JsonConvert.DefaultSettings = static () => Everywhere;

    public override void WriteJson(JsonWriter writer, float value, JsonSerializer serializer)
    {
        if (float.IsNaN(value)) Logging.Log.Exception("json", "Serializing a float with a NAN value to json is not supported!");
        if (float.IsInfinity(value)) Logging.Log.Exception("json", "Serializing a float with a value of Infinity to json is not supported!");
        writer.WriteValue(float.IsFinite(value) ? (double)value : 1);
    }

    public override float ReadJson(JsonReader reader, Type objectType, float existingValue, bool hasExistingValue, JsonSerializer serializer) =>
        throw new NotSupportedException();
}

/// The player's country. The game doesn't ask the device: it takes everybody for a reader of its one language.
public static class UserCountryDetector
{
    public static string GetUserCountryCode() => LocaleManager.DeviceLocale.Split('-')[1];
}
