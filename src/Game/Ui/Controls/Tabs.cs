using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// What a tab shows.
public class TabContentView : Component
{
    public void OnActivityChanged(bool active)
    {
        if (active) OnBecomeActive();
        else OnBecomeInactive();
    }

    public virtual void OnBecomeActive() { }

    public virtual void OnBecomeInactive() { }
}

/// A toggle that shows its content while it is on.
public class TabButton : Toggle
{
    public SceneObject? ActiveContainer { get; set; }

    public SceneObject? InactiveContainer { get; set; }

    public TabContentView? Tab { get; set; }

    public Text? Label { get; set; }

    /// Raised when the tab is switched on.
    public event Action? Selected;

    public string LabelText
    {
        get => Label?.Content ?? "";
        set
        {
            if (Label != null) Label.Content = value;
        }
    }

    public void SetOn() => IsOn = true;

    protected override void OnCreate()
    {
        base.OnCreate();
        ValueChanged += Show;
        // The look and every listener begin with the present state.
        RaiseValueChanged();
    }

    void Show(bool on)
    {
        ActiveContainer?.SetActive(on);
        InactiveContainer?.SetActive(!on);
        Tab?.Object.SetActive(on);
        Tab?.OnActivityChanged(on);
        if (on) Selected?.Invoke();
    }
}
