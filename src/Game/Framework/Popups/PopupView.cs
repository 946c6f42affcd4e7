using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// What a popup's context needs of its view.
public abstract class BasePopupView : BaseView
{
    /// Puts the view into a layer or into the pool.
    public abstract void SetParent(Transform parent);

    protected abstract Task PlayOpenAnimation();
    protected abstract Task PlayCloseAnimation();

    internal Task OpenAnimation() => PlayOpenAnimation();
    internal Task CloseAnimation() => PlayCloseAnimation();
}

/// A popup grows into its layer and settles from a little above; it shrinks out of it upwards.
public abstract class PopupView : BasePopupView
{
    const float AnimationTime = 0.4f;

    /// Canvas units above its place: where it comes from, and where it leaves to.
    const float Drop = 120, Climb = 800;

    protected LayoutRect Rect => LayoutRect!;

    public override void SetParent(Transform parent)
    {
        Transform.SetParent(parent);
        Transform.LocalPosition = Vector3.Zero;
        Rect.StretchToParentSize();
        // Nobody sees it before its animation begins.
        Transform.LocalScale = Vector3.Zero;
    }

    protected override async Task PlayOpenAnimation()
    {
        OnOpenStart();
        await MoveAsync(1, from: Drop, to: 0, Ease.OutBack);
        if (IsDestroyed) throw new OperationCanceledException("The popup has gone while it opened.");
        OnOpenComplete();
    }

    protected override async Task PlayCloseAnimation()
    {
        OnCloseStart();
        await MoveAsync(0, from: 0, to: Climb, Ease.OutQuad);
        if (!IsDestroyed) OnCloseComplete();
    }

    protected virtual void OnOpenStart() { }
    protected virtual void OnOpenComplete() { }
    protected virtual void OnCloseStart() { }
    protected virtual void OnCloseComplete() { }

    /// All other popups wait for this one: it arrives also when its movement is cut short, or when it is gone itself.
    async Task MoveAsync(float scale, float from, float to, Ease ease)
    {
        Tweens.Value(from, to, AnimationTime, Rect.SetAnchoredPositionY, this).SetEase(ease);
        var growth = Tweens.Scale(Transform, scale, AnimationTime);
        await Frames.Until(() => !growth.IsAlive);
        if (IsDestroyed) return;
        Transform.LocalScale = new Vector3(scale);
        Rect.SetAnchoredPositionY(to);
    }
}
