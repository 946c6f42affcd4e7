/*
 * Builds the flat quads of a rounded rectangle and passes the shader, in each vertex's tangent,
 * what it needs to cut and soften them. BuildMesh fits the radii to the size, finds the inner
 * point of each corner as a share of the rectangle, and hands corners, sides and centre to
 * Build.Add. Add chooses the fade and border values of a quad, and AddVertex mixes the colour and
 * packs those values. Property setters that go through Set feed the next build.
 */
using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// A rounded rectangle, filled or hollow, with a colour in each corner. Its mesh is nine flat quads at most: the shader cuts the corners round.
/// Radii count for the corners mirrored left to right; the colours don't.
public class FlexibleImageLite : Image
{
    public enum GradientType { Bilinear, Vertical, Horizontal, None }

    enum QuadType { Corner, Center, HorizontalSide, VerticalSide }

    /// <summary>
    /// Lower bound for the fade share, so the shader is not given 0.
    /// </summary>
    const float MinAliasValue = 0.001f;

    static readonly Material Rounded = new("rounded");

    Color _topLeft = Color.White, _topRight = Color.White, _bottomLeft = Color.White, _bottomRight = Color.White;
    float _borderWidth, _antiAliasingEdge;
    Vector4 _radii;

    public FlexibleImageLite() => Material = Rounded;

    public Color ColorTopLeft { get => _topLeft; set => Set(ref _topLeft, value); }

    public Color ColorTopRight { get => _topRight; set => Set(ref _topRight, value); }

    public Color ColorBottomLeft { get => _bottomLeft; set => Set(ref _bottomLeft, value); }

    public Color ColorBottomRight { get => _bottomRight; set => Set(ref _bottomRight, value); }

    public Color ColorTop { set => (ColorTopLeft, ColorTopRight) = (value, value); }

    public Color ColorBottom { set => (ColorBottomLeft, ColorBottomRight) = (value, value); }

    /// The image's own colour, then those of the corners: top left, top right, bottom left, bottom right.
    public Color[] Colors
    {
        get => [Color, _topLeft, _topRight, _bottomLeft, _bottomRight];
        // Needs five entries: a shorter array throws before a colour is set. The getter makes a
        // new array, so changing its entries leaves the image alone.
        set => (Color, ColorTopLeft, ColorTopRight, ColorBottomLeft, ColorBottomRight) = (value[0], value[1], value[2], value[3], value[4]);
    }

    /// How far the edge fades out.
    public float AntiAliasingEdge { get => _antiAliasingEdge; set => Set(ref _antiAliasingEdge, value); }

    /// Above 0, only a border of this width is drawn.
    public float BorderWidth { get => _borderWidth; set => Set(ref _borderWidth, value); }

    /// Top left, top right, bottom right, bottom left.
    public Vector4 BorderRadii { get => _radii; set => Set(ref _radii, value); }

    /// Colours always blend between all four corners.
    public GradientType Gradient { get; set; }

    /// Cuts the sprite to the rectangle's proportions instead of stretching it.
    public bool CropSprite { get; set; }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        var rect = this.GetAspectAdjustedPixelRect(pivot: new Vector2(0.5f));
        var build = new Build(this, mesh, rect, this.CalculateSpriteRect(rect, cropSprite: CropSprite));
        var (size, border) = (rect.Size, _borderWidth);
        // Fitting before mirroring is fine, because mirroring keeps the pairs on top and bottom
        // and swaps the pairs on left and right, which share one length.
        var radii = ClampRadius(size);
        // The mirrored corners.
        var (topRight, topLeft, bottomLeft, bottomRight) = (radii.X, radii.Y, radii.Z, radii.W);
        // Corner quads must be deep enough for the fade and the border even where the radius is 0,
        // so this is the least inset on each axis.
        var edge = Vector2.Clamp(new Vector2(MathF.Max(_antiAliasingEdge, border)) / size, Vector2.Zero, Vector2.One);

