using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Seasons;

/// What remains behind a final round once the landscape has faded: smoke over the colours of the night.
public sealed class FinalKestovarBackgroundView : Component
{
    public IReadOnlyList<BackgroundLineRenderer> BackgroundLines { get; set; } = [];

    public void Initialize()
    {
        foreach (var line in BackgroundLines) line.Init(LayoutRect!, ThemePalette.Get(LevelThemeColor.BackgroundSmoke));
    }

    protected override void OnSizeChanged() => Initialize();
}

public sealed class FinalKestovarBackgroundTemplate : Template
{
    /// From the middle of the window, the most distant first.
    static readonly (float Y, float Width, float Waves, float Brightness)[] Lines =
        [(620, 150, 90, 0.08f), (300, 260, 130, 0.1f), (-60, 200, 110, 0.12f), (-420, 380, 170, 0.1f), (-900, 300, 150, 0.09f)];

    /// The smoke thins out to the right, beyond the window's edge.
    const float Overhang = 500;

    protected override SceneObject Build()
    {
        var night = Area("Night", "BackgroundGradient0").Fill();
        var dusk = Picture("glow-soft-round", "BackgroundGradient1", 0.9f, "Dusk").Sized(3400, 2300).Pin(Middle, down: -200);
        var lines = Lines.Select(static line => Group("Line").Sized(0, 0).Pin(Middle, down: -line.Y).With<LineRenderer>()
            .With<BackgroundLineRenderer>(it => (it.Line, it.Width, it.DivergenceIntensity, it.Brightness) = (it.Get<LineRenderer>()!, line.Width, line.Waves, line.Brightness))).ToArray();
        var background = Group("FinalKestovarBackground", [night, dusk, .. lines]).Fill()
            .With<FinalKestovarBackgroundView>(view => view.BackgroundLines = [.. lines.Select(static line => line.Get<BackgroundLineRenderer>()!)]);
        background.LayoutRect!.SizeDelta = new Vector2(2 * Overhang, 0);
        return background;
    }
}
