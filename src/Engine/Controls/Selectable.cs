namespace KestovarWords.Engine;

public enum SelectableState
{
    Normal,
    Highlighted,
    Pressed,
    Disabled,
}

/// A control that can be pressed. It only knows its state; how that looks is up to who listens.
public class Selectable : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    bool _interactable = true, _over, _down;

    /// The part that shows the control's state.
    public Graphic? TargetGraphic { get; set; }

    public SelectableState State { get; private set; }

    public event Action<SelectableState>? StateChanged;

    public bool Interactable
    {
        get => _interactable;
        set
        {
            _interactable = value;
            RefreshState();
        }
    }

    /// Its own switch and those of the alpha groups above it.
    public bool IsInteractable => _interactable && AlphaGroup.IsInteractable(Transform);

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        _down = true;
        RefreshState();
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        _down = false;
        RefreshState();
    }

    public virtual void OnPointerEnter(PointerEvent pointer)
    {
        _over = true;
        RefreshState();
    }

    public virtual void OnPointerExit(PointerEvent pointer)
    {
        _over = false;
        RefreshState();
    }

    protected override void OnEnable() => RefreshState();

    protected override void OnDisable()
    {
        (_over, _down) = (false, false);
        RefreshState();
    }

    void RefreshState()
    {
        var state = !IsInteractable ? SelectableState.Disabled
            : _down && _over ? SelectableState.Pressed
            : _down || _over ? SelectableState.Highlighted
            : SelectableState.Normal;
        if (state == State) return;
        State = state;
        StateChanged?.Invoke(state);
    }
}
