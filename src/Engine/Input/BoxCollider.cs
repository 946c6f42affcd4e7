using System.Numerics;

namespace KestovarWords.Engine;

/// Lets the pointer touch an object of the world: a box around its origin.
public sealed class BoxCollider : Layered
{
    static readonly List<BoxCollider> Colliders = [];

    public Vector2 Size { get; set; } = Vector2.One;

    public Vector2 Offset { get; set; }

    protected internal override bool IsHit(Vector2 point)
    {
        var distance = Vector2.Abs(point - Offset);
        return distance.X <= Size.X / 2 && distance.Y <= Size.Y / 2;
    }

    /// The collider at a point of the world, whatever may lie in front of it; of several, the one nearest to the viewer.
    public static BoxCollider? At(Vector2 point)
    {
        BoxCollider? found = null;
        foreach (var collider in Colliders)
        {
            var transform = collider.Transform;
            var local = transform.InverseTransformPoint(new Vector3(point, transform.Position.Z));
            if (collider.IsHit(new Vector2(local.X, local.Y)) && (found is null || transform.Position.Z < found.Transform.Position.Z)) found = collider;
        }
        return found;
    }

    protected override void OnEnable() => Colliders.Add(this);

    protected override void OnDisable() => Colliders.Remove(this);
}
