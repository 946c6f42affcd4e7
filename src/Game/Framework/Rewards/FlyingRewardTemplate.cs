using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Framework;

/// A shower of coins, or of anything else that was won, in an arc to its counter. Whoever places it names the counter.
public sealed class FlyingRewardTemplate(Sprite sprite, float size = 1, float speed = 1, Action<ParticleSystem>? setUp = null) : Template
{
    const int Nodes = 14;

    /// Gifts are won in popups too.
    const int OverPopups = 2;

    /// Up first, then across.
    public static readonly AnimationCurve Across = new(new CurveKey(0, 0, 0, 0.2f), new CurveKey(1, 1, 2, 0));
    public static readonly AnimationCurve Up = new(new CurveKey(0, 0, 0, 1.8f), new CurveKey(1, 1, 0.3f, 0));

    protected override SceneObject Build()
    {
        var effect = SceneObject.WithRect("FlyingReward");
        effect.Add<SortingGroup>(group => (group.SortingLayer, group.SortingOrder) = (SortingLayerIds.Modals, OverPopups));
        var coins = AddParticles(effect, sprite, size);
        coins.SimulationSpeed = speed;
        setUp?.Invoke(coins);
        effect.Add<FlyingRewardEffect>(it => (it.FlyingParticleSystem, it.PathCurveX, it.PathCurveY) = (coins, Across, Up));
        effect.SetActive(false);
        return effect;
    }

    /// What flies, with the nodes of its path.
    public static ParticleSystem AddParticles(SceneObject effect, Sprite sprite, float size)
    {
        var coins = SceneObject.WithRect("Particles", effect.Transform);
        for (var i = 0; i < Nodes; i++) SceneObject.WithRect("Node", coins.Transform);
        coins.Add<ParticlePath>();
        return coins.Add<ParticleSystem>(it =>
        {
            (it.Sprite, it.Duration, it.Rate, it.StartSpeed) = (sprite, 1.2f, 16, 1700);
            (it.Spread, it.Spin, it.StartSize) = (new Vector2(190, 130), (-200, 200), (0.9f * size, 1.2f * size));
            it.SizeOverLife = AnimationCurve.Linear((0, 0), (0.12f, 1), (0.75f, 1), (1, 0.6f));
        });
    }
}
