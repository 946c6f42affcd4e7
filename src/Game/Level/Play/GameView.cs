/*
 * Fades a level's whole screen in and out, switches the music with it and announces streaks.
 * LevelScreenTemplate builds the scene and assigns the parts that the properties hold. The fades
 * run through FadeTo, which starts from the current Group.Alpha and hands its values to SetAlpha,
 * so Group and Wall change together. Meanwhile OnUpdate hides the streak ribbon in each frame in
 * which a swipe is going on.
 */
using KestovarWords.Crossword.CircleInput;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Level;

public sealed class GameView : BaseView, IGameView
{
    const float RibbonSeconds = 1;

    public event Action? Resized;

    public AlphaGroup Group { get; set; } = null!;

    /// The crossword's wall.
    public AlphaGroup Wall { get; set; } = null!;

    public SceneObject ClickBlocker { get; set; } = null!;
    public SceneObject KeyboardObject { get; set; } = null!;
    public SceneObject InputCircleObject { get; set; } = null!;
    public Transform LeftBorder { get; set; } = null!;
    public Transform RightBorder { get; set; } = null!;
    /// <summary>
    /// LevelScreenTemplate assigns the same two transforms here as to LeftBorder and RightBorder,
    /// so both pairs give equal positions there.
    /// </summary>
    public Transform LeftDailyChallengeBorder { get; set; } = null!;
    public Transform RightDailyChallengeBorder { get; set; } = null!;
    public InputCircleView Lantern { get; set; } = null!;
    public StreakRibbon StreakRibbonForClue { get; set; } = null!;

    public float LeftBorderPos => LeftBorder.Position.X;

    public float RightBorderPos => RightBorder.Position.X;

    public float LeftDailyChallengeBorderPos => LeftDailyChallengeBorder.Position.X;

    public float RightDailyChallengeBorderPos => RightDailyChallengeBorder.Position.X;

    public Task Show()
    {
        Object.SetActive(true);
        MusicService.Instance.SetGameMusic();
        SetAlpha(0);
        return FadeAsync(1);
    }

    /// <summary>
    /// An inactive view returns at once and leaves the music alone. The view can be destroyed
    /// during the wait, hence the check before Object is touched again.
    /// </summary>
    public async Task Hide()
    {
        if (!Object.Active) return;
        await FadeAsync(0);
        if (IsDestroyed) return;
        Object.SetActive(false);
        MusicService.Instance.SetMenuMusic();
        SoundManager.FadeSound(Sounds.StreakGlow);
    }

    public void SetupGameType(GameInputType type)
    {
        KeyboardObject.SetActive(type == GameInputType.KeyboardInput);
        InputCircleObject.SetActive(type == GameInputType.CircleInput);
    }

    public void ToggleClickBlocker(bool on) => ClickBlocker.SetActive(on);

    public void AnimateFadeIn(float delay, float duration)
    {
        SetAlpha(0);
        FadeTo(1, duration).SetDelay(delay);
    }

    public Task AnimateStreakChangeAsync(string text, int streak)
    {
        StreakRibbonForClue.Show(text, streak);
        SoundManager.FadeSound(Sounds.PuzzleCompleteStreakBanner);
        SoundManager.PlaySound(Sounds.PuzzleCompleteStreakBanner);
        return Frames.Seconds(RibbonSeconds);
    }

    /// The ribbon hangs where the swiped letters are to be read.
    protected override void OnUpdate()
    {
        if (Lantern.IsSwiping) StreakRibbonForClue.Hide();
    }

    protected override void OnSizeChanged() => Resized?.Invoke();

    /// <summary>
    /// Cancels the tweens bound to Group first, or an older fade would go on writing alpha against
    /// the new one. The task waits a fixed time, not for the tween.
    /// </summary>
    Task FadeAsync(float alpha)
    {
        Tweens.Cancel(Group);
        FadeTo(alpha, FadingScreenView.FadeSeconds);
        return Frames.Seconds(FadingScreenView.FadeSeconds);
    }

    /// <summary>
    /// Reads Group.Alpha at the call, so a start value has to be set before it. Halfway, at 0.5,
    /// the wall stands at 0.25.
    /// </summary>
    Tween FadeTo(float alpha, float seconds) => Tweens.Value(Group.Alpha, alpha, seconds, SetAlpha, Group);

    /// The wall is fainter than its lit windows: shining through them, it would seem to put them out.
    void SetAlpha(float alpha) => (Group.Alpha, Wall.Alpha) = (alpha, alpha * alpha);
}