        // Inner points of the corner quads, in shares. A 200 by 100 rectangle with radius 20, fade
        // 2 and no border has lowerLeft (0.1, 0.2) and upperRight (0.9, 0.8).
        var lowerLeft = new Vector2(Near(bottomLeft, 0), Near(bottomLeft, 1));
        // The far points get the near ones as a lower bound, so radii that meet in the middle do
        // not cross through rounding.
        var lowerRight = new Vector2(Far(bottomRight, 0, lowerLeft.X), Near(bottomRight, 1));
        var upperLeft = new Vector2(Near(topLeft, 0), Far(topLeft, 1, lowerLeft.Y));
        var upperRight = new Vector2(Far(topRight, 0, upperLeft.X), Far(topRight, 1, lowerRight.Y));

        // The order is inner point, side, outer point, side, which gives the inner point (0, 0)
        // and the outer point (1, 1) as corner coordinates.
        build.Add(QuadType.Corner, lowerLeft, new(0, lowerLeft.Y), new(0, 0), new(lowerLeft.X, 0));
        build.Add(QuadType.Corner, lowerRight, new(lowerRight.X, 0), new(1, 0), new(1, lowerRight.Y));
        build.Add(QuadType.Corner, upperRight, new(1, upperRight.Y), new(1, 1), new(upperRight.X, 1));
        build.Add(QuadType.Corner, upperLeft, new(upperLeft.X, 1), new(0, 1), new(0, upperLeft.Y));

        // True where two corners leave a gap between them along x, or along y. Without a gap that
        // side needs no quad.
        var (hasRows, hasColumns) = (upperLeft.X < upperRight.X || lowerLeft.X < lowerRight.X, lowerRight.Y < upperRight.Y || lowerLeft.Y < upperLeft.Y);
        var (a, b, c, d) = (lowerLeft, lowerRight, upperRight, upperLeft);
        if (hasRows)
        {
            // With a border, the side bands are as thick as the border and not as deep as the
            // corners, which leaves the middle open.
            if (border != 0) (a.Y, b.Y, c.Y, d.Y) = (border / size.Y, border / size.Y, 1 - border / size.Y, 1 - border / size.Y);
            if (lowerRight.X > lowerLeft.X) build.Add(QuadType.HorizontalSide, a, new(lowerLeft.X, 0), new(lowerRight.X, 0), b);
            if (upperRight.X > upperLeft.X) build.Add(QuadType.HorizontalSide, c, new(upperRight.X, 1), new(upperLeft.X, 1), d);
        }
        if (hasColumns)
        {
            if (border != 0)
            {
                var across = border / size.X;
                (a, b, c, d) = (new(across, lowerLeft.Y), new(1 - across, lowerRight.Y), new(1 - across, upperRight.Y), new(across, upperLeft.Y));
            }
            // Without a border, b, c, d and a are still the inner points, so the sides join the
            // centre quad even if neighbouring radii differ.
            if (lowerRight.Y < upperRight.Y) build.Add(QuadType.VerticalSide, b, new(1, lowerRight.Y), new(1, upperRight.Y), c);
            if (lowerLeft.Y < upperLeft.Y) build.Add(QuadType.VerticalSide, d, new(0, upperLeft.Y), new(0, lowerLeft.Y), a);
        }
        // A border leaves the centre out, so such a shape has eight quads at most.
        if (border == 0 && (hasRows || hasColumns)) build.Add(QuadType.Center, lowerLeft, lowerRight, upperRight, upperLeft);

        float Near(float radius, int axis) => MathF.Max(Math.Clamp(radius / size[axis], 0, 1), edge[axis]);

