using System.Numerics;

namespace KestovarWords.Engine;

/// A line through any number of points, with a width that may change along the way.
/// In a canvas it lies where its object stands in the tree; a sorting group on the object lifts it.
public sealed class LineRenderer : Drawable
{
    const int CapSteps = 8;

    Vector3[] _points = [];
    float[] _lengths = [];

    public int PointCount
    {
        get;
        set
        {
            if (value > _points.Length)
            {
                Array.Resize(ref _points, value);
                Array.Resize(ref _lengths, value);
            }
            field = value;
            SetVerticesDirty();
        }
    }

    /// Whether the points lie in the world; otherwise they move with the object.
    public bool UsesWorldSpace
    {
        get;
        set
        {
            field = value;
            SetVerticesDirty();
        }
    }

    public float Width
    {
        get;
        set
        {
            field = value;
            SetVerticesDirty();
        }
    } = 1;

    /// A factor for the width, from the line's start at 0 to its end at 1.
    public AnimationCurve? WidthCurve
    {
        get;
        set
        {
            field = value;
            SetVerticesDirty();
        }
    }

    /// Both colours multiply the line's own.
    public Color StartColor { get; private set; } = Color.White;

    public Color EndColor { get; private set; } = Color.White;

    /// Whether the line ends in half a disc instead of a straight cut.
    public bool HasRoundCaps
    {
        get;
        set
        {
            field = value;
            SetVerticesDirty();
        }
    }

    /// Runs along the line once, its lowest row on the right-hand side.
    public Texture? Picture
    {
        get;
        set
        {
            field = value;
            SetVerticesDirty();
        }
    }

    /// The share of the picture's height that the line shows at once.
    public float PictureShare { get; set; } = 1;

    public override Texture Texture => Picture ?? Texture.White;

    protected internal override bool MeshIsInWorld => UsesWorldSpace;

    public void SetColors(Color start, Color end)
    {
        (StartColor, EndColor) = (start, end);
        SetVerticesDirty();
    }

    public Vector3 GetPoint(int index) => _points[index];

    public void SetPoint(int index, Vector3 point)
    {
        if (index >= PointCount) throw new ArgumentOutOfRangeException(nameof(index), $"{this} has {PointCount} points.");
        _points[index] = point;
        SetVerticesDirty();
    }

    public void SetPoints(params ReadOnlySpan<Vector3> points)
    {
        PointCount = points.Length;
        points.CopyTo(_points);
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        if (PointCount < 2) return;
        _lengths[0] = 0;
        for (var i = 1; i < PointCount; i++) _lengths[i] = _lengths[i - 1] + Vector3.Distance(_points[i - 1], _points[i]);
        var length = _lengths[PointCount - 1];
        if (length <= 0 && !HasRoundCaps) return;
        var pixel = 1 / MathF.Max(UsesWorldSpace ? Screen.Scale : PixelScale, 1e-3f);

        Vector2 first = Direction(0, Vector2.UnitX), before = first;
        for (var i = 0; i < PointCount; i++)
        {
            var after = i < PointCount - 1 ? Direction(i, before) : before;
            // Where the line bends, its edges meet between both directions; sharp corners are cut.
            var side = Across(before) + Across(after);
            side = side.LengthSquared() > 0.5f ? side * (2 / side.LengthSquared()) : Across(after);
            AddSection(mesh, _points[i], side, length > 0 ? _lengths[i] / length : 0, pixel);
            before = after;
        }
        if (!HasRoundCaps) return;
        AddCap(mesh, _points[0], -first, 0, pixel);
        AddCap(mesh, _points[PointCount - 1], before, 1, pixel);
    }

    /// Four corners across the line, joined to the four before. The outer two are clear, so that the edges are smooth.
    void AddSection(MeshBuilder mesh, Vector3 place, Vector2 side, float at, float pixel)
    {
        var (inner, outer, color) = Edge(at, pixel);
        var (clear, first) = (color.WithAlpha(0), mesh.VertexCount);
        mesh.AddVertex(place - new Vector3(side * outer, 0), clear, new Vector2(at, 0));
        mesh.AddVertex(place - new Vector3(side * inner, 0), color, new Vector2(at, 0));
        mesh.AddVertex(place + new Vector3(side * inner, 0), color, new Vector2(at, PictureShare));
        mesh.AddVertex(place + new Vector3(side * outer, 0), clear, new Vector2(at, PictureShare));
        for (var corner = first; first > 0 && corner < first + 3; corner++)
        {
            mesh.AddTriangle(corner - 4, corner - 3, corner + 1);
            mesh.AddTriangle(corner + 1, corner, corner - 4);
        }
    }

    void AddCap(MeshBuilder mesh, Vector3 place, Vector2 outwards, float at, float pixel)
    {
        var (inner, outer, color) = Edge(at, pixel);
        var (middle, uv) = (mesh.VertexCount, new Vector2(at, PictureShare / 2));
        mesh.AddVertex(place, color, uv);
        for (var step = 0; step <= CapSteps; step++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * step / CapSteps - MathF.PI / 2);
            var arm = outwards * cos + Across(outwards) * sin;
            var corner = mesh.VertexCount;
            mesh.AddVertex(place + new Vector3(arm * inner, 0), color, uv);
            mesh.AddVertex(place + new Vector3(arm * outer, 0), color.WithAlpha(0), uv);
            if (step == 0) continue;
            mesh.AddTriangle(middle, corner - 2, corner);
            mesh.AddTriangle(corner - 2, corner - 1, corner + 1);
            mesh.AddTriangle(corner + 1, corner, corner - 2);
        }
    }

    /// Half the line's width without and with its soft edge. What is thinner than a pixel fades instead.
    (float Inner, float Outer, Color Color) Edge(float at, float pixel)
    {
        var half = Width / 2 * (WidthCurve?.Evaluate(at) ?? 1);
        var color = Color.Lerp(StartColor, EndColor, at) * Color;
        if (half * 2 < pixel) color.A *= half * 2 / pixel;
        half = MathF.Max(half, pixel / 2);
        return (half - pixel / 2, half + pixel / 2, color);
    }

    Vector2 Direction(int from, Vector2 otherwise)
    {
        var way = _points[from + 1] - _points[from];
        var flat = new Vector2(way.X, way.Y);
        return flat.LengthSquared() > 0 ? Vector2.Normalize(flat) : otherwise;
    }

    static Vector2 Across(Vector2 direction) => new(-direction.Y, direction.X);
}
