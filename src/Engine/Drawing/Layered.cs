using System.Numerics;

namespace KestovarWords.Engine;

/// Has a place in the order from back to front: what is drawn, what can be hit, and what changes the order of others.
public abstract class Layered : Component
{
    /// Whether the pointer hits this at a point of the object's own space.
    protected internal virtual bool IsHit(Vector2 point) => false;
}
