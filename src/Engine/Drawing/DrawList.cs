using System.Numerics;
using System.Runtime.InteropServices;

namespace KestovarWords.Engine;

/// A corner as the plain shader needs it: pixels times their distance, the distance, colour, texture coordinates.
[StructLayout(LayoutKind.Sequential, Pack = 4)]
struct DrawnVertex
{
    public Vector3 Position;
    public Color32 Color;
    public Vector2 Uv0;
}

/// What other shaders may read besides.
[StructLayout(LayoutKind.Sequential, Pack = 4)]
struct DrawnExtra
{
    public Vector2 Uv1;
    public Vector4 Tangent;
    /// The place in the graphic, and the graphic's size.
    public Vector4 Spot;
}

/// Triangles that are drawn in one call.
record struct DrawRun
{
    public Material Material;
    public Texture Texture;
    public int FirstIndex, IndexCount;
    public bool IsClipped;
    /// Pixels from the lower left corner.
    public int ClipX, ClipY, ClipWidth, ClipHeight;
}

/// One picture, ready for the graphics card: everything visible as one list of triangles, in runs that share material, texture and mask.
/// The memory is kept from frame to frame.
sealed class DrawList
{
    /// How upright an object must stand for its edges to be moved to whole pixels.
    const float Upright = 1e-4f;

    DrawnVertex[] _vertices = new DrawnVertex[4096];
    DrawnExtra[] _extras = new DrawnExtra[4096];
    int[] _indices = new int[8192];
    DrawRun[] _runs = new DrawRun[64];
    int _vertexCount, _indexCount, _runCount;

    public ReadOnlySpan<DrawnVertex> Vertices => _vertices.AsSpan(0, _vertexCount);

    /// As many as vertices, but filled only for materials with a shader of their own.
    public ReadOnlySpan<DrawnExtra> Extras => _extras.AsSpan(0, _vertexCount);

    public bool NeedsExtras { get; private set; }

    public ReadOnlySpan<int> Indices => _indices.AsSpan(0, _indexCount);

    public ReadOnlySpan<DrawRun> Runs => _runs.AsSpan(0, _runCount);

    public Vector2 Size { get; private set; }

    /// Whether the first thing covers everything, so that nothing needs to be wiped.
    public bool IsCovered { get; private set; }

    public void Fill(DrawOrder order, in Matrix4x4 toPixels, Vector2 size, int layerMask = ~0)
    {
        Clear(size);
        var window = new Rect(Vector2.Zero, size);
        foreach (ref readonly var item in order.Items)
        {
            if (item.Drawable is not { } drawable || (layerMask >> drawable.Object.Layer & 1) == 0) continue;
            var alpha = order.AlphaOf(item.Group);
            if (alpha <= 0) continue;
            var clip = item.Mask < 0 ? window : ToPixels(order.ClipOf(item.Mask), toPixels).Intersect(window);
            if (clip.Width > 0 && clip.Height > 0) Add(drawable, alpha, toPixels, clip, item.Mask >= 0);
        }
    }

    /// One texture over the whole picture.
    public void FillWith(Texture texture, Material material, Vector2 size)
    {
        Clear(size);
        Reserve(4, 6);
        for (var i = 0; i < 4; i++)
        {
            var corner = new Vector2(i >> 1, (i + 1 >> 1) & 1);
            _vertices[i] = new DrawnVertex { Position = new Vector3(corner * size, 1), Color = Color32.White, Uv0 = corner };
        }
        ReadOnlySpan<int> indices = [0, 1, 2, 2, 3, 0];
        indices.CopyTo(_indices);
        AddRun(material, texture, 6, default, false);
    }

    /// Whether drawing this would show nothing new. What shaders move by themselves drifts.
    public bool LooksLike(DrawList other) =>
        Size == other.Size && !(NeedsExtras && Time.IsDriftFrame) && Runs.SequenceEqual(other.Runs) && Indices.SequenceEqual(other.Indices)
        && MemoryMarshal.AsBytes(Vertices).SequenceEqual(MemoryMarshal.AsBytes(other.Vertices));

    public void Clear(Vector2 size)
    {
        _vertexCount = _indexCount = _runCount = 0;
        NeedsExtras = IsCovered = false;
        Size = size;
    }

