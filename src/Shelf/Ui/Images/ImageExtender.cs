/*
 * Builds image meshes whose texture can be mirrored, turned, scaled and moved, for simple, sliced,
 * tiled and filled images. BuildMesh lets the shared BH work out the outer and inner boxes of
 * place and texture, then picks a generator by type. Mirroring and turning are split in two:
 * RotateMinMaxForQuadrant reverses the ends of a texture box, and the places that write vertices
 * swap its axes when UVQuarterTurn holds. Generators fill the shared QuadVerts and send them
 * through AddVert, which derived classes can override. Nothing in the static buffers may be relied
 * on after a build.
 */
using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// An image whose texture can be mirrored, turned by quarters, scaled and moved, whatever its type.
/// Boxes are x min, y min, x max, y max; borders left, bottom, right, top.
public class ImageExtender : Image
{
    const int MostTiles = 100;
    const float QuarterTurn = 1.570796f;

    /// Shared by all: meshes are built one at a time.
    protected static readonly BuildHelper BH = new();

    /// Lower left, upper left, upper right, lower right.
    protected static readonly Vertex[] QuadVerts = new Vertex[4];

    /// The four lines of a nine-slice on each axis.
    protected static readonly Vector2[] TempVerts = new Vector2[4];
    protected static readonly Vector2[] TempUv = new Vector2[4];

    bool _uvMirror;
    int _uvQuadrantRotation;
    Vector2 _uvScale = Vector2.One, _uvOffset;

    /// Left to right, before the turn.
    public bool UVMirror { get => _uvMirror; set => Set(ref _uvMirror, value); }

    /// Quarter turns, 0 to 3.
    public int UVQuadrantRotation { get => _uvQuadrantRotation; set => Set(ref _uvQuadrantRotation, value); }

    public Vector2 UVScale { get => _uvScale; set => Set(ref _uvScale, value); }

    public Vector2 UVOffset { get => _uvOffset; set => Set(ref _uvOffset, value); }

    /// <summary>
    /// True for 1 and 3, which both give 3 when bit 2 is set, while 0 and 2 give 2.
    /// </summary>
    public bool UVQuarterTurn => (_uvQuadrantRotation | 2) == 3;

    /// <summary>
    /// Hides the base value for code that knows this type. A larger scale means more texture pixels
    /// per unit, so tiles and borders shrink.
    /// </summary>
    public new Vector2 PixelsPerUnit => _uvScale * base.PixelsPerUnit;

    protected override void BuildMesh(MeshBuilder mesh)
    {
        // Has to come before the generators, which read their boxes and the mesh from BH.
        BH.Initialize(mesh, this);
        switch (Type)
        {
            // Slicing and tiling read the sprite's border and size, so without a sprite they fall
            // to the simple quad.
            case ImageType.Sliced when ActiveSprite is not null: GenerateSlicedSprite(); break;
            case ImageType.Tiled when ActiveSprite is not null: GenerateTiledSprite(); break;
            case ImageType.Filled: GenerateFilledSprite(); break;
            default: GenerateSimpleSprite(PreserveAspect); break;
        }
    }

    /// The plain image's own mesh.
    protected void DefaultPopulateMesh(MeshBuilder mesh) => base.BuildMesh(mesh);

    /// <summary>
    /// AddQuad and AddCutQuad index the last four vertices, so an override must add exactly one
    /// vertex per call.
    /// </summary>
    protected virtual void AddVert(in Vertex vertex) => BH.VH.AddVertex(vertex);

    protected virtual void SetQuadPosAndUV(Vector4 pos, Vector4 uv)
    {
        QuadVerts[0].Position = new Vector3(pos.X, pos.Y, 0);
        QuadVerts[1].Position = new Vector3(pos.X, pos.W, 0);
        QuadVerts[2].Position = new Vector3(pos.Z, pos.W, 0);
        QuadVerts[3].Position = new Vector3(pos.Z, pos.Y, 0);
        var (one, other) = (new Vector2(uv.X, uv.W), new Vector2(uv.Z, uv.Y));
        // After a quarter turn, going up in the image means going along x in the texture, so the
        // upper left and lower right corners trade places. Colours stay as SetQuadVertColor left
        // them.
        if (UVQuarterTurn) (one, other) = (other, one);
        (QuadVerts[0].Uv0, QuadVerts[1].Uv0, QuadVerts[2].Uv0, QuadVerts[3].Uv0) = (uv.MinMaxMin(), one, uv.MinMaxMax(), other);
    }

