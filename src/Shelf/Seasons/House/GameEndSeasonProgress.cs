/*
 * Plays the season's progress at the end of a level in steps that a caller awaits one after the
 * other. ShowAsync comes first, as it sets the slider, the texts and the sheen that the later
 * steps start from; AnimateProgressAsync then moves the bar, and ShowSeasonCompleteAsync
 * celebrates a finished season. The template builds the sign and the two clips, which the
 * component starts by their trigger names, so the names must match on both sides.
 */
using System.Numerics;
using KestovarWords.App;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Seasons;

/// The way through the season as a bar, for the end of a level. Each step ends with its movement.
public sealed class GameEndSeasonProgress : Component
{
    public Slider Slider { get; set; } = null!;
    public Text ProgressText { get; set; } = null!;
    public Text SeasonText { get; set; } = null!;

    /// Has the triggers "Show" and "SeasonComplete".
    public Animator Animator { get; set; } = null!;

    /// Runs over the bar of a finished season.
    public ImageSheenDriver Sheen { get; set; } = null!;

    public float SecondsToShow { get; set; } = 0.6f;
    public float SecondsToUpdateSlider { get; set; } = 0.5f;
    public float SecondsToWaitAfterSlider { get; set; } = 0.6f;
    public float SecondsToChangeText { get; set; } = 0.25f;
    public float SecondsToShowSeasonComplete { get; set; } = 1;

    public Task ShowAsync(string season, ProgressData progress)
    {
        Slider.SetProgressData(progress);
        SeasonText.Content = season;
        WriteProgress(progress);
        Animator.SetTrigger("Show");
        // Puts out the sheen that an earlier ShowSeasonCompleteAsync may have left on.
        Sheen.SetActive(false);
        return Wait(SecondsToShow);
    }

    public async Task AnimateProgressAsync(ProgressData progress)
    {
        // The bar runs from wherever it stands, and the numbers change only when it has arrived.
        // Just the slider's value moves here, so RequiredProgress should be the same as in
        // ShowAsync. With the default times the step takes 0.5 + 0.6 = 1.1 seconds.
        await TaskUtils.FromCallback(done => TweenHelper.TweenSlider(Slider, Slider.Value, progress.CurrentProgress, SecondsToUpdateSlider).OnComplete(done));
        WriteProgress(progress);
        SoundManager.PlaySound(Sounds.PowerupUsed);
        await Wait(SecondsToWaitAfterSlider);
    }

    public async Task ShowSeasonCompleteAsync(string text)
    {
        Animator.SetTrigger("SeasonComplete");
        // Not awaited: it runs beside the wait below, so by default the text changes after 0.25
        // seconds of the 1 second. A SecondsToChangeText above SecondsToShowSeasonComplete would
        // change it after the step has ended.
        Tweens.Wait(SecondsToChangeText, () =>
        {
            SoundManager.PlaySound(Sounds.CoinShower);
            SeasonText.Content = text;
        }, this);
        await Wait(SecondsToShowSeasonComplete);
        Sheen.SetActive(true);
    }

    void WriteProgress(ProgressData progress) => ProgressText.Content = SpareTextFormatter.Fraction(progress.CurrentProgress, progress.RequiredProgress);

    /// Never ends if the bar is gone by then.
    Task Wait(float seconds) => TaskUtils.FromCallback(done => Tweens.Wait(seconds, done, this));
}

/// A sign with the season's name over its bar. A crown comes up behind it at the end.
public sealed class GameEndSeasonProgressTemplate : Template
{
    const float Width = 1180, Height = 300;
    /// <summary>
    /// Both are shorter than the component's default waits, 0.35 against 0.6 and 0.5 against 1, so
    /// a clip is over before its step ends. Longer clips need longer waits there.
    /// </summary>
    const float ShowSeconds = 0.35f, CompleteSeconds = 0.5f;

    protected override SceneObject Build()
    {
        var (season, progress) = (Label("", 72, "Cream", name: "Season", alignment: TextAlignment.Left), Label("", 60, "Cream", name: "Progress", alignment: TextAlignment.Right));
        var bar = LoadingScreenTemplate.Bar();
        var (rays, crown) = (SummaryParts.Rays().Pin(Middle, down: -Height / 2), Icon("crown", 220).Pin(Top, down: -180));
        var sign = Part("result", Width, Height, called: "Sign").Holding(season.Sized(800, 110).At(470, 88), progress.Sized(300, 110).At(Width - 220, 88), bar.At(Width / 2, 200));
        var content = Group("Content", rays, crown, sign.Pin(Middle)).Sized(Width, Height).Pin(Middle);
        var (showRays, showContent) = (SummaryParts.FadeOf(rays), SummaryParts.FadeOf(content));
        // Keeps the sign unseen from its making until the "Show" clip fades it in.
        showContent(0);
        return Group("GameEndSeasonProgress", content).Sized(Width, Height)
            .With<Animator>(animator => animator
                .AddShot("Show", new AnimationClip("Show", ShowSeconds)
                    .At(0, () =>
                    {
                        // Rays and crown belong to "SeasonComplete" alone. Without this reset they
                        // would already stand behind the sign while it appears, and would still be
                        // there when it is shown again.
                        showRays(0);
                        GrowCrown(0);
                    })
                    .Move(showContent, 0, 1)
                    .Move(size => content.Transform.LocalScale = new Vector3(size), 0.7f, 1, Ease.OutBack))
                .AddShot("SeasonComplete", new AnimationClip("SeasonComplete", CompleteSeconds)
                    .Move(showRays, 0, 1)
                    .Move(GrowCrown, 0, 1, Ease.OutBack)))
            .With<GameEndSeasonProgress>(it =>
            {
                (it.SeasonText, it.ProgressText, it.Animator) = (season.Get<Text>()!, progress.Get<Text>()!, it.Get<Animator>()!);
                (it.Slider, it.Sheen) = (bar.Get<Slider>()!, bar.Get<Slider>()!.Fill!.Object.Add<ImageSheenDriver>());
            });

        // At 0 the crown can't be seen; with Ease.OutBack it grows a little beyond 1 before it
        // settles.
        void GrowCrown(float size) => crown.Transform.LocalScale = new Vector3(size);
    }
}
