using System.Numerics;

namespace KestovarWords.Engine;

/// A corner of a mesh. Every mesh carries all of it, so that any effect can use any of it.
public struct Vertex
{
    public Vector3 Position;
    public Color32 Color;
    public Vector2 Uv0;
    public Vector2 Uv1;
    public Vector3 Normal;
    public Vector4 Tangent;

    public Vertex(Vector3 position, Color32 color, Vector2 uv0, Vector2 uv1 = default)
    {
        (Position, Color, Uv0, Uv1) = (position, color, uv0, uv1);
        Normal = -Vector3.UnitZ;
        Tangent = new Vector4(1, 0, 0, -1);
    }
}

/// The triangles of one graphic. Filled anew only when the graphic changes, in the same memory.
public sealed class MeshBuilder
{
    Vertex[] _vertices = new Vertex[4];
    int[] _indices = new int[6];

    public int VertexCount { get; private set; }

    public int IndexCount { get; private set; }

    public Span<Vertex> Vertices => _vertices.AsSpan(0, VertexCount);

    /// Three vertex numbers for each triangle.
    public ReadOnlySpan<int> Indices => _indices.AsSpan(0, IndexCount);

    /// Whether all corners lie in the plane of the object.
    internal bool IsFlat { get; private set; }

    /// Whether no corner has any opacity.
    internal bool IsTransparent { get; private set; }

    /// The smallest box around the corners.
    internal Vector3 Min { get; private set; }

    internal Vector3 Max { get; private set; }

    public void Clear() => VertexCount = IndexCount = 0;

    public void AddVertex(Vector3 position, Color32 color, Vector2 uv0, Vector2 uv1 = default) => AddVertex(new Vertex(position, color, uv0, uv1));

    public void AddVertex(in Vertex vertex)
    {
        if (VertexCount == _vertices.Length) Array.Resize(ref _vertices, VertexCount * 2);
        _vertices[VertexCount++] = vertex;
    }

    public void AddTriangle(int a, int b, int c)
    {
        if (IndexCount + 3 > _indices.Length) Array.Resize(ref _indices, _indices.Length * 2);
        _indices[IndexCount++] = a;
        _indices[IndexCount++] = b;
        _indices[IndexCount++] = c;
    }

    /// A rectangle: lower left, upper left, upper right, lower right.
    public void AddQuad(Rect place, Rect uv, Color32 color)
    {
        var first = VertexCount;
        AddVertex(new Vector3(place.XMin, place.YMin, 0), color, new Vector2(uv.XMin, uv.YMin));
        AddVertex(new Vector3(place.XMin, place.YMax, 0), color, new Vector2(uv.XMin, uv.YMax));
        AddVertex(new Vector3(place.XMax, place.YMax, 0), color, new Vector2(uv.XMax, uv.YMax));
        AddVertex(new Vector3(place.XMax, place.YMin, 0), color, new Vector2(uv.XMax, uv.YMin));
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first + 2, first + 3, first);
    }

    /// Measures the finished mesh.
    internal void Finish()
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        var opacity = 0;
        foreach (ref readonly var vertex in _vertices.AsSpan(0, VertexCount))
        {
            min = Vector3.Min(min, vertex.Position);
            max = Vector3.Max(max, vertex.Position);
            opacity |= vertex.Color.A;
        }
        (Min, Max, IsFlat, IsTransparent) = (min, max, min.Z == 0 && max.Z == 0, opacity == 0);
    }

    public ref Vertex GetVertex(int index) => ref _vertices[index];
}
