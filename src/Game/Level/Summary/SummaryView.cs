using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Seasons;
using KestovarWords.Ui;

namespace KestovarWords.Level;

public interface ISummaryView : IView, ICoordinatedView
{
    event Action? SkipButtonClickEvent;

    /// What the next play tells.
    void SetData(SummaryAnimationsData data);

    /// The season before the level was completed, and the one in which the player is now.
    void SetProgressData(SeasonProgress previous, SeasonProgress? next);

    /// The callbacks hear that coins or points have reached the top bar, and in how many seconds it should count them.
    Task PlayRegularAnimationAsync(Action<float> updateMoney, Action<float> updateMetaRating);

    void SkipAnimation();
}

/// What follows every level: its result, and the season's house with one more lit window.
public sealed class SummaryView : BaseView, ISummaryView
{
    const float FadeSeconds = 0.35f, PauseBeforeProgress = 0.5f;

    SummaryAnimationsData? _animationsData;
    SeasonProgress? _nextProgress;

    public event Action? SkipButtonClickEvent;

    public AlphaGroup Group { get; set; } = null!;
    public TarvoButton SkipButton { get; set; } = null!;
    public SeasonProgressView SeasonProgress { get; set; } = null!;
    public SummaryAnimations Animations { get; set; } = null!;

    protected override void OnCreate() => SkipButton.SetAction(() => SkipButtonClickEvent?.Invoke());

    public void SetData(SummaryAnimationsData data) => _animationsData = data;

    public void SetProgressData(SeasonProgress previous, SeasonProgress? next)
    {
        SeasonProgress.SetProgress(previous);
        _nextProgress = next;
    }

    public async Task PlayRegularAnimationAsync(Action<float> updateMoney, Action<float> updateMetaRating)
    {
        var data = _animationsData ?? throw new InvalidOperationException($"{this} has no result to tell of.");
        await TaskUtils.FromCallback(done => Animations.PlayRegular(data, updateMoney, updateMetaRating, done));
        Animations.HideTapToSkip();
        if (Animations.IsSkipping) await SeasonProgress.SkipToNext();
        else
        {
            await TaskUtils.FromCallback(done => Tweens.Wait(PauseBeforeProgress, done, this));
            await SeasonProgress.PlayNext();
        }
        if (!SeasonProgress.IsLastLevelInSeason || _nextProgress is not { } next) return;
        await SeasonProgress.AnimateTransitionToGame();
        SeasonProgress.SetProgress(next);
        await SeasonProgress.AnimateTransitionFromGame();
    }

    public void SkipAnimation()
    {
        if (!Animations.IsSkipping) Animations.Skip();
    }

    public void Show(Action? onComplete)
    {
        Object.SetActive(true);
        Group.Alpha = 0;
        FadeTo(1, onComplete);
    }

    public void Hide(Action? onComplete) => FadeTo(0, () =>
    {
        Animations.Reset();
        Object.SetActive(false);
        onComplete?.Invoke();
    });

    void FadeTo(float alpha, Action? onComplete)
    {
        Tweens.Cancel(Group);
        Tweens.Alpha(Group, alpha, FadeSeconds).OnComplete(onComplete);
    }
}
