/*
 * Shows the points growing toward the star thresholds in two forms with a common base: a single
 * star with a number, and a bar with a star at each threshold. SetPointRequirements comes first,
 * because the later calls count stars by its thresholds. SetProgress puts the bar in its place at
 * once, while AnimateChange runs it there and then calls SetProgress itself. A change starts from
 * the slider's value and from the stars or points shown last, so each SetProgress also sets the
 * start of the next change.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Challenges;

/// Points on their way to the stars.
public interface IDailyChallengeStarBarView
{
    /// Where the stars of the intro and of spare letters land.
    Transform MainStar { get; }

    float MainStarSize { get; }

    /// The crossword begins below it.
    Transform BottomBorder { get; }

    void Toggle(bool active);
    void SetPointRequirements(IReadOnlyList<int> requirements, int currentProgress);
    void SetProgress(ProgressData progress);
    Task AnimateChange(ProgressData progress);
}

/// What both bars have in common: a lit part that grows.
public abstract class DailyChallengeStarBarView : BaseView, IDailyChallengeStarBarView
{
    protected const float AnimDuration = 0.5f;

    protected const string GainPoints = "GainPoints";

    public AlphaGroup Group { get; set; } = null!;
    public Slider Slider { get; set; } = null!;
    public Animator Animator { get; set; } = null!;
    public Transform MainStar { get; set; } = null!;
    public float MainStarSize { get; set; }
    public Transform BottomBorder { get; set; } = null!;

    /// <summary>
    /// Empty until they are set, so that no star counts as won before then.
    /// </summary>
    protected IReadOnlyList<int> PointRequirements { get; private set; } = [];

    public void Toggle(bool active)
    {
        // Stops a fade that still runs, or a fade-out begun earlier would pull at the alpha of a
        // bar that is just being shown.
        Tweens.Cancel(Group);
        if (active)
        {
            Object.SetActive(true);
            Group.Alpha = 0;
            Tweens.Alpha(Group, 1, FadingScreenView.FadeSeconds);
        }
        else if (Object.Active) Tweens.Alpha(Group, 0, FadingScreenView.FadeSeconds).OnComplete(() => Object.SetActive(false));
        else Object.SetActive(false);
    }

    public virtual void SetPointRequirements(IReadOnlyList<int> requirements, int currentProgress) => PointRequirements = requirements;

    public virtual void SetProgress(ProgressData progress) => ShowLight(progress);

    public Task AnimateChange(ProgressData progress)
    {
        // Comes before the slider moves: from 0 points the lit part is still hidden and would grow
        // unseen.
        ShowLight(progress);
        Animator.SetTrigger(GainPoints);
        SoundManager.PlaySound(Sounds.RewardCountUp);
        // At the end SetProgress sets the exact state once more, with texts and stars, and
        // remembers it for the next change.
        TweenHelper.TweenSlider(Slider, Slider.Value, progress.CurrentProgress, AnimDuration).OnComplete(() => SetProgress(progress));
        AnimateStars(progress);
        // Lasts as long as the slider runs, so a caller can await the change.
        return Frames.Seconds(AnimDuration);
    }

    protected abstract void AnimateStars(ProgressData progress);

    /// Its first stretch lies beside the main star.
    void ShowLight(ProgressData progress) => Slider.Fill!.Object.SetActive(progress.CurrentProgress > 0);
}

/// Above the keyboard, where there is less room: a single star that says how many are won.
public sealed class DailyChallengeKeyboardStarBarView : DailyChallengeStarBarView
{
    const string Filled = "Filled";

    /// <summary>
    /// Kept to tell a new star from points that only bring the next one nearer.
    /// </summary>
    int _shownStars;

    public Text StarText { get; set; } = null!;

    public override void SetProgress(ProgressData progress)
    {
        base.SetProgress(progress);
        (Slider.MinValue, Slider.MaxValue, Slider.WholeNumbers) = (0, progress.RequiredProgress, false);
        // Whole numbers are off above, so that the slider can glide through parts of a point.
        Slider.Value = progress.CurrentProgress;
        ShowStars(progress.CurrentProgress);
    }

    protected override void AnimateStars(ProgressData progress)
    {
        // Runs while the slider has only begun to move, so _shownStars still has the old count,
        // and a new number appears at the start of the change.
        if (CountStars(progress.CurrentProgress) <= _shownStars) return;
        Animator.SetTrigger(GainPoints);
        ShowStars(progress.CurrentProgress);
    }

    /// <summary>
    /// Stops at the first threshold that is not reached, so they must rise. With 10, 20 and 30, 25
    /// points give two stars, and exactly 20 give two as well.
    /// </summary>
    int CountStars(int points) => PointRequirements.TakeWhile(requirement => requirement <= points).Count();

    void ShowStars(int points)
    {
        _shownStars = CountStars(points);
        StarText.Content = _shownStars > 0 ? $"{_shownStars}" : "";
        // Goes by points and not by stars: 5 points of a first 10 fill the star, but show no
        // number.
        Animator.SetBool(Filled, points > 0);
    }
}

/// Above the lantern: every star stands at its points.
public sealed class DailyChallengeCircleStarBarView : DailyChallengeStarBarView
{
    /// <summary>
    /// Where the counting text and the stars start at the next change.
    /// </summary>
    int _shownPoints;

    public Text PointsText { get; set; } = null!;
    public IReadOnlyList<DailyChallengeStarBarStarView> Stars { get; set; } = [];

    public override void SetPointRequirements(IReadOnlyList<int> requirements, int currentProgress)
    {
        base.SetPointRequirements(requirements, currentProgress);
        // Each star stands at its share of the last threshold: 10, 20 and 40 give 0.25, 0.5 and 1.
        // The last one must therefore be the highest and above 0. An empty list never enters the
        // loop.
        for (var i = 0; i < Math.Min(requirements.Count, Stars.Count); i++)
            Stars[i].SetRequirement(requirements[i], currentProgress, (float)requirements[i] / requirements[^1]);
    }

    public override void SetProgress(ProgressData progress)
    {
        base.SetProgress(progress);
        Slider.SetProgressData(progress);
        PointsText.Content = $"{progress.CurrentProgress}";
        _shownPoints = progress.CurrentProgress;
    }

    /// Stars within the lit part promise themselves until they are won.
    public void SetStarsProgress()
    {
        // Takes the slider's value at this moment, which may lie between two points while it
        // moves.
        foreach (var star in Stars) star.CheckPreloadProgress(Slider.Value);
    }

    protected override void AnimateStars(ProgressData progress)
    {
        TweenHelper.TweenCount(PointsText, _shownPoints, progress.CurrentProgress, AnimDuration);
        // Stars light one after the other as the count passes them: from 8 to 22 points, first the
        // one at 10, then the one at 20.
        Tweens.Value(_shownPoints, progress.CurrentProgress, AnimDuration, points =>
        {
            foreach (var star in Stars) star.CheckProgress(points);
        }, this);
    }
}

/// A star that lights up once enough points are won.
public sealed class DailyChallengeStarBarStarView : Component
{
    const string Collected = "Collected", PreCollected = "PreCollected";

    int _requirement;

    public Text RequirementText { get; set; } = null!;
    public Animator Animator { get; set; } = null!;

    /// The star stands at a part of the bar's length.
    public void SetRequirement(int requirement, int points, float place)
    {
        _requirement = requirement;
        RequirementText.Content = $"{requirement}";
        // Both anchors get the same X, so the star moves along the bar without being stretched; Y
        // stays as it was.
        LayoutRect!.AnchorMin = LayoutRect.AnchorMin with { X = place };
        LayoutRect.AnchorMax = LayoutRect.AnchorMax with { X = place };
        // Can also put the star out again, which CheckProgress never does. A new day therefore has
        // to come through here.
        Animator.SetBool(Collected, points >= requirement);
        Animator.SetBool(PreCollected, false);
    }

    public void CheckProgress(float points)
    {
        if (points >= _requirement) Animator.SetBool(Collected, true);
    }

    public void CheckPreloadProgress(float points)
    {
        if (points >= _requirement) Animator.SetBool(PreCollected, true);
    }
}
