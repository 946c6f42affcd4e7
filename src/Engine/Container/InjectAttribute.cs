namespace KestovarWords.Engine;

/// Marks a field or property that the container fills, or the constructor it uses where there are several.
/// With an identifier, also on a parameter, only the binding that carries it will do.
[AttributeUsage(AttributeTargets.Constructor | AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Parameter)]
public sealed class InjectAttribute(string? id = null) : Attribute
{
    public string? Id { get; } = id;
}
