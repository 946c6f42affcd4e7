using KestovarWords.Analytics;
using KestovarWords.Challenges;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Seasons;
using KestovarWords.Settings;
using KestovarWords.Ui;

namespace KestovarWords.Home;

public sealed class LobbyView : BaseView, ILobbyView
{
    bool _buttonsVisible, _isInited;

    public event Action? InboxClickedEvent;
    public event Action? DailyChallengeClickEvent;
    public event Action? FreeLoginBonusClickEvent;
    public event Action? FacebookLoginClickEvent;
    public event Action? LTOClickEvent;
    public event Action? MasteryChallengeClickEvent;
    public event Action<JourneyClickDestination>? JourneyClickEvent;

    public JourneyPlayButtonView JourneyPlayButton { get; set; } = null!;
    public DailyChallengeButtonView DailyChallengeButton { get; set; } = null!;
    public SeasonProgressView SeasonProgress { get; set; } = null!;
    public SceneObject HomeContainer { get; set; } = null!;
    public TarvoButton FreeLoginBonusButton { get; set; } = null!;
    public TarvoButton FacebookButton { get; set; } = null!;
    public Text FacebookRewardText { get; set; } = null!;
    public NotificationBubbleButton InboxButton { get; set; } = null!;
    public NotificationBubbleButton MasteryChallengeButton { get; set; } = null!;
    public NotificationBubbleButton OffersButton { get; set; } = null!;
    public SimpleClock OffersClock { get; set; } = null!;
    public TweenAnimator TweenAnimator { get; set; } = null!;
    public IReadOnlyList<SceneObject> Buttons { get; set; } = [];

    public bool IsHomeShowing => HomeContainer.Active;

    public void Initialize()
    {
        if (_isInited) return;
        _isInited = true;
        JourneyPlayButton.SetAction(() => JourneyClickEvent?.Invoke(JourneyClickDestination.Lobby));
        DailyChallengeButton.SetAction(() => DailyChallengeClickEvent?.Invoke());
        HighlightableObjectCache.Add(this, HighlightableObject.MasteryChallengeButton, MasteryChallengeButton);
    }

    public void ActivateHomeScreen() => HomeContainer.SetActive(true);

    public void Show(Action? onComplete)
    {
        Object.SetActive(true);
        SeasonProgress.AnimateTransitionFromGame().AvoidUnobserved();
        TweenAnimator.PlayEnterAnimation();
        onComplete?.Invoke();
    }

    /// A screen that is still coming goes at once.
    public void Hide(Action? onComplete)
    {
        if (TweenAnimator.IsAnimating)
        {
            Leave();
            return;
        }
        SeasonProgress.AnimateTransitionToGame().AvoidUnobserved();
        TweenAnimator.PlayExitAnimation(Leave);

        void Leave()
        {
            Object.SetActive(false);
            onComplete?.Invoke();
        }
    }

    public void SetMetaGameData(SeasonProgress progress, int playerLevel, ThemeData themeData)
    {
        SetLevel(playerLevel);
        SetProgress(progress);
    }

    public void SetLevel(int level) => JourneyPlayButton.SetState(level);

    public void SetProgress(SeasonProgress progress) =>
        SeasonProgress.SetProgress(progress, () => JourneyClickEvent?.Invoke(JourneyClickDestination.Cell));

    public void SetDailyChallengeData(PreviewData data)
    {
        DailyChallengeButton.ToggleNew(data.New);
        DailyChallengeButton.ToggleVisibility(data.Unlocked);
        DailyChallengeButton.ToggleComplete(data.GameComplete);
    }

    public void SetInboxButtonData(int count)
    {
        InboxButton.Object.SetActive(true);
        InboxButton.SetState(count, () => InboxClickedEvent?.Invoke());
    }

    public void SetMasteryChallengeButtonState(bool unlocked, int rewardsCount)
    {
        MasteryChallengeButton.Object.SetActive(unlocked);
        MasteryChallengeButton.SetState(rewardsCount, () => MasteryChallengeClickEvent?.Invoke());
    }

    public void SetFreeLoginBonusState(bool unlocked) => FreeLoginBonusButton.Object.SetActive(unlocked);

    public void SetFacebookLoginButtonState(bool visible, string? rewardLabel)
    {
        FacebookButton.Object.SetActive(visible);
        FacebookRewardText.Content = rewardLabel ?? "";
        FacebookRewardText.Transform.Parent!.Object.SetActive(!string.IsNullOrWhiteSpace(rewardLabel));
    }

    public void SetLimitedTimeOfferButtonState(bool visible, int offersCount, DateTime endTime, Action? onTimerEnd)
    {
        OffersButton.Object.SetActive(visible);
        OffersButton.SetState(offersCount, () => LTOClickEvent?.Invoke());
        OffersClock.StopTicking();
        var counts = visible && offersCount > 0;
        OffersClock.Object.SetActive(counts);
        if (!counts) return;
        OffersClock.Initialize(() => endTime - SystemTime.Now, () => endTime < SystemTime.Now, onTimerEnd);
        OffersClock.StartTicking();
    }

    public void ToggleButtonsVisible(bool visible, Action? onComplete)
    {
        foreach (var button in Buttons) button.SetActive(visible);
        var appears = visible && !_buttonsVisible && !TweenAnimator.IsAnimating;
        _buttonsVisible = visible;
        if (appears) TweenAnimator.PlayEnterAnimation(onComplete);
        else onComplete?.Invoke();
    }

    protected override void OnCreate()
    {
        FreeLoginBonusButton.SetAction(() => FreeLoginBonusClickEvent?.Invoke());
        FacebookButton.SetAction(() => FacebookLoginClickEvent?.Invoke());
    }

    protected override void OnDestroy() => HighlightableObjectCache.RemoveAll(this);
}
