using System.Globalization;
using System.Reflection;

namespace KestovarWords;

/// Loose conversion of values from outside, and questions about types.
public static class SpareTypeExtensions
{
    public static T? To<T>(this object? value) => value.To<T?>(default);

    /// 0 for object itself.
    public static int GetBaseTypesCount(this Type type)
    {
        var count = 0;
        for (var at = type.BaseType; at is not null; at = at.BaseType) count++;
        return count;
    }

    /// The default for what can't be converted. Enumerations convert into each other by the names of their members.
    public static T To<T>(this object? value, T defaultValue)
    {
        if (value is null) return defaultValue;
        if (value is T same) return same;
        if (typeof(T) == typeof(string)) return (T)(object)value.ToString()!;
        var target = Nullable.GetUnderlyingType(typeof(T)) ?? typeof(T);
        if (target.IsEnum)
        {
            // What is no number at all is a mistake of the caller, unlike a member that the target doesn't have.
            Convert.ChangeType(value, Enum.GetUnderlyingType(target), CultureInfo.InvariantCulture);
            return Enum.TryParse(target, Convert.ToString(value, CultureInfo.InvariantCulture), out var member) ? (T)member : defaultValue;
        }
        try
        {
            return (T)Convert.ChangeType(value, target, CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is InvalidCastException or FormatException or OverflowException or ArgumentException)
        {
            return defaultValue;
        }
    }

    /// The game's classes that carry the attribute.
    public static IEnumerable<Type> GetTypesWithAttribute(Type attribute) =>
        typeof(App.GameApplication).Assembly.GetTypes().Where(type => type.IsDefined(attribute, inherit: true));

    public static Type? GetTypeWithAttribute<TAttribute>(Func<TAttribute, bool> pred) where TAttribute : Attribute =>
        GetTypesWithAttribute(typeof(TAttribute)).FirstOrDefault(type => type.GetCustomAttributes<TAttribute>(inherit: true).Any(pred));
}

public static class EnumExtensions
{
    /// Any number that fits the enumeration's width counts, whether or not it has a name.
    public static bool TryParseToEnum<T>(this int intValue, out T result) where T : struct, Enum => ((long)intValue).TryParseToEnum(out result);

    public static bool TryParseToEnum<T>(this long intValue, out T result) where T : struct, Enum =>
        Enum.TryParse(intValue.ToString(CultureInfo.InvariantCulture), out result);
}
