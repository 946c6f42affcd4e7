/*
 * Builds the mesh of an image as a plain, sliced, tiled or rounded picture or a ring, and colours
 * the corners as they are made. BuildMesh lets Initialize fill two static helpers, BH and Build,
 * then runs one generator. Corners made here go through AddVert or AddRingVert to Append, which
 * counts them because triangles name corners by index; quads of the base class are coloured in
 * SetQuadPosAndUV. On both ways a corner beyond the fill line is pulled back onto it before its
 * colour is chosen. Since the helpers are static, no build may begin inside another.
 */
using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Panels and buttons: an image that can also be a rounded rectangle or a ring with soft edges, in a colour gradient, filled up to a line.
/// The gradient lies in the mesh: corners stand at every colour key.
public class AdvancedImage : ImageExtender
{
    /// Nearer lines count as one.
    const float EPSILON = 0.5f;

    const float QuarterTurn = 1.5707964f;

    /// <summary>
    /// Type casts these straight to and from ImageType, so their order is fixed by the numbers
    /// there. The same holds for FillMethods and FillMethod.
    /// </summary>
    public enum Types { Simple, Sliced, Tiled, RoundedCorner }

    public enum FillMethods { Horizontal, Vertical, None }

    public enum GradientType { None, Horizontal, Vertical }

    static readonly AdvancedBuildHelper Build = new();

    /// <summary>
    /// Steps in each quarter arc. This and the fields below are plain fields, so writing them
    /// doesn't rebuild the mesh by itself.
    /// </summary>
    public int cornerSegments = 8;
    public float softEdgeWidth = 1;

    /// Above 0, only a ring of this width is drawn.
    public float borderWidth;

    /// <summary>
    /// Nothing here trims the radii. On a filled shape, two radii and both soft edges must fit into
    /// the side they share, or its left and right ends cross.
    /// </summary>
    public float topLeftRadius, topRightRadius, bottomLeftRadius, bottomRightRadius;
    public GradientType gradientType;
    public bool reverseGradient;

    /// <summary>
    /// None is 2, so a value left at 0 would mean Horizontal.
    /// </summary>
    public AdvancedImage() => FillMethod = FillMethods.None;

    /// Writing it changes the picture only when the mesh is built for another reason.
    public ColorGradient Gradient { get; set; } = new();

    public bool HasGradient => gradientType != GradientType.None;

    public bool HorizontalGradient => gradientType == GradientType.Horizontal;

    public bool VerticalGradient => gradientType == GradientType.Vertical;

    public new Types Type { get => (Types)base.Type; set => base.Type = (ImageType)value; }

    public new FillMethods FillMethod { get => (FillMethods)base.FillMethod; set => base.FillMethod = (FillMethod)value; }

    /// Arcs would get dents.
    protected override bool SnapsToPixels => Type != Types.RoundedCorner;

    /// <summary>
    /// Fractions count from the lower or left edge. A vertical gradient begins at the top unless
    /// reversed, so it is read backwards: at 0.25 of the height the colour at 0.75 is taken.
    /// </summary>
    bool GradientIsFlipped => VerticalGradient != reverseGradient;

    bool IsCut => FillMethod is FillMethods.Horizontal or FillMethods.Vertical && FillAmount < 1;

    int CutAxis => FillMethod == FillMethods.Horizontal ? 0 : 1;

    protected override void BuildMesh(MeshBuilder mesh)
    {
        Initialize(mesh);
        switch (Build.UsedImageType)
        {
            case Types.Sliced: GenerateSlicedSprite(); break;
            case Types.Tiled: GenerateTiledSprite(); break;
            case Types.RoundedCorner: GenerateFilledSprite(); break;
            default: GenerateSimpleSprite(false); break;
        }
    }

