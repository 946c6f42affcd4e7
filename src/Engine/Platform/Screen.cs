using System.Numerics;

namespace KestovarWords.Engine;

/// The window's drawing area, in pixels, and how the canvas of 1440 by 2560 units fits into it.
public static class Screen
{
    public static readonly Vector2 CanvasSize = new(1440, 2560);

    public static int Width { get; private set; } = 720;

    public static int Height { get; private set; } = 1280;

    static Rect _free = new(0, 0, 720, 1280);
    static float _takenBelow;

    /// The part that nothing covers, neither the desktop nor what lies along the lower edge.
    public static Rect SafeArea
    {
        get
        {
            var taken = _takenBelow * FullScale;
            return new Rect(_free.X, _free.Y + taken, _free.Width, _free.Height - taken);
        }
    }

    /// Pixels for one canvas unit: the whole canvas always fits into the part that nothing covers.
    public static float Scale => ScaleOf(SafeArea);

    /// The same as long as nothing lies along the lower edge.
    public static float FullScale => ScaleOf(_free);

    /// Height that something along the lower edge takes from the canvas, in units of the canvas without it.
    public static float TakenBelow
    {
        get => _takenBelow;
        set
        {
            if (_takenBelow == value) return;
            _takenBelow = value;
            ResolutionChanged?.Invoke();
        }
    }

    /// What the window shows of the world, in canvas units: the canvas and what continues beside it.
    public static Vector2 VisibleSize => new Vector2(Width, Height) / Scale;

    public static event Action? ResolutionChanged;

    public static void Resize(int width, int height, Rect? safeArea = null)
    {
        var area = safeArea is { Width: > 0, Height: > 0 } free ? free : new Rect(0, 0, width, height);
        if (width <= 0 || height <= 0 || width == Width && height == Height && area == _free) return;
        (Width, Height, _free) = (width, height, area);
        ResolutionChanged?.Invoke();
    }

    static float ScaleOf(Rect area) => MathF.Min(area.Width / CanvasSize.X, area.Height / CanvasSize.Y);

    /// From pixels (origin in the lower left corner) to the plane of the canvas.
    public static Vector3 ToWorld(Vector2 pixel) => new((pixel - new Vector2(Width, Height) / 2) / Scale, 0);

    public static Vector2 FromWorld(Vector3 world) => new Vector2(world.X, world.Y) * Scale + new Vector2(Width, Height) / 2;
}