    protected virtual void GenerateSimpleSprite(bool preserveAspect)
    {
        SetQuadVertColor(Color);
        AddQuad(BH.OuterPos, BH.OuterUv);
    }

    protected virtual void GenerateSlicedSprite()
    {
        if (!ActiveSprite!.HasBorder)
        {
            GenerateSimpleSprite(false);
            return;
        }
        SetQuadVertColor(Color);
        SetGridLines();
        for (var column = 0; column < 4; column++)
            for (var row = 0; row < 4; row++)
            {
                // Corners are added column by column, so each has index column * 4 + row.
                QuadVerts[0].Position = new Vector3(TempVerts[column].X, TempVerts[row].Y, 0);
                QuadVerts[0].Uv0 = UVQuarterTurn ? new Vector2(TempUv[row].X, TempUv[column].Y) : new Vector2(TempUv[column].X, TempUv[row].Y);
                AddVert(QuadVerts[0]);
                // The first column and row only supply corners. Cell (2, 2) lies between the inner
                // lines on both axes and is the centre.
                if (column == 0 || row == 0 || column == 2 && row == 2 && !FillCenter) continue;
                var corner = column * 4 + row;
                // Joins this corner with those one column back and one row down: corner 5 closes
                // the cell of 0, 4, 5 and 1.
                BH.VH.AddQuadTriangles(corner - 5, corner - 1, corner, corner - 4);
            }
    }

    protected virtual void GenerateTiledSprite()
    {
        SetQuadVertColor(Color);
        var sprite = ActiveSprite!;
        var hasBorder = sprite.HasBorder;
        var border = RotateMinMaxForQuadrant(sprite.Border);
        for (var axis = 0; axis < 2; axis++)
        {
            var tile = (sprite.Size[axis] - border[axis] - border[axis + 2]) / PixelsPerUnit[axis];
            var span = BH.InnerPos[axis + 2] - BH.InnerPos[axis];
            // Enlarges tiles that would number more than MostTiles on an axis: a span of 1000 with
            // tiles of 4 gets tiles of 10. A tile length of 0 or less takes the same way when the
            // span is positive, so the loops still advance.
            BH.TileSize[axis] = span > MostTiles * tile ? span / MostTiles : tile;
        }

        // The texture axis that rows and columns advance along; a quarter turn swaps them.
        var (rowAxis, columnAxis) = UVQuarterTurn ? (0, 1) : (1, 0);
        var (outer, tileSize) = (BH.OuterPos, BH.TileSize);
        // With a border, AdvanceTileSection sets the far edge of the first section itself. Without
        // one, the first tile starts at the outer edge and ends here.
        var firstRight = hasBorder ? outer.Z : MathF.Min(outer.X + tileSize.X, outer.Z);
        var pos = outer with { Z = firstRight, W = hasBorder ? outer.W : MathF.Min(outer.Y + tileSize.Y, outer.W) };
        var uv = BH.OuterUv;
        for (var isFirstRow = hasBorder; pos.Y < outer.W; isFirstRow = false)
        {
            var isMiddleRow = AdvanceTileSection(isFirstRow, 1, rowAxis, ref pos, ref uv);
            for (var isFirstColumn = hasBorder; pos.X < outer.Z; isFirstColumn = false)
            {
                var isMiddleColumn = AdvanceTileSection(isFirstColumn, 0, columnAxis, ref pos, ref uv);
                // Without FillCenter, a section that is repeated on both axes is left out and the
                // frame remains.
                if (FillCenter || !isMiddleRow || !isMiddleColumn) AddQuad(pos, uv);
                pos.X = pos.Z;
                pos.Z = pos.X + tileSize.X;
            }
            // The first section of a row sets only its far texture edge, so the near one must go
            // back to the outer edge here.
            uv[columnAxis] = BH.OuterUv[columnAxis];
            (pos.X, pos.Y, pos.W) = (outer.X, pos.W, pos.W + tileSize.Y);
            if (!hasBorder) pos.Z = firstRight;
        }
    }