    /// <summary>
    /// Must run before any generator, since the corner count, the row direction, the sines and the
    /// fill line would otherwise be those of the image built before.
    /// </summary>
    void Initialize(MeshBuilder mesh)
    {
        Build.UsedImageType = Type is Types.Sliced or Types.Tiled && ActiveSprite is null ? Types.Simple : Type;
        BH.Initialize(mesh, this);
        Build.VertCount = 0;
        // Without a gradient, the first and last rows take the pairs of corners that are most alike.
        Build.TransposeMesh = HasGradient ? HorizontalGradient
            : Type == Types.RoundedCorner && MathF.Abs(bottomLeftRadius - bottomRightRadius) > MathF.Abs(bottomLeftRadius - topLeftRadius);
        // Below 1 the old table stays, which does no harm because the arc loops then don't run.
        if (cornerSegments >= 1) Build.SelectSegments(cornerSegments);
        // From the far end the kept part is the upper one: an amount of 0.3 over 0 to 100 puts the
        // line at 70, and IsBeyondCut then drops what is below it.
        var filled = FillOrigin == 0 ? FillAmount : 1 - FillAmount;
        if (FillMethod == FillMethods.Horizontal) Build.FillCutValue = float.Lerp(BH.OuterPos.X, BH.OuterPos.Z, filled);
        else if (FillMethod == FillMethods.Vertical) Build.FillCutValue = float.Lerp(BH.OuterPos.Y, BH.OuterPos.W, filled);
    }

    protected override void SetQuadPosAndUV(Vector4 pos, Vector4 uv)
    {
        base.SetQuadPosAndUV(pos, uv);
        for (var i = 0; i < 4; i++)
        {
            // Cut first, so that the colour belongs to the place where the corner ends up.
            if (IsCut) CutVertex(ref QuadVerts[i]);
            QuadVerts[i].Color = ColorAt(QuadVerts[i].Position);
        }
    }

    protected override void GenerateSimpleSprite(bool preserveAspect)
    {
        if (HasGradient)
        {
            var (from, to) = HorizontalGradient ? (BH.OuterPos.Y, BH.OuterPos.W) : (BH.OuterPos.X, BH.OuterPos.Z);
            var keys = Gradient.Colors.Length;
            // Two corners per key, joined into a strip: 3 keys give 6 corners and 2 sections. The
            // strip reaches only from the first key to the last. Keys beyond the fill line fall
            // together on it and leave no area.
            for (var key = 0; key < keys; key++)
            {
                var along = GetSlicedGradientPos(key);
                AddVert(from, along);
                AddVert(to, along);
            }
            BH.VH.AddTriangleStrip(keys - 1);
        }
        else if (IsCut) base.GenerateFilledSprite();
        else base.GenerateSimpleSprite(PreserveAspect);
    }

    /// The nine-slice with further lines at the colour keys.
    protected override void GenerateSlicedSprite()
    {
        if (!ActiveSprite!.HasBorder)
        {
            // GetSlicedUvForPos1D asks for the type in use, so it must change before the corners
            // are cut.
            Build.UsedImageType = Types.Simple;
            GenerateSimpleSprite(false);
            return;
        }
        SetGridLines();
        // Only the axis along which the gradient runs gets extra lines; the other keeps its four.
        var columns = MergeLines(Build.Columns, 0, HorizontalGradient);
        var rows = MergeLines(Build.Rows, 1, VerticalGradient);
        for (var column = 0; column < columns.Length; column++)
            for (var row = 0; row < rows.Length; row++)
            {
                var (x, y) = (columns[column], rows[row]);
                var uv = UVQuarterTurn ? new Vector2(y.Uv, x.Uv) : new Vector2(x.Uv, y.Uv);
                AddVert(new Vector2(x.Position, y.Position), uv);
                if (column == 0 || row == 0) continue;
                // Sections are numbered by the regular line before them: 1 is the middle.
                if (!FillCenter && columns[column - 1].Section == 1 && rows[row - 1].Section == 1) continue;
                // Corners are added column by column, so the left neighbour is one whole column
                // back. With 4 rows, the first quad is made at a count of 6 and joins 5, 4, 0 and
                // 1.
                var last = Build.VertCount;
                BH.VH.AddQuadTriangles(last - 1, last - 2, last - rows.Length - 2, last - rows.Length - 1);
            }
    }

    /// <summary>
    /// Here a filled sprite means the rounded shape. The plain cut rectangle is reached through
    /// base, from GenerateSimpleSprite.
    /// </summary>
    protected override void GenerateFilledSprite()
    {
        if (borderWidth > 0) GenerateBorderMesh();
        else GenerateRoundedMesh();
    }

