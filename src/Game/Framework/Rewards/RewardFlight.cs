using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Framework;

/// Particles on their way to a counter. It knows when the first one arrives and how long the others take,
/// so that the counter can count in step with them.
public sealed class RewardFlight(ParticleSystem particles)
{
    const int MostHits = 5;

    /// Closer together, hits would be nothing but loud.
    const float HitInterval = 0.2f;

    /// A hit is heard a little before the coin is there.
    const float HitLead = 0.2f;

    /// Lays the particles' path from where they are to a point of the world. The curves say which share of the way each node has made.
    public void Bend(Vector3 target, AnimationCurve curveX, AnimationCurve curveY, bool overshoots)
    {
        var (nodes, start) = (particles.Transform, particles.Transform.Position);
        for (var i = 1; i < nodes.ChildCount; i++)
        {
            var way = (float)i / (nodes.ChildCount - 1);
            var (x, y) = (curveX.Evaluate(way), curveY.Evaluate(way));
            if (!overshoots) (x, y) = (Math.Clamp(x, 0, 1), Math.Clamp(y, 0, 1));
            nodes[i].SetPositionXY(start.X + (target.X - start.X) * x, start.Y + (target.Y - start.Y) * y);
        }
    }

    /// Ends with the last arrival. The callback hears of the first one, and of the seconds until the last.
    public async Task Launch(Action<float> onFirstArrival)
    {
        var path = particles.Get<ParticlePath>() ?? throw new InvalidOperationException($"{particles} has no path to fly along.");
        path.Recompute();
        var (interval, flight) = (1 / particles.Rate, path.Length / particles.StartSpeed.Max);
        particles.StartLifetime = flight;
        particles.Play();
        var firstArrival = (particles.StartDelay + interval + flight) / particles.SimulationSpeed;
        var remaining = particles.Duration / particles.SimulationSpeed - interval;
        var hits = Math.Clamp((int)(remaining / HitInterval), 1, MostHits);
        for (var i = 0; i < hits; i++) Tweens.Wait(firstArrival - HitLead + i * remaining / hits, PlayHit, particles);
        await Frames.Seconds(firstArrival);
        onFirstArrival(remaining);
        await Frames.Seconds(remaining);
    }

    static void PlayHit() => SoundManager.PlaySound(Sounds.Rewards[Random.Shared.Next(Sounds.Rewards.Length)]);
}
