/*
 * Keeps the tree of transforms and turns each one's local position, rotation and scale into a
 * world matrix, worked out only when somebody reads it. Setters go through MarkMoved, which marks
 * the transform and those below it as stale; the next read of LocalToWorld recomputes it from the
 * parent's matrix. World position and rotation are set by converting them into the parent's space.
 * SetParent, SiblingIndex and Release change the child lists and report that through GameLoop's
 * TreeVersion and the components' callbacks.
 */
using System.Numerics;

namespace KestovarWords.Engine;

/// An object's place in the tree and in space: one world for interface and crossword, y up, the screen's centre at (0, 0).
public class Transform : Component
{
    const float DegreesToRadians = MathF.PI / 180;

    readonly List<Transform> _children = [];
    Quaternion _localRotation = Quaternion.Identity;
    Vector3 _localScale = Vector3.One;
    Vector3 _localPosition;
    Matrix4x4 _localToWorld = Matrix4x4.Identity;
    bool _dirty = true;

    public Transform? Parent { get; private set; }

    public int ChildCount => _children.Count;

    public Transform this[int index] => _children[index];

    public IReadOnlyList<Transform> Children => _children;

    /// Changes whenever the place in the world may have changed, so that others can keep what they computed from it.
    public int Version { get; private set; }

    public virtual Vector3 LocalPosition
    {
        get => _localPosition;
        set
        {
            if (_localPosition == value) return;
            _localPosition = value;
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set
        {
            if (_localRotation == value) return;
            _localRotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            if (_localScale == value) return;
            _localScale = value;
            MarkMoved();
        }
    }

    public Matrix4x4 LocalToWorld
    {
        get
        {
            if (_dirty) Recompute();
            return _localToWorld;
        }
    }

    /// <summary>
    /// A matrix without an inverse, as with a scale of 0 on one axis, yields the identity, so
    /// InverseTransformPoint then returns the world point unchanged.
    /// </summary>
    public Matrix4x4 WorldToLocal => Matrix4x4.Invert(LocalToWorld, out var inverse) ? inverse : Matrix4x4.Identity;

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = Parent is { } parent ? Vector3.Transform(value, parent.WorldToLocal) : value;
    }

    public Quaternion Rotation
    {
        get => Parent is { } parent ? parent.Rotation * _localRotation : _localRotation;
        set => LocalRotation = Parent is { } parent ? Quaternion.Inverse(parent.Rotation) * value : value;
    }

    /// <summary>
    /// Multiplied axis by axis up the tree without regard to rotation, so it is only approximate
    /// below a turned parent with uneven scale.
    /// </summary>
    public Vector3 LossyScale => Parent is { } parent ? parent.LossyScale * _localScale : _localScale;

