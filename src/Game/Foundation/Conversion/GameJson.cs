using Newtonsoft.Json;

namespace KestovarWords;

/// The one way in which records become JSON: members by their exact names, nothing left out, and nothing that could name a type.
public static class GameJson
{
    static readonly JsonSerializerSettings Settings = new()
    {
        DateParseHandling = DateParseHandling.None,
        FloatParseHandling = FloatParseHandling.Decimal,
        TypeNameHandling = TypeNameHandling.None,
    };

    public static string Write(object? record) => JsonConvert.SerializeObject(record, Settings);

    public static T? Read<T>(string json) => JsonConvert.DeserializeObject<T>(json, Settings);

    public static object? Read(string json, Type type) => JsonConvert.DeserializeObject(json, type, Settings);

    /// Fills an existing object; what the text leaves out stays as it is.
    public static void Fill(string json, object record) => JsonConvert.PopulateObject(json, record, Settings);
}
