using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords;

/// How features bind their controllers and views.
public static class ContainerBindingExtensions
{
    public static Binding BindController<TContract, T>(this Container container) where T : TContract => container.Bind<TContract, T>();

    public static Binding BindController<T>(this Container container) => container.Bind<T>();

    public static Binding BindSingleController<TContract, T>(this Container container) where T : TContract => container.Bind<TContract, T>().Single();

    /// A record of the scene's features. It stops listening to the storage and the server when the scene ends.
    public static Binding BindRepository<TContract, T>(this Container container) where T : TContract, IDisposable =>
        container.Bind<TContract, T>().Also<IDisposable>().Single();

    /// Every request gets the given view of the scene.
    public static Binding BindView<TView>(this Container container, TView instance, string? instanceId = null) where TView : IView =>
        container.Bind<TView>(instanceId).ToInstance(instance);

    /// Every view that is asked for anew is a copy of the template.
    public static Binding BindViewTemplate<TView>(this Container container, Template template, string? instanceId = null) where TView : IView =>
        container.Bind<ViewTemplate<TView>>(instanceId).ToInstance(new ViewTemplate<TView>(template));

    public static Container BindViewFromSceneObject<TView, T>(this Container container, SceneObject target) where T : Component, TView
    {
        container.Bind<TView, T>().ToComponentOf(target);
        return container;
    }
}
