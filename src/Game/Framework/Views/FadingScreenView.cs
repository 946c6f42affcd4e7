using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// A screen that fades in and out while the landscape moves on behind it. It has an alpha group on its object.
public abstract class FadingScreenView : BaseView, ICoordinatedView
{
    /// All that belongs to a screen fades as long, so that it comes and goes as one.
    public const float FadeSeconds = 0.35f;

    AlphaGroup Group => field ??= Get<AlphaGroup>()!;

    public virtual void Show(Action? onComplete)
    {
        Object.SetActive(true);
        Group.Alpha = 0;
        FadeTo(1);
        onComplete?.Invoke();
    }

    /// The next screen comes while this one fades.
    public void Hide(Action? onComplete)
    {
        FadeTo(0).OnComplete(() => Object.SetActive(false));
        onComplete?.Invoke();
    }

    Tween FadeTo(float alpha)
    {
        Tweens.Cancel(Group);
        Group.Interactable = alpha > 0;
        return Tweens.Alpha(Group, alpha, FadeSeconds);
    }
}
