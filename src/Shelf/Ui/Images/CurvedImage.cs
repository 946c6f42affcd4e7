/*
 * Draws a sprite on a grid whose four outer edges are cubic Bezier curves. The corners run
 * clockwise from the top left and hold an offset and two tangents as shares of the half size.
 * BuildMesh first places the corners in the current rectangle, then samples the four edges into a
 * shared cache, and finally blends between opposite edges for every grid point. The setters take
 * points in the image's own space, turn them into shares and mark the mesh for rebuilding.
 */
using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// A picture that can be bent, bulged and skewed: each of its edges is a curve between two corners.
public sealed class CurvedImage : Image
{
    /// <summary>
    /// Tangents passed to the constructor are divided by this, so one of length 50 becomes a share
    /// of 1, which reaches from the corner to the middle of the edge.
    /// </summary>
    const float TangentScale = 50;
    const int MaxSections = 20;
    const int InTangentIndex = 0, OutTangentIndex = 1, OffsetIndex = 2;

    /// For each row and column: x on the left, y at the top, x on the right, y at the bottom. Meshes are built one at a time.
    static readonly Vector4[] BezierCache = new Vector4[MaxSections + 1];

    /// Top left, top right, bottom right, bottom left.
    readonly Corner[] _corners = new Corner[4];

    int _verticalSections = 1, _horizontalSections = 1;

    public CurvedImage() => ResetCurves();

    /// Rows of the grid that is bent: more are smoother.
    public int VerticalSections { get => _verticalSections; set => Set(ref _verticalSections, Math.Clamp(value, 1, MaxSections)); }

    public int HorizontalSections { get => _horizontalSections; set => Set(ref _horizontalSections, Math.Clamp(value, 1, MaxSections)); }

    /// Bent lines would get dents.
    protected override bool SnapsToPixels => false;

    /// Kept in shares of the image's half size, so that the shape grows with it.
    struct Corner(Vector2 inTangent, Vector2 outTangent)
    {
        Vector2 _offset, _inTangent = inTangent / TangentScale, _outTangent = outTangent / TangentScale;
        /// <summary>
        /// Until PlaceCorners has run, the half size counts as 50 by 50, so the shares and the
        /// constructor's lengths agree.
        /// </summary>
        Vector2 _place, _fromCentre = new(TangentScale);

        Vector2 Offset { readonly get => _offset * _fromCentre; set => _offset = value / _fromCentre; }

        public Vector2 InTangent { readonly get => _inTangent * _fromCentre; private set => _inTangent = value / _fromCentre; }

        public Vector2 OutTangent { readonly get => _outTangent * _fromCentre; private set => _outTangent = value / _fromCentre; }

        /// <summary>
        /// Tangents are measured from this moved place, so they travel along when the offset
        /// changes.
        /// </summary>
        public readonly Vector2 Position => _place + Offset;

        /// <summary>
        /// Changes the scale but not the shares: a tangent share of (1, 0) is 100 long at width 200
        /// and 150 long at width 300.
        /// </summary>
        public void UpdatePos(Vector2 place, Vector2 centre) => (_place, _fromCentre) = (place, Vector2.Abs(place - centre));

        public void SetValue(int index, Vector2 point)
        {
            // The inverse of GetValue without forBezier, so a handle that is read and written back
            // stays put. The offset is measured from the corner's place in the last build.
            if (index == InTangentIndex) InTangent = Position - point;
            else if (index == OutTangentIndex) OutTangent = point - Position;
            else if (index == OffsetIndex) Offset = point - _place;
        }

        /// The handle that an editor shows lies on the other side of the corner than the curve's own point.
        public readonly Vector2 GetValue(int index, bool forBezier) => index switch
        {
            InTangentIndex => forBezier ? Position + InTangent : Position - InTangent,
            OutTangentIndex => forBezier ? Position - OutTangent : Position + OutTangent,
            _ => Position,
        };
    }

    /// <summary>
    /// An index outside 0 to 2 reads the bottom left corner, while SetValue ignores what lies
    /// outside 0 to 3.
    /// </summary>
    public Vector2 GetValue(int corner, int index, bool forBezier = false) => _corners[corner is >= 0 and < 3 ? corner : 3].GetValue(index, forBezier);

