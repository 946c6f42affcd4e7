using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// Finds a view that lives in the scene.
public interface IGetViewCommand
{
    TView Execute<TView>(string? instanceId = null) where TView : IView;
}

public sealed class GetViewCommand(Container container) : IGetViewCommand
{
    public TView Execute<TView>(string? instanceId = null) where TView : IView => container.Resolve<TView>(instanceId);
}

/// Makes a new view from its template. Whoever asks for it owns it.
public interface IInstantiateViewCommand
{
    TView Execute<TView>(string? instanceId = null) where TView : class, IView;
    TView Execute<TView>(IView parent, bool worldPositionStays = false, string? instanceId = null) where TView : class, IView;
}

public sealed class InstantiateViewCommand(Container container) : IInstantiateViewCommand
{
    public TView Execute<TView>(string? instanceId = null) where TView : class, IView =>
        container.Resolve<ViewTemplate<TView>>(instanceId).Template.Instantiate<TView>(parent: null, container);

    public TView Execute<TView>(IView parent, bool worldPositionStays = false, string? instanceId = null) where TView : class, IView
    {
        var view = Execute<TView>(instanceId);
        view.SetParent(parent.Transform, worldPositionStays);
        return view;
    }
}

/// The template that is bound for a view's interface.
public sealed record ViewTemplate<TView>(Template Template) where TView : IView;
