/*
 * Turns a sprite and a rectangle into vertices and triangles: whole, cut into nine parts by its
 * borders, tiled, or filled in part by a straight cut or a turning hand. The public Add methods
 * first ask Whole or Slices for the lines to draw between and the matching texture coordinates;
 * these two choose the pixel size at which the sprite is painted. Places and texture coordinates
 * travel as four edges, left, bottom, right, top, and both must grow by the same clear margin to
 * stay aligned. While there is no picture, all these edges are zero.
 */
using System.Numerics;

namespace KestovarWords.Engine;

/// Lays a sprite over a rectangle: the mesh of images and world sprites.
struct SpriteShape
{
    /// <summary>
    /// Per axis. It bounds both the mesh and the stack memory that AddTiled takes.
    /// </summary>
    const int MostTiles = 100;
    /// <summary>
    /// In pixels of shown width. An enlarged sprite below it is painted at its shown size, a wider
    /// one is stretched from its natural size.
    /// </summary>
    const int LargestEnlarged = 256;

    readonly Sprite _sprite;
    readonly Rect _rect;
    readonly Color32 _color;
    readonly float _pixelScale, _scale;

    /// The pixel scale is the size in pixels at which one unit of the rectangle is seen; the scale is that of borders and tiles.
    public SpriteShape(Sprite sprite, Rect rect, Color32 color, float pixelScale, float scale = 1)
    {
        (_sprite, _rect, _color, _pixelScale, _scale) = (sprite, rect, color, pixelScale, scale);
    }

    public readonly void AddWhole(MeshBuilder mesh)
    {
        var (place, uv) = Whole();
        AddQuad(mesh, place, uv);
    }

    public readonly void AddSliced(MeshBuilder mesh, bool fillCenter)
    {
        var (outer, inner) = Slices(out var outerUv, out var innerUv);
        ReadOnlySpan<float> xs = [outer.X, inner.X, inner.Z, outer.Z], ys = [outer.Y, inner.Y, inner.W, outer.W];
        ReadOnlySpan<float> us = [outerUv.X, innerUv.X, innerUv.Z, outerUv.Z], vs = [outerUv.Y, innerUv.Y, innerUv.W, outerUv.W];
        // The mesh may hold vertices already, so corners count from here. Vertices go in column by
        // column: the one above is 1 further, the one to the right 4.
        var first = mesh.VertexCount;
        for (var column = 0; column < 4; column++)
            for (var row = 0; row < 4; row++)
                mesh.AddVertex(new Vector3(xs[column], ys[row], 0), _color, new Vector2(us[column], vs[row]));
        for (var column = 0; column < 3; column++)
            for (var row = 0; row < 3; row++)
            {
                // Strips without width or height get no triangles, though all 16 vertices are
                // there.
                if (column == 1 && row == 1 && !fillCenter || xs[column] == xs[column + 1] || ys[row] == ys[row + 1]) continue;
                var corner = first + column * 4 + row;
                mesh.AddTriangle(corner, corner + 1, corner + 5);
                mesh.AddTriangle(corner + 5, corner + 4, corner);
            }
    }

    /// Borders keep their place; what lies between them is repeated, the last tile cut.
    public readonly void AddTiled(MeshBuilder mesh, bool fillCenter)
    {
        var (outer, inner) = Slices(out var outerUv, out var innerUv);
        var border = _sprite.Border;
        // One tile is the sprite's middle without its borders. If the borders leave none, nothing
        // is drawn, not even the borders.
        var tile = (_sprite.Size - new Vector2(border.X + border.Z, border.Y + border.W)) * _scale;
        if (tile.X <= 0 || tile.Y <= 0) return;
        // Tiles grow when too many would be needed: a middle 1000 wide with tiles of 4 gets tiles
        // of 10.
        tile = Vector2.Max(tile, new Vector2(inner.Z - inner.X, inner.W - inner.Y) / MostTiles);
        // Room for both borders and one tile more than the limit, which rounding may add.
        Span<Vector4> columns = stackalloc Vector4[MostTiles + 3], rows = stackalloc Vector4[MostTiles + 3];
        columns = columns[..Bands(columns, outer.X, inner.X, inner.Z, outer.Z, outerUv.X, innerUv.X, innerUv.Z, outerUv.Z, tile.X)];
        rows = rows[..Bands(rows, outer.Y, inner.Y, inner.W, outer.W, outerUv.Y, innerUv.Y, innerUv.W, outerUv.W, tile.Y)];
        foreach (var row in rows)
            foreach (var column in columns)
            {
                // A band holds from, to and their two texture coordinates, so X and Y are both
                // ends along one axis. Only what lies between the borders on both axes is the
                // centre.
                var isInside = column.X >= inner.X && column.Y <= inner.Z && row.X >= inner.Y && row.Y <= inner.W;
                if (isInside && !fillCenter) continue;
                AddQuad(mesh, new Vector4(column.X, row.X, column.Y, row.Y), new Vector4(column.Z, row.Z, column.W, row.W));
            }
    }

