namespace KestovarWords.Engine;

/// A switch. In a group, switching one on switches the others off.
public class Toggle : Selectable, IPointerClick
{
    bool _isOn;
    ToggleGroup? _group;

    /// Shown while the toggle is on.
    public SceneObject? Mark
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    }

    /// Takes the mark's place while the toggle is off.
    public SceneObject? OffMark
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    }

    public event Action<bool>? ValueChanged;

    public bool IsOn { get => _isOn; set => Set(value, notify: true); }

    public ToggleGroup? Group
    {
        get => _group;
        set
        {
            _group?.Members.Remove(this);
            _group = value;
            if (value == null) return;
            value.Members.Add(this);
            if (_isOn) value.SwitchOthersOff(this, notify: true);
        }
    }

    public void SetWithoutNotify(bool isOn) => Set(isOn, notify: false);

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (IsInteractable) IsOn = !IsOn;
    }

    protected void RaiseValueChanged() => ValueChanged?.Invoke(_isOn);

    protected override void OnDestroy() => _group?.Members.Remove(this);

    internal void Set(bool isOn, bool notify)
    {
        if (isOn == _isOn) return;
        // The last one of a group stays on when it is clicked.
        if (!isOn && _group is { AllowsNone: false } group && !group.Members.Exists(member => member != this && member._isOn)) return;
        _isOn = isOn;
        if (isOn && _group != null) _group.SwitchOthersOff(this, notify);
        ShowState();
        if (notify) RaiseValueChanged();
    }

    void ShowState()
    {
        Mark?.SetActive(_isOn);
        OffMark?.SetActive(!_isOn);
    }
}

/// Lets at most one of its toggles be on.
public sealed class ToggleGroup : Component
{
    internal readonly List<Toggle> Members = [];

    /// Whether all may be off.
    public bool AllowsNone { get; set; }

    public Toggle? Active => Members.Find(member => member.IsOn);

    internal void SwitchOthersOff(Toggle chosen, bool notify)
    {
        foreach (var member in Members.ToArray())
            if (member != chosen)
                member.Set(false, notify);
    }
}
