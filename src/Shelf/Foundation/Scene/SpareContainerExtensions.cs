using KestovarWords.Engine;

namespace KestovarWords;

/// Bindings for whole families of classes.
public static class SpareContainerExtensions
{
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

    public static Container BindViewFromSceneObject<TView, T>(this Container container, SceneObject target) where T : Component, TView
    {
        container.Bind<TView, T>().ToComponentOf(target);
        return container;
    }
}
