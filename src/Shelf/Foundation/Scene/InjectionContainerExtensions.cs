using KestovarWords.Engine;

namespace KestovarWords;

/// The application's services for objects that are made with new.
public static class InjectionContainerExtensions
{
    /// Serves where no game runs. A tool binds into it what it needs.
    public static Container StaticContainer { get; } = new("static");

    public static T Resolve<T>()
    {
        var container = Scenes.Active.Injector as Container ?? StaticContainer;
        // Each scene has a container of its own above the application's.
        while (container.Parent is { } parent) container = parent;
        return container.Resolve<T>();
    }
}