    /// Rows from the lower edge to the upper one (or from left to right): fringe, first pair of corners, colour keys, second pair, fringe.
    void GenerateRoundedMesh()
    {
        var (outer, s, n, sines) = (BH.OuterPos, softEdgeWidth, cornerSegments, Build.SegmentSin);
        // From here on c runs across the rows and a along them; AddVert swaps the two back when
        // the mesh is transposed.
        var (c0, c1, a0, a1) = Build.TransposeMesh ? (outer.Y, outer.W, outer.X, outer.Z) : (outer.X, outer.Z, outer.Y, outer.W);
        var (r1, r2, r3, r4) = Build.TransposeMesh
            ? (bottomLeftRadius, topLeftRadius, bottomRightRadius, topRightRadius)
            : (bottomLeftRadius, bottomRightRadius, topLeftRadius, topRightRadius);
        // Both corners of a pair share the height of the larger one, so radii of 10 and 20 make
        // the smaller corner 10 wide and 20 high. This is why Initialize looks for pairs that are
        // alike.
        var (first, last) = (MathF.Max(r1, r2), MathF.Max(r3, r4));
        var (left, right, y) = (c0 + s + r1, c1 - s - r2, a0);

        if (s > 0)
        {
            AddVert(left, y, transparent: true);
            AddVert(right, y, transparent: true);
            // Names corners 2 and 3 before they exist; the row added next supplies them. Other
            // joins in this method and in AddSlice look ahead in the same way.
            BH.VH.AddQuadTriangles(0, 1, 3, 2);
            y += s;
        }
        AddVert(left, y);
        AddVert(right, y);

        if (first - y > EPSILON)
        {
            var end = y + first;
            // The table read backwards gives the cosines. With 3 segments the sines are 0.5 and
            // 0.87, so the first step goes out by half the radius and lies 0.13 of the height
            // above the start.
            for (var k = 0; k <= n - 2; k++) AddSlice(left - r1 * sines[k], right + r2 * sines[k], end - first * sines[n - 2 - k], sines[k], sines[n - 2 - k]);
            (left, right, y) = (left - r1, right + r2, end);
            AddSlice(left, right, y, 1, 0);
        }

        if (HasGradient)
            for (var key = 0; key < Gradient.Colors.Length; key++)
            {
                var along = GetSlicedGradientPos(key);
                // Keys within the rounded ends get no row of their own; the rows of the arc take
                // their colours from the gradient there. The break below relies on keys that come
                // in rising order.
                if (along - y < EPSILON) continue;
                if (along >= a1 - s - last - EPSILON) break;
                AddSlice(left, right, along, 1, 0);
            }

        if (last > EPSILON)
        {
            var start = a1 - s - last;
            AddSlice(left, right, start, 1, 0);
            (left, right) = (left + r3, right - r4);
            // The lower arc mirrored: the width shrinks with the cosine while the height grows
            // with the sine, and the fringe points upwards, hence the minus.
            for (var k = 0; k <= n - 2; k++) AddSlice(left - r3 * sines[n - 2 - k], right + r4 * sines[n - 2 - k], start + last * sines[k], sines[n - 2 - k], -sines[k]);
        }

        y = a1 - s;
        var v = Build.VertCount;
        BH.VH.AddQuadTriangles(v - 2, v - 1, v + 1, v);
        AddVert(left, y);
        AddVert(right, y);
        if (s <= 0) return;
        v = Build.VertCount;
        BH.VH.AddQuadTriangles(v - 2, v - 1, v + 1, v);
        // The sides of the fringe at the closing row, which has no fringe corners of its own
        // beside it. They run from the fringe of the row before straight to the last two corners.
        BH.VH.AddQuadTriangles(v - 6, v - 4, v - 2, v);
        BH.VH.AddQuadTriangles(v - 3, v - 5, v + 1, v - 1);
        AddVert(left, y + s, transparent: true);
        AddVert(right, y + s, transparent: true);
    }

