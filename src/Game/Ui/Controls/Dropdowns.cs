using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// A drop-down whose list opens above the popup that holds it.
public class TarvoDropDown : Dropdown
{
    public int SortingLayerId { get; set; } = 1912538823;

    protected override SceneObject CreateList()
    {
        var list = base.CreateList();
        if (list.Get<Canvas>() is { } canvas) canvas.SortingLayer = SortingLayerId;
        return list;
    }
}