    protected virtual void GenerateFilledSprite()
    {
        if (FillAmount <= 0) return;
        if (FillAmount >= 1)
        {
            GenerateSimpleSprite(PreserveAspect);
            return;
        }
        if (FillMethod is not (FillMethod.Horizontal or FillMethod.Vertical))
        {
            GenerateRadialFilledSprite();
            return;
        }
        SetQuadVertColor(Color);
        var isHorizontal = FillMethod == FillMethod.Horizontal;
        // The doubled origin picks the end and the 1 picks the axis: horizontal from origin 0
        // gives direction 1, which keeps the left part. At 0.25 a box from 0 to 200 shrinks to 0
        // to 50.
        ShrinkRect(ref BH.OuterPos, 2 * FillOrigin + (isHorizontal ? 1 : 0), FillAmount);
        // Cuts the texture by the same share so the picture is not squeezed, on the other axis
        // after a quarter turn. Changing BH in place is fine, as the next build fills it anew.
        ShrinkRect(ref BH.OuterUv, 2 * FillOrigin + (isHorizontal != UVQuarterTurn ? 1 : 0), FillAmount);
        AddQuad(BH.OuterPos, BH.OuterUv);
    }

    protected void AddQuad(Vector4 pos, Vector4 uv)
    {
        SetQuadPosAndUV(pos, uv);
        AddQuadVerts();
        BH.VH.AddQuadTriangles(BH.VH.VertexCount - 4, 1);
    }

    protected void AddQuadVerts()
    {
        for (var i = 0; i < 4; i++) AddVert(QuadVerts[i]);
    }

    protected static void SetQuadVertColor(Color32 color)
    {
        // Replaces the whole vertex, so it must run before places and texture coordinates are
        // written.
        for (var i = 0; i < 4; i++) QuadVerts[i] = new Vertex(default, color, default);
    }

    protected void SetGridLines()
    {
        (TempVerts[0], TempVerts[1], TempVerts[2], TempVerts[3]) =
            (BH.OuterPos.MinMaxMin(), BH.InnerPos.MinMaxMin(), BH.InnerPos.MinMaxMax(), BH.OuterPos.MinMaxMax());
        (TempUv[0], TempUv[1], TempUv[2], TempUv[3]) =
            (BH.OuterUv.MinMaxMin(), BH.InnerUV.MinMaxMin(), BH.InnerUV.MinMaxMax(), BH.OuterUv.MinMaxMax());
    }

    protected Vector4 GetOuterUV() => ActiveSprite is { } sprite ? RotateMinMaxForQuadrant(ScaleAndOffsetUV(sprite.OuterUv)) : default;

    protected Vector4 GetInnerUV() => ActiveSprite is { } sprite ? RotateMinMaxForQuadrant(sprite.InnerUv) : default;

    /// <summary>
    /// Sliced images keep the sprite's box. Tiled ones are just moved, as their scale already acts
    /// through PixelsPerUnit.
    /// </summary>
    protected Vector4 ScaleAndOffsetUV(Vector4 uv)
    {
        if (Type == ImageType.Sliced) return uv;
        var moved = Type == ImageType.Tiled ? uv : uv.ScaleMinMax(_uvScale);
        return moved.OffsetMinMax(_uvOffset).ConstrainMinMaxTo(uv);
    }

