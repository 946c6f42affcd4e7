using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Level;

/// Lanterns over the houses on the last evening of a season, beside the crossword. In wide windows they hang on from post to post.
public sealed class LanternCordsTemplate : Template
{
    /// Below the edge of every window that is wide enough to show the posts.
    const float Foot = 2600;

    protected override SceneObject Build()
    {
        LanternCord upper = new(330, 775, 300), lower = new(620, 1260, 700);
        return Group("Cords",
        [
            .. upper.Posts(Foot), upper.Line(0.45f), lower.Line(0.45f),
            .. upper.Places(0.09f, 0.93f).Concat(lower.Places(0.075f, 0.94f)).Select(static place => Part("cord-lantern").At(place.X, place.Y + 70)),
        ]).Sized(1440, 2560).Pin(Top);
    }
}

/// A cord that sags across the canvas, and on both sides again and again. The heights are those of its ends and of the point to which it is drawn between them.
readonly record struct LanternCord(float Left, float Sag, float Right)
{
    /// From one post to the next. The first two stand right beside the canvas.
    const float FirstPost = -40, Span = 1520;

    /// So many spans on each side of the canvas reach across the widest screens.
    const int More = 3;

    const int Steps = 24;

    public SceneObject Line(float alpha)
    {
        var cord = this;
        var line = Group("Cord").Sized(0, 0).At(0, 0).With<LineRenderer>(it =>
        {
            it.Width = 6;
            it.PointCount = (2 * More + 1) * Steps + 1;
            for (var i = 0; i < it.PointCount; i++)
            {
                var point = cord.PointAt((float)i / Steps - More);
                it.SetPoint(i, new Vector3(point.X, -point.Y, 0));
            }
        });
        Looks.Paint(line.Get<LineRenderer>()!, "BackgroundSmoke", alpha);
        return line;
    }

    public IEnumerable<SceneObject> Posts(float foot)
    {
        for (var i = -More; i <= More + 1; i++)
        {
            var top = PointAt(i);
            yield return Scenery.Post(top.X, top.Y, foot);
        }
    }

    /// Where something hangs that is so far along the cord, in every span.
    public IEnumerable<Vector2> Places(params float[] along)
    {
        for (var span = -More; span <= More; span++)
            foreach (var at in along)
                yield return PointAt(span + (span % 2 == 0 ? at : 1 - at));
    }

    /// Counted in spans from the canvas's left side. Every other span is mirrored, so that the ends meet.
    Vector2 PointAt(float at)
    {
        var along = MathF.Abs(at - 2 * MathF.Round(at / 2));
        return new(FirstPost + at * Span, float.Lerp(float.Lerp(Left, Sag, along), float.Lerp(Sag, Right, along), along));
    }
}
