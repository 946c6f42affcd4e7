/*
 * Joins a window, its place on a stack and its animations. InitializeWrapper must come first: it
 * makes the AnimatedModal that stands for the window and keeps the function that takes it off.
 * Showing, hiding and dismissing arrive at that wrapper, which starts the animator and reports
 * each stage back to the window, where subclasses override the hooks. Clips end by calling
 * FinishedAnimating, which runs the step left waiting.
 */
using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Framework;

/// One window of a stack, with its close buttons.
public class GenericModal : Component
{
    /// <summary>
    /// Inactive before the first show and after a dismissal. Hidden begins with the hiding
    /// animation, also on the way to a dismissal.
    /// </summary>
    public enum ModalDisplayState
    {
        Inactive = 0,
        Shown = 1,
        Hidden = 2,
    }

    Func<bool>? _dismissAction;
    Action? _onDismissedCallback;
    Action? _closeAndBackButtonAction;

    public ModalContentAnimator Animator { get; set; } = null!;

    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];

    public ModalDisplayState DisplayState { get; private set; }

    public bool IsShowing => DisplayState == ModalDisplayState.Shown;

    /// The player may not close it.
    public bool BlockDismiss { get; set; }

    /// Stands for the window on the stack.
    public IModal? Wrapper { get; private set; }

    public virtual bool HideWhenOtherModalShowsOnTop => true;

    public virtual bool Dismissable => !BlockDismiss;

    /// Before it is opened for the first time. The given function takes it off its stack.
    public void InitializeWrapper(Func<IModal, bool> dismiss)
    {
        var wrapper = new AnimatedModal(this);
        (Wrapper, _dismissAction) = (wrapper, () => dismiss(wrapper));
        // Comes last, so that a subclass finds Wrapper already set.
        OnInitialized();
    }

    public void Dismiss(Action? onDismissed = null)
    {
        // Set before dismissing, because a window that is already hidden ends its dismissal at
        // once. Without an argument it clears an earlier callback.
        _onDismissedCallback = onDismissed;
        _dismissAction?.Invoke();
    }

    public void Hide()
    {
        // Only the wrapper's OnShow leads to Shown, so Wrapper exists here.
        if (IsShowing) Wrapper!.OnHide();
    }

    public void UnHide()
    {
        // A window never opened, or already dismissed, stays closed.
        if (DisplayState == ModalDisplayState.Hidden) Wrapper!.OnShow();
    }

    public void SetCloseAndBackButtonAction(Action action)
    {
        _closeAndBackButtonAction = action;
        // Reaches only the buttons in CloseButtons now, so set those first.
        foreach (var button in CloseButtons) button.SetAction(action);
    }

    public void ClearDismissCallback() => _onDismissedCallback = null;

    public bool HandleBackButton() => Dismissable && _closeAndBackButtonAction.SafeInvoke();

    protected virtual void OnInitialized() { }
    protected virtual void BeforeShow() { }
    protected virtual void OnShowComplete() { }
    protected virtual void BeforeHide() { }
    protected virtual void OnHideComplete() { }

    internal void StartShow()
    {
        DisplayState = ModalDisplayState.Shown;
        BeforeShow();
    }

    internal void CompleteShow() => OnShowComplete();

    internal void StartHide()
    {
        DisplayState = ModalDisplayState.Hidden;
        BeforeHide();
    }

    internal void CompleteHide() => OnHideComplete();

    internal void EndDismissal()
    {
        // The state changes first, so the callback finds the window Inactive.
        DisplayState = ModalDisplayState.Inactive;
        _onDismissedCallback?.Invoke();
    }
}

/// Lets a window come and go on its stack with its animations.
public sealed class AnimatedModal(GenericModal modal) : IModal
{
    /// <summary>
    /// Whether the window is meant to be seen. It turns false when hiding begins, while the object
    /// stays active until the animation ends.
    /// </summary>
    bool _open;

    public Component ModalObj => modal;

    public bool Dismissable => modal.Dismissable;

    public bool HideWhenOtherModalShowsOnTop => modal.HideWhenOtherModalShowsOnTop;

    public bool HandleBackButton() => modal.HandleBackButton();

    public void OnShow()
    {
        if (_open) return;
        _open = true;
        // Still active when it is reopened during its hiding animation.
        if (modal.Object.Active)
        {
            modal.Animator.Show(modal.CompleteShow);
        }
        else
        {
            // An animator begins with the show when its object wakes.
            modal.Animator.SetOnFinishedAnimating(modal.CompleteShow);
            modal.Object.SetActive(true);
        }
        modal.StartShow();
    }

    public bool OnHide()
    {
        if (!_open) return false;
        Leave(null);
        return true;
    }

    public void OnDismiss()
    {
        // A window already hidden has no animation to wait for, so its dismissal ends directly.
        if (_open) Leave(modal.EndDismissal);
        else modal.EndDismissal();
    }

    void Leave(Action? afterwards)
    {
        _open = false;
        modal.StartHide();
        modal.Animator.Hide(() =>
        {
            // It may have been opened again meanwhile.
            if (!_open)
            {
                modal.Object.SetActive(false);
                modal.CompleteHide();
            }
            // Comes after the object is switched off, so the dismissal callback runs once the
            // window is gone.
            afterwards?.Invoke();
        });
    }
}

/// Plays a window's coming and going. The clips call FinishedAnimating at their end.
public class ModalContentAnimator : Component
{
    /// <summary>
    /// Holds one step at a time: a new Show or Hide replaces the one still waiting, which then
    /// isn't called.
    /// </summary>
    Action? _onFinishedAnimating;

    public Animator Animator { get; set; } = null!;

    public float TotalTime => Animator.TotalTime();

    public virtual void Show(Action? onComplete) => Play("PopIn", onComplete);

    public virtual void Hide(Action? onComplete) => Play("Hide", onComplete);

    public void SetOnFinishedAnimating(Action? onComplete) => _onFinishedAnimating = onComplete;

    public void FinishedAnimating() => _onFinishedAnimating?.Invoke();

    void Play(string trigger, Action? onComplete)
    {
        // Set before the trigger, so that the end of the new clip finds its own step.
        _onFinishedAnimating = onComplete;
        Animator.SetTrigger(trigger);
    }
}