    void Add(Drawable drawable, float alpha, in Matrix4x4 toPixels, Rect clip, bool isMasked)
    {
        var transform = drawable.Transform;
        var matrix = drawable.MeshIsInWorld ? toPixels : transform.LocalToWorld * toPixels;
        var isFacing = matrix is { M14: 0, M24: 0, M44: > 0 };
        if (isFacing) matrix *= 1 / matrix.M44;

        // Only what rests is painted and placed for exactly the pixels that it covers.
        var isResting = drawable.IsResting(out var isFirst);
        if (isResting && !isFirst && isFacing) drawable.RestAt(new Vector2(matrix.M21, matrix.M22).Length());

        var mesh = drawable.CurrentMesh();
        // A picture faded out would cost as much as one that is seen.
        if (mesh.IndexCount == 0 || mesh.IsTransparent && drawable.Material.Blends) return;
        isFacing &= mesh.IsFlat;
        if (isFacing)
        {
            var bounds = Bounds(mesh, matrix);
            if (!bounds.Overlaps(clip)) return;
            if (isMasked && Contains(clip, bounds)) isMasked = false;
            if (_runCount == 0 && !drawable.Material.Blends && alpha >= 1) IsCovered = clip.Size == Size && Contains(bounds, clip);
        }

        var first = Reserve(mesh.VertexCount, mesh.IndexCount);
        var target = _vertices.AsSpan(first, mesh.VertexCount);
        // Nearly everything faces the camera and lies in its own plane: then a pixel is two products and a sum.
        if (!isFacing) Project(mesh, matrix, target);
        else if (isResting && drawable.SnapsToPixels && IsUpright(matrix)) PlaceOnPixels(mesh, matrix, target);
        else Place(mesh, matrix, target);
        if (alpha < 1) Fade(target, alpha);

        var indices = _indices.AsSpan(_indexCount, mesh.IndexCount);
        var source = mesh.Indices;
        for (var i = 0; i < source.Length; i++) indices[i] = source[i] + first;

        var (material, texture) = (drawable.Material, drawable.Texture);
        if (material.TextureOffset != Vector2.Zero)
            foreach (ref var vertex in target)
                vertex.Uv0 += material.TextureOffset;
        if (material.ReadsExtras) AddExtras(mesh, first);
        else if (texture == Texture.White)
        {
            // Plain colours join the run of whatever comes from the atlas around them.
            texture = Atlas.Main.Texture;
            foreach (ref var vertex in target) vertex.Uv0 = Atlas.Main.WhiteUv;
        }
        AddRun(material, texture, mesh.IndexCount, clip, isMasked);
    }

    static void Place(MeshBuilder mesh, in Matrix4x4 matrix, Span<DrawnVertex> target)
    {
        var (x, y, origin) = (new Vector2(matrix.M11, matrix.M12), new Vector2(matrix.M21, matrix.M22), new Vector2(matrix.M41, matrix.M42));
        var source = mesh.Vertices;
        for (var i = 0; i < source.Length; i++)
        {
            ref readonly var vertex = ref source[i];
            target[i].Position = new Vector3(x * vertex.Position.X + y * vertex.Position.Y + origin, 1);
            (target[i].Color, target[i].Uv0) = (vertex.Color, vertex.Uv0);
        }
    }

    static void PlaceOnPixels(MeshBuilder mesh, in Matrix4x4 matrix, Span<DrawnVertex> target)
    {
        var (x, y) = (new Vector2(matrix.M11, matrix.M12), new Vector2(matrix.M21, matrix.M22));
        // A little more than a half: edges that lie between two pixels must all go the same way.
        var origin = new Vector2(matrix.M41, matrix.M42) + new Vector2(0.51f);
        var source = mesh.Vertices;
        for (var i = 0; i < source.Length; i++)
        {
            ref readonly var vertex = ref source[i];
            var place = x * vertex.Position.X + y * vertex.Position.Y + origin;
            target[i].Position = new Vector3(MathF.Floor(place.X), MathF.Floor(place.Y), 1);
            (target[i].Color, target[i].Uv0) = (vertex.Color, vertex.Uv0);
        }
    }

    static void Project(MeshBuilder mesh, in Matrix4x4 matrix, Span<DrawnVertex> target)
    {
        var source = mesh.Vertices;
        for (var i = 0; i < source.Length; i++)
        {
            var place = Vector4.Transform(new Vector4(source[i].Position, 1), matrix);
            target[i].Position = new Vector3(place.X, place.Y, place.W);
            (target[i].Color, target[i].Uv0) = (source[i].Color, source[i].Uv0);
        }
    }

