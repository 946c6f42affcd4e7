using System.Reflection;

namespace KestovarWords.Tests;

/// Stands in for a part of the game that a test leaves out: takes every call, tells of it if asked to, and does nothing.
public class Bystander : DispatchProxy
{
    static readonly MethodInfo FinishedTask = typeof(Task).GetMethod(nameof(Task.FromResult))!;

    Action<object?>? _hear;

    public static T Of<T>() where T : class => (T)Of(typeof(T));

    public static object Of(Type contract, Action<object?>? hear = null)
    {
        var made = Create(contract, typeof(Bystander));
        ((Bystander)made)._hear = hear;
        return made;
    }

    protected override object? Invoke(MethodInfo? method, object?[]? arguments)
    {
        _hear?.Invoke(arguments?.FirstOrDefault());
        var result = method!.ReturnType;
        return result == typeof(Task) ? Task.CompletedTask
            : result.BaseType == typeof(Task) ? FinishedTask.MakeGenericMethod(result.GenericTypeArguments).Invoke(null, [null])
            : result.IsValueType && result != typeof(void) ? Activator.CreateInstance(result)
            : null;
    }
}
