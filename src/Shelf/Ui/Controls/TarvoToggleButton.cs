using KestovarWords.Engine;

namespace KestovarWords.Ui;

public enum ToggleStateType
{
    None,
    SpriteSwipe,
}

/// A button that can look selected.
public sealed class TarvoToggleButton : TarvoButton
{
    static readonly Color Dimmed = new(0.8f, 0.8f, 0.8f);

    /// How the selected look is shown.
    public ToggleStateType SelectedState { get; set; }

    public Sprite? NormalSprite { get; set; }
    public Sprite? SelectedSprite { get; set; }

    /// Without one the icon keeps its picture.
    public Sprite? NormalIconSprite { get; set; }

    public Sprite? SelectedIconSprite { get; set; }
    public Color NormalIconColor { get; set; } = Color.White;
    public Color SelectedIconColor { get; set; } = Dimmed;
    public Color UnselectedTextColor { get; set; } = Color.White;
    public Color SelectedTextColor { get; set; } = Dimmed;

    public bool Selected { get; set; }

    /// A button without a graphic of its own takes the image beside it.
    public void FillButtonGraphic() => ButtonGraphic ??= Get<Image>();

    public void SetSelectedState(bool selected)
    {
        Selected = selected;
        if (ButtonGraphic == null || SelectedState != ToggleStateType.SpriteSwipe) return;
        TargetGraphic = ButtonGraphic;
        if (ButtonGraphic is Image image) image.Sprite = selected ? SelectedSprite : NormalSprite;
        if (Icon != null)
        {
            Icon.Sprite = (selected ? SelectedIconSprite : NormalIconSprite) ?? Icon.Sprite;
            Icon.Color = selected ? SelectedIconColor : NormalIconColor;
        }
        if (Text != null) Text.Color = selected ? SelectedTextColor : UnselectedTextColor;
    }
}