    /// One row; its ends look outwards in a direction, along which the fringe lies.
    void AddSlice(float from, float to, float y, float outX, float outY)
    {
        var s = softEdgeWidth;
        var before = -2;
        if (s > 0)
        {
            // The fringe corners come before the row's own, so each row is four corners long and
            // the row before lies at fixed distances. Without a soft edge it is two, and the
            // distance is -2 instead of -4.
            AddVert(from - s * outX, y - s * outY, transparent: true);
            AddVert(to + s * outX, y - s * outY, transparent: true);
            var fringe = Build.VertCount;
            BH.VH.AddQuadTriangles(fringe - 6, fringe - 4, fringe, fringe - 2);
            BH.VH.AddQuadTriangles(fringe - 3, fringe - 5, fringe - 1, fringe + 1);
            before = -4;
        }
        var v = Build.VertCount;
        BH.VH.AddQuadTriangles(v + before, v + before + 1, v + 1, v);
        AddVert(from, y);
        AddVert(to, y);
    }

    /// <summary>
    /// Walks clockwise from the lower left corner. The last argument tells whether the keys, in
    /// their own order, lie along the walk (1), against it (-1), or across the edge (0).
    /// </summary>
    void GenerateBorderMesh()
    {
        var (x0, y0, x1, y1) = (BH.OuterPos.X, BH.OuterPos.Y, BH.OuterPos.Z, BH.OuterPos.W);
        var (bl, tl, tr, br) = (bottomLeftRadius, topLeftRadius, topRightRadius, bottomRightRadius);
        var (upright, across) = (VerticalGradient ? 1 : 0, HorizontalGradient ? 1 : 0);
        var reversed = reverseGradient ? -1 : 1;
        GenerateBorderCorner(new Vector2(x0 + bl, y0 + bl), bl, new Vector2(0, -1), 0, y1 - EPSILON - tl, -upright * reversed);
        GenerateBorderCorner(new Vector2(x0 + tl, y1 - tl), tl, new Vector2(-1, 0), 1, x1 - EPSILON - tr, across * reversed);
        GenerateBorderCorner(new Vector2(x1 - tr, y1 - tr), tr, new Vector2(0, 1), 2, y0 + EPSILON + br, upright * reversed);
        GenerateBorderCorner(new Vector2(x1 - br, y0 + br), br, new Vector2(1, 0), 3, x0 + EPSILON + bl, -across * reversed);
        var v = Build.VertCount;
        // Closes the ring by joining the last slice to corners 0 to 3, so the ring has to be the
        // first thing in the mesh.
        for (var j = 0; j < 3; j++) BH.VH.AddQuadTriangles(v - 4 + j, j, j + 1, v - 3 + j);
    }

    /// The arc around a corner, and the colour keys on the straight edge after it.
    void GenerateBorderCorner(Vector2 center, float radius, Vector2 lineDirection, int index, float end, int gradientDirection)
    {
        var (n, sines) = (cornerSegments, Build.SegmentSin);
        // Full width of the band: a border of 4 with soft edges of 1 takes 6. The slice offsets
        // subtract it and add it again, so the outermost corner lies one radius from the centre.
        var reach = borderWidth + 2 * softEdgeWidth;
        GenerateBorderSlice(center + lineDirection * (radius - reach), lineDirection, reach);
        for (var k = 0; k <= n - 2; k++)
        {
            var (one, other) = (sines[k], sines[n - 2 - k]);
            var direction = index switch
            {
                0 => new Vector2(-one, -other),
                1 => new Vector2(-other, one),
                2 => new Vector2(one, other),
                _ => new Vector2(other, -one),
            };
            GenerateBorderSlice(center, direction, radius);
        }
        // A quarter turn clockwise from the line direction: down becomes left. The straight edge
        // that follows runs against the line direction.
        var outwards = lineDirection.PerpendicularVector();
        GenerateBorderSlice(center + outwards * (radius - reach), outwards, reach);

        if (gradientDirection == 0) return;
        var edge = center + outwards * (radius - reach) - lineDirection * EPSILON;
        var start = VerticalGradient ? edge.Y : edge.X;
        var keys = Gradient.Colors;
        for (var i = 0; i < keys.Length; i++)
        {
            var time = keys[gradientDirection > 0 ? i : keys.Length - 1 - i].Time;
            var place = GetYForT(GradientIsFlipped ? 1 - time : time);
            // Skips keys that have both ends of the straight edge on the same side, whichever way
            // the walk goes. From 20.5 to 79.5, a key at 50 gets a slice and one at 10 doesn't.
            if (start < place == end < place) continue;
            GenerateBorderSlice(lineDirection.X == 0 ? edge with { Y = place } : edge with { X = place }, outwards, reach);
        }
    }

