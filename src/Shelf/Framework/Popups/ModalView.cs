using KestovarWords.Collections;
using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Framework;

/// A window that can lie on a stack of others.
public interface IModal
{
    Component ModalObj { get; }

    /// Whether the player may close it.
    bool Dismissable { get; }

    bool HideWhenOtherModalShowsOnTop { get; }

    /// Does nothing while the window shows.
    void OnShow();

    /// False when it didn't show.
    bool OnHide();

    void OnDismiss();

    /// Whether the back key was meant for it.
    bool HandleBackButton();
}

/// Windows above each other. The topmost shows; what it has hidden returns when it goes.
public sealed class ModalView
{
    readonly List<IModal> _modals = [];

    public IModal? TopModal => _modals.Last();

    public int NumberOfModalsOnStack => _modals.Count;

    /// Also brings a window that lies further down to the top.
    public void Open(IModal modal)
    {
        _modals.Remove(modal);
        if (TopModal is { HideWhenOtherModalShowsOnTop: true } covered) covered.OnHide();
        _modals.Add(modal);
        Show(modal);
    }

    public bool DismissByUserRequest(IModal modal) => modal.Dismissable && ForceClose(modal);

    /// False when the window isn't on the stack.
    public bool ForceClose(IModal modal)
    {
        var wasOnTop = TopModal == modal;
        if (!_modals.Remove(modal)) return false;
        modal.OnDismiss();
        if (wasOnTop && TopModal is { HideWhenOtherModalShowsOnTop: true } next) Show(next);
        return true;
    }

    public void ForceDismissAll()
    {
        while (TopModal is { } top)
        {
            _modals.Remove(top);
            top.OnDismiss();
        }
    }

    public void HideTopModalIfOfAMatchingType(List<Type> types)
    {
        if (IsTopOneOf(types)) TopModal!.OnHide();
    }

    public void UnhideTopModalIfOfAMatchingType(List<Type> types)
    {
        if (IsTopOneOf(types)) Show(TopModal!);
    }

    bool IsTopOneOf(List<Type> types) => TopModal is { } top && types.Exists(type => type.IsInstanceOfType(top.ModalObj));

    static void Show(IModal modal)
    {
        modal.OnShow();
        modal.ModalObj.Transform.SetAsLastSibling();
    }
}

/// A view with windows of its own.
public abstract class BaseModals : BaseView
{
    public ModalView ModalView { get; } = new();

    protected MultiTemplateInstantiator ModalInstantiator => this.GetOrAddComponent<MultiTemplateInstantiator>();

    public bool CloseModalViaBackButton() => ModalView.TopModal?.HandleBackButton() ?? false;

    public void CloseAll() => ModalView.ForceDismissAll();

    public void SetModalTemplateDictionary(TemplateDictionary templates) => ModalInstantiator.TemplateDictionary = templates;

    protected bool Close(GenericModal modal) => modal.Wrapper is { } wrapper && ModalView.ForceClose(wrapper);
}
