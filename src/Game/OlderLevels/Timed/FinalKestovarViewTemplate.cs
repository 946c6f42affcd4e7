/*
 * Builds the view of a timed level, with its progress bar and clock, and the intro scene that
 * comes before it. The first template makes the second and gives the view its ClipPlayer, so that
 * the view can play the scene. Both rely on BarHeight and BarAside: the bar hangs there, and the
 * clock of the intro flies there. Both are built hidden.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Level;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.OlderLevels;

/// Belongs behind the level's screen: lanterns hang there above the houses.
public sealed class FinalKestovarViewTemplate : Template
{
    /// Where the bar hangs, and how far it stands aside to make room for its clock.
    public const float BarHeight = 358, BarAside = 16;

    /// <summary>
    /// The positions rise from red at 0.15 to green at 1, so the low end of the bar is the alarming
    /// one.
    /// </summary>
    static ColorGradient TimeColors => new(
        new(Color.FromHex("#E2483F"), 0.15f),
        new(Color.FromHex("#FFA62B"), 0.35f),
        new(Color.FromHex("#FFC94D"), 0.55f),
        new(Color.FromHex("#6CC46A"), 0.8f),
        new(Color.FromHex("#3FAE66"), 1));

    protected override SceneObject Build()
    {
        var intro = new ClockSceneTemplate().Make();
        var bar = Part("time-bar").Pin(Middle);
        var (fill, clock) = (bar.Transform.Find("timer-fill")!.Object, bar.Transform.Find("timer-clock")!.Object);
        // Moves the fill from the bar into a group as large as the bar, so that the slider's fill
        // has the full length as its parent.
        fill.Under(Group("Way").Fill().Under(bar)).Fill();
        // The group has just been added to the bar after the clock, so the clock is made the last
        // child again to stay in front.
        clock.Transform.SetAsLastSibling();
        bar.With<Slider>(slider => (slider.Interactable, slider.Fill) = (false, fill.LayoutRect));

        var place = Group("TimerContainer", bar).Sized(0, 0).Pin(Top, down: BarHeight);
        place.LayoutRect!.SetAnchoredPositionX(BarAside);
        var view = Group("TimedLevel", new LanternCordsTemplate().Make(), place).Fill().With<AlphaGroup>().With<FinalKestovarView>(it =>
        {
            (it.Group, it.Intro, it.ObjectsContainer) = (it.Get<AlphaGroup>()!, intro.Get<ClipPlayer>()!, place);
            (it.TimerProgressbar, it.Progress) = (bar.LayoutRect!, bar.Get<Slider>()!);
            (it.ProgressImage, it.TimerIcon, it.ProgressAnimationGradient) = (fill.Get<Image>()!, clock.Get<Image>()!, TimeColors);
        }).Hidden();
        // The intro stands beside the view and not inside it, so it can be seen while the view is
        // still hidden or faded out.
        return Group("FinalKestovarTimed", view, intro).Fill();
    }
}

/// The scene before a timed level: a great clock swings in, ticks, and flies up to its bar.
public sealed class ClockSceneTemplate : Template
{
    public const float Seconds = 5.5f, FadesAt = 5.2f;

    /// <summary>
    /// The six ticks start at 1.2 s and the last at 3.7 s, over at 3.88 s, before the clock flies
    /// off at 4.2 s. Changed times have to keep this order, and TickSeconds has to stay below
    /// TickEvery.
    /// </summary>
    const float Appears = 0.2f, FirstTick = 1.2f, TickEvery = 0.5f, TickSeconds = 0.18f, FliesAt = 4.2f, LandsAt = 4.9f;
    const int Ticks = 6;
    const float GreatSize = 540, SizeAtBar = 155.5f, DegreesPerTick = 30;

    /// From the upper edge of the window.
    const float Height = 1010;

    protected override SceneObject Build()
    {
        // Made before the parts, because the rays are given the clip as well.
        var clip = new AnimationClip("Clock", Seconds);
        var night = Group("Night").Fill().With<Image>(image => image.CatchesInput = false);
        Looks.Paint(night.Get<Image>()!, "BackgroundGradient0", 0.72f);
        var rays = SceneParts.Rays(clip, "Rays", 3.4f).Pin(Middle);
        var clock = Picture("timer-clock").Sized(GreatSize, GreatSize).Pin(Middle);
        clock.Get<Image>()!.Color = Color.FromHex("#FFC94D");
        var sparks = SceneParts.Sparks(26, (500, 1100));
        // Rays, sparks and clock hang on one point without size, so Fly moves them together: from
        // 1010 below the upper edge to x = 16 - 374 = -358 and y = -358.
        var way = Group("Way", rays, sparks, clock).Sized(0, 0).Pin(Top);
        var scene = Group("ClockScene", night, way).Fill().With<AlphaGroup>().With<FinalKestovarIntroAnimation>();
        var sounds = scene.Get<FinalKestovarIntroAnimation>()!;

        // The clock shrinks by scale to 155.5 / 540, about 0.29, while the rays shrink to nothing.
        // It then rests at the bar from 4.9 s to 5.2 s before the whole scene fades.
        clip.Keys(alpha => scene.Get<AlphaGroup>()!.Alpha = alpha, (0, 0), (0.3f, 1), (FadesAt, 1), (Seconds, 0, Ease.InQuad))
            .Keys(size => clock.Transform.LocalScale = new Vector3(size), (Appears, 0), (Appears + 0.45f, 1, Ease.OutBack), (FliesAt, 1), (LandsAt, SizeAtBar / GreatSize, Ease.InOutQuad))
            .Keys(size => rays.Transform.LocalScale = new Vector3(size), (Appears, 0), (Appears + 0.6f, 1, Ease.OutQuad), (FliesAt, 1), (LandsAt, 0, Ease.InQuad))
            .Keys(Fly, (0, 0), (FliesAt, 0), (LandsAt, 1, Ease.InOutQuad))
            .At(Appears, sounds.PlayWooshSound)
            .Play(Appears + 0.2f, sparks)
            .At(FliesAt, sounds.PlayClockFlyingAwaySound);
        var ticks = Enumerable.Range(0, Ticks).Select(static i => (Time: FirstTick + i * TickEvery, Before: -DegreesPerTick * i)).ToArray();
        foreach (var (time, _) in ticks) clip.At(time, sounds.PlayTimerTickSound);
        // Each tick gives two keys. The third, at 2.2 s, holds -60 degrees and reaches -90 at 2.38
        // s. The next tick begins with that same angle, so the hand stands still in between.
        clip.Keys(angle => clock.Transform.LocalEulerAngles = new Vector3(0, 0, angle),
            [.. ticks.SelectMany(static tick => new (float, float, Ease)[] { (tick.Time, tick.Before, Ease.Linear), (tick.Time + TickSeconds, tick.Before - DegreesPerTick, Ease.OutBack) })]);
        return scene.With<ClipPlayer>(player => player.Add(clip)).Hidden();

        // From the middle of the night to the left end of the bar.
        void Fly(float at) => way.LayoutRect!.AnchoredPosition = Vector2.Lerp(
            new Vector2(0, -Height), new Vector2(FinalKestovarViewTemplate.BarAside - 374, -FinalKestovarViewTemplate.BarHeight), at);
    }
}
