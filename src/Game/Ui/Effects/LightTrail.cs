using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Something that flies along a path, with a strip of light behind it that tapers to nothing.
public sealed class LightTrail : Component
{
    const int Points = 14;

    static readonly AnimationCurve Taper = AnimationCurve.Linear((0, 0), (1, 1));

    public LineRenderer Line { get; set; } = null!;

    /// What flies; the path's places are its own.
    public SceneObject Head { get; set; } = null!;

    /// The place at a part of the way from 0 to 1, in the space of the object.
    public Func<float, Vector2> Path { get; set; } = null!;

    /// Length of the strip as a part of the way.
    public float Length { get; set; } = 1;

    public static SceneObject Behind(SceneObject head, float width, Func<float, Vector2> path, float length = 1)
    {
        var trail = SceneObject.WithRect("Trail").Pin(Build.Middle);
        trail.LayoutRect!.SizeDelta = Vector2.Zero;
        var strip = SceneObject.WithRect("Strip", trail.Transform);
        var line = strip.Add<LineRenderer>(it => (it.Width, it.WidthCurve) = (width, Taper));
        line.SetColors(Color.White.WithAlpha(0), Color.White.WithAlpha(0.85f));
        Looks.Paint(line, "LetterRocket1");
        return trail.Holding(head.Pin(Build.Middle)).With<LightTrail>(it => (it.Line, it.Head, it.Path, it.Length) = (line, head, path, length));
    }

    /// Beyond 1 the strip runs out behind a head that has gone.
    public void Show(float at)
    {
        Head.SetActive(at is > 0 and < 1);
        Line.Object.SetActive(at > 0 && at < 1 + Length);
        if (!Line.Object.ActiveSelf) return;
        var (end, start) = (MathF.Min(at, 1), MathF.Max(at - Length, 0));
        Line.PointCount = Points;
        for (var i = 0; i < Points; i++) Line.SetPoint(i, new Vector3(Path(start + (end - start) * i / (Points - 1)), 0));
        Head.LayoutRect!.AnchoredPosition = Path(end);
    }
}
