/*
 * Shows the lobby and turns presses on its parts into two events, one for the way into a level and
 * one for everything else. Initialize has to come first, as it fills the row and connects the play
 * button; the setters can then be called again and again with new data. Show and Hide fade the
 * whole screen through one AlphaGroup, and whether that group is moving decides how Hide and
 * ToggleButtonsVisible behave.
 */
using KestovarWords.Analytics;
using KestovarWords.Challenges;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.Home;

public sealed class LobbyView : BaseView, ILobbyView
{
    bool _buttonsVisible, _isInited;

    public event Action<Func<GameState?>>? ButtonClickEvent;
    public event Action<JourneyClickDestination>? JourneyClickEvent;

    public JourneyPlayButtonView JourneyPlayButton { get; set; } = null!;
    public DailyChallengeButtonView DailyChallengeButton { get; set; } = null!;
    public SeasonProgressView SeasonProgress { get; set; } = null!;
    public SceneObject HomeContainer { get; set; } = null!;
    public LobbyButtonRow Buttons { get; set; } = null!;

    public bool IsHomeShowing => HomeContainer.Active;

    /// <summary>
    /// True for a fade in either direction, as both move the same group.
    /// </summary>
    public bool IsFading => Tweens.IsMoving(Group);

    AlphaGroup Group => field ??= Get<AlphaGroup>()!;

    public void Initialize(IReadOnlyList<LobbyButton> buttons)
    {
        // A second call changes nothing, not even when it brings other buttons.
        if (_isInited) return;
        _isInited = true;
        JourneyPlayButton.SetAction(() => JourneyClickEvent?.Invoke(JourneyClickDestination.Lobby));
        Buttons.Fill(buttons);
    }

    public void ActivateHomeScreen() => HomeContainer.SetActive(true);

    public void Show(Action? onComplete)
    {
        Object.SetActive(true);
        SeasonProgress.AnimateTransitionFromGame().AvoidUnobserved();
        FadeIn();
        // Called at once, while the fade is still running.
        onComplete?.Invoke();
    }

    /// A screen that is still coming goes at once.
    public void Hide(Action? onComplete)
    {
        if (IsFading)
        {
            Leave();
            return;
        }
        SeasonProgress.AnimateTransitionToGame().AvoidUnobserved();
        Tweens.Alpha(Group, 0, FadingScreenView.FadeSeconds).OnComplete(Leave);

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
        // Set anew with each data, so that a press reaches the latest data's Press. The press
        // isn't run here but handed to the listener, who decides what comes of it.
        DailyChallengeButton.SetAction(() => ButtonClickEvent?.Invoke(data.Press));
        DailyChallengeButton.ToggleNew(data.New);
        DailyChallengeButton.ToggleVisibility(data.Unlocked);
        DailyChallengeButton.ToggleComplete(data.GameComplete);
    }

    public void RefreshButtons() => Buttons.Refresh(button => ButtonClickEvent?.Invoke(button.Press));

    public void ToggleButtonsVisible(bool visible, Action? onComplete)
    {
        Buttons.Object.SetActive(visible);
        // Worked out before the field is overwritten, since it needs the old value. During the
        // fade that Show began, a first call with true starts no second one; a repeated true only
        // calls onComplete.
        var appears = visible && !_buttonsVisible && !IsFading;
        _buttonsVisible = visible;
        if (appears) FadeIn().OnComplete(onComplete);
        else onComplete?.Invoke();
    }

    /// <summary>
    /// The running fade is cancelled first, so that two don't pull at the same alpha. It begins at
    /// 0 whatever the alpha was.
    /// </summary>
    Tween FadeIn()
    {
        Tweens.Cancel(Group);
        Group.Alpha = 0;
        return Tweens.Alpha(Group, 1, FadingScreenView.FadeSeconds);
    }
}