    public readonly void AddFilled(MeshBuilder mesh, FillMethod method, int origin, float amount, bool clockwise)
    {
        if (amount <= 0) return;
        var (place, uv) = Whole();
        if (method is FillMethod.Horizontal or FillMethod.Vertical)
        {
            // The fill counts from the rectangle's edges; the clear margin beyond them only comes along.
            var cut = Cut(_rect, method, origin, amount);
            // An edge that the cut has moved is taken as it is; the others reach out to the
            // margin. With 0 to 100, a margin of 1 and a quarter filled from the left, -1 to 25 is
            // kept.
            var kept = new Vector4(
                cut.XMin > _rect.XMin ? cut.XMin : place.X, cut.YMin > _rect.YMin ? cut.YMin : place.Y,
                cut.XMax < _rect.XMax ? cut.XMax : place.Z, cut.YMax < _rect.YMax ? cut.YMax : place.W);
            var (from, to) = (UvAt(place, uv, new Vector2(kept.X, kept.Y)), UvAt(place, uv, new Vector2(kept.Z, kept.W)));
            AddQuad(mesh, kept, new Vector4(from, to.X, to.Y));
            return;
        }
        AddFan(mesh, place, uv, method, origin, amount, clockwise);
    }

    /// The part of a rectangle that a straight fill leaves.
    public static Rect Cut(Rect rect, FillMethod method, int origin, float amount) => (method, origin) switch
    {
        (FillMethod.Horizontal, 0) => rect with { Width = rect.Width * amount },
        (FillMethod.Horizontal, _) => rect with { X = rect.XMax - rect.Width * amount, Width = rect.Width * amount },
        (FillMethod.Vertical, 0) => rect with { Height = rect.Height * amount },
        (FillMethod.Vertical, _) => rect with { Y = rect.YMax - rect.Height * amount, Height = rect.Height * amount },
        _ => rect,
    };

