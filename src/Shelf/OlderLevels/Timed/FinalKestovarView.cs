/*
 * Shows the time left of an attempt as a bar, a colour and a ticking clock. Init sets the limit
 * and the first value, after which UpdateTimer is called with the remaining seconds as they
 * shrink. The view doesn't count by itself: it draws what it is told and compares it with the last
 * value to notice a new second. SetInitialState can move the bar to another parent, and Hide
 * brings it back.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.Ui;

namespace KestovarWords.OlderLevels;

public interface IFinalKestovarView : IView
{
    void Toggle(bool show);

    /// Hangs the time bar into another part of the screen, and plays the scene before the level if asked to.
    void SetInitialState(FinalKestovarStateData data, Transform timerParent, bool showIntroAnimation, Action onComplete);

    Task PlayInitialAnimation();
    void Init(FinalKestovarStateData data);
    void SetupTimer(float secondsLimit);
    void UpdateTimer(float secondsLeft);
    void Hide();
}

/// The time that is left of an attempt.
public sealed class FinalKestovarView : SpecialLevelView, IFinalKestovarView
{
    /// With less than this share left the clock begins to tick.
    const float Urgent = 0.15f;

    const float DegreesPerTick = 6, TickSeconds = 0.1f;

    float _timeLimit, _timerValue;

    public LayoutRect TimerProgressbar { get; set; } = null!;
    public Slider Progress { get; set; } = null!;
    public Image ProgressImage { get; set; } = null!;
    public Image TimerIcon { get; set; } = null!;

    /// From no time left to all of it.
    public ColorGradient ProgressAnimationGradient { get; set; } = null!;

    public SceneObject ObjectsContainer { get; set; } = null!;

    public void Toggle(bool show)
    {
        SetShown(show);
        TimerProgressbar.Object.SetActive(show);
    }

    public void SetInitialState(FinalKestovarStateData data, Transform timerParent, bool showIntroAnimation, Action onComplete)
    {
        // An unlimited try leaves the bar where it is, since Init hides it anyway.
        if (!data.IsUnlimitedTry)
        {
            TimerProgressbar.Transform.SetParent(timerParent, false);
            TimerProgressbar.Transform.SiblingIndex = 1;
            TimerProgressbar.Transform.LocalPosition = Vector3.Zero;
        }
        Init(data);
        if (showIntroAnimation) PlayAsync().AvoidUnobserved();
        else onComplete();

        // The caller doesn't wait for the scene: onComplete is the only sign that it is over, and
        // it doesn't come if the scene fails. Without a scene it is called before SetInitialState
        // returns.
        async Task PlayAsync()
        {
            await PlayInitialAnimation();
            onComplete();
        }
    }

    public void Init(FinalKestovarStateData data)
    {
        // Toggle(true) shows the bar for unlimited tries too, so Init has to come after it to hide
        // the bar again.
        TimerProgressbar.Object.SetActive(!data.IsUnlimitedTry);
        TimerIcon.Transform.LocalEulerAngles = Vector3.Zero;
        // The limit goes first, because UpdateTimer measures its share against it.
        SetupTimer(data.SecondsLimit);
        UpdateTimer(data.SecondsLeft);
    }

    public void SetupTimer(float secondsLimit) => _timeLimit = secondsLimit;

    public void UpdateTimer(float secondsLeft)
    {
        // A second has passed when the rounded-up value changes: from 12.1 to 11.9 it goes from 13
        // to 12, from 11.9 to 11.2 it stays 12.
        var hasTicked = MathF.Ceiling(secondsLeft) != MathF.Ceiling(_timerValue);
        _timerValue = secondsLeft;
        // A limit of 0 gives an empty bar instead of a division by zero.
        var progress = _timeLimit > 0 ? Math.Clamp(secondsLeft / _timeLimit, 0, 1) : 0;
        Progress.Value = progress;
        ProgressImage.Color = TimerIcon.Color = ProgressAnimationGradient.Evaluate(progress);
        // With a limit of 100 seconds the clock ticks from 15 downwards, but not at 0, when the
        // attempt is over.
        if (hasTicked && progress is > 0 and <= Urgent) Tick();
    }

    public void Hide()
    {
        TimerProgressbar.Transform.SetParent(ObjectsContainer.Transform, false);
        Toggle(false);
    }

    public Task PlayInitialAnimation() => PlayIntroAsync(Sounds.FinalKestovarIntroTheme, ClockSceneTemplate.FadesAt);

    void Tick()
    {
        var clock = TimerIcon.Transform;
        // A tick can begin while the last one is still turning, so it starts from the nearest
        // whole step: an angle of 352 counts as 354, and the tick ends at 348.
        var before = MathF.Round(clock.LocalEulerAngles.Z / DegreesPerTick) * DegreesPerTick;
        Tweens.Value(before, before - DegreesPerTick, TickSeconds, angle => clock.LocalEulerAngles = new Vector3(0, 0, angle), this);
    }
}

/// The noises of the scene before a timed level.
public sealed class FinalKestovarIntroAnimation : Component
{
    public void PlayWooshSound() => SoundManager.PlaySound(Sounds.PuzzleAppear);

    public void PlayTimerTickSound() => SoundManager.PlaySound(Sounds.PuzzleCompleteAnswerTyping);

    public void PlayClockFlyingAwaySound() => SoundManager.PlaySound(Sounds.PowerupUsed);
}