    /// The sprite's transparent margin: its lengths, or the box inside it as fractions of the sprite.
    protected Vector4 GetPadding(bool asFractions)
    {
        if (ActiveSprite is not { } sprite) return asFractions ? new Vector4(0, 0, 1, 1) : default;
        var padding = sprite.Padding;
        if (Type is ImageType.Sliced or ImageType.Tiled) padding = RotateV4(padding).ScaleMinMax(_uvScale);
        else
        {
            var half = (sprite.Size - new Vector2(padding.X + padding.Z, padding.Y + padding.W)) / 2;
            for (var axis = 0; axis < 2; axis++)
            {
                // Scales the content about its middle. With size 100, margins of 10 and scale 2,
                // half is 40 and kept is 20, so each margin grows to 10 + 40 - 20 = 30, or the box
                // 0.3 to 0.7 as fractions. Max holds margins at 0 when the content outgrows the
                // sprite.
                var kept = half[axis] / _uvScale[axis];
                padding[axis] = MathF.Max(0, padding[axis] + half[axis] + _uvOffset[axis] - kept);
                padding[axis + 2] = MathF.Max(0, half[axis] + padding[axis + 2] - _uvOffset[axis] - kept);
            }
        }
        if (!asFractions) return padding;
        var (width, height) = (MathF.Round(sprite.Size.X), MathF.Round(sprite.Size.Y));
        if (UVQuarterTurn) (width, height) = (height, width);
        return new Vector4(padding.X / width, padding.Y / height, (width - padding.Z) / width, (height - padding.W) / height);
    }

    protected Vector4 GetInnerDimensions()
    {
        var border = RotateV4(ActiveSprite!.Border.DivideMinMax(PixelsPerUnit));
        // Needs BH.OuterPos, since the borders are fitted to the size of that box.
        border = this.GetAdjustedBorders(border, BH.OuterPos.MinMaxSize());
        // The signs move the lower edges inwards by adding and the upper ones by subtracting: 0 to
        // 100 with borders of 10 gives 10 to 90.
        return BH.OuterPos + border * new Vector4(1, 1, -1, -1);
    }

    protected Vector4 RotateMinMaxForQuadrant(Vector4 box)
    {
        var (x, y, z, w) = (box.X, box.Y, box.Z, box.W);
        // Reverses axes by swapping their ends and leaves exchanging x and y to the vertex
        // writers. Two turns make (0, 0, 1, 1) into (1, 1, 0, 0), so the lower left corner shows
        // the texture's upper right. Mirroring with one turn needs no reversal, as the exchange of
        // axes alone gives that picture.
        return (_uvQuadrantRotation, _uvMirror) switch
        {
            (1, false) or (0, true) => new Vector4(z, y, x, w),
            (2, false) or (3, true) => new Vector4(z, w, x, y),
            (3, false) or (2, true) => new Vector4(x, w, z, y),
            (1, true) or (_, false) => box,
            _ => new Vector4(z, y, x, w),
        };
    }

    protected Vector4 RotateV4(Vector4 border)
    {
        if (_uvMirror) (border.X, border.Z) = (border.Z, border.X);
        var turns = _uvQuadrantRotation & 3;
        // Each turn is clockwise: borders (1, 2, 3, 4) become (2, 3, 4, 1), so the left one ends
        // up on top. The mirror swaps left and right first, because it comes before the turn.
        return turns == 0 ? border : new Vector4(border[turns], border[turns + 1 & 3], border[turns + 2 & 3], border[turns + 3 & 3]);
    }

    /// Moves one edge towards the opposite one: keeps the lower, left, upper or right part.
    protected static void ShrinkRect(ref Vector4 box, int direction, float fraction)
    {
        // Works on ends rather than sizes, so reversed texture boxes are cut correctly too. A
        // direction of -1 matches no case and leaves the box whole, which Radial180 uses.
        switch (direction)
        {
            case 0: box.W = float.Lerp(box.Y, box.W, fraction); break;
            case 1: box.Z = float.Lerp(box.X, box.Z, fraction); break;
            case 2: box.Y = float.Lerp(box.W, box.Y, fraction); break;
            case 3: box.X = float.Lerp(box.Z, box.X, fraction); break;
        }
    }