    /// A hand turns around a corner, the middle of an edge or the centre, over one, two or four quarters.
    readonly void AddFan(MeshBuilder mesh, Vector4 place, Vector4 uv, FillMethod method, int origin, float amount, bool clockwise)
    {
        var quarters = method switch { FillMethod.Radial90 => 1, FillMethod.Radial180 => 2, _ => 4 };
        // The hub in fractions of the rectangle, and the hand's first direction when it turns clockwise.
        var (hub, hand) = (method, origin & 3) switch
        {
            (FillMethod.Radial90, 0) => (new Vector2(0, 0), new Vector2(0, 1)),
            (FillMethod.Radial90, 1) => (new Vector2(0, 1), new Vector2(1, 0)),
            (FillMethod.Radial90, 2) => (new Vector2(1, 1), new Vector2(0, -1)),
            (FillMethod.Radial90, _) => (new Vector2(1, 0), new Vector2(-1, 0)),
            (FillMethod.Radial180, 0) => (new Vector2(0.5f, 0), new Vector2(-1, 0)),
            (FillMethod.Radial180, 1) => (new Vector2(0, 0.5f), new Vector2(0, 1)),
            (FillMethod.Radial180, 2) => (new Vector2(0.5f, 1), new Vector2(1, 0)),
            (FillMethod.Radial180, _) => (new Vector2(1, 0.5f), new Vector2(0, -1)),
            (_, 0) => (new Vector2(0.5f), new Vector2(0, -1)),
            (_, 1) => (new Vector2(0.5f), new Vector2(1, 0)),
            (_, 2) => (new Vector2(0.5f), new Vector2(0, 1)),
            _ => (new Vector2(0.5f), new Vector2(-1, 0)),
        };
        // A local function in a struct can't reach its fields, so the colour is copied. The first
        // index must be taken before the hub is added, as all triangles start there.
        var (first, color) = (mesh.VertexCount, _color);
        var (min, size) = (new Vector2(place.X, place.Y), new Vector2(place.Z - place.X, place.W - place.Y));
        // How far the rectangle's edge is from the hub on each axis: half the size from the
        // middle, all of it from an edge.
        var reach = new Vector2(hub.X == 0.5f ? 0.5f : 1, hub.Y == 0.5f ? 0.5f : 1);
        Add(hub);
        // A corner of the rectangle lies in the middle of each quarter.
        var (from, to) = clockwise ? (0, quarters * amount) : (quarters * (1 - amount), (float)quarters);
        // Turned the other way, the fill keeps the end of the same clockwise sweep, so the order
        // of corners in the triangles stays the same.
        AddHand(from);
        // Stops at each half quarter strictly between both ends, or the fan would cut off corners.
        // Of four quarters, 0.3 clockwise ends at 1.2, with hands at 0, 0.5, 1 and 1.2: three
        // triangles.
        for (var half = MathF.Floor(from * 2) / 2 + 0.5f; half < to; half += 0.5f) AddHand(half);
        AddHand(to);
        for (var i = first + 1; i + 1 < mesh.VertexCount; i++) mesh.AddTriangle(first, i, i + 1);

        void AddHand(float turned)
        {
            var (sin, cos) = MathF.SinCos(turned * MathF.PI / 2);
            var direction = hand * cos + new Vector2(hand.Y, -hand.X) * sin;
            // Dividing by the longer part pushes the hand out to a square's outline: half a
            // quarter from (0, 1) gives (1, 1). Since this is in fractions, it meets the corner in
            // a rectangle of any proportions.
            direction /= MathF.Max(MathF.Abs(direction.X), MathF.Abs(direction.Y));
            Add(hub + direction * reach);
        }

        void Add(Vector2 fraction)
        {
            var point = min + size * fraction;
            mesh.AddVertex(new Vector3(point, 0), color, UvAt(place, uv, point));
        }
    }

    /// The rectangle and the clear edge around it.
    public readonly (Vector4 Place, Vector4 Uv) Whole()
    {
        var pixels = _rect.Size * _pixelScale;
        var stretch = _rect.Size / _sprite.Size;
        // What is stretched out of proportion, or far, has no fine strokes to lose.
        var isOwnSize = MathF.Abs(stretch.X / stretch.Y - 1) < 0.05f && (stretch.X <= 1 || pixels.X < LargestEnlarged);
        // A sprite of 100 by 100 shown at 200 by 200 pixels is painted at 200; at 300 by 300 it is
        // painted at its natural size and stretched.
        var picture = _sprite.PictureFor(isOwnSize ? pixels : _sprite.Size * _pixelScale);
        if (picture.Texture is null) return default;
        var rect = _rect;
        // A picture of nearly this many pixels is shown pixel by pixel.
        var difference = Vector2.Abs(pixels - picture.Place.Size);
        // Sizes are rounded when painting: 50.4 pixels get a picture of 50, so the quad shrinks to
        // 50 around the same centre.
        if (difference is { X: < 1, Y: < 1 }) rect = new Rect(_rect.Center - picture.Place.Size / _pixelScale / 2, picture.Place.Size / _pixelScale);
        // From pixels of the picture to units of the rectangle.
        var margin = new Vector2(picture.Margin) * rect.Size / picture.Place.Size;
        var padding = _sprite.Padding * new Vector4(stretch, stretch.X, stretch.Y);
        // The margin is in the picture, so the quad grows by it; the padding is not, so the quad
        // shrinks by it.
        return (Grow(rect, new Vector4(margin, margin.X, margin.Y) - padding), Around(picture));
    }

