using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Ready-made movements of the screens: fades, pops and numbers that count.
public static class TweenHelper
{
    const float PaleAlpha = 0.5f, PaleSeconds = 1.2f, BrightSeconds = 0.2f;

    /// Controls that can't be pressed for a while turn pale so slowly that the wait for the next word doesn't flicker.
    public static void ShowInteractable(AlphaGroup controls, bool interactable)
    {
        Tweens.Cancel(controls);
        if (interactable) Tweens.Alpha(controls, 1, BrightSeconds).SetEase(Ease.OutCubic);
        else Tweens.Alpha(controls, PaleAlpha, PaleSeconds).SetEase(Ease.InCubic);
    }

    public static Tween SizeDeltaY(LayoutRect rect, float height, float time) =>
        Tweens.Value(rect.SizeDelta.Y, height, time, rect.SetHeight, rect).SetEase(Ease.InOutCubic);

    public static TweenCollection PopForAttention(SceneObject target, float maxScale, float time) => new(
        Tweens.Scale(target.Transform, maxScale, time / 2).SetEase(Ease.OutBack),
        Tweens.Scale(target.Transform, 1, time / 2).SetEase(Ease.OutBack).SetDelay(time / 2));

    /// Shows whole numbers only, exact ones however large.
    public static Tween TweenCount(Text numberText, long start, long end, float time, Func<long, string>? formatter = null) =>
        Tweens.Start(numberText, time, () => at => numberText.Content = (formatter ?? TextFormatter.Commas)((long)(start + (end - start) * at)));

    public static Tween TweenSlider(Slider slider, float start, float end, float time)
    {
        slider.WholeNumbers = false;
        return Tweens.Value(start, end, time, value => slider.Value = value, slider);
    }
}
