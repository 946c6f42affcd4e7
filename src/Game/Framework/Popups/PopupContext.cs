using KestovarWords.Engine;

namespace KestovarWords.Framework;

public interface IControllerContainer<out T>
{
    T GetController();
}

/// The stages of a popup's life, for those who wait for them.
public interface IPopupFlow
{
    Task WaitForOpenStartAsync();
    Task WaitForOpenCompleteAsync();
    Task WaitForCloseStartAsync();
    Task WaitForCloseCompleteAsync();
}

/// A popup as the one who opened it sees it.
public interface IPopupContext<out T> : IControllerContainer<T>, IPopupFlow
{
    /// Shows the popup above the others without hiding them. Say it right after opening.
    IPopupContext<T> AsOverlay();

    /// The popup opens by itself: it hears no press that was meant for what lies below. Say it right after opening.
    IPopupContext<T> AsUnasked();

    void ExecuteClose();
}

public interface IPopupContextWithResult<out TController, TResult> : IControllerContainer<TController>, IPopupFlow
{
    Task<TResult?> WaitForResult();

    /// Shows the popup above the others without hiding them. Say it right after opening.
    IPopupContextWithResult<TController, TResult> AsOverlay();

    /// The popup opens by itself: it hears no press that was meant for what lies below. Say it right after opening.
    IPopupContextWithResult<TController, TResult> AsUnasked();

    void ExecuteClose(TResult result);
}

/// Where a popup is on its way. The popup manager alone moves it on.
enum PopupState
{
    Requested,
    Opening,
    Visible,
    Covered,
    Closed,
}

/// Joins a popup's controller and view and takes them through their steps.
public abstract class BaseContext : IPopupFlow
{
    readonly IPlaceholder _placeholder;
    readonly PopupStage _openStart = new(), _openComplete = new(), _closeStart = new(), _closeComplete = new();

    /// Asks the popup manager to close the popup.
    public event Action? CloseExecuted;

    public BasePopupControllerInternal ControllerInternal { get; }

    public bool IsOverlay { get; private set; }

    public bool IsUnasked { get; protected set; }

    internal PopupState State { get; set; }

    /// A popup closes once, however often it is asked to.
    internal bool CloseRequested { get; set; }

    BasePopupView View => ControllerInternal.BaseView;

    protected BaseContext(BasePopupControllerInternal controller, IPlaceholder placeholder)
    {
        ControllerInternal = controller;
        _placeholder = placeholder;
        // A popup with a canvas of its own would be seen before its turn.
        View.SetParent(placeholder.Pool);
    }

    public Task WaitForOpenStartAsync() => _openStart.WaitAsync();
    public Task WaitForOpenCompleteAsync() => _openComplete.WaitAsync();
    public Task WaitForCloseStartAsync() => _closeStart.WaitAsync();
    public Task WaitForCloseCompleteAsync() => _closeComplete.WaitAsync();

    public void ExecuteClose() => CloseExecuted?.Invoke();

    /// A popup that is already on its way keeps its layer.
    protected void SetAsOverlay() => IsOverlay |= State == PopupState.Requested;

    /// Puts the popup into its layer, where nobody sees it yet.
    internal void Enter() => View.SetParent(IsOverlay ? _placeholder.OverlayLayerPlaceholder : _placeholder.DefaultLayerPlaceholder);

    internal async Task OpenAsync()
    {
        _openStart.Reach();
        await ShowAsync();
        _openComplete.Reach();
    }

    internal async Task ShowAsync()
    {
        await ControllerInternal.StartOpen();
        await View.OpenAnimation();
        await ControllerInternal.CompleteOpen();
    }

    /// Whatever fails on the way, the popup leaves the screen.
    internal async Task HideAsync()
    {
        try
        {
            await TaskUtils.RunSequentially(ControllerInternal.StartClose, View.CloseAnimation, ControllerInternal.CompleteClose);
        }
        finally
        {
            View.SetParent(_placeholder.Pool);
        }
    }

    internal async Task CloseAsync()
    {
        _closeStart.Reach();
        try
        {
            await HideAsync();
        }
        finally
        {
            End();
        }
    }

    /// The end of a popup, also of one that never came to show itself.
    internal void End()
    {
        View.Destroy();
        try
        {
            ControllerInternal.Dispose();
        }
        finally
        {
            foreach (var stage in Stages) stage.Reach();
            DeliverResult();
        }
    }

    /// The scene is gone, and the popup with it: whoever waits goes on, cancelled.
    internal virtual void Cancel()
    {
        foreach (var stage in Stages) stage.Cancel();
    }

    PopupStage[] Stages => [_openStart, _openComplete, _closeStart, _closeComplete];

    private protected virtual void DeliverResult() { }
}

public abstract class BasePopupContext<T>(T controller, IPlaceholder placeholder) : BaseContext(Internal(controller), placeholder), IControllerContainer<T>
{
    public virtual T GetController() => controller;

    protected static Exception WrongBase => new InvalidOperationException($"Object of type {typeof(T).FullName} not inherit Controller");

    static BasePopupControllerInternal Internal(T controller) => controller as BasePopupControllerInternal ?? throw WrongBase;
}

public sealed class PopupContext<T> : BasePopupContext<T>, IPopupContext<T>
{
    public PopupContext(T controller, IPlaceholder placeholder) : base(controller, placeholder)
    {
        if (controller is not BasePopupController popup) throw WrongBase;
        popup.CloseExecuted += ExecuteClose;
    }

    public IPopupContext<T> AsOverlay()
    {
        SetAsOverlay();
        return this;
    }

    public IPopupContext<T> AsUnasked()
    {
        IsUnasked = true;
        return this;
    }
}

public sealed class PopupContextWithResult<TController, TResult> : BasePopupContext<TController>, IPopupContextWithResult<TController, TResult>
{
    readonly TaskCompletionSource<TResult?> _completionSource = new();
    TResult? _result;

    public PopupContextWithResult(TController controller, IPlaceholder placeholder) : base(controller, placeholder)
    {
        if (controller is not BasePopupControllerWithResult<TResult> popup) throw WrongBase;
        popup.CloseExecuted += ExecuteClose;
    }

    public Task<TResult?> WaitForResult() => _completionSource.Task;

    public IPopupContextWithResult<TController, TResult> AsOverlay()
    {
        SetAsOverlay();
        return this;
    }

    public IPopupContextWithResult<TController, TResult> AsUnasked()
    {
        IsUnasked = true;
        return this;
    }

    /// The result that was given last before the popup has closed is the one delivered.
    public void ExecuteClose(TResult result)
    {
        _result = result;
        ExecuteClose();
    }

    internal override void Cancel()
    {
        base.Cancel();
        _completionSource.TrySetCanceled();
    }

    private protected override void DeliverResult() => _completionSource.TrySetResult(_result);
}

/// A moment in a popup's life. Those who wait for it go on in the frame after it; who comes late goes on at once.
sealed class PopupStage
{
    readonly TaskCompletionSource _reached = new();

    public void Reach() => _reached.TrySetResult();

    public void Cancel() => _reached.TrySetCanceled();

    public async Task WaitAsync()
    {
        if (_reached.Task.IsCompleted) return;
        await _reached.Task;
        await Frames.Next();
    }
}