    /// Four corners from the outer fringe to the inner one, joined to the four before.
    void GenerateBorderSlice(Vector2 from, Vector2 direction, float reach)
    {
        // Read before the four corners are added, so v is the first of them and v - 4 the first of
        // the slice before. At 0 there is none to join.
        var v = Build.VertCount;
        var outermost = from + direction * reach;
        AddRingVert(outermost, transparent: true);
        AddRingVert(outermost - direction * softEdgeWidth, transparent: false);
        AddRingVert(outermost - direction * (softEdgeWidth + borderWidth), transparent: false);
        AddRingVert(outermost - direction * (2 * softEdgeWidth + borderWidth), transparent: true);
        for (var j = 0; v > 0 && j < 3; j++) BH.VH.AddQuadTriangles(v - 4 + j, v + j, v + 1 + j, v - 3 + j);
    }

    /// Counts across and along the rows of the mesh.
    void AddVert(float x, float y, bool transparent = false) => AddRingVert(Build.TransposeMesh ? new Vector2(y, x) : new Vector2(x, y), transparent);

    /// <summary>
    /// The texture is stretched over the whole outer rectangle, so position alone gives both colour
    /// and texture place, also after a cut.
    /// </summary>
    void AddRingVert(Vector2 position, bool transparent)
    {
        if (IsCut && IsBeyondCut(position[CutAxis])) position[CutAxis] = Build.FillCutValue;
        var fractions = BH.OuterPos.InverseLerpMinMax(position);
        var color = GetColorForTVec(fractions);
        Append(position, transparent ? color.WithAlpha(0) : color, GetUvForTVec(fractions));
    }

    void AddVert(Vector2 position, Vector2 uv)
    {
        var vertex = new Vertex(new Vector3(position, 0), default, uv);
        if (IsCut) CutVertex(ref vertex);
        Append(new Vector2(vertex.Position.X, vertex.Position.Y), ColorAt(vertex.Position), vertex.Uv0);
    }

    /// <summary>
    /// Every corner that the generators here index must pass through this, or the count and the
    /// index in the mesh part ways.
    /// </summary>
    void Append(Vector2 position, Color color, Vector2 uv)
    {
        BH.VH.AddVertex(new Vector3(position, 0), color, uv);
        Build.VertCount++;
    }

    bool IsBeyondCut(float value) => FillOrigin == 0 ? value > Build.FillCutValue : value < Build.FillCutValue;

    void CutVertex(ref Vertex vertex)
    {
        var axis = CutAxis;
        if (!IsBeyondCut(vertex.Position[axis])) return;
        // On a quarter-turned sprite the texture's other axis runs along this one.
        var uvAxis = UVQuarterTurn ? 1 - axis : axis;
        vertex.Position[axis] = Build.FillCutValue;
        vertex.Uv0[uvAxis] = GetSlicedUvForPos1D(Build.FillCutValue, axis, uvAxis);
    }

    Color ColorAt(Vector3 position) => HasGradient ? GetColorForTVec(BH.OuterPos.InverseLerpMinMax(new Vector2(position.X, position.Y))) : Color;

    Color GetColorForTVec(Vector2 fractions)
    {
        if (!HasGradient) return Color;
        // With a gradient, TransposeMesh is the same as HorizontalGradient, so it also picks the
        // axis to read.
        var along = Build.TransposeMesh ? fractions.X : fractions.Y;
        return Gradient.Evaluate(GradientIsFlipped ? 1 - along : along) * Color;
    }

    Vector2 GetUvForTVec(Vector2 fractions) => BH.OuterUv.LerpMinMax(UVQuarterTurn ? new Vector2(fractions.Y, fractions.X) : fractions);

    static float GetYForT(float fraction) =>
        Build.TransposeMesh ? float.Lerp(BH.OuterPos.X, BH.OuterPos.Z, fraction) : float.Lerp(BH.OuterPos.Y, BH.OuterPos.W, fraction);

