/*
 * Raises `Clicked` for a pointer click, but only while the control is interactable; subclasses can
 * override that.
 */
namespace KestovarWords.Engine;

/// Says when it was clicked.
public class Button : Selectable, IPointerClick
{
    public event Action? Clicked;

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (IsInteractable) Clicked?.Invoke();
    }

    public void ClearListeners() => Clicked = null;
}