    /// Degrees, applied around z, then x, then y.
    public Vector3 LocalEulerAngles
    {
        get => ToEuler(_localRotation);
        set => LocalRotation = FromEuler(value);
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Vector3 TransformPoint(Vector3 local) => Vector3.Transform(local, LocalToWorld);

    public Vector3 InverseTransformPoint(Vector3 world) => Vector3.Transform(world, WorldToLocal);

    public int SiblingIndex
    {
        get => Parent?._children.IndexOf(this) ?? Object.Scene.Roots.IndexOf(Object);
        set
        {
            // The order of roots belongs to the scene's list, so setting the index of a root does
            // nothing.
            if (Parent is not { } parent) return;
            parent._children.Remove(this);
            // The range is taken after the removal: with four children three remain, and
            // int.MaxValue becomes 3, the end of the list.
            parent._children.Insert(Math.Clamp(value, 0, parent._children.Count), this);
            parent.ChildrenChanged();
        }
    }

    public void SetAsFirstSibling() => SiblingIndex = 0;

    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    public Transform? Find(string path)
    {
        var at = this;
        foreach (var name in path.Split('/'))
        {
            // Takes the first child of that name, active or not.
            at = at._children.Find(child => child.Object.Name == name);
            if (at is null) return null;
        }
        return at;
    }

    public bool IsChildOf(Transform other)
    {
        for (Transform? at = this; at is not null; at = at.Parent)
            if (ReferenceEquals(at, other))
                return true;
        return false;
    }

    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        if (ReferenceEquals(parent, Parent) || IsDestroyed || parent is { IsDestroyed: true }) return;
        // IsChildOf also counts the transform itself, so being its own parent is refused too. A
        // ring would make every walk up the tree endless.
        if (parent is not null && parent.IsChildOf(this)) throw new InvalidOperationException($"{Object} can't move below its own child {parent.Object}.");
        // Must be read before the links change, since all three depend on the old parent.
        var (position, rotation, scale) = keepWorld ? (Position, Rotation, LossyScale) : default;
        var before = Parent;
        before?._children.Remove(this);
        Parent = parent;
        parent?._children.Add(this);
        MarkMoved();
        if (keepWorld)
        {
            Position = position;
            Rotation = rotation;
            // A world scale of 6 below a parent of 2 becomes 3 locally.
            LocalScale = parent is null ? scale : Divide(scale, parent.LossyScale);
        }
        before?.ChildrenChanged();
        parent?.ChildrenChanged();
        // Up to here the object's Active flag and the scene's root list still follow the old
        // parent, even in the callbacks just made. An object that becomes a root stays in the
        // scene of the parent it left.
        Object.ParentChanged(before);
        foreach (var component in Object.Components.ToArray())
            if (component.Callbacks.ParentChanged)
                component.CallParentChanged();
    }

    /// Whether somebody has looked since the last change: only then can the children know too much.
    private protected virtual bool IsRead => !_dirty;

    /// Called when anything that the world matrix or the rectangle depends on has changed.
    protected internal virtual void MarkMoved()
    {
        // Recompute reads the parent's matrix first, so a stale transform has no fresh ones below
        // it and the walk can stop here. Several changes between two reads therefore raise Version
        // once.
        if (!IsRead) return;
        _dirty = true;
        Version++;
        foreach (var child in _children) child.MarkMoved();
    }

    internal void Release(Transform child)
    {
        // DestroyNow retires the child before this call; Remove still finds it because Equals
        // compares references, unlike ==.
        _children.Remove(child);
        ChildrenChanged();
    }

    void ChildrenChanged()
    {
        GameLoop.Current.TreeVersion++;
        if (IsDestroyed) return;
        foreach (var component in Object.Components.ToArray())
            if (component.Callbacks.ChildrenChanged)
                component.CallChildrenChanged();
    }

    void Recompute()
    {
        var local = Matrix4x4.CreateScale(_localScale);
        if (!_localRotation.IsIdentity) local *= Matrix4x4.CreateFromQuaternion(_localRotation);
        // Set last, so that scale and rotation leave it alone: scale 2 at x = 10 takes a local x
        // of 1 to 12. The virtual property is read so that an override counts.
        local.Translation = LocalPosition;
        _localToWorld = Parent is { } parent ? local * parent.LocalToWorld : local;
        _dirty = false;
    }

    /// <summary>
    /// An axis on which the parent's scale is 0 keeps its value undivided.
    /// </summary>
    static Vector3 Divide(Vector3 a, Vector3 b) =>
        new(b.X == 0 ? a.X : a.X / b.X, b.Y == 0 ? a.Y : a.Y / b.Y, b.Z == 0 ? a.Z : a.Z / b.Z);

    public static Quaternion FromEuler(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * DegreesToRadians, degrees.X * DegreesToRadians, degrees.Z * DegreesToRadians);

    static Vector3 ToEuler(Quaternion q)
    {
        // Rounding can push the sine just past 1, where Asin would give NaN. Asin covers only -90
        // to 90 degrees, so 100 around x reads back as (80, 180, 180), the same rotation in other
        // angles.
        var x = MathF.Asin(Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1));
        var y = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
        var z = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        return new Vector3(Positive(x), Positive(y), Positive(z));

        static float Positive(float radians)
        {
            var degrees = radians / DegreesToRadians;
            return degrees < 0 ? degrees + 360 : degrees;
        }
    }
}
