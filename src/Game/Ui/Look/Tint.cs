using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Keeps something visible in a colour of the season, whatever season comes.
public sealed class Tint : Component
{
    public LevelThemeColor Key
    {
        get;
        set
        {
            field = value;
            if (ActiveAndEnabled) Apply();
        }
    }

    /// Strength of the colour; its own fading works on top.
    public float Alpha { get; set; } = 1;

    protected override void OnEnable()
    {
        ThemePalette.Changed += Apply;
        Apply();
    }

    protected override void OnDisable() => ThemePalette.Changed -= Apply;

    void Apply()
    {
        if (Get<Drawable>() is { } drawable) drawable.Color = ThemePalette.Get(Key).WithAlpha(Alpha);
    }
}
