using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Phone;

/// A strip along the window's lower edge. The game moves up for it, so that it never covers anything.
public sealed class BannerStrip : Component
{
    /// Height of the strip with the room around it.
    const float Room = 198;

    const float Width = 1344, Height = 150, Margin = 26, SlideSeconds = 0.35f, SecondsForEach = 30;

    /// Below popups and what the phone itself shows.
    const int AboveScreens = 0;

    int _next = Random.Shared.Next(Advertisements.Strips.Count);

    public SceneObject Place { get; set; } = null!;

    public static BannerStrip Show()
    {
        var place = Group("Place").Sized(Width, Height).Pin(Bottom, down: -Margin);
        var screen = Group("Banner", place).With<Canvas>(canvas =>
            (canvas.FillsWindow, canvas.OverrideSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, true, SortingLayerIds.Modals, AboveScreens));
        screen.KeepOnSceneLoad();
        return screen.Add<BannerStrip>(strip => strip.Place = place);
    }

    public void Leave()
    {
        if (IsDestroyed) return;
        Screen.TakenBelow = 0;
        Destroy(Object);
    }

    protected override void OnStart()
    {
        Screen.TakenBelow = Room;
        Turn();
        var rest = Place.LayoutRect!.AnchoredPosition.Y;
        Tweens.Value(-Room, rest, SlideSeconds, y => Place.LayoutRect.AnchoredPosition = new Vector2(0, y), Place).SetEase(Ease.OutBack);
    }

    protected override void OnEnable()
    {
        Screen.ResolutionChanged += Fit;
        Fit();
    }

    protected override void OnDisable() => Screen.ResolutionChanged -= Fit;

    /// It keeps its size while the game around it gets smaller.
    void Fit() => Place.Transform.LocalScale = new Vector3(Screen.FullScale / Screen.Scale);

    void Turn()
    {
        foreach (var old in Place.Transform.Children.ToArray()) Destroy(old.Object);
        var strip = Advertisements.Strips[_next++ % Advertisements.Strips.Count];
        Place.Holding(
            Picture("strip/" + strip.Name).Sized(Width, Height).Pin(Middle),
            Label(strip.Line, 46, strip.Color, 700, "Line").Sized(640, 80).At(692, 75));
        Tweens.Wait(SecondsForEach, Turn, this);
    }
}
