using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// One shot of light: flies in an arc that is never the same to its target, tells when it arrives, and goes.
public sealed class TweenedProjectile : Component
{
    const float MinimumProjectileTravelTime = 0.1f;

    Vector3 _startPos, _targetPos, _arcPoint;
    Transform? _targetTransform;
    float _totalTravelTime, _timeSinceFired, _timeSinceTargetReached;
    bool _targetReached;
    TweenedProjectileEffect? _spawnedProjectileEffect;
    TaskCompletionSource? _completeTask;

    public Template? SpawnEffect { get; set; }

    /// What is seen of the flight.
    public Template? ProjectileEffect { get; set; }

    public Template? TargetCollisionEffect { get; set; }

    /// Seconds that the sparks of the impact have left.
    public float DestroyDelayAfterCollision { get; set; } = 1;

    /// How far the arc may bend away from the straight way.
    public float ArcSpread { get; set; } = 10;

    public Color EffectColorMin { get; set; } = Color.White;

    public Color EffectColorMax { get; set; } = Color.White;

    public string SortingLayerName { get; set; } = "";

    /// Follows the target while it moves.
    public void Fire(Vector3 start, Transform target, Color? colorMin, Color? colorMax, float travelTime)
    {
        _targetTransform = target;
        Fire(start, target.Position, colorMin, colorMax, travelTime);
    }

    public void Fire(Vector3 start, Vector3 target, Color? colorMin, Color? colorMax, float travelTime)
    {
        (_startPos, _targetPos, _totalTravelTime) = (start, target, MathF.Max(travelTime, MinimumProjectileTravelTime));
        var (sin, cos) = MathF.SinCos(Random.Shared.NextSingle() * MathF.Tau);
        _arcPoint = (start + target) / 2 + new Vector3(cos, sin, 0) * (MathF.Sqrt(Random.Shared.NextSingle()) * ArcSpread);
        EffectColorMin = colorMin ?? EffectColorMin;
        EffectColorMax = colorMax ?? EffectColorMax;
        Spawn(SpawnEffect, start);
        _spawnedProjectileEffect = Spawn(ProjectileEffect, start);
    }

    /// Ends when the shot arrives, or when it is taken from the scene on its way.
    public Task FireAsync(Vector3 start, Vector3 target, Color? colorMin, Color? colorMax, float travelTime)
    {
        var arrival = _completeTask = new TaskCompletionSource();
        Fire(start, target, colorMin, colorMax, travelTime);
        if (!ActiveAndEnabled) GiveUp();
        return arrival.Task;
    }

    protected override void OnUpdate()
    {
        if (_targetReached)
        {
            if (_timeSinceTargetReached >= DestroyDelayAfterCollision) Destroy(Object);
            _timeSinceTargetReached += Time.Delta;
        }
        else if (_totalTravelTime > 0)
        {
            if (_targetTransform != null) _targetPos = _targetTransform.Position;
            var way = _timeSinceFired / _totalTravelTime;
            if (way >= 1) Arrive();
            else if (_spawnedProjectileEffect != null) _spawnedProjectileEffect.Transform.Position = At(way);
        }
        _timeSinceFired += Time.Delta;
    }

    protected override void OnDisable() => GiveUp();

    void Arrive()
    {
        _targetReached = true;
        Spawn(TargetCollisionEffect, _targetPos);
        EndWait();
    }

    /// A screen that comes back doesn't go on with what flew when it left.
    void GiveUp()
    {
        EndWait();
        Destroy(Object);
    }

    void EndWait()
    {
        var waiting = _completeTask;
        _completeTask = null;
        waiting?.TrySetResult();
    }

    /// Along the curve that the arc point bends.
    Vector3 At(float way)
    {
        var left = 1 - way;
        return _arcPoint + left * left * (_startPos - _arcPoint) + way * way * (_targetPos - _arcPoint);
    }

    TweenedProjectileEffect? Spawn(Template? template, Vector3 place)
    {
        if (template is null) return null;
        var effect = template.Instantiate<TweenedProjectileEffect>(Transform);
        effect.Transform.Position = place;
        effect.Transform.Rotation = Quaternion.Identity;
        effect.Initialize(SortingLayerName, EffectColorMin, EffectColorMax, _totalTravelTime);
        return effect;
    }
}