    public Vector2 GetInTangent(int corner, bool forBezier = false) => GetValue(corner, InTangentIndex, forBezier);

    public Vector2 GetOutTangent(int corner, bool forBezier = false) => GetValue(corner, OutTangentIndex, forBezier);

    public Vector2 GetPosition(int corner) => GetValue(corner, OffsetIndex);

    public void SetValue(int corner, int index, Vector2 point)
    {
        if (corner is < 0 or > 3) return;
        _corners[corner].SetValue(index, point);
        SetVerticesDirty();
    }

    public void SetInTangent(int corner, Vector2 point) => SetValue(corner, InTangentIndex, point);

    public void SetOutTangent(int corner, Vector2 point) => SetValue(corner, OutTangentIndex, point);

    public void SetPosition(int corner, Vector2 point) => SetValue(corner, OffsetIndex, point);

    public void ResetCurves()
    {
        // Each tangent points along its edge, clockwise, so all control points lie on the straight
        // edges and the picture is a plain rectangle.
        var (right, up) = (Vector2.UnitX * TangentScale, Vector2.UnitY * TangentScale);
        (_corners[0], _corners[1], _corners[2], _corners[3]) = (new(right, up), new(-up, right), new(-right, -up), new(up, -right));
        SetVerticesDirty();
    }

    public float TopCurve(float t) => Edge(0, 1, t).Y;

    public float RightCurve(float t) => Edge(1, 2, t).X;

    /// <summary>
    /// Edges run clockwise, so the bottom goes right to left and the left side goes upwards. Taking
    /// 1 - t lets t run left to right here as on the top, and downwards on both sides.
    /// </summary>
    public float BottomCurve(float t) => Edge(2, 3, 1 - t).Y;

    public float LeftCurve(float t) => Edge(3, 0, 1 - t).X;

    protected override void BuildMesh(MeshBuilder mesh)
    {
        // Must come first: the edge curves read the corner places and half sizes that this sets.
        PlaceCorners();
        var uv = ActiveSprite?.OuterUv ?? Vector4.Zero;
        for (var i = 0; i <= _verticalSections; i++)
            (BezierCache[i].X, BezierCache[i].Z) = (LeftCurve((float)i / _verticalSections), RightCurve((float)i / _verticalSections));
        for (var i = 0; i <= _horizontalSections; i++)
            (BezierCache[i].Y, BezierCache[i].W) = (TopCurve((float)i / _horizontalSections), BottomCurve((float)i / _horizontalSections));
        for (var row = 0; row <= _verticalSections; row++)
            for (var column = 0; column <= _horizontalSections; column++)
            {
                var (x, y) = ((float)column / _horizontalSections, (float)row / _verticalSections);
                // x comes from the left and right curves at this row, y from the top and bottom
                // curves at this column. With straight edges this is an even grid.
                var place = new Vector3(float.Lerp(BezierCache[row].X, BezierCache[row].Z, x), float.Lerp(BezierCache[column].Y, BezierCache[column].W, y), 0);
                // Rows count from the top but texture y grows upwards, hence 1 - y.
                mesh.AddVertex(place, Color, uv.LerpMinMax(new Vector2(x, 1 - y)));
            }
        mesh.AddGridIndices(_horizontalSections, _verticalSections);
    }

    void PlaceCorners()
    {
        var rect = this.GetDrawingDimensions(PreserveAspect).ToRectFromMinMax();
        var centre = rect.Min + rect.Size / 2;
        _corners[0].UpdatePos(new(rect.XMin, rect.YMax), centre);
        _corners[1].UpdatePos(new(rect.XMax, rect.YMax), centre);
        _corners[2].UpdatePos(new(rect.XMax, rect.YMin), centre);
        _corners[3].UpdatePos(new(rect.XMin, rect.YMin), centre);
    }

    Vector2 Edge(int from, int to, float t)
    {
        var (start, end) = (_corners[from], _corners[to]);
        // The in tangent leads away from the start corner, and the out tangent is taken backwards
        // from the end corner. Both control points therefore belong to the edge between the two.
        return BezierCurve.Calculate2DBezierPoint(t, start.Position, start.Position + start.InTangent, end.Position - end.OutTangent, end.Position);
    }
}
