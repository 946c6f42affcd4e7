using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords;

/// How features bind their controllers and views.
public static class ContainerBindingExtensions
{
    public static Binding BindController<TContract, T>(this Container container) where T : TContract => container.Bind<TContract, T>();

    public static Binding BindController<T>(this Container container) => container.Bind<T>();

    public static Binding BindSingleController<TContract, T>(this Container container) where T : TContract => container.Bind<TContract, T>().Single();

    /// A screen that fills the window while the game is in the given state.
    public static Binding BindScreen<TContract, T>(this Container container, GameState state)
        where TContract : IControllerWithResult<GameStateResult> where T : TContract
    {
        container.Bind<GameScreen>().ToInstance(new GameScreen(state, typeof(TContract)));
        return container.BindController<TContract, T>();
    }

    /// The screen that follows a level with a result of the given kind. It finds the result in the data bucket, as exactly this type.
    public static Binding BindSummaryScreen<TContract, T, TResult>(this Container container)
        where TContract : IControllerWithResult<GameStateResult> where T : TContract
    {
        container.Bind<SummaryScreen>().ToInstance(
            new SummaryScreen(typeof(TContract), typeof(TResult), static (bucket, result) => bucket.Put((TResult)result)));
        return container.BindController<TContract, T>();
    }

    /// Every request gets the given view of the scene.
    public static Binding BindView<TView>(this Container container, TView instance, string? instanceId = null) where TView : IView =>
        container.Bind<TView>(instanceId).ToInstance(instance);

    /// Every view that is asked for anew is a copy of the template.
    public static Binding BindViewTemplate<TView>(this Container container, Template template, string? instanceId = null) where TView : IView =>
        container.Bind<ViewTemplate<TView>>(instanceId).ToInstance(new ViewTemplate<TView>(template));

    /// A popup of a feature: each opening gets a controller and a copy of the template of its own.
    public static void BindPopup<TContract, T, TView>(this Container container, Template template) where T : TContract where TView : BasePopupView
    {
        container.BindController<TContract, T>();
        container.Bind(ViewContract(typeof(TView))).To<TView>().ToComponentOfCopy(template);
    }

    /// The interface by which a popup's controller asks for its view: the most special of them.
    static Type ViewContract(Type view) =>
        view.GetInterfaces().Where(contract => contract != typeof(IView) && contract.IsAssignableTo(typeof(IView)))
            .MaxBy(contract => contract.GetInterfaces().Length)
        ?? throw new InvalidOperationException($"{view.Name} has no view interface of its own.");
}
