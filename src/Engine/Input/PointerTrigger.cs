namespace KestovarWords.Engine;

/// Offers every pointer event of its object to whoever subscribes. It takes presses and drags even if nobody does.
public sealed class PointerTrigger : Component,
    IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit, IBeginDrag, IDrag, IEndDrag
{
    public event Action<PointerEvent>? Down, Up, Click, Enter, Exit, BeginDrag, Drag, EndDrag;

    void IPointerDown.OnPointerDown(PointerEvent pointer) => Down?.Invoke(pointer);
    void IPointerUp.OnPointerUp(PointerEvent pointer) => Up?.Invoke(pointer);
    void IPointerClick.OnPointerClick(PointerEvent pointer) => Click?.Invoke(pointer);
    void IPointerEnter.OnPointerEnter(PointerEvent pointer) => Enter?.Invoke(pointer);
    void IPointerExit.OnPointerExit(PointerEvent pointer) => Exit?.Invoke(pointer);
    void IBeginDrag.OnBeginDrag(PointerEvent pointer) => BeginDrag?.Invoke(pointer);
    void IDrag.OnDrag(PointerEvent pointer) => Drag?.Invoke(pointer);
    void IEndDrag.OnEndDrag(PointerEvent pointer) => EndDrag?.Invoke(pointer);
}
