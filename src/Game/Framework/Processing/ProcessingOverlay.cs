using KestovarWords.Engine;

namespace KestovarWords.Framework;

public interface IProcessingOverlayView : IView
{
    void SetText(string text);
}

/// Covers the screen while the game waits for something that must not be interrupted.
public sealed class ProcessingOverlayView : BaseView, IProcessingOverlayView
{
    public Text Text { get; set; } = null!;

    public void SetText(string text) => Text.Content = text;
}

/// Shows an overlay until the handle is disposed. Each call has an overlay of its own.
public interface IShowOverlayCommand
{
    IDisposable ExecuteModal(string text = "");
}

public sealed class ShowProcessingOverlayCommand(IInstantiateViewCommand instantiateViewCommand, IUILayout placeholder) : IShowOverlayCommand
{
    public IDisposable ExecuteModal(string text = "")
    {
        var view = instantiateViewCommand.Execute<IProcessingOverlayView>();
        view.SetParent(placeholder.ProcessingPlaceholder, worldPositionStays: false);
        view.SetText(text);
        return new DisposableSource(view.Destroy);
    }
}

/// Keeps one overlay ready for work that waits again and again.
public interface IProcessingOverlayController : IController
{
    IDisposable Show(string text = "");
}

public sealed class ProcessingOverlayController : BaseController, IProcessingOverlayController
{
    readonly IProcessingOverlayView _view;
    readonly IUILayout _placeholder;

    public ProcessingOverlayController(IInstantiateViewCommand instantiateViewCommand, IUILayout placeholder)
    {
        _placeholder = placeholder;
        _view = instantiateViewCommand.Execute<IProcessingOverlayView>();
        _view.SetParent(placeholder.Pool, worldPositionStays: false);
    }

    public IDisposable Show(string text = "")
    {
        _view.SetText(text);
        _view.SetParent(_placeholder.ProcessingPlaceholder, worldPositionStays: false);
        return new DisposableSource(() => _view.SetParent(_placeholder.Pool, worldPositionStays: true));
    }

    protected override void OnDispose() => _view.Destroy();
}