    /// The lines around and inside the borders. Borders shrink together when the rectangle is smaller than both.
    readonly (Vector4 Outer, Vector4 Inner) Slices(out Vector4 outerUv, out Vector4 innerUv)
    {
        // The rectangle's size plays no part here, because borders keep theirs.
        var picture = _sprite.PictureFor(_sprite.Size * _pixelScale * _scale);
        if (picture.Texture is null) return (outerUv, innerUv) = (default, default);
        // Whole pixels of the picture, so that corners are shown pixel by pixel.
        var density = picture.Place.Size / _sprite.Size;
        var border = _sprite.Border * new Vector4(density, density.X, density.Y);
        // Rounds up, but forgives a tenth of a pixel: 12.05 becomes 12 and 12.2 becomes 13. Then
        // it goes back to the sprite's units, which Inset expects; only after that may the scale
        // come in.
        border = new Vector4(MathF.Ceiling(border.X - 0.1f), MathF.Ceiling(border.Y - 0.1f), MathF.Ceiling(border.Z - 0.1f), MathF.Ceiling(border.W - 0.1f))
            / new Vector4(density, density.X, density.Y);
        (outerUv, innerUv) = (Around(picture), picture.Inset(_sprite, border));
        border *= _scale;
        // Two borders of 30 in a width of 40 are squeezed by 2/3 to 20 each. The tiny minimum
        // keeps a sprite without borders from dividing by zero.
        var squeeze = Vector2.Min(Vector2.One, _rect.Size / Vector2.Max(new Vector2(border.X + border.Z, border.Y + border.W), new Vector2(1e-6f)));
        border *= new Vector4(squeeze, squeeze.X, squeeze.Y);
        var margin = new Vector2(picture.Margin) / density * _scale;
        return (Grow(_rect, new Vector4(margin, margin.X, margin.Y)), Grow(_rect, -border));
    }

    readonly Vector4 Around(SpritePicture picture)
    {
        var texel = new Vector2(picture.Margin) / new Vector2(picture.Texture.Width, picture.Texture.Height);
        return picture.Inset(_sprite, default) + new Vector4(-texel, texel.X, texel.Y);
    }

    /// <summary>
    /// Cuts one axis into border, tiles and border, and returns how many bands it wrote. A border
    /// without width gets none.
    /// </summary>
    static int Bands(Span<Vector4> bands, float outerMin, float innerMin, float innerMax, float outerMax, float uvOuterMin, float uvInnerMin, float uvInnerMax, float uvOuterMax, float tile)
    {
        var count = 0;
        if (innerMin > outerMin) bands[count++] = new Vector4(outerMin, innerMin, uvOuterMin, uvInnerMin);
        // The tolerance keeps rounding from adding a sliver as a last tile.
        for (var at = innerMin; at < innerMax - 0.001f && count < MostTiles + 1; at += tile)
        {
            var end = MathF.Min(at + tile, innerMax);
            // The cut tile takes the same share of the texture: from 0 to 25 with tiles of 10, the
            // last one runs from 20 to 25 and shows half.
            bands[count++] = new Vector4(at, end, uvInnerMin, uvInnerMin + (uvInnerMax - uvInnerMin) * (end - at) / tile);
        }
        if (outerMax > innerMax) bands[count++] = new Vector4(innerMax, outerMax, uvInnerMax, uvOuterMax);
        return count;
    }

    /// <summary>
    /// Positive measures move the edges outwards, negative ones inwards.
    /// </summary>
    static Vector4 Grow(Rect rect, Vector4 by) => new(rect.XMin - by.X, rect.YMin - by.Y, rect.XMax + by.Z, rect.YMax + by.W);

    static Vector2 UvAt(Vector4 place, Vector4 uv, Vector2 point)
    {
        var at = (point - new Vector2(place.X, place.Y)) / new Vector2(place.Z - place.X, place.W - place.Y);
        return new Vector2(uv.X + (uv.Z - uv.X) * at.X, uv.Y + (uv.W - uv.Y) * at.Y);
    }

    readonly void AddQuad(MeshBuilder mesh, Vector4 place, Vector4 uv) => mesh.AddQuad(
        new Rect(place.X, place.Y, place.Z - place.X, place.W - place.Y), new Rect(uv.X, uv.Y, uv.Z - uv.X, uv.W - uv.Y), _color);
}
