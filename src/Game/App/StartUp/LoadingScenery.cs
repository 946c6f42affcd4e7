using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.App;

/// The lamplighter at dusk, behind all that the game shows before it opens.
public sealed class LoadingScenery : Component
{
    /// Where he stands. Around it the landscape grows with the window, while he keeps his size between the game's name and the texts.
    const float Ground = 1946;

    /// How far landscape and name make room for what stands below them.
    const float LandscapeRise = 150, LogoRise = 230;

    LayoutRect Landscape { get; set; } = null!;
    LayoutRect Street { get; set; } = null!;
    LayoutRect Logo { get; set; } = null!;

    static Sprite Dusk => SpriteLibrary.Get("loading-landscape");

    static float ScaleToCover(Vector2 visible)
    {
        var (above, below) = (Ground + Dusk.Size.Y / 2 - Screen.CanvasSize.Y / 2, Screen.CanvasSize.Y / 2 + Dusk.Size.Y / 2 - Ground);
        var (top, bottom) = ((Screen.CanvasSize.Y - visible.Y) / 2, (Screen.CanvasSize.Y + visible.Y) / 2);
        return new[] { 1, visible.X / Dusk.Size.X, (Ground - top) / above, (bottom - Ground + LandscapeRise) / below }.Max();
    }

    /// Begins to paint the picture, so that it is there when its scene opens.
    public static void Prepare() => SpriteLibrary.Prepare(Dusk);

    public static SceneObject Build()
    {
        // Places count from the canvas's upper left corner.
        var landscape = Group("Landscape", Picture("loading-landscape").At(720, 1280)).Sized(1440, 2560).Pin(Middle);
        landscape.LayoutRect!.Pivot = new Vector2(0.5f, 1 - Ground / 2560);
        var street = Group("Street",
            Standing("moon", 1180, 300, 1.208f),
            Part("street-lamp", 92, 681).At(742, 1593.5f),
            Standing("lamplighter", 476, Ground),
            Standing("cat", 250, 1926)).Sized(1440, 2560).Pin(Middle);
        var logo = Picture("logo").Sized(1236, 741.6f).Pin(Middle);
        return Group("Scenery", landscape, street, logo).Fill().With<LoadingScenery>(it =>
        {
            (it.Landscape, it.Street, it.Logo) = (landscape.LayoutRect, street.LayoutRect!, logo.LayoutRect!);
            it.Rise(0);
        });
    }

    /// From 0 for the loading bar to 1 for the agreement.
    public void Rise(float share)
    {
        Landscape.AnchoredPosition = new Vector2(0, 1280 - Ground + share * LandscapeRise);
        Street.AnchoredPosition = new Vector2(0, share * LandscapeRise);
        Logo.AnchoredPosition = new Vector2(0, 1280 - 774.8f + share * LogoRise);
    }

    protected override void OnEnable() => Fit();

    protected override void OnSizeChanged() => Fit();

    void Fit() => Landscape.LocalScale = new Vector3(ScaleToCover(LayoutRect!.Size));
}
