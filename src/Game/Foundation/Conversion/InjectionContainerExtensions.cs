using KestovarWords.Engine;

namespace KestovarWords;

/// The application's services for objects that are made with new, and bindings for whole families of classes.
public static class InjectionContainerExtensions
{
    /// Set by whoever starts the game.
    public static Container? ApplicationContainer { get; set; }

    public static T Resolve<T>() =>
        (ApplicationContainer ?? throw new InvalidOperationException($"There is no application container to ask for {typeof(T).Name}.")).Resolve<T>();

    /// All classes of T's assembly that can stand for a T.
    public static IEnumerable<Type> GetAllAllAssignableTypes<T>() =>
        typeof(T).Assembly.GetTypes().Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(T)));

    public static List<Binding> RegisterAllAssignableFrom<T>(this Container container) =>
        [.. GetAllAllAssignableTypes<T>().Select(type => container.Bind(type))];

    public static void RegisterAllAssignableWithInterfacesFrom<T>(this Container container, Action<Binding>? postAction = null)
    {
        foreach (var type in GetAllAllAssignableTypes<T>())
        {
            var binding = type.GetInterfaces().Aggregate(container.Bind(type), (binding, contract) => binding.Also(contract));
            postAction?.Invoke(binding);
        }
    }
}
