namespace KestovarWords.Engine;

/// A mistake in the bindings or in what a type asks for.
public sealed class ContainerException(string message) : InvalidOperationException(message);

static class TypeNames
{
    /// The name as it stands in code: `IDictionary<String, Int32>`.
    public static string Readable(this Type type) =>
        type.IsArray ? $"{type.GetElementType()!.Readable()}[]"
        : !type.IsGenericType ? type.Name
        : $"{type.Name.Split('`')[0]}<{string.Join(", ", type.GetGenericArguments().Select(Readable))}>";
}