    /// Sets the far edge of the next section along one axis. False for borders, true for what is repeated between them.
    bool AdvanceTileSection(bool isFirst, int axis, int uvAxis, ref Vector4 pos, ref Vector4 uv)
    {
        if (isFirst)
        {
            pos[axis + 2] = BH.InnerPos[axis];
            uv[uvAxis + 2] = BH.InnerUV[uvAxis];
            return false;
        }
        // The repeated part is used up, so what follows is the far border.
        if (pos[axis] >= BH.InnerPos[axis + 2])
        {
            pos[axis + 2] = BH.OuterPos[axis + 2];
            uv[uvAxis] = BH.InnerUV[uvAxis + 2];
            uv[uvAxis + 2] = BH.OuterUv[uvAxis + 2];
            return false;
        }
        // Every tile starts the inner texture anew; the near edge may still hold the border's
        // value.
        uv[uvAxis] = BH.InnerUV[uvAxis];
        uv[uvAxis + 2] = BH.InnerUV[uvAxis + 2];
        if (pos[axis + 2] > BH.InnerPos[axis + 2])
        {
            // The last tile is cut together with its texture: inner places 0 to 25 with tiles of
            // 10 end with 20 to 30, of which 0.5 is kept.
            var kept = InverseLerp(pos[axis], pos[axis + 2], BH.InnerPos[axis + 2]);
            uv[uvAxis + 2] = float.Lerp(BH.InnerUV[uvAxis], BH.InnerUV[uvAxis + 2], kept);
            pos[axis + 2] = BH.InnerPos[axis + 2];
        }
        return true;
    }

    void GenerateRadialFilledSprite()
    {
        SetQuadVertColor(Color);
        switch (FillMethod)
        {
            case FillMethod.Radial90:
                SetQuadPosAndUV(BH.OuterPos, BH.OuterUv);
                AddCutQuad(FillAmount, FillOrigin);
                break;
            case FillMethod.Radial180:
                for (var side = 0; side < 2; side++)
                {
                    // Splits the box into two halves, each cut around the middle of the origin's
                    // side. For origin 0 these are left and right, with corners 3 and 0 as pivots,
                    // both at the bottom middle.
                    var direction = FillOrigin + 2 * side + 1 & 3;
                    var uvDirection = UVQuarterTurn ? FillOrigin + 2 * (FillOrigin % 2 == 0 ? 1 : 0) + 2 * side + 2 & 3 : direction;
                    SetPart(direction, uvDirection, -1, -1);
                    // The halves fill one after the other: 0.75 clockwise gives the first 1 and
                    // the second 0.5.
                    AddCutQuad(Math.Clamp(2 * FillAmount - (FillClockwise ? side : 1 - side), 0, 1), side + FillOrigin + 3 & 3);
                }
                break;
            default:
                for (var quadrant = 0; quadrant < 4; quadrant++)
                {
                    // Quarters run clockwise from the lower left, and each turns around the corner
                    // at the image's centre.
                    var (upright, across) = (quadrant is 0 or 3 ? 0 : 2, quadrant < 2 ? 1 : 3);
                    // The quarter of a turned texture is its mirror across the diagonal.
                    if (UVQuarterTurn) SetPart(upright, quadrant is 0 or 3 ? 1 : 3, across, quadrant < 2 ? 0 : 2);
                    else SetPart(upright, upright, across, across);
                    var turn = quadrant + FillOrigin & 3;
                    // Shares out the fill among the quarters: 0.6 clockwise gives 1, 1, 0.4 and 0,
                    // in order of turn.
                    AddCutQuad(Math.Clamp(4 * FillAmount - (FillClockwise ? turn : 3 - turn), 0, 1), quadrant + 2 & 3);
                }
                break;
        }
    }

    void SetPart(int direction, int uvDirection, int secondDirection, int secondUvDirection)
    {
        var (pos, uv) = (BH.OuterPos, BH.OuterUv);
        ShrinkRect(ref pos, direction, 0.5f);
        ShrinkRect(ref uv, uvDirection, 0.5f);
        ShrinkRect(ref pos, secondDirection, 0.5f);
        ShrinkRect(ref uv, secondUvDirection, 0.5f);
        SetQuadPosAndUV(pos, uv);
    }

    void AddCutQuad(float fill, int corner)
    {
        // RadialCut changes QuadVerts in place, so the quad's places and colours must be set
        // before each call.
        if (!RadialCut(fill, FillClockwise, corner)) return;
        AddQuadVerts();
        BH.VH.AddQuadTriangles(BH.VH.VertexCount - 4, 1);
    }

