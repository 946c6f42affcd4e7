using KestovarWords.Engine;

namespace KestovarWords.Ui;

public enum FixedTextSize
{
    Free,
    Promo,
    ModalTitle,
    HeaderBig,
    HeaderMedium,
    HeaderSmall,
    Huge,
    Big,
    Medium,
    Small,
}

public enum FixedTextColor
{
    Free,
    DarkBrown,
    SubTitleBlue,
}

/// The text of every screen. It can take its size and colour from the house's fixed scale.
public class TarvoTextMesh : Text
{
    const float FreeSize = 60;

    /// By number of the size class.
    static readonly float[] Sizes = [FreeSize, 120, 100, 90, 80, 70, 60, 50, 46, 40];

    public ColorDictionary? ColorList { get; set; }

    public FixedTextSize FixedSize { get; set; }

    public FixedTextColor FixedColor { get; set; }

    public float GetFontSize() => Sizes[(int)FixedSize];

    /// Runs once at the start; after that a change of the classes needs another call.
    public void UpdateProperties()
    {
        if (FixedSize != FixedTextSize.Free) FontSize = MaxSize = GetFontSize();
        if (FixedColor != FixedTextColor.Free && ColorList is { } colors) Color = colors.Get(FixedColor.ToString());
    }

    protected override void OnStart() => UpdateProperties();
}
