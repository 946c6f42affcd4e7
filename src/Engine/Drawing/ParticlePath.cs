using System.Numerics;

namespace KestovarWords.Engine;

/// Leads the particles of its object from child to child. Each flies the whole way in its lifetime.
public sealed class ParticlePath : Component
{
    /// The children's places, and how long the path is up to each.
    (Vector3 Place, float Length)[] _nodes = [];

    public float Length { get; private set; }

    /// Call it when the children have moved.
    public void Recompute()
    {
        if (_nodes.Length != Transform.ChildCount) _nodes = new (Vector3, float)[Transform.ChildCount];
        Length = 0;
        for (var i = 0; i < _nodes.Length; i++)
        {
            var place = Transform[i].LocalPosition;
            if (i > 0) Length += Vector3.Distance(_nodes[i - 1].Place, place);
            _nodes[i] = (place, Length);
        }
    }

    protected override void OnCreate() => Recompute();

    /// The place at a fraction of the way.
    internal Vector3 At(float way, bool inWorld)
    {
        if (_nodes.Length == 0) return inWorld ? Transform.Position : Vector3.Zero;
        var walked = way * Length;
        var next = 1;
        while (next < _nodes.Length - 1 && _nodes[next].Length < walked) next++;
        var (from, to) = (_nodes[Math.Min(next, _nodes.Length) - 1], _nodes[Math.Min(next, _nodes.Length - 1)]);
        var place = to.Length > from.Length ? Vector3.Lerp(from.Place, to.Place, (walked - from.Length) / (to.Length - from.Length)) : from.Place;
        return inWorld ? Transform.TransformPoint(place) : place;
    }
}
