/*
 * Builds the projectile that TweenedProjectile flies, with two effect templates: one it moves
 * along the arc, one it spawns at the target. Sparks makes a particle object, and Effect gathers
 * these under a TweenedProjectileEffect, whose Initialize later colours, sorts and plays them.
 * Nothing flies until Fire is called.
 */
using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// The spark that flies from the lantern and lights a window.
public sealed class SparkProjectileTemplate : Template
{
    static readonly AnimationCurve Fading = AnimationCurve.Linear((0, 1), (0.5f, 1), (1, 0));
    static readonly AnimationCurve Dwindling = AnimationCurve.Linear((0, 1), (1, 0.1f));

    /// <summary>
    /// Initialize stretches these lifetimes to 1.2 times the flight, so 0.5 s gives 0.6 s. Tail
    /// particles stay where they were emitted; the head's single one moves with the effect.
    /// </summary>
    static readonly Template Flight = new TemplateOf(() => Effect("Flight", inheritsLifetime: true,
        Sparks("Tail", it =>
        {
            (it.Rate, it.StartSpeed, it.Spread, it.StartSize) = (300, (0, 50), new Vector2(10), (0.4f, 1));
            (it.SizeOverLife, it.AlphaOverLife) = (Dwindling, Dwindling);
        }),
        Sparks("Head", it =>
        {
            (it.SimulatesInWorld, it.Rate, it.Burst, it.StartSpeed) = (false, 0, 1, 0);
            (it.StartSize, it.StartRotation, it.Spin) = (2, (0, 90), 540);
        })));

    /// <summary>
    /// Keeps its own lifetimes: 0.1 s of emission plus at most 0.6 s ends before the projectile
    /// destroys itself, 1 s after arrival.
    /// </summary>
    static readonly Template Impact = new TemplateOf(() => Effect("Impact", inheritsLifetime: false,
        Sparks("Burst", it =>
        {
            (it.Duration, it.Rate, it.Burst, it.StartSpeed, it.Spread) = (0.1f, 0, 12, (150, 420), new Vector2(30));
            (it.StartLifetime, it.StartSize, it.Gravity) = ((0.3f, 0.6f), (0.4f, 1), new Vector2(0, -500));
            (it.SizeOverLife, it.AlphaOverLife) = (Dwindling, Fading);
        })));

    protected override SceneObject Build()
    {
        var projectile = new SceneObject("Projectile");
        // ArcSpread limits the arc point, not the path: at halfway the curve has bent by half of
        // that, at most 130.
        projectile.Add<TweenedProjectile>(it =>
        {
            (it.ProjectileEffect, it.TargetCollisionEffect, it.ArcSpread) = (Flight, Impact, 260);
            // The windows lie there too, and sparks fly over them.
            it.SortingLayerName = SortingLayers.NameOf(SortingLayerIds.Modals);
        });
        return projectile;
    }

    static SceneObject Effect(string name, bool inheritsLifetime, params SceneObject[] sparks)
    {
        var effect = new SceneObject(name);
        foreach (var spark in sparks) spark.Transform.SetParent(effect.Transform);
        effect.Attach(new TweenedProjectileEffect { InheritLifetime = inheritsLifetime, ParticleSystems = [.. sparks.Select(spark => spark.Get<ParticleSystem>()!)] });
        return effect;
    }

    static SceneObject Sparks(string name, Action<ParticleSystem> setUp)
    {
        var sparks = new SceneObject(name);
        sparks.Add<ParticleSystem>(it =>
        {
            (it.Sprite, it.SimulatesInWorld) = (SpriteLibrary.Get("spark"), true);
            // Runs after the defaults so that it can override them, as Head does with
            // SimulatesInWorld.
            setUp(it);
        });
        return sparks;
    }
}