    /// Cuts the quad by a hand that turns around one of its corners. False if nothing is left.
    bool RadialCut(float fill, bool invert, int corner)
    {
        if (fill < 0.001f) return false;
        var isOdd = corner % 2 == 1;
        // Brings all corners and directions to one angle and one flag for the side that is kept.
        // An even corner without invert keeps a full quad as it is.
        if (isOdd) (fill, invert) = invert ? (fill, false) : (1 - fill, true);
        else if (invert) fill = 1 - fill;
        else if (fill > 0.999f) return true;

        var (sin, cos) = MathF.SinCos(fill * QuarterTurn);
        var (i1, i2, i3) = (corner + 1 & 3, corner + 2 & 3, corner + 3 & 3);
        var (across, upright) = (1f, 1f);
        // Where the hand meets the quad's border, as a share of the side. At a third it stands at
        // 30 degrees and meets the upright side at 0.577; at two thirds it meets the other side at
        // 0.577.
        if (sin > cos) across = cos / sin;
        else if (cos > sin) upright = sin / cos;
        if (isOdd)
        {
            if (sin > cos && invert) Cut(0, i1, across, i2);
            if (cos > sin && !invert) Cut(1, i2, upright, i3);
            if (invert) Cut(1, i1, upright);
            else Cut(0, i3, across);
        }
        else
        {
            // Below half the angle for this case, two vertices move to the same height and the
            // next cut lays them on one point, so the quad becomes a triangle.
            if (cos > sin && !invert) Cut(1, i1, upright, i2);
            if (sin > cos && invert) Cut(0, i2, across, i3);
            if (invert) Cut(1, i3, upright);
            else Cut(0, i1, across);
        }
        return true;

        void Cut(int axis, int vertex, float at, int copyTo = -1)
        {
            // Moves place and texture by the same share, so the picture is cut and not distorted.
            // The two cuts of a call work on different axes and do not disturb each other's ends.
            var uvAxis = UVQuarterTurn ? 1 - axis : axis;
            var position = float.Lerp(QuadVerts[corner].Position[axis], QuadVerts[i2].Position[axis], at);
            var uv = float.Lerp(QuadVerts[corner].Uv0[uvAxis], QuadVerts[i2].Uv0[uvAxis], at);
            (QuadVerts[vertex].Position[axis], QuadVerts[vertex].Uv0[uvAxis]) = (position, uv);
            if (copyTo >= 0) (QuadVerts[copyTo].Position[axis], QuadVerts[copyTo].Uv0[uvAxis]) = (position, uv);
        }
    }

    /// <summary>
    /// An empty range gives 0 instead of dividing by zero, and values outside the range are held to
    /// 0 and 1.
    /// </summary>
    protected static float InverseLerp(float from, float to, float value) => from == to ? 0 : Math.Clamp((value - from) / (to - from), 0, 1);

    /// What one build works on.
    protected sealed class BuildHelper
    {
        public MeshBuilder VH = null!;
        public ImageExtender image = null!;
        public Vector4 OuterPos, InnerPos, OuterUv, InnerUV;
        public Vector2 TileSize;

        public void Initialize(MeshBuilder mesh, ImageExtender target)
        {
            (VH, image) = (mesh, target);
            OuterUv = target.GetOuterUV();
            if (target.ActiveSprite is not { } sprite) OuterPos = target.GetDrawingDimensions(false);
            else if (target.Type is ImageType.Sliced or ImageType.Tiled)
            {
                OuterPos = target.GetDrawingDimensions(false);
                // Reads OuterPos back through BH, so it must follow the line above. For other
                // types the inner boxes keep the values of an earlier build and must not be read.
                InnerPos = target.GetInnerDimensions();
                InnerUV = target.GetInnerUV();
            }
            else
            {
                var aspect = -1f;
                // A turned sprite swaps its sides: 200 by 100 counts as 0.5 instead of 2. Without
                // PreserveAspect, -1 is passed on.
                if (target.PreserveAspect) aspect = target.UVQuarterTurn ? sprite.Size.Y / sprite.Size.X : sprite.Size.X / sprite.Size.Y;
                OuterPos = target.GetPixelRectAdjustForAspectAndPadding(target.GetPadding(true), aspect);
            }
        }
    }
}
