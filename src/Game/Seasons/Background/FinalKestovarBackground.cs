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
        foreach (var line in BackgroundLines) line.Init(Object.LayoutRect!, ThemePalette.Get(LevelThemeColor.BackgroundSmoke));
    }
}

public sealed class FinalKestovarBackgroundTemplate : Template
{
    /// From the middle of the window, the most distant first.
    static readonly (float Y, float Width, float Waves, float Brightness)[] Lines =
        [(760, 30, 150, 0.25f), (420, 54, 190, 0.35f), (40, 40, 170, 0.3f), (-360, 70, 220, 0.4f), (-800, 48, 180, 0.3f)];

    protected override SceneObject Build()
    {
        var (night, dusk) = (Layer("BackgroundGradient0"), Picture("glow-soft-round", "BackgroundGradient4", 0.8f).Sized(2600, 1900).Pin(Middle));
        var lines = Lines.Select(static line => Group("Line").Sized(0, 0).Pin(Middle, down: -line.Y).With<LineRenderer>()
            .With<BackgroundLineRenderer>(it => (it.Line, it.Width, it.DivergenceIntensity, it.Brightness) = (it.Get<LineRenderer>()!, line.Width, line.Waves, line.Brightness))).ToArray();
        return Group("FinalKestovarBackground", [night, dusk, .. lines]).Fill()
            .With<FinalKestovarBackgroundView>(view => view.BackgroundLines = [.. lines.Select(static line => line.Get<BackgroundLineRenderer>()!)]);

        static SceneObject Layer(string color)
        {
            var layer = Group("Night").Fill().With<Image>(image => image.CatchesInput = false);
            Looks.Paint(layer.Get<Image>()!, color);
            return layer;
        }
    }
}
