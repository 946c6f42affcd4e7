using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Level;

/// The lamplighter on the roof of a house whose windows all are lit, and lanterns that rise into the night.
public sealed class SeasonEndTemplate : Template
{
    const float Seconds = 5, Rise = 0.5f, Sway = 7, SwaySeconds = 2.4f;

    /// Place and size half-way through the scene.
    static readonly (float X, float Y, float Size)[] Lanterns =
    [
        (70, 556, 0.5f), (92, 696, 0.9f), (418, 686, 0.5f), (300, 896, 0.7f), (60, 1006, 0.45f), (396, 1106, 0.55f), (150, 1174, 1),
        (1036, 616, 0.55f), (978, 1006, 0.55f), (1148, 856, 0.75f), (1392, 896, 0.45f), (1380, 516, 0.5f), (1354, 636, 0.9f), (1292, 1124, 1),
    ];

    protected override SceneObject Build()
    {
        var rays = SummaryParts.Rays().At(720, 1000);
        var lamplighter = Standing("lamplighter", 640, 1330);
        var cat = Standing("cat", 930, 1320, 1.5f);
        var lanterns = Lanterns.Select(place => Picture("sky-lantern").At(place.X, place.Y)).ToArray();
        var scene = Group("SeasonEnd", [rays, .. lanterns, lamplighter, cat]).Fill().Hidden();
        var show = new AnimationClip("Show", Seconds)
            .Move(SummaryParts.FadeOf(scene), 0, 1, end: Rise)
            .Move(Height(lamplighter), -500, 0, Ease.OutCubic, 0.2f, 0.2f + Rise)
            .Move(Height(cat), -300, 0, Ease.OutCubic, 0.5f, 0.5f + Rise);
        foreach (var (lantern, place) in lanterns.Zip(Lanterns))
        {
            lantern.Transform.LocalScale = new Vector3(place.Size);
            // Large ones are near and rise faster.
            show.Move(Height(lantern), -400 * place.Size, 400 * place.Size, Ease.Linear);
            show.Follow(angle => lantern.Transform.LocalEulerAngles = new Vector3(0, 0, angle), Swinging(place.X));
        }
        return scene.With<ClipPlayer>(player => player.Add(show)).With<SimpleAnimation>(it => it.Animation = it.Get<ClipPlayer>()!);
    }

    /// Moves a part up from where it was placed.
    static Action<float> Height(SceneObject part)
    {
        var (rect, place) = (part.LayoutRect!, part.LayoutRect!.AnchoredPosition);
        return height => rect.AnchoredPosition = place + new Vector2(0, height);
    }

    /// Each lantern is at another point of its sway.
    static AnimationCurve Swinging(float x)
    {
        var side = x % 2 < 1 ? Sway : -Sway;
        return AnimationCurve.EaseInOut([.. Enumerable.Range(0, 4).Select(swing => (swing * SwaySeconds - x % 7 / 7 * SwaySeconds, swing % 2 == 0 ? side : -side))]);
    }
}
