/*
 * Builds tweens for fades, pops, colors and counting, mostly handing them back so that the caller
 * can ease, delay, join or cancel them. Start values such as a color or position are read when a
 * method is called, not when its delay has passed. Movements of several steps are either tweens
 * side by side, the later ones held back by a delay, or a chain in which one completion starts the
 * next.
 */
using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// More ready-made movements: fades, pops and colors.
public static class SpareTweenHelper
{
    /// <summary>
    /// Each step takes the image's color anew and changes only its alpha, so red, green and blue
    /// set meanwhile by other code are kept.
    /// </summary>
    public static Tween ImageAlpha(Image image, float alpha, float time, float? startAlpha = null) =>
        Tweens.Value(startAlpha ?? image.Color.A, alpha, time, value => image.Color = image.Color.WithAlpha(value), image);

    public static Tween ImageColor(Image image, Color color, float time) => Tweens.Color(image, color, time);

    public static Tween SpriteRendererColor(WorldSprite sprite, Color color, float time, float delay) =>
        Tweens.Color(sprite.Color, color, time, value => sprite.Color = value, sprite).SetDelay(delay);

    public static RunningTween TextColor(Text text, Color color, float time, float delay) => new(Tweens.Color(text, color, time).SetDelay(delay));

    /// Swells once while the image fades; gives the fading.
    public static Tween ScaleUpAndFadeImage(ImageOrCanvasGroup image, float time)
    {
        // The swelling is not part of what is returned: canceling or completing the result
        // concerns the fading alone. With a time of 0.4 the fading runs from 0.2 to 0.6.
        Tweens.Scale(image.RectTransform, new Vector3(1.2f, 1.2f, 1), time).SetLoops(2, pingPong: true);
        return Alpha(image, 0, 1, time).SetEase(Ease.InExpo).SetDelay(time / 2);
    }

    /// <summary>
    /// The alpha to reach comes before the one to start from: 1, 0 fades in and 0, 1 fades out.
    /// </summary>
    public static Tween Alpha(ImageOrCanvasGroup image, float alpha, float startAlpha, float time) =>
        Tweens.Value(startAlpha, alpha, time, value => image.Alpha = value, image.SceneObject);

    public static TweenCollection ScaleAndFadeImage(Image image, float alpha, Vector3 scale, float time) =>
        new(ImageAlpha(image, alpha, time), Tweens.Scale(image.Transform, scale, time));

    public static Tween FloatTextUp(Text text, float distance, float time) =>
        Tweens.MoveLocal(text.Transform, text.Transform.LocalPosition + new Vector3(0, distance, 0), time).SetEase(Ease.OutCubic);

    public static TweenCollection PopAndFadeInImage(ImageOrCanvasGroup image, float maxScale, float time)
    {
        var tweens = PopIn(image.SceneObject, maxScale, time);
        tweens.Insert(0, Alpha(image, 1, 0, time / 2));
        return tweens;
    }

    /// <summary>
    /// Sets no starting scale, so a caller that wants growth from nothing must shrink the target
    /// first. With a time of 0.3 it takes 0.2 to reach the largest scale, and the last 0.1 settles
    /// at 1.
    /// </summary>
    public static TweenCollection PopIn(SceneObject target, float maxScale, float time) => new(
        Tweens.Scale(target.Transform, maxScale, time * 2 / 3),
        Tweens.Scale(target.Transform, 1, time / 3).SetDelay(time * 2 / 3));

    public static TweenCollection PopOut(SceneObject target, float maxScale, float time) => new(
        Tweens.Scale(target.Transform, maxScale, time / 3),
        Tweens.Scale(target.Transform, 0, time * 2 / 3).SetDelay(time / 3));

    /// The text swells, counts, and shrinks back.
    public static void PopAndIncreaseCount(Text text, Func<Tween> count, float maxScale, float scaleTime, Action? onComplete) =>
        Tweens.Scale(text.Transform, maxScale, scaleTime).SetEase(Ease.InExpo).OnComplete(() =>
            count().OnComplete(() =>
                Tweens.Scale(text.Transform, 1, scaleTime).SetEase(Ease.OutExpo).OnComplete(onComplete)));

    /// Tells the time at each step on the way from one to the other.
    public static Tween TweenTimespan(SceneObject target, Action<TimeSpan> update, TimeSpan from, TimeSpan to, float time) =>
        Tweens.Value(0, 1, time, at => update(from + new TimeSpan((long)((to - from).Ticks * (double)Math.Clamp(at, 0, 1)))), target);

    /// <summary>
    /// Adds to the delay a tween already has, so steps that follow one another, as in PopIn, keep
    /// their distance.
    /// </summary>
    public static void AddDelay(this TweenCollection tweens, float delay)
    {
        foreach (var tween in tweens) tween.Delay += delay;
    }

    public static Tween TweenFilledImage(Image image, float start, float end, float time) =>
        Tweens.Value(start, end, time, value => image.FillAmount = value, image);
}
