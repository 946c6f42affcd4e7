/*
 * Shows the quantity of a reward beside its icon, either plainly or with an animation; both views
 * take the text from RewardLook.Quantity. The animated view expects Init, then Show, then Hide, as
 * each starts from the state that the one before left.
 */
using System.Numerics;
using KestovarWords.Data;
using KestovarWords.Engine;

namespace KestovarWords.Economy;

/// How much there is of a reward whose picture stands there already.
public sealed class PowerUpIconView : Component
{
    public Text QuantityText { get; set; } = null!;

    public void SetState(BalanceRewardDTO reward, string format) => QuantityText.Content = RewardLook.Quantity(reward, format);
}

/// An icon that pops up with its quantity, and later bursts.
public sealed class RewardPowerUpIconView : Component
{
    const float GrowSeconds = 0.5f, FadeSeconds = 0.4f, FadeAfter = 0.3f, ShrinkSeconds = 0.2f;

    public ParticleSystem Particles { get; set; } = null!;

    public SceneObject Content { get; set; } = null!;

    public Text QuantityText { get; set; } = null!;

    /// <summary>
    /// Sets the hidden start state: text transparent, icon scaled to nothing in X and Y. Call it
    /// again before another Show, because Hide leaves the text opaque.
    /// </summary>
    public void Init(BalanceRewardDTO reward, string format)
    {
        QuantityText.Content = RewardLook.Quantity(reward, format);
        QuantityText.Color = QuantityText.Color.WithAlpha(0);
        Content.Transform.LocalScale = new Vector3(0, 0, Content.Transform.LocalScale.Z);
    }

    public void Show(float delay)
    {
        // Undoes the shrinking of the text by an earlier Hide.
        QuantityText.Transform.LocalScale = new Vector3(1, 1, QuantityText.Transform.LocalScale.Z);
        Tweens.Scale(Content.Transform, 1, GrowSeconds).SetEase(Ease.OutBack).SetDelay(delay);
        // With no delay the icon grows from 0 to 0.5 seconds and the text fades in from 0.3 to
        // 0.7.
        Tweens.Alpha(QuantityText, 1, FadeSeconds).SetDelay(delay + FadeAfter);
    }

    public void Hide(float delay) => Tweens.Wait(delay, () =>
    {
        Particles.Play();
        Tweens.Scale(Content.Transform, 0, ShrinkSeconds);
        Tweens.Scale(QuantityText.Transform, 0, ShrinkSeconds);
    }, this);
}
