/*
 * Builds the panel above the grid: a bar with three stars for the letter circle, a bar with one
 * star and a count for the keyboard, and the intro over both. The two bars share Points, which
 * lays out the stretch that fills, and SetUp, which connects a bar to its view and adds its beat.
 * Lighting and Darkening make the clips that switch a star on and off. Both bars and the whole
 * panel start hidden.
 */
using KestovarWords.Engine;
using KestovarWords.Level;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Challenges;

/// What the day's crossword has above its grid: a bar for each way of entering letters, and the scene with which it opens.
public sealed class DailyChallengePanelTemplate : Template
{
    const float BeatSeconds = 0.3f, Beat = 1.12f, StarSeconds = 0.25f, StarBeat = 1.25f;

    protected override SceneObject Build()
    {
        var intro = new DailyChallengeIntroTemplate().Make();
        var (circle, keyboard) = (CircleBar().At(740, 388), KeyboardBar().At(741, 366));
        var bars = Group("StarBars", circle, keyboard).Sized(1440, 600).Pin(Top);
        // The view goes on before the installer, which fetches it from this object.
        return Group("DailyChallenge", bars, intro).Fill().With<DailyChallengeGameInfoView>(view =>
        {
            view.Intro = intro.Get<DailyChallengeIntroAnimation>()!;
            (view.CircleStarBar, view.KeyboardStarBar) = (circle.Get<DailyChallengeCircleStarBarView>()!, keyboard.Get<DailyChallengeKeyboardStarBarView>()!);
        }).With<DailyChallengeInstaller>().Hidden();
    }

    static SceneObject CircleBar()
    {
        var bar = Part("star-bar", called: "CircleStarBar");
        // The drawing has stars of its own, as an example.
        foreach (var sample in (ReadOnlySpan<string>)["star", "star-empty", "star-empty"]) EngineObject.DestroyImmediate(bar.Transform.Find(sample)!.Object);
        // The bar counts from 130 to 978 of its width, and the three stars go under that stretch,
        // so their places are measured along it.
        var points = Points(bar, start: 130, end: 978);
        var stars = Enumerable.Range(0, 3).Select(_ => Star().Under(points)).ToArray();
        var (disc, count) = (bar.Transform.Find("points-disc")!, Label("0", 80, name: "Points").Sized(130, 120).At(20, 36));
        // Brings the disc in front of the stretch and its stars. The count is added to the bar
        // afterwards and so lies on the disc.
        disc.SetAsLastSibling();
        // An empty marker whose height tells the game where the grid may begin.
        var border = Group("GridBorder").At(528, 164);
        return bar.Holding(count, border).With<DailyChallengeCircleStarBarView>(view =>
        {
            SetUp(view, points, disc, 148, border);
            (view.PointsText, view.Stars) = (count.Get<Text>()!, [.. stars.Select(star => star.Get<DailyChallengeStarBarStarView>()!)]);
        }).Hidden();
    }

    static SceneObject KeyboardBar()
    {
        var bar = Part("star-bar-keys", called: "KeyboardStarBar");
        var points = Points(bar, start: 96, end: 790);
        // The lit star belongs to the drawing; the dark one is added so that the switch has
        // something to change to.
        var (lit, dark) = (bar.Transform.Find("star-great")!, Icon("star-empty", 154).At(16, 26));
        var count = Label("", 76, name: "Stars").Sized(120, 110).At(16, 34);
        var border = Group("GridBorder").At(395, 118);
        bar.Holding(dark, count, border).With<DailyChallengeKeyboardStarBarView>(view =>
        {
            SetUp(view, points, lit, 188, border);
            view.StarText = count.Get<Text>()!;
        });
        // Has to follow SetUp, which adds the Animator that the switch goes into.
        bar.Get<Animator>()!.AddSwitch("Filled", Lighting(lit.Object, dark), Darkening(lit.Object, dark));
        return bar.Hidden();
    }

