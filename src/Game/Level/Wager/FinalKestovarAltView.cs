/*
 * Shows the state of the wager during the level, plays the intro and announces a loss. SetState
 * fills the badge and sets whether it is struck through; ActiveWager changes only the latter.
 * MissedAnimation switches its own object off when it is done, so a further ShowMissedAnimation
 * returns at once until InitMissedAnimation switches it on again. The template must fill the
 * settable properties before these methods are used.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Tutorials;
using KestovarWords.Ui;

namespace KestovarWords.Level;

public interface IFinalKestovarAltView : IView
{
    void SetState(int wager, bool isBetActive);

    /// An inactive wager is struck through.
    void ActiveWager(bool active);

    void Show(bool show);

    /// Whether the banner can still tell of a loss.
    void InitMissedAnimation(bool isActive);

    Task ShowMissedAnimation();

    /// The scene before the level. It says when it begins to fade.
    Task ShowIntroAnimation(Action? onFade = null);
}

/// What the wager looks like while the level is played, and the scene that comes before it.
public sealed class FinalKestovarAltView : SpecialLevelView, IFinalKestovarAltView
{
    const float WagerCircleAppearAnimationTime = 0.3f;

    public WagerView Wager { get; set; } = null!;
    public Transform WagerContainer { get; set; } = null!;
    public MissedAnimation Missed { get; set; } = null!;
    /// <summary>
    /// Wager must be set by now, as its value is what gets registered for highlighting.
    /// </summary>
    protected override void OnCreate() => HighlightableObjectCache.Add(this, HighlightableObject.FinalKestovarAltWager, Wager);

    protected override void OnDestroy() => HighlightableObjectCache.RemoveAll(this);

    protected override void OnEnable()
    {
        // Back to nothing first: after an earlier showing the scale is 1 already, and the tween
        // would have nothing to show.
        WagerContainer.LocalScale = Vector3.Zero;
        Tweens.Scale(WagerContainer, 1, WagerCircleAppearAnimationTime).SetEase(Ease.InOutQuad);
    }

    public void SetState(int wager, bool isBetActive)
    {
        Wager.Initialize(wager);
        // Without a wager there is nothing to strike: SetState(0, false) leaves the badge bright,
        // while SetState(50, false) dims and strikes it.
        ActiveWager(wager <= 0 || isBetActive);
    }

    public void ActiveWager(bool active) => Wager.Active(active);

    public void Show(bool show) => SetShown(show);

    public void InitMissedAnimation(bool isActive) => Missed.Object.SetActive(isActive);

    public Task ShowMissedAnimation() => Missed.Object.Active ? Missed.Animate() : Task.CompletedTask;

    /// <summary>
    /// FadesAt is also the key at which the scene's clip starts to fade, so the callback and the
    /// picture share one constant.
    /// </summary>
    public Task ShowIntroAnimation(Action? onFade = null) => PlayIntroAsync(Sounds.FinalKestovarIntroTheme, LastWindowTemplate.FadesAt, onFade);
}

/// The badge over the crossword: what a run without a mistake wins back.
public sealed class WagerView : Component
{
    const float AnimationTime = 1;
    const int ThresholdForCash = 99_999;

    Tween? _fadeTweener, _lineTweener;

    public AlphaGroup CanvasGroup { get; set; } = null!;
    public SceneObject BetBlock { get; set; } = null!;
    public SceneObject NoBetBlock { get; set; } = null!;
    public Transform RedLine { get; set; } = null!;
    public Text BetText { get; set; } = null!;
    public Text WinText { get; set; } = null!;
    public Text DescriptionText { get; set; } = null!;
    public Text NoBetText { get; set; } = null!;

    public void Initialize(int bet)
    {
        BetBlock.SetActive(bet > 0);
        NoBetBlock.SetActive(bet <= 0);
        // The badge shows the doubled bet, so 50 reads as 100. The long factor matters:
        // 1,500,000,000 doubled no longer fits an int.
        if (bet > 0) BetText.Content = TextFormatter.CashOrCommas(2L * bet, ThresholdForCash);
        (WinText.Content, DescriptionText.Content, NoBetText.Content) = (TextSet.WagerWin, TextSet.WagerDescription, TextSet.WagerNoBet);
    }

    public void Active(bool active)
    {
        // Tweens still running are ended first, or old and new would pull at the same alpha and
        // scale.
        _fadeTweener?.Cancel(complete: true);
        _lineTweener?.Cancel(complete: true);
        _fadeTweener = Tweens.Alpha(CanvasGroup, active ? 1 : 0.5f, AnimationTime);
        // Striking draws the line over a second; lifting it takes no time, though the fade still
        // does.
        _lineTweener = Tweens.ScaleX(RedLine, active ? 0 : 1, active ? 0 : AnimationTime);
    }

    protected override void OnEnable()
    {
        RedLine.LocalScale = new Vector3(0, 1, 1);
        RedLine.Object.SetActive(true);
    }

    protected override void OnDisable() => RedLine.Object.SetActive(false);
}

/// Tells once that the wager is gone.
public sealed class MissedAnimation : Component
{
    const float MissedAppearHideTime = 0.4f, MissedIdleTime = 1.2f;

    bool _isPlaying;

    public Transform AnimationRoot { get; set; } = null!;

    /// Breaks the coin while the banner is read.
    public ClipPlayer Crack { get; set; } = null!;

    protected override void OnCreate() => AnimationRoot.LocalScale = Vector3.Zero;

    public async Task Animate()
    {
        // A second call meanwhile returns at once and does not wait for the first.
        if (_isPlaying) return;
        _isPlaying = true;
        Crack.Play();
        Tweens.Scale(AnimationRoot, 1, MissedAppearHideTime).SetEase(Ease.OutBack);
        // 0.4 seconds to appear and 1.2 to be read; hiding takes another 0.4, so the task lasts
        // about 2 seconds.
        await Frames.Seconds(MissedAppearHideTime + MissedIdleTime);
        // The level may have been left during the wait, so the banner is touched only if it still
        // exists.
        if (!IsDestroyed) Tweens.Scale(AnimationRoot, 0, MissedAppearHideTime).SetEase(Ease.InQuad);
        await Frames.Seconds(MissedAppearHideTime);
        _isPlaying = false;
        if (!IsDestroyed) Object.SetActive(false);
    }
}
