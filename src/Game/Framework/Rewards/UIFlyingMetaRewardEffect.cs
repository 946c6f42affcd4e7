using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Framework;

/// Counts the player's mastery points up after a level, while the new ones fly to the top bar.
public sealed class UIFlyingMetaRewardEffect : Component
{
    Action<float>? _onFirstParticleAction;

    public Transform TargetTransform { get; set; } = null!;

    public Text Text { get; set; } = null!;

    public float TextTweenDelay { get; set; } = 1;

    public float TextTweenDuration { get; set; } = 0.5f;

    public ParticleSystem FlyingParticleSystem { get; set; } = null!;

    public AnimationCurve PathCurveX { get; set; } = AnimationCurve.Linear((0, 0), (1, 1));

    public AnimationCurve PathCurveY { get; set; } = AnimationCurve.Linear((0, 0), (1, 1));

    public ClipPlayer Animation { get; set; } = null!;

    public AnimationClip ShowClip { get; set; } = null!;

    /// The callback hears when the first particle arrives, and in how many seconds the others follow.
    public void Play(int startValue, int endValue, Action<float>? onFirstParticle)
    {
        _onFirstParticleAction = onFirstParticle;
        Text.Content = TextFormatter.Commas(startValue);
        SoundManager.PlaySound("SFX_selectingLetters_g_v5");
        Object.SetActive(true);
        Animation.Play(ShowClip.Name);
        TweenHelper.TweenCount(Text, startValue, endValue, TextTweenDuration)
            .SetDelay(TextTweenDelay)
            .OnStart(static () => SoundManager.PlaySound(Sounds.RewardCountUp));
        Fly().AvoidUnobserved();
    }

    /// The points alone: they have already arrived.
    public void ShowArrived(int points)
    {
        Text.Content = TextFormatter.Commas(points);
        Object.SetActive(true);
        Animation.Play(ShowClip.Name);
    }

    /// What is still on its way isn't heard any more.
    public void Stop()
    {
        Tweens.Cancel(Text.Object);
        Tweens.Cancel(FlyingParticleSystem);
        Animation.Stop();
        FlyingParticleSystem.Stop();
    }

    public void Hide() => Object.SetActive(false);

    async Task Fly()
    {
        try
        {
            var flight = new RewardFlight(FlyingParticleSystem);
            flight.Bend(TargetTransform.Position, PathCurveX, PathCurveY, overshoots: true);
            await flight.Launch(TellArrival);
            if (!IsDestroyed) Hide();
        }
        catch
        {
            TellArrival(0);
            throw;
        }
    }

    /// Each play tells once, whatever happens to its particles.
    void TellArrival(float remaining)
    {
        var told = _onFirstParticleAction;
        _onFirstParticleAction = null;
        told?.Invoke(remaining);
    }
}
