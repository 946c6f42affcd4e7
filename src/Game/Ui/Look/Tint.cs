using KestovarWords.Engine;
using KestovarWords.Level;

namespace KestovarWords.Ui;

/// Keeps a graphic in a colour of the season, whatever season comes.
public sealed class Tint : Component
{
    public LevelThemeColor Key { get; set; }

    /// Strength of the colour; the graphic's own fading works on top.
    public float Alpha { get; set; } = 1;

    protected override void OnEnable()
    {
        ThemePalette.Changed += Apply;
        Apply();
    }

    protected override void OnDisable() => ThemePalette.Changed -= Apply;

    void Apply()
    {
        if (Get<Graphic>() is { } graphic) graphic.Color = ThemePalette.Get(Key).WithAlpha(Alpha);
    }
}
