using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Framework;

/// Coins or mastery points that fly from where they were won to their counter in the top bar.
public sealed class FlyingRewardEffect : Component
{
    TaskCompletionSource<float>? _firstParticleCompletionSource;

    /// The camera that draws the particles, if it isn't the one that draws the counter.
    public Camera? EffectCamera { get; set; }

    public Transform? TargetTransform { get; set; }

    public ParticleSystem FlyingParticleSystem { get; set; } = null!;

    public AnimationCurve PathCurveX { get; set; } = AnimationCurve.Linear((0, 0), (1, 1));

    public AnimationCurve PathCurveY { get; set; } = AnimationCurve.Linear((0, 0), (1, 1));

    public void Show() => Object.SetActive(true);

    public void Hide() => Object.SetActive(false);

    /// Ends when the first particle arrives, with the seconds in which the others follow; with 0 if there is nothing to wait for any more.
    public Task<float> PlayAsync()
    {
        SoundManager.PlaySound("OpponentsReady");
        _firstParticleCompletionSource?.TrySetResult(0);
        var arrival = _firstParticleCompletionSource = new TaskCompletionSource<float>();
        Fly(arrival).AvoidUnobserved();
        return arrival.Task;
    }

    async Task Fly(TaskCompletionSource<float> arrival)
    {
        try
        {
            var flight = new RewardFlight(FlyingParticleSystem);
            flight.Bend(FindTarget(), PathCurveX, PathCurveY, overshoots: false);
            Show();
            await flight.Launch(remaining => arrival.TrySetResult(remaining));
            // Not while more of them fly, which were won a moment later.
            if (!IsDestroyed && arrival == _firstParticleCompletionSource) Hide();
        }
        catch
        {
            arrival.TrySetResult(0);
            throw;
        }
    }

    /// Where the effect's camera sees what the main camera sees at the counter.
    Vector3 FindTarget()
    {
        var target = TargetTransform?.Position ?? throw new InvalidOperationException($"{this} has no counter to fly to.");
        if (EffectCamera == null || Camera.Main is not { } main) return target;
        var depth = FlyingParticleSystem.Transform.Position.Z - EffectCamera!.Transform.Position.Z;
        return EffectCamera.ScreenToWorld(main.WorldToScreen(target) with { Z = depth });
    }
}
