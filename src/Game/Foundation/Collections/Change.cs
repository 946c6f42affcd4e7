
namespace KestovarWords;

/// A counter before and after.
public readonly record struct Change<T>(T OldValue, T NewValue)
{
    public static Change<T> None(T value) => new(value, value);
}
