using KestovarWords.Engine;

namespace KestovarWords;

/// The application's services for objects that are made with new.
public static class InjectionContainerExtensions
{
    /// Set by whoever starts the game.
    public static Container? ApplicationContainer { get; set; }

    public static T Resolve<T>() =>
        (ApplicationContainer ?? throw new InvalidOperationException($"There is no application container to ask for {typeof(T).Name}.")).Resolve<T>();
}
