using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Seasons;
using KestovarWords.Ui;

namespace KestovarWords.Level;

/// The screen that follows every level. Say first what it shows, then show it, and then let it play.
/// The callbacks hear that coins or points have reached the top bar, and in how many seconds it should count them.
/// The function that doubles the reward tells whether it has, and the new sum; without one no offer is made.
public interface ISummaryView : IView, ICoordinatedView
{
    event Action? NextButtonClickEvent;
    event Action? SkipButtonClickEvent;

    /// The next season's house has taken the place of the finished one.
    event Action? SeasonChangeEvent;

    /// What the next play tells.
    void SetData(SummaryAnimationsData data);

    /// The season before the level was completed, and the one in which the player is now.
    void SetProgressData(SeasonProgress previous, SeasonProgress? next);

    /// The rewards of the day's crossword lie in front of the house instead of the season's windows.
    void SetDailyChallengeData();

    Task PlayRegularAnimationAsync(Action<float> updateMoney, Action<float> updateMetaRating, Func<Task<(bool, long)>>? doubleReward);
    Task PlayMarbixAnimationAsync(Action<float> updateMoney, Action<float> updateMetaRating, Func<Task<(bool, long)>>? doubleReward);
    Task PlayFinalKestovarAnimationAsync(Action<float> updateMoney, Action<float> updateMetaRating, Func<Task<(bool, long)>>? doubleReward);

    /// Ends with the button that leads on.
    Task PlayDailyChallengeAnimationAsync(Action<float> updateMoney, Action<float> updateMetaRating);

    void SkipAnimation();
}

/// What follows every level: its result, and the season's house with one more lit window.
public sealed class SummaryView : BaseView, ISummaryView
{
    const float PauseBeforeProgress = 0.5f;

    SummaryAnimationsData? _animationsData;
    SeasonProgress? _nextProgress;

    public event Action? NextButtonClickEvent;
    public event Action? SkipButtonClickEvent;
    public event Action? SeasonChangeEvent;

    public AlphaGroup Group { get; set; } = null!;
    public TarvoButton NextButton { get; set; } = null!;
    public TarvoButton SkipButton { get; set; } = null!;
    public SeasonProgressView SeasonProgress { get; set; } = null!;

    /// Takes the place of the season's windows after the day's crossword.
    public SceneObject DailyChallengeHouse { get; set; } = null!;

    public SummaryAnimations Animations { get; set; } = null!;
    public SummaryFacts Facts { get; set; } = null!;

    SummaryAnimationsData Data => _animationsData ?? throw new InvalidOperationException($"{this} has no result to tell of.");

    protected override void OnCreate()
    {
        NextButton.SetAction(() => NextButtonClickEvent?.Invoke());
        SkipButton.SetAction(() => SkipButtonClickEvent?.Invoke());
    }

    public void SetData(SummaryAnimationsData data) => _animationsData = data;

    public void SetProgressData(SeasonProgress previous, SeasonProgress? next)
    {
        ShowHouse(isDaily: false);
        SeasonProgress.SetProgress(previous);
        _nextProgress = next;
    }

    public void SetDailyChallengeData()
    {
        ShowHouse(isDaily: true);
        NextButton.SetText(TextSet.Next);
    }

    public Task PlayRegularAnimationAsync(Action<float> updateMoney, Action<float> updateMetaRating, Func<Task<(bool, long)>>? doubleReward) =>
        PlayAsync(Animations.PlayRegularAsync(Data, updateMoney, updateMetaRating, doubleReward));

    public Task PlayMarbixAnimationAsync(Action<float> updateMoney, Action<float> updateMetaRating, Func<Task<(bool, long)>>? doubleReward) =>
        PlayAsync(Animations.PlayMarbixAsync(Data, updateMoney, updateMetaRating, doubleReward));

    public Task PlayFinalKestovarAnimationAsync(Action<float> updateMoney, Action<float> updateMetaRating, Func<Task<(bool, long)>>? doubleReward) =>
        PlayAsync(Animations.PlayFinalKestovarAsync(Data, updateMoney, updateMetaRating, doubleReward));

    public async Task PlayDailyChallengeAnimationAsync(Action<float> updateMoney, Action<float> updateMetaRating)
    {
        Animations.ShowTapToSkip();
        await Animations.PlayDailyChallengeAsync(Data, updateMoney, updateMetaRating);
        Animations.HideTapToSkip();
        NextButton.Object.SetActive(true);
        NextButton.SetEnable(true, visual: true);
    }

    public void SkipAnimation()
    {
        // With the button that leads on, all has been told: it stays to be read.
        if (!Animations.IsSkipping && !NextButton.Object.ActiveSelf) Animations.Skip();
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

    /// The level's result, then its window in the season's house.
    async Task PlayAsync(Task result)
    {
        Animations.ShowTapToSkip();
        await result;
        Animations.HideTapToSkip();
        if (Animations.IsSkipping) await SeasonProgress.SkipToNext();
        else
        {
            await TaskUtils.FromCallback(done => Tweens.Wait(PauseBeforeProgress, done, this));
            await SeasonProgress.PlayNext();
        }
        if (SeasonProgress.IsLastLevelInSeason) await EndSeasonAsync();
    }

    async Task EndSeasonAsync()
    {
        if (!Animations.IsSkipping)
        {
            SeasonProgress.AnimateSeasonCompleted();
            await Animations.PlaySeasonEndAsync(Data);
        }
        if (_nextProgress is not { } next) return;
        await SeasonProgress.AnimateTransitionToGame();
        SeasonProgress.SetProgress(next);
        SeasonChangeEvent?.Invoke();
        await SeasonProgress.AnimateTransitionFromGame();
    }

    void ShowHouse(bool isDaily)
    {
        SeasonProgress.Object.SetActive(!isDaily);
        DailyChallengeHouse.SetActive(isDaily);
        Facts.MakeRoomForStars(isDaily);
        NextButton.Object.SetActive(false);
    }

    void FadeTo(float alpha, Action? onComplete)
    {
        Tweens.Cancel(Group);
        Tweens.Alpha(Group, alpha, FadingScreenView.FadeSeconds).OnComplete(onComplete);
    }
}
