/*
 * Lets the player choose one of `Options` by index and shows the choice in the caption. A click on
 * the control calls `Show`, which builds the list from the two templates, and a blocker just
 * beneath it in sorting order. Picking an option, clicking the blocker or disabling the control
 * leads to `Hide`, which destroys both objects and is also registered in `Keyboard.BackOwners`
 * while the list is open. `ValueChanged` is raised by the `Value` setter alone.
 */
namespace KestovarWords.Engine;

public sealed record DropdownOption(string Text, Sprite? Picture = null);

/// Shows the chosen one of several options, and all of them in a list when clicked.
public class Dropdown : Selectable, IPointerClick
{
    /// Above whatever else lies on the same layer.
    const int ListOrder = 30000;

    SceneObject? _list, _blocker;
    int _value;

    public List<DropdownOption> Options { get; } = [];

    public Text? Caption { get; set; }

    public Image? CaptionPicture { get; set; }

    /// The open list, hung below the control. Options go into the content of its scroll view, or directly into it.
    public Template? ListTemplate { get; set; }

    /// One option: a toggle that is on for the chosen one, with a text and possibly an image called "Picture".
    public Template? OptionTemplate { get; set; }

    public bool IsOpen => _list != null;

    public event Action<int>? ValueChanged;

    public int Value
    {
        get => _value;
        set
        {
            if (SetWithoutNotify(value)) ValueChanged?.Invoke(_value);
        }
    }

    public bool SetWithoutNotify(int value)
    {
        // Without options the upper bound is 0, not -1, which `Math.Clamp` would reject. With
        // three options, 7 becomes 2.
        value = Math.Clamp(value, 0, Math.Max(Options.Count - 1, 0));
        var changed = value != _value;
        _value = value;
        RefreshShownValue();
        return changed;
    }

    public void SetOptions(IEnumerable<string> texts)
    {
        Options.Clear();
        Options.AddRange(texts.Select(text => new DropdownOption(text)));
        // The index is kept, not the text: it is cut to the new count and the caption redrawn,
        // without `ValueChanged`.
        SetWithoutNotify(_value);
    }

    public void RefreshShownValue()
    {
        var shown = _value < Options.Count ? Options[_value] : null;
        if (Caption != null) Caption.Content = shown?.Text ?? "";
        if (CaptionPicture == null) return;
        CaptionPicture.Sprite = shown?.Picture;
        CaptionPicture.Enabled = shown?.Picture is not null;
    }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (!IsInteractable) return;
        if (IsOpen) Hide();
        else Show();
    }

    public void Show()
    {
        if (IsOpen || ListTemplate is null || OptionTemplate is null) return;
        _list = CreateList();
        var canvas = _list.Get<Canvas>() ?? _list.Add<Canvas>();
        CreateBlocker(canvas);
        var scroll = _list.GetInChildren<ScrollView>();
        var content = scroll?.Content ?? _list.Transform;
        for (var i = 0; i < Options.Count; i++) AddOption(i, content);
        Layout.Run();
        Keyboard.BackOwners.Add(Hide);
    }

    public void Hide()
    {
        if (_list != null) EngineObject.Destroy(_list);
        if (_blocker != null) EngineObject.Destroy(_blocker);
        (_list, _blocker) = (null, null);
        // Works with a freshly made delegate, since two delegates of the same object and method
        // are equal.
        Keyboard.BackOwners.Remove(Hide);
    }

    protected virtual SceneObject CreateList()
    {
        var list = ListTemplate!.Instantiate(Transform);
        var canvas = list.Get<Canvas>() ?? list.Add<Canvas>();
        var sorter = GetInParent<Canvas>()?.Sorter;
        (canvas.OverrideSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, sorter?.SortingLayer ?? 0, ListOrder);
        return list;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // The blocker may hang from a canvas further up, and would then stay behind when this
        // control is switched off.
        Hide();
    }

    void AddOption(int index, Transform content)
    {
        var option = Options[index];
        var made = OptionTemplate!.Instantiate(content);
        if (made.GetInChildren<Text>() is { } text) text.Content = option.Text;
        if (made.Transform.Find("Picture")?.Object.Get<Image>() is { } picture)
        {
            picture.Sprite = option.Picture;
            picture.Enabled = option.Picture is not null;
        }
        if (made.GetInChildren<Toggle>() is not { } toggle) return;
        // Set before the handler is attached, and silently, so that building the list chooses
        // nothing.
        toggle.SetWithoutNotify(index == _value);
        toggle.ValueChanged += _ =>
        {
            // Closes first, so that listeners of `ValueChanged` find the list gone. Choosing the
            // current option again only closes it.
            Hide();
            Value = index;
        };
    }

    /// A click anywhere else closes the list.
    void CreateBlocker(Canvas list)
    {
        // Each canvas on the way up replaces the last, so the outermost one wins; without any, the
        // blocker hangs from the control itself.
        Transform root = Transform;
        for (var at = Transform; at is not null; at = at.Parent)
            if (at.Object.Get<Canvas>() is not null)
                root = at;
        _blocker = SceneObject.WithRect("Blocker", root);
        _blocker.LayoutRect!.Stretch();
        var canvas = _blocker.Add<Canvas>();
        (canvas.OverrideSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, list.SortingLayer, list.SortingOrder - 1);
        _blocker.Add<HitArea>();
        _blocker.Add<Button>().Clicked += Hide;
    }
}
