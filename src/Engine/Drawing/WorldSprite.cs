using System.Numerics;

namespace KestovarWords.Engine;

/// Something visible that needs no canvas: it is sorted on its own, by layer, order and depth.
public abstract class WorldDrawable : Drawable, ISorted
{
    public int SortingLayer { get; set; }

    public int SortingOrder { get; set; }
}

/// A sprite in the world, hanging on its pivot.
public sealed class WorldSprite : WorldDrawable
{
    Sprite? _sprite;
    Vector2? _size;

    public Sprite? Sprite
    {
        get => _sprite;
        set
        {
            if (_sprite == value) return;
            _sprite = value;
            SetVerticesDirty();
        }
    }

    /// The sprite's own size, unless another is set.
    public Vector2 Size
    {
        get => _size ?? _sprite?.Size ?? default;
        set
        {
            _size = value;
            SetVerticesDirty();
        }
    }

    public override Texture Texture => _sprite?.Texture ?? Texture.White;

    protected internal override bool SnapsToPixels => true;

    /// The rectangle around the sprite in the world.
    public Rect Bounds
    {
        get
        {
            var pivot = _sprite?.Pivot ?? new Vector2(0.5f);
            Vector2 min = new(float.MaxValue), max = new(float.MinValue);
            for (var i = 0; i < 4; i++)
            {
                var corner = (new Vector2(i & 1, i >> 1) - pivot) * Size;
                var world = Transform.TransformPoint(new Vector3(corner, 0));
                min = Vector2.Min(min, new Vector2(world.X, world.Y));
                max = Vector2.Max(max, new Vector2(world.X, world.Y));
            }
            return Rect.FromMinMax(min, max);
        }
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        if (_sprite is null) return;
        var shape = new SpriteShape(_sprite, new Rect(-_sprite.Pivot * Size, Size), Color, PixelScale);
        if (_size is not null && _sprite.HasBorder) shape.AddSliced(mesh, fillCenter: true);
        else shape.AddWhole(mesh);
    }
}
