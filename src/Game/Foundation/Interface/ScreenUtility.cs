using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords;

/// The window's drawing area in pixels, and the part of it that nothing covers.
public static class ScreenUtility
{
    static Vector2 _resolution;

    /// At most once a frame, just before it is drawn.
    public static event Action<Vector2>? ResolutionChanged;

    public static Vector2 Resolution => new(Screen.Width, Screen.Height);

    public static Rect SafeArea { get; private set; }

    /// The first frame after it always reports its size.
    public static void Init()
    {
        _resolution = Vector2.Zero;
        SafeArea = new Rect(Vector2.Zero, Resolution);
        GameLoop.Current.On(Phase.PreDraw, CheckResolution);
    }

    static void CheckResolution()
    {
        if (_resolution == Resolution) return;
        _resolution = Resolution;
        SafeArea = Screen.SafeArea;
        ResolutionChanged?.Invoke(_resolution);
    }
}

/// Fits its rectangle into the part of the screen that nothing covers.
public sealed class SafeArea : Component
{
    public bool ConformX { get; set; } = true;

    public bool ConformY { get; set; } = true;

    protected override void OnCreate()
    {
        Refresh();
        Screen.ResolutionChanged += Refresh;
    }

    protected override void OnDestroy() => Screen.ResolutionChanged -= Refresh;

    void Refresh()
    {
        var screen = ScreenUtility.Resolution;
        var area = Screen.SafeArea;
        if (!ConformX) (area.X, area.Width) = (0, screen.X);
        if (!ConformY) (area.Y, area.Height) = (0, screen.Y);
        var (min, max) = (area.Min / screen, area.Max / screen);
        if (Vector2.Min(min, max) is not { X: >= 0, Y: >= 0 }) return;
        LayoutRect!.AnchorMin = min;
        LayoutRect.AnchorMax = max;
    }
}