    static void SetUp(DailyChallengeStarBarView view, SceneObject points, Transform star, float starSize, SceneObject border)
    {
        (view.Group, view.Slider, view.BottomBorder) = (view.Object.Add<AlphaGroup>(), points.Get<Slider>()!, border.Transform);
        (view.MainStar, view.MainStarSize) = (star, starSize);
        // The beat starts from and returns to the star's own scale, which needn't be 1. At scale 1
        // it reaches 1.12 after 0.15 seconds and is back at 0.3.
        var size = star.LocalScale.X;
        view.Animator = view.Object.Add<Animator>(animator => animator.AddShot("GainPoints", new AnimationClip("Beat", BeatSeconds).Follow(
            scale => star.LocalScale = new(scale, scale, 1), AnimationCurve.EaseInOut((0, size), (BeatSeconds / 2, size * Beat), (BeatSeconds, size)))));
    }

    /// The stretch of a bar on which its points count. The light before it lies under the bar's first star.
    static SceneObject Points(SceneObject bar, float start, float end)
    {
        var fill = bar.Transform.Find("loading-fill")!;
        // The fill's place among its siblings is read before it moves, so that the stretch can
        // take it over and the drawing order stays as it was.
        var (place, stretch) = (fill.SiblingIndex, Group("Stretch").Fill(left: start, right: bar.LayoutRect!.SizeDelta.X - end));
        stretch.Under(bar);
        stretch.Transform.SiblingIndex = place;
        // Reaches back by start to the bar's left edge, so the part before the stretch is covered
        // by the fill too.
        fill.Object.Under(stretch).Fill(left: -start);
        return stretch.With<Slider>(slider => slider.Fill = fill.Object.LayoutRect);
    }

    static SceneObject Star()
    {
        var (glow, spark) = (Picture("glow-soft-round").Sized(250, 250).Pin(Middle), Icon("star", 74, "Spark").Pin(Middle, down: 3));
        // Glow and spark belong to the dark group, so they fade with it once the star is
        // collected.
        var (dark, lit) = (Group("Dark", glow, Icon("star-empty", 124).Pin(Middle), spark).Pin(Middle), Icon("star", 136).Pin(Middle));
        var tag = Part("level-tag", 84, 56, text: "").Pin(Middle, down: 76);
        var text = tag.GetInChildren<Text>(includeInactive: true)!;
        text.FontSize = text.MaxSize = 38;
        var star = Group("Star", dark, lit, tag).Pin(Middle, down: -10);
        // The two switches don't disturb each other: Collected fades the whole groups, while
        // PreCollected fades the glow and scales the spark inside the dark one.
        star.Add<Animator>(animator => animator
            .AddSwitch("Collected", Lighting(lit, dark), Darkening(lit, dark))
            .AddSwitch("PreCollected",
                new AnimationClip("Promise", StarSeconds).Move(SummaryParts.FadeOf(glow), 0, 1).Move(Grow, 0, 1, Ease.OutBack),
                new AnimationClip("Forget", 0.1f).Move(SummaryParts.FadeOf(glow), 1, 0).Move(Grow, 1, 0)));
        return star.With<DailyChallengeStarBarStarView>(view => (view.RequirementText, view.Animator) = (text, star.Get<Animator>()!));

        void Grow(float size) => spark.Transform.LocalScale = new(size, size, 1);
    }

    static AnimationClip Lighting(SceneObject lit, SceneObject dark)
    {
        // Read while building, so the clip ends at the size the star was given. The swap takes the
        // first third of 0.25 seconds, and the swelling peaks at 1.25 times that size halfway.
        var size = lit.Transform.LocalScale.X;
        return new AnimationClip("Light", StarSeconds)
            .Move(SummaryParts.FadeOf(lit), 0, 1, end: StarSeconds / 3)
            .Move(SummaryParts.FadeOf(dark), 1, 0, end: StarSeconds / 3)
            .Keys(scale => lit.Transform.LocalScale = new(scale, scale, 1), (0, size), (StarSeconds / 2, size * StarBeat), (StarSeconds, size, Ease.OutBack));
    }

    /// <summary>
    /// Only fades: Light leaves the star at its own size, so there is no scale to restore.
    /// </summary>
    static AnimationClip Darkening(SceneObject lit, SceneObject dark) =>
        new AnimationClip("Darken", 0.1f).Move(SummaryParts.FadeOf(lit), 1, 0).Move(SummaryParts.FadeOf(dark), 0, 1);
}
