using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Level;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.OlderLevels;

/// The scene before a timed level: a great clock ticks until it strikes four, then flies up and becomes the clock of the time bar.
public sealed class ClockSceneTemplate : Template
{
    public const float Seconds = 5.5f, FadesAt = 5.2f;

    const float Appears = 0.2f, FirstTick = 1.2f, TickEvery = 0.5f, TickSeconds = 0.18f, Strikes = 3.7f, FliesAt = 4.2f, LandsAt = 4.9f;
    const int Ticks = 6;

    /// What a tick turns the hands by, and how they stand in the end.
    const float MinuteTick = 30, HourTick = MinuteTick / 12, Hour = 120;

    /// How large the bar's clock must be drawn to cover the great one, and how small both are in the end.
    const float Cover = 272 / 43f, SizeAtBar = 1.62f / Cover;

    /// From the upper edge of the window.
    const float Height = 1010;

    protected override SceneObject Build()
    {
        var clip = new AnimationClip("Clock", Seconds);
        var night = Area("Night", "BackgroundGradient0", 0.72f).Fill();
        var (rays, sparks) = (SceneParts.Rays(clip, "Rays", 3.4f).Pin(Middle), SceneParts.Sparks(26, (500, 1100)));
        var (hour, minute) = (Standing("clock-hand", 0, 0).Scaled(0.9f, 0.66f), Standing("clock-hand", 0, 0));
        var great = SceneParts.Point("Great", Standing("clock-great", 0, 0), hour, minute);
        var barClock = Picture("timer-clock").Pin(Middle).Scaled(Cover, Cover);
        var clock = SceneParts.Point("Clock", great, barClock);
        var way = SceneParts.Point("Way", rays, sparks, clock).Pin(Top);
        var scene = Group("ClockScene", night, way).Fill().With<AlphaGroup>().With<FinalKestovarIntroAnimation>();
        var sounds = scene.Get<FinalKestovarIntroAnimation>()!;

        clip.Keys(alpha => scene.Get<AlphaGroup>()!.Alpha = alpha, (0, 0), (0.3f, 1), (FadesAt, 1), (Seconds, 0, Ease.InQuad))
            .Keys(size => clock.Transform.LocalScale = new Vector3(size), (Appears, 0), (Appears + 0.45f, 1, Ease.OutBack), (FliesAt, 1), (LandsAt, SizeAtBar, Ease.InOutQuad))
            .Keys(size => great.Transform.LocalScale = new Vector3(size), (Strikes, 1), (Strikes + 0.12f, 1.12f, Ease.OutQuad), (FliesAt, 1, Ease.InOutQuad))
            .Keys(size => rays.Transform.LocalScale = new Vector3(size), (Appears, 0), (Appears + 0.6f, 1, Ease.OutQuad), (FliesAt, 1), (LandsAt, 0, Ease.InQuad))
            .Keys(Fly, (0, 0), (FliesAt, 0), (LandsAt, 1, Ease.InOutQuad))
            .Keys(Change, (0, 0), (FliesAt, 0), (LandsAt, 1, Ease.InQuad))
            .At(Appears, sounds.PlayWooshSound)
            .Play(Strikes, sparks)
            .At(FliesAt, sounds.PlayClockFlyingAwaySound);
        var ticks = Enumerable.Range(0, Ticks).Select(static i => (Time: FirstTick + i * TickEvery, Left: i - Ticks)).ToArray();
        foreach (var (time, _) in ticks) clip.At(time, sounds.PlayTimerTickSound);
        clip.Keys(Turn, [.. ticks.SelectMany(static tick => new ClipKey[] { (tick.Time, tick.Left), (tick.Time + TickSeconds, tick.Left + 1, Ease.OutBack) })]);
        return scene.With<ClipPlayer>(player => player.Add(clip)).Hidden();

        // Ticks before and after the hour.
        void Turn(float ticks)
        {
            minute.Transform.LocalEulerAngles = new Vector3(0, 0, -MinuteTick * ticks);
            hour.Transform.LocalEulerAngles = new Vector3(0, 0, -Hour - HourTick * ticks);
        }

        void Change(float alpha)
        {
            barClock.Get<Image>()!.Color = FinalKestovarViewTemplate.TimeColors.Evaluate(1).WithAlpha(alpha);
            great.SetActive(alpha < 1);
        }

        // From the middle of the night to the left end of the bar.
        void Fly(float at) => way.LayoutRect!.AnchoredPosition = Vector2.Lerp(
            new Vector2(0, -Height), new Vector2(FinalKestovarViewTemplate.BarAside - 374, -FinalKestovarViewTemplate.BarHeight), at);
    }
}
