/*
 * Collects the fields of a type and its base classes by recursion up to object.
 */
using System.Reflection;

namespace KestovarWords;

public static class TypeExtensions
{
    /// The base classes' fields first.
    public static List<FieldInfo> GetAllFields(this Type? type, BindingFlags flags)
    {
        if (type is null || type == typeof(object)) return [];
        // Private fields of a base class are found only on that class itself; DeclaredOnly keeps
        // inherited ones from appearing twice.
        return [.. type.BaseType.GetAllFields(flags), .. type.GetFields(flags | BindingFlags.DeclaredOnly)];
    }
}
