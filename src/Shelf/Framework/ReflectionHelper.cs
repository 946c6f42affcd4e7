using System.Reflection;
using Newtonsoft.Json;

namespace KestovarWords.Framework;

/// Reads and writes a member by the name that it has in JSON.
public static class ReflectionHelper
{
    /// The default for a member that is empty or missing.
    public static T? GetPropertyValueByJsonAlias<T, S>(S obj, string alias)
    {
        var value = Find<S>(alias) switch
        {
            FieldInfo field => field.GetValue(obj),
            PropertyInfo property => property.GetValue(obj),
            _ => null,
        };
        return value is null ? default : (T)value;
    }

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