    static void Fade(Span<DrawnVertex> vertices, float alpha)
    {
        foreach (ref var vertex in vertices) vertex.Color.A = (byte)(vertex.Color.A * alpha + 0.5f);
    }

    void AddExtras(MeshBuilder mesh, int first)
    {
        NeedsExtras = true;
        var source = mesh.Vertices;
        var size = mesh.Max - mesh.Min;
        for (var i = 0; i < source.Length; i++)
        {
            var place = source[i].Position - mesh.Min;
            _extras[first + i] = new DrawnExtra { Uv1 = source[i].Uv1, Tangent = source[i].Tangent, Spot = new Vector4(place.X, place.Y, size.X, size.Y) };
        }
    }

    void AddRun(Material material, Texture texture, int indexCount, Rect clip, bool isClipped)
    {
        var run = new DrawRun { Material = material, Texture = texture, FirstIndex = _indexCount, IndexCount = indexCount, IsClipped = isClipped };
        _indexCount += indexCount;
        if (isClipped)
        {
            run.ClipX = (int)MathF.Round(clip.XMin);
            run.ClipY = (int)MathF.Round(clip.YMin);
            run.ClipWidth = (int)MathF.Round(clip.XMax) - run.ClipX;
            run.ClipHeight = (int)MathF.Round(clip.YMax) - run.ClipY;
        }
        if (_runCount > 0 && Continues(ref _runs[_runCount - 1], run)) return;
        if (_runCount == _runs.Length) Array.Resize(ref _runs, _runCount * 2);
        _runs[_runCount++] = run;
    }

    static bool Continues(ref DrawRun last, in DrawRun next)
    {
        if (last.Material != next.Material || last.Texture != next.Texture || last.IsClipped != next.IsClipped) return false;
        if (next.IsClipped && (last.ClipX, last.ClipY, last.ClipWidth, last.ClipHeight) != (next.ClipX, next.ClipY, next.ClipWidth, next.ClipHeight)) return false;
        last.IndexCount += next.IndexCount;
        return true;
    }

    int Reserve(int vertices, int indices)
    {
        var first = _vertexCount;
        _vertexCount += vertices;
        if (_vertexCount > _vertices.Length)
        {
            Array.Resize(ref _vertices, Math.Max(_vertexCount, _vertices.Length * 2));
            Array.Resize(ref _extras, _vertices.Length);
        }
        if (_indexCount + indices > _indices.Length) Array.Resize(ref _indices, Math.Max(_indexCount + indices, _indices.Length * 2));
        return first;
    }

    /// Upright or turned by quarters.
    static bool IsUpright(in Matrix4x4 matrix) =>
        MathF.Abs(matrix.M12) < Upright && MathF.Abs(matrix.M21) < Upright || MathF.Abs(matrix.M11) < Upright && MathF.Abs(matrix.M22) < Upright;

    static Rect Bounds(MeshBuilder mesh, in Matrix4x4 matrix)
    {
        var (center, reach) = ((mesh.Min + mesh.Max) / 2, (mesh.Max - mesh.Min) / 2);
        var x = center.X * matrix.M11 + center.Y * matrix.M21 + matrix.M41;
        var y = center.X * matrix.M12 + center.Y * matrix.M22 + matrix.M42;
        var width = reach.X * MathF.Abs(matrix.M11) + reach.Y * MathF.Abs(matrix.M21);
        var height = reach.X * MathF.Abs(matrix.M12) + reach.Y * MathF.Abs(matrix.M22);
        return new Rect(x - width, y - height, width * 2, height * 2);
    }

    static bool Contains(Rect outer, Rect inner) =>
        inner.XMin >= outer.XMin && inner.YMin >= outer.YMin && inner.XMax <= outer.XMax && inner.YMax <= outer.YMax;

    static Rect ToPixels(Rect world, in Matrix4x4 toPixels)
    {
        var from = Vector4.Transform(new Vector4(world.Min, 0, 1), toPixels);
        var to = Vector4.Transform(new Vector4(world.Max, 0, 1), toPixels);
        return Rect.FromMinMax(new Vector2(from.X, from.Y) / from.W, new Vector2(to.X, to.Y) / to.W);
    }
}
