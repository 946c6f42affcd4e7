using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Level;

/// Lanterns over the houses on the last evening of a season. In wide windows the cords run on.
public sealed class LanternCordsTemplate : Template
{
    const float Left = -40, Span = 1520;

    /// So many spans on each side of the canvas reach across the widest screens.
    const int More = 3;

    const int Steps = 24;

    protected override SceneObject Build() => Group("Cords",
        Cord(new(Left, 330), new(720, 775), new(Left + Span, 300), 0.45f), Cord(new(Left, 620), new(720, 1260), new(Left + Span, 700), 0.45f),
        Lantern(96.8f, 403), Lantern(1373.6f, 362), Lantern(74, 710), Lantern(1388.8f, 763)).Sized(1440, 2560).Pin(Top);

    /// Sags between two points, and on both sides again and again.
    internal static SceneObject Cord(Vector2 from, Vector2 sag, Vector2 to, float alpha)
    {
        var cord = Group("Cord").Sized(0, 0).At(0, 0).With<LineRenderer>(line =>
        {
            line.Width = 6;
            line.PointCount = (2 * More + 1) * Steps + 1;
            for (var i = 0; i < line.PointCount; i++)
            {
                var at = (float)i / Steps - More;
                // Every other one is mirrored, so that the ends meet.
                var along = MathF.Abs(at - 2 * MathF.Round(at / 2));
                line.SetPoint(i, new Vector3(from.X + at * Span, -Bend(from, sag, to, along).Y, 0));
            }
        });
        Looks.Paint(cord.Get<LineRenderer>()!, "BackgroundSmoke", alpha);
        return cord;
    }

    static Vector2 Bend(Vector2 from, Vector2 sag, Vector2 to, float at) =>
        Vector2.Lerp(Vector2.Lerp(from, sag, at), Vector2.Lerp(sag, to, at), at);

    static SceneObject Lantern(float x, float cord) => Part("cord-lantern").At(x, cord + 70);
}
