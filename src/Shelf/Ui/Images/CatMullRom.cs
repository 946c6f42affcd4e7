/*
 * Draws a smooth curve from this node to the next as a ribbon mesh, and moves a handle along it.
 * SetNext chains the nodes. BuildMesh and the point queries take the surrounding nodes' places
 * from Neighbours, in this node's own space, and put them into one cubic formula. Setting Fill
 * redraws the ribbon and moves the handle, while OnUpdate watches for movement and redraws the
 * nodes whose curves depend on it.
 */
using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// A node of a smooth curve through any number of places. It draws the way to the next node, filled up to a point on which a handle can ride.
public sealed class CatMullRom : Graphic
{
    Vector3 _placeBefore;
    float _fill;
    LayoutRect? _handle;

    public CatMullRom? Next { get; private set; }

    public CatMullRom? Previous { get; private set; }

    /// Straight pieces between two nodes.
    public int Fidelity { get; set; } = 10;

    public float Width { get; set; } = 10;

    public float BlendWidth { get; set; } = 0.75f;

    public Color FillColor { get; set; } = Color.White;

    public float Fill
    {
        get => _fill;
        set
        {
            _fill = Math.Clamp(value, 0, 1);
            SetVerticesDirty();
            if (_handle is not null) _handle.Position = WorldPointOnCurve(_fill);
        }
    }

    /// Where the curve comes from and goes to, seen from this node at (0, 0).
    (Vector2 P0, Vector2 P2, Vector2 P3) Neighbours
    {
        get
        {
            var before = Previous is null ? (Vector2?)null : PlaceOf(Previous);
            var after = Next is null ? (Vector2?)null : PlaceOf(Next);
            // A missing neighbour is mirrored through this node, so an end piece runs on without a
            // bend: with Next at (10, 0) and no Previous, p0 is (-10, 0). A missing second
            // successor becomes 2 * p2, here (20, 0).
            var (p0, p2) = (before ?? -after ?? Vector2.Zero, after ?? -before ?? Vector2.Zero);
            return (p0, p2, Next is null ? Vector2.Zero : Next.Next is { } second ? PlaceOf(second) : 2 * p2);
        }
    }

    public void SetNext(CatMullRom node) => (Next, node.Previous) = (node, this);

    public void SetHandle(LayoutRect handle)
    {
        _handle = handle;
        // Running the setter with the same value puts the new handle on the curve at once.
        Fill = _fill;
    }

    public void AnimateFill(float end, float duration, Action? onComplete = null) =>
        Tweens.Value(_fill, end, duration, fill => Fill = fill, this).SetEase(Ease.OutQuart).OnComplete(() =>
        {
            // Sets the end value itself before the callback runs, so the callback sees the
            // finished fill.
            Fill = end;
            onComplete?.Invoke();
        });

    public Vector3 WorldPointOnCurve(float t) => Transform.TransformPoint(LocalPointOnCurve(t));

    public Vector3 LocalPointOnCurve(float t)
    {
        var (p0, p2, p3) = Neighbours;
        return new Vector3(Point(p0, p2, p3, t), 0);
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        if (Next is null) return;
        // The whole curve lies below and a partial fill is drawn over it. A complete fill is
        // blended into this one layer instead.
        AddCurve(mesh, 1, _fill >= 1 ? FillColor.PreAlphaBlend(Color) : Color);
        if (_fill is > 0 and < 1) AddCurve(mesh, _fill, FillColor);
    }

    /// The curve of each node also depends on the places of its neighbours.
    protected override void OnUpdate()
    {
        if (_placeBefore == Transform.LocalPosition) return;
        _placeBefore = Transform.LocalPosition;
        // This node is p2 for Previous, p3 for the node before that and p0 for Next, so all their
        // meshes go stale with its own.
        foreach (var node in (ReadOnlySpan<CatMullRom?>)[this, Next, Previous, Previous?.Previous]) node?.SetVerticesDirty();
    }

    /// <summary>
    /// The Catmull-Rom cubic without its p1 terms, because p1 is this node at (0, 0). The ends
    /// return exact places, so pieces meet without rounding gaps.
    /// </summary>
    static Vector2 Point(Vector2 p0, Vector2 p2, Vector2 p3, float t) =>
        t <= 0 ? Vector2.Zero : t >= 1 ? p2 : 0.5f * ((p2 - p0) * t + (2 * p0 + 4 * p2 - p3) * t * t + (-p0 - 3 * p2 + p3) * t * t * t);

    static Vector2 Tangent(Vector2 p0, Vector2 p2, Vector2 p3, float t) =>
        0.5f * (p2 - p0 + 2 * (2 * p0 + 4 * p2 - p3) * t + 3 * (-p0 - 3 * p2 + p3) * t * t);

    void AddCurve(MeshBuilder mesh, float limit, Color color)
    {
        var (p0, p2, p3) = Neighbours;
        var (start, clear) = (mesh.VertexCount, color.WithAlpha(0));
        for (var i = 0; i <= Fidelity; i++)
        {
            // The last section is pulled back to the limit: with Fidelity 10 and limit 0.25, t
            // runs 0, 0.1, 0.2, 0.25 and the loop ends.
            var t = MathF.Min((float)i / Fidelity, limit);
            var place = Point(p0, p2, p3, t);
            var way = Tangent(p0, p2, p3, t);
            // Normalizing a zero direction, as when nodes coincide, would put NaN into the mesh.
            var across = way == Vector2.Zero ? Vector2.Zero : Vector2.Normalize(new Vector2(-way.Y, way.X));
            // The solid core ends BlendWidth before the rim, where alpha reaches 0: width 10 and
            // blend 0.75 give 4.25 and 5 on either side.
            var (inner, outer) = (across * (Width / 2 - BlendWidth), across * (Width / 2));
            mesh.AddVertex(new Vector3(place - inner, 0), color, default);
            mesh.AddVertex(new Vector3(place + inner, 0), color, default);
            mesh.AddVertex(new Vector3(place - outer, 0), clear, default);
            mesh.AddVertex(new Vector3(place + outer, 0), clear, default);
            if (i > 0) Join(mesh, start + 4 * (i - 1));
            if (t >= limit && limit < 1) break;
        }
    }

    static void Join(MeshBuilder mesh, int q)
    {
        // Section q holds core corners 0 and 1 and rim corners 2 and 3; the next section's are 4
        // further on. The pairs span the core, then the two soft edges.
        foreach (var (one, other) in (ReadOnlySpan<(int, int)>)[(0, 1), (0, 2), (1, 3)])
        {
            mesh.AddTriangle(q + one, q + other, q + other + 4);
            mesh.AddTriangle(q + one, q + one + 4, q + other + 4);
        }
    }

    Vector2 PlaceOf(CatMullRom node)
    {
        var place = Transform.GetLocalPosition(node.Transform);
        return new Vector2(place.X, place.Y);
    }
}
