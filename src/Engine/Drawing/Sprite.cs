using System.Numerics;

namespace KestovarWords.Engine;

/// A picture of the game's art. Its measures are canvas units, however finely the picture itself is painted.
/// Four-sided measures go left, bottom, right, top.
public sealed class Sprite
{
    readonly SpriteDrawing? _drawing;
    readonly List<SpritePicture> _pictures = [];

    public string Name { get; }

    public Vector2 Size { get; }

    /// Where the sprite hangs or turns, in fractions of its size from the lower left corner.
    public Vector2 Pivot { get; init; } = new(0.5f);

    /// What keeps its size when the sprite is stretched.
    public Vector4 Border { get; init; }

    /// The transparent margin that the texture leaves out.
    public Vector4 Padding { get; init; }

    /// Whether it has no strokes that stretching could blur.
    public bool IsSoft { get; init; }

    public bool HasBorder => Border != Vector4.Zero;

    public Texture Texture => _drawing is { IsLarge: false } ? Atlas.Main.Texture : _pictures.Count > 0 ? _pictures[^1].Texture : Texture.White;

    /// The picture within the texture, in pixels.
    public Rect TextureRect => Natural.Place;

    /// Left, bottom, right and top as texture coordinates.
    public Vector4 OuterUv => Natural.Inset(this, default);

    /// The same for the area inside the borders.
    public Vector4 InnerUv => Natural.Inset(this, Border);

    internal Sprite(string name, Vector2 size, SpriteDrawing drawing) => (Name, Size, _drawing) = (name, size, drawing);

    /// A texture or a part of it as a sprite, one pixel for each canvas unit unless a size is given.
    public Sprite(string name, Texture texture, Vector2? size = null, Rect? part = null)
    {
        var place = part ?? new Rect(0, 0, texture.Width, texture.Height);
        (Name, Size) = (name, size ?? place.Size);
        _pictures.Add(new SpritePicture(texture, place, 0));
    }

    SpritePicture Natural => PictureFor(Size * Screen.Scale);

    /// The picture painted for exactly this many pixels, or the nearest there is.
    internal SpritePicture PictureFor(Vector2 pixels)
    {
        // A landscape has one painting, however it is stretched, and so has a light.
        if (IsSoft || _drawing is { IsLarge: true }) pixels = Size * Screen.Scale;
        var (width, height) = (Math.Max(1, (int)MathF.Round(pixels.X)), Math.Max(1, (int)MathF.Round(pixels.Y)));
        foreach (var picture in _pictures)
            if (_drawing is null || picture.Place.Width == width && picture.Place.Height == height)
                return picture;
        if (_drawing!.Paint(width, height) is not { } painted) return _pictures.Count > 0 ? _pictures[^1] : default;
        if (_drawing.IsLarge)
        {
            foreach (var picture in _pictures) picture.Texture.Dispose();
            _pictures.Clear();
        }
        _pictures.Add(painted);
        return painted;
    }

    /// Whether this picture is there already, as after a restart of the game.
    internal bool IsPainted(int width, int height) => _pictures.Exists(picture => picture.Place.Width == width && picture.Place.Height == height);

    /// Gives back the memory of a landscape that isn't shown any more. Shown again, it is painted again.
    public void Release()
    {
        if (_drawing is not { IsLarge: true }) return;
        foreach (var picture in _pictures) picture.Texture.Dispose();
        _pictures.Clear();
        _drawing.Release();
        // Whatever shows it again has to ask for the new painting.
        Drawable.RebuildAll();
    }

    /// The atlas has been emptied: only pictures with a texture of their own are still there.
    internal void ForgetLostPictures() => _pictures.RemoveAll(static picture => picture.Texture.Card is null || picture.Texture.Card != Gpu.Current);

    public override string ToString() => Name;
}

/// One painting of a sprite: where it lies in its texture, and how many clear pixels lie around it. Quads reach over those, so that edges stay smooth at every place and angle.
readonly record struct SpritePicture(Texture Texture, Rect Place, int Margin)
{
    /// Texture coordinates of the sprite's edges, moved inwards by a measure in canvas units.
    public Vector4 Inset(Sprite sprite, Vector4 by)
    {
        if (Texture is null) return default;
        var density = Place.Size / (sprite.Size - new Vector2(sprite.Padding.X + sprite.Padding.Z, sprite.Padding.Y + sprite.Padding.W));
        return new Vector4(
            (Place.XMin + by.X * density.X) / Texture.Width, (Place.YMin + by.Y * density.Y) / Texture.Height,
            (Place.XMax - by.Z * density.X) / Texture.Width, (Place.YMax - by.W * density.Y) / Texture.Height);
    }
}
