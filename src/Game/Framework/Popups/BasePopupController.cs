namespace KestovarWords.Framework;

public interface IPopupController : IController
{
    /// Names the popup in the analytics while it is open.
    string PopupName { get; }
}

/// What all popup controllers share. The four hooks run each time the popup appears and disappears,
/// also when a newer popup covers it for a while.
public abstract class BasePopupControllerInternal(BasePopupView view) : BaseController, IPopupController
{
    public BasePopupView BaseView { get; } = view;

    public abstract string PopupName { get; }

    protected virtual Task OnOpenStart() => Task.CompletedTask;
    protected virtual Task OnOpenComplete() => Task.CompletedTask;
    protected virtual Task OnCloseStart() => Task.CompletedTask;
    protected virtual Task OnCloseComplete() => Task.CompletedTask;

    internal Task StartOpen() => WhileAlive(OnOpenStart);
    internal Task CompleteOpen() => WhileAlive(OnOpenComplete);
    internal Task StartClose() => WhileAlive(OnCloseStart);
    internal Task CompleteClose() => WhileAlive(OnCloseComplete);

    /// The scene can end in the middle of a movement.
    Task WhileAlive(Func<Task> hook) => IsControllerDead ? Task.CompletedTask : hook();
}

/// A popup without a result.
public abstract class BasePopupController(BasePopupView view) : BasePopupControllerInternal(view)
{
    internal event Action? CloseExecuted;

    protected void Close() => CloseExecuted?.Invoke();
}

public abstract class BasePopupController<T>(T view) : BasePopupController((BasePopupView)(object)view) where T : IView
{
    protected T ScreenView { get; } = view;
}

/// A popup that somebody waits for.
public abstract class BasePopupControllerWithResult<TResult>(BasePopupView view) : BasePopupControllerInternal(view)
{
    internal event Action<TResult>? CloseExecuted;

    protected void Close(TResult result) => CloseExecuted?.Invoke(result);
}

public abstract class BasePopupControllerWithResult<TView, TResult>(TView view)
    : BasePopupControllerWithResult<TResult>((BasePopupView)(object)view) where TView : IView
{
    protected TView PopupView { get; } = view;
}

/// The view of a question: shows what it is asked with, and tells the answer.
public interface IQuestionView<in TData, out TAnswer> : IView
{
    event Action<TAnswer>? CloseClick;
    void SetData(TData data);
}

/// A popup that shows its data and passes on what the player answers.
public abstract class QuestionPopupController<TView, TData, TAnswer> : BasePopupControllerWithResult<TView, TAnswer> where TView : IQuestionView<TData, TAnswer>
{
    readonly TData _data;

    protected QuestionPopupController(TView view, TData data) : base(view)
    {
        _data = data;
        Listen(() => PopupView.CloseClick += Close, () => PopupView.CloseClick -= Close);
    }

    protected override Task OnOpenStart()
    {
        PopupView.SetData(_data);
        return Task.CompletedTask;
    }
}
