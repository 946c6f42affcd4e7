using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Puts a title above the options of the drop-down beside it, shown until one is chosen.
public class DropdownMenuWithTitle : Component
{
    public Dropdown DropdownComponent => field ??= Get<Dropdown>() ?? throw new InvalidOperationException($"{this} stands beside no drop-down.");

    public bool SelectedValueIsNotTitle => DropdownComponent.Value != 0;

    /// Counts the real options; -1 while none is chosen.
    public int RectifiedSelectedValue => DropdownComponent.Value - 1;

    public void Initialize(string title)
    {
        DropdownComponent.Options.Insert(0, new DropdownOption(title));
        DropdownComponent.Value = 0;
        DropdownComponent.RefreshShownValue();
    }
}