        // Keeps the point at or beyond near, but the last Min wins: the inset for fade and border
        // is kept on this side too.
        float Far(float radius, int axis, float near) => MathF.Min(MathF.Max(MathF.Min(1 - radius / size[axis], 1), near), 1 - edge[axis]);
    }

    /// No two radii of one side may overlap.
    Vector4 ClampRadius(Vector2 size)
    {
        var (topLeft, topRight, bottomRight, bottomLeft) = (_radii.X, _radii.Y, _radii.Z, _radii.W);
        var factor = 1f;
        // One factor for all radii keeps their proportions. In a 100 by 40 rectangle four radii of
        // 30 need 60 along y, so the factor is 40 / 60 and each becomes 20. Pairs that add up to 0
        // are passed over, as they would divide by zero.
        foreach (var (length, both) in (ReadOnlySpan<(float, float)>)
                 [(size.X, topLeft + topRight), (size.X, bottomRight + bottomLeft), (size.Y, topLeft + bottomLeft), (size.Y, bottomRight + topRight)])
            if (both > 0)
                factor = MathF.Min(factor, length / both);
        return _radii * factor;
    }

    /// Places are shares of the rectangle, from its lower left corner.
    readonly ref struct Build(FlexibleImageLite image, MeshBuilder mesh, Rect rect, Rect uv)
    {
        public void Add(QuadType type, Vector2 first, Vector2 second, Vector2 third, Vector2 fourth)
        {
            var (edge, border) = (image._antiAliasingEdge, image._borderWidth);
            var start = mesh.VertexCount;
            if (type is QuadType.Corner or QuadType.Center || border > 0)
            {
                // Fade and border as shares of the quad's extent. A corner 20 units wide with fade
                // 2 and border 4 gets (0.1, 0.2); a border side is as thick as the border, so its
                // border share is 1.
                var info = type switch
                {
                    QuadType.Corner => new Vector2(edge, border) / ((fourth - third) * rect.Size).Length(),
                    QuadType.Center => Vector2.Zero,
                    _ => new Vector2(edge / border, 1),
                };
                AddVertex(type, first, new(0, 0), info);
                AddVertex(type, second, new(1, 0), info);
                AddVertex(type, third, new(1, 1), info);
                AddVertex(type, fourth, new(0, 1), info);
            }
            else
            {
                var axis = type == QuadType.HorizontalSide ? 1 : 0;
                // A side without a border may be deeper at one end than at the other. The
                // coordinate is 1 on the rim, and the shallow end starts above 0: depths 0.2 and
                // 0.1 give 0 and 0.5. So the fade is equally wide along the whole side.
                var (one, other) = (MathF.Abs(first[axis] - second[axis]), MathF.Abs(fourth[axis] - third[axis]));
                var thickest = MathF.Max(one, other);
                var info = new Vector2(edge / (thickest * rect.Size[axis]), 0);
                AddVertex(type, first, new((thickest - one) / thickest, 0), info);
                AddVertex(type, second, new(1, 0), info);
                AddVertex(type, third, new(1, 0), info);
                AddVertex(type, fourth, new((thickest - other) / thickest, 0), info);
            }
            // Both triangles share the diagonal from second to fourth, which in a corner quad
            // separates the inner point from the outer one.
            mesh.AddTriangle(start + 1, start + 2, start + 3);
            mesh.AddTriangle(start + 3, start, start + 1);
        }

        void AddVertex(QuadType type, Vector2 at, Vector2 corner, Vector2 info)
        {
            // Mixes the four corner colours by the place in the whole rectangle, so quads that
            // share a point get the same colour there and no seam shows.
            var left = Color.Lerp(image._bottomLeft, image._topLeft, at.Y);
            var right = Color.Lerp(image._bottomRight, image._topRight, at.Y);
            mesh.AddVertex(new Vertex(new Vector3(rect.Min + rect.Size * at, 0), Color.Lerp(left, right, at.X) * image.Color, uv.Min + uv.Size * at)
            {
                Tangent = new Vector4(
                    float.IsFinite(info.X) ? MathF.Max(info.X, MinAliasValue) : MinAliasValue, float.IsFinite(info.Y) ? info.Y * 0.5f : 0,
                    type == QuadType.Center ? 0 : corner.X, type == QuadType.Corner ? corner.Y : 0),
            });
        }
    }
}