    /// Where the colour keys lie, from the lower end up.
    float GetSlicedGradientPos(int key)
    {
        // Flipped keys are taken from the last one, so positions still rise: 0, 0.3 and 1 become
        // 0, 0.7 and 1.
        var keys = Gradient.Colors;
        return GetYForT(GradientIsFlipped ? 1 - keys[keys.Length - 1 - key].Time : keys[key].Time);
    }

    static float GetSlicedUvForPos1D(float position, int axis, int uvAxis)
    {
        var (outer, inner, outerUv, innerUv) = (BH.OuterPos, BH.InnerPos, BH.OuterUv, BH.InnerUV);
        if (Build.UsedImageType is not (Types.Sliced or Types.Tiled))
            return float.Lerp(outerUv[uvAxis], outerUv[uvAxis + 2], InverseLerp(outer[axis], outer[axis + 2], position));
        if (position < inner[axis])
            return float.Lerp(outerUv[uvAxis], innerUv[uvAxis], InverseLerp(outer[axis], inner[axis], position));
        if (position > inner[axis + 2])
            return float.Lerp(innerUv[uvAxis + 2], outerUv[uvAxis + 2], InverseLerp(inner[axis + 2], outer[axis + 2], position));
        // Tiles repeat from the inner edge, so only the part of a tile counts: with the edge at 10
        // and tiles of 20, position 45 is 1.75 tiles in and lies at 0.75 of the texture.
        var between = Build.UsedImageType == Types.Sliced
            ? InverseLerp(inner[axis], inner[axis + 2], position)
            : (position - inner[axis]) / BH.TileSize[axis] % 1;
        return float.Lerp(innerUv[uvAxis], innerUv[uvAxis + 2], between);
    }

    /// The four lines of the nine-slice and the colour keys between them, in order.
    ReadOnlySpan<GridLine> MergeLines(List<GridLine> lines, int axis, bool hasKeys)
    {
        lines.Clear();
        var uvAxis = UVQuarterTurn ? 1 - axis : axis;
        var (key, keys) = (0, hasKeys ? Gradient.Colors.Length : 0);
        for (var i = 0; i < 4;)
        {
            var regular = TempVerts[i][axis];
            // Once the keys are used up, infinity lets the remaining regular lines through.
            var pending = key < keys ? GetSlicedGradientPos(key) : float.PositiveInfinity;
            if (regular - pending < EPSILON)
            {
                lines.Add(new GridLine(regular, TempUv[i][uvAxis], i));
                i++;
                continue;
            }
            // The texture place is blended between the regular lines on both sides, so the extra
            // line doesn't distort the picture. The outermost line comes first, so there is one
            // before it.
            lines.Add(new GridLine(pending, float.Lerp(TempUv[i - 1][uvAxis], TempUv[i][uvAxis], InverseLerp(TempVerts[i - 1][axis], regular, pending)), i - 1));
            key++;
        }
        // A view into the list itself, so the list must not grow while it is read. Columns and
        // rows have lists of their own for that reason.
        return System.Runtime.InteropServices.CollectionsMarshal.AsSpan(lines);
    }

    readonly record struct GridLine(float Position, float Uv, int Section);

    /// Shared by all builds, which happen one at a time.
    sealed class AdvancedBuildHelper
    {
        readonly Dictionary<int, float[]> segmentSinByCount = [];

        public readonly List<GridLine> Columns = [], Rows = [];
        public float FillCutValue;
        public int VertCount;
        public bool TransposeMesh;
        public Types UsedImageType;

        public float[] SegmentSin { get; private set; } = [];

        /// <summary>
        /// Keeps one table per count. It leaves out 0 and 90 degrees, which the generators add
        /// themselves: 4 segments give 0.38, 0.71 and 0.92, and 1 gives an empty table.
        /// </summary>
        public void SelectSegments(int count)
        {
            if (segmentSinByCount.TryGetValue(count, out var known))
            {
                SegmentSin = known;
                return;
            }
            SegmentSin = new float[count - 1];
            for (var k = 0; k < SegmentSin.Length; k++) SegmentSin[k] = MathF.Sin((k + 1) * QuarterTurn / count);
            segmentSinByCount[count] = SegmentSin;
        }
    }
}
