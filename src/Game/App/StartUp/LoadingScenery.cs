using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.App;

/// The lamplighter at dusk, behind all that the game shows before it opens.
public sealed class LoadingScenery : Component
{
    /// Where the artist has drawn the horizon: around it the landscape grows with the window.
    const float Horizon = 1400;

    /// How far landscape and name make room for what stands below them.
    const float LandscapeRise = 150, LogoRise = 230;

    LayoutRect Landscape { get; set; } = null!;
    LayoutRect Logo { get; set; } = null!;

    static Sprite Picture => SpriteLibrary.Get("loading-landscape");

    static float ScaleToCover(Vector2 visible)
    {
        var (above, below) = (Horizon + Picture.Size.Y / 2 - Screen.CanvasSize.Y / 2, Screen.CanvasSize.Y / 2 + Picture.Size.Y / 2 - Horizon);
        var (top, bottom) = ((Screen.CanvasSize.Y - visible.Y) / 2, (Screen.CanvasSize.Y + visible.Y) / 2);
        return new[] { 1, visible.X / Picture.Size.X, (Horizon - top) / above, (bottom - Horizon + LandscapeRise) / below }.Max();
    }

    /// Begins to paint the picture, so that it is there when its scene opens.
    public static void Prepare() => SpriteLibrary.Prepare(Picture);

    public static SceneObject Build()
    {
        // Places count from the canvas's upper left corner.
        var landscape = Group("Landscape",
            Ui.Build.Picture("loading-landscape").At(720, 1280),
            Part("street-lamp", 92, 681).At(742, 1593.5f),
            Stand("lamplighter", 476, 1946),
            Stand("cat", 250, 1926)).Sized(1440, 2560);
        var rect = landscape.LayoutRect!;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (Middle, Middle, new Vector2(0.5f, 1 - Horizon / 2560));
        var logo = Ui.Build.Picture("logo").Sized(1236, 741.6f).Pin(Middle);
        return Group("Scenery", landscape, logo).Fill().With<LoadingScenery>(it =>
        {
            (it.Landscape, it.Logo) = (rect, logo.LayoutRect!);
            it.Rise(0);
        });
    }

    /// From 0 for the loading bar to 1 for the agreement.
    public void Rise(float share)
    {
        Landscape.AnchoredPosition = new Vector2(0, 1280 - Horizon + share * LandscapeRise);
        Logo.AnchoredPosition = new Vector2(0, 1280 - 774.8f + share * LogoRise);
    }

    protected override void OnEnable() => Fit();

    protected override void OnSizeChanged() => Fit();

    void Fit() => Landscape.LocalScale = new Vector3(ScaleToCover(LayoutRect!.Size));

    static SceneObject Stand(string sprite, float x, float y)
    {
        var figure = Ui.Build.Picture(sprite);
        var image = figure.Get<Image>()!.Sprite!;
        return figure.At(x + image.Size.X * (0.5f - image.Pivot.X), y - image.Size.Y * (0.5f - image.Pivot.Y));
    }
}
