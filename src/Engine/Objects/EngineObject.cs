namespace KestovarWords.Engine;

/// What lives in a scene and can be destroyed. A destroyed object equals null to everybody
/// who still holds it, so compare with `== null`; `is null` sees only the reference.
public abstract class EngineObject
{
    public virtual string Name { get; set; } = "";

    public bool IsDestroyed { get; private protected set; }

    /// Destroys at the end of the frame's updates, so that callers further up the stack can finish.
    public static void Destroy(EngineObject? target)
    {
        if (target != null) GameLoop.Current.DestroyLater(target);
    }

    public static void DestroyImmediate(EngineObject? target)
    {
        if (target != null) target.DestroyNow();
    }

    internal abstract void DestroyNow();

    public static bool operator ==(EngineObject? a, EngineObject? b)
    {
        var aGone = a is null || a.IsDestroyed;
        var bGone = b is null || b.IsDestroyed;
        return aGone || bGone ? aGone && bGone : ReferenceEquals(a, b);
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public override bool Equals(object? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);

    public override string ToString() => $"{Name} ({GetType().Name})";
}
