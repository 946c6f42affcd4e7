using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// The sparks that a projectile leaves at its start, along its way and at its target.
public sealed class TweenedProjectileEffect : Component
{
    public List<ParticleSystem> ParticleSystems { get; init; } = [];

    /// Lives as long as the flight takes.
    public bool InheritLifetime { get; set; }

    /// A little longer than the flight, so that nothing ends before it has arrived.
    public float LifetimeFudge { get; set; } = 1.2f;

    public void Initialize(string sortingLayerName, Color min, Color max, float lifetime)
    {
        foreach (var particles in ParticleSystems)
        {
            (particles.StartColorMin, particles.StartColorMax) = (min, max);
            if (InheritLifetime) particles.StartLifetime = particles.Duration = LifetimeFudge * lifetime;
            if (sortingLayerName != "") particles.GetOrAddComponent<SortingGroup>().SortingLayer = SortingLayers.IdOf(sortingLayerName);
            particles.Play();
        }
    }
}
