using KestovarWords.Engine;

namespace KestovarWords;

/// A button's one action.
public static class ButtonExtensions
{
    /// Replaces whatever else listened to the button's clicks.
    public static void SetAction(this Button button, Action action)
    {
        button.ClearListeners();
        button.Clicked += action;
    }

    public static void SetAction<T>(this Button button, Action<T> action, T arg) => button.SetAction(() => action(arg));
}

/// Colour and place of sprites in the world.
public static class WorldSpriteExtensions
{
    public static void SetAlpha(this WorldSprite renderer, float a) => renderer.Color = renderer.Color.WithAlpha(a);

    public static void SetColorWithoutChangingAlpha(this WorldSprite renderer, Color color) =>
        renderer.Color = color.WithAlpha(renderer.Color.A);

    public static void SetSpriteAndActivate(this WorldSprite renderer, Sprite? sprite)
    {
        if (sprite is not null) renderer.Sprite = sprite;
        renderer.Object.SetActive(sprite is not null);
    }

    public static Tween DOAlpha(this WorldSprite target, float targetValue, float duration)
    {
        var color = target.Color;
        return Tweens.Value(color.A, targetValue, duration, alpha => target.Color = color.WithAlpha(alpha), target);
    }

    public static float Width(this WorldSprite renderer) => renderer.Bounds.Width;

    /// Puts the left edge of a centred sprite at x.
    public static void LeftAlign(this WorldSprite renderer, float x, bool local) => renderer.SetX(x + renderer.Width() / 2, local);

    public static void RightAlign(this WorldSprite renderer, float x, bool local) => renderer.SetX(x - renderer.Width() / 2, local);

    static void SetX(this WorldSprite renderer, float x, bool local)
    {
        if (local) renderer.Transform.SetLocalPositionX(x);
        else renderer.Transform.SetPositionX(x);
    }
}

public static class ParticleSystemExtensions
{
    public static void SetEmissionEnabled(this ParticleSystem sys, bool enabled) => sys.EmissionEnabled = enabled;

    public static void EnableEmission(this ParticleSystem sys) => sys.SetEmissionEnabled(true);

    public static void DisableEmission(this ParticleSystem sys) => sys.SetEmissionEnabled(false);
}

/// Lengths of an animator's clips.
public static class AnimatorExtensions
{
    /// 0 if there is no clip of that name.
    public static float TimeForClip(this Animator animator, string clipName) =>
        animator.Clips.FirstOrDefault(clip => clip.Name == clipName)?.Length ?? 0;

    public static float TimeForClips(this Animator animator, params IEnumerable<string> clipNames) => clipNames.Sum(animator.TimeForClip);

    public static float TotalTime(this Animator animator) => animator.Clips.Sum(clip => clip.Length);

    public static void ScheduleOnComplete(this Animator animator, string clipName, Action? onComplete)
    {
        if (onComplete is not null) animator.Schedule(animator.TimeForClip(clipName), onComplete);
    }
}
