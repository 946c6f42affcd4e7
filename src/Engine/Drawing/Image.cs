using System.Numerics;

namespace KestovarWords.Engine;

public enum ImageType { Simple, Sliced, Tiled, Filled }

public enum FillMethod { Horizontal, Vertical, Radial90, Radial180, Radial360 }

/// Shows a sprite in its rectangle: whole, with corners that keep their size, as tiles, or filled up to an amount.
public class Image : Graphic
{
    Sprite? _sprite, _overrideSprite;
    ImageType? _type;
    FillMethod _fillMethod = FillMethod.Radial360;
    int _fillOrigin;
    float _fillAmount = 1, _pixelsPerUnit = 1;
    bool _preserveAspect, _fillClockwise = true, _fillCenter = true;

    public Sprite? Sprite { get => _sprite; set => Set(ref _sprite, value); }

    /// Shown instead of the sprite while it is set.
    public Sprite? OverrideSprite { get => _overrideSprite; set => Set(ref _overrideSprite, value); }

    public Sprite? ActiveSprite => _overrideSprite ?? _sprite;

    /// Unless set, a sprite with borders is sliced and any other one is simple.
    public ImageType Type
    {
        get => _type ?? (ActiveSprite is { HasBorder: true } ? ImageType.Sliced : ImageType.Simple);
        set => Set(ref _type, value);
    }

    /// Keeps the sprite's proportions, aligned by the pivot. Only for simple and filled images.
    public bool PreserveAspect { get => _preserveAspect; set => Set(ref _preserveAspect, value); }

    public FillMethod FillMethod { get => _fillMethod; set => Set(ref _fillMethod, value); }

    /// Left or bottom, then right or top; a corner from the lower left, clockwise; or an edge:
    /// bottom, left, top, right for half a turn, bottom, right, top, left for a whole one.
    public int FillOrigin { get => _fillOrigin; set => Set(ref _fillOrigin, value); }

    public float FillAmount { get => _fillAmount; set => Set(ref _fillAmount, Math.Clamp(value, 0, 1)); }

    public bool FillClockwise { get => _fillClockwise; set => Set(ref _fillClockwise, value); }

    /// Whether a sliced or tiled image has an inside.
    public bool FillCenter { get => _fillCenter; set => Set(ref _fillCenter, value); }

    /// Divides the size of borders and tiles.
    public float PixelsPerUnit { get => _pixelsPerUnit; set => Set(ref _pixelsPerUnit, value); }

    public override Texture Texture => ActiveSprite?.Texture ?? Texture.White;

    protected internal override bool SnapsToPixels => true;

    /// Gives the rectangle the sprite's own size.
    public void SetNativeSize()
    {
        if (ActiveSprite is { } sprite && LayoutRect is { } rect) rect.SizeDelta = sprite.Size;
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        var rect = LayoutRect!.Rect;
        if (ActiveSprite is not { } sprite)
        {
            mesh.AddQuad(Type == ImageType.Filled ? SpriteShape.Cut(rect, _fillMethod, _fillOrigin, _fillAmount) : rect, default, Color);
            return;
        }
        if (_preserveAspect && Type is ImageType.Simple or ImageType.Filled) rect = Fit(rect, sprite.Size.X / sprite.Size.Y, LayoutRect.Pivot);
        var shape = new SpriteShape(sprite, rect, Color, PixelScale, 1 / _pixelsPerUnit);
        if (Type == ImageType.Tiled) shape.AddTiled(mesh, _fillCenter);
        else if (Type == ImageType.Sliced && sprite.HasBorder) shape.AddSliced(mesh, _fillCenter);
        else if (Type == ImageType.Filled && _fillAmount < 1) shape.AddFilled(mesh, _fillMethod, _fillOrigin, _fillAmount, _fillClockwise);
        else shape.AddWhole(mesh);
    }

    static Rect Fit(Rect rect, float aspect, Vector2 pivot)
    {
        var size = aspect > rect.Width / rect.Height ? rect.Size with { Y = rect.Width / aspect } : rect.Size with { X = rect.Height * aspect };
        return new Rect(rect.Min + (rect.Size - size) * pivot, size);
    }

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        SetVerticesDirty();
    }
}

/// Shows a whole texture in its rectangle.
public sealed class RawImage : Graphic
{
    Texture? _picture;

    public Texture? Picture
    {
        get => _picture;
        set
        {
            _picture = value;
            SetVerticesDirty();
        }
    }

    public override Texture Texture => _picture ?? Texture.White;

    protected override void BuildMesh(MeshBuilder mesh) => mesh.AddQuad(LayoutRect!.Rect, new Rect(0, 0, 1, 1), Color);
}
