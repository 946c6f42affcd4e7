using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// A template together with the class of the popup view that it builds.
public sealed record PopupTemplate(Type View, Template Template)
{
    public static PopupTemplate Of<TView>(Template template) where TView : BasePopupView => new(typeof(TView), template);

    /// The interface by which the popup's controller asks for its view: the most special of them.
    public Type Contract =>
        View.GetInterfaces().Where(contract => contract != typeof(IView) && contract.IsAssignableTo(typeof(IView)))
            .MaxBy(contract => contract.GetInterfaces().Length)
        ?? throw new InvalidOperationException($"{View.Name} has no view interface of its own.");
}

/// Brings popups to a scene. Each popup gets a new copy of its view.
public sealed class PopupSystemInstaller : InstallerComponent
{
    public Placeholder Placeholder { get; set; } = null!;
    public Fader Fader { get; set; } = null!;
    public IReadOnlyList<PopupTemplate> Views { get; set; } = [];

    public override void InstallBindings(Container container)
    {
        Fader.Object.SetActive(true);
        container.Bind<IPopupsManager, PopupsManager>().Also<IDisposable>().Single();
        container.Bind<IPlaceholder>().ToInstance(Placeholder);
        container.Bind<IFader>().ToInstance(Fader);
        foreach (var view in Views) container.Bind(view.Contract).To(view.View).ToComponentOfCopy(view.Template);
    }
}
