using System.Numerics;

namespace KestovarWords.Engine;

/// A picture of the game's art. Its measures are canvas units, however finely the picture itself is drawn.
/// Four-sided measures go left, bottom, right, top.
public sealed class Sprite
{
    public string Name { get; }

    public Vector2 Size { get; }

    /// Where the sprite hangs or turns, in fractions of its size from the lower left corner.
    public Vector2 Pivot { get; init; } = new(0.5f);

    /// What keeps its size when the sprite is stretched.
    public Vector4 Border { get; init; }

    /// The transparent margin that the texture leaves out.
    public Vector4 Padding { get; init; }

    public Texture Texture { get; private set; } = Texture.White;

    /// The picture within the texture, in pixels.
    public Rect TextureRect { get; private set; }

    /// The clear edge around the picture that quads reach over, so that edges stay smooth at every place and angle.
    internal Vector4 Margin { get; private set; }

    public Rect Rect => new(Vector2.Zero, Size);

    public bool HasBorder => Border != Vector4.Zero;

    /// Left, bottom, right and top as texture coordinates.
    public Vector4 OuterUv => Inset(default);

    /// The same for the area inside the borders.
    public Vector4 InnerUv => Inset(Border);

    /// Texture pixels for one canvas unit.
    internal Vector2 Density => TextureRect.Size / (Size - new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W));

    internal Sprite(string name, Vector2 size) => (Name, Size) = (name, size);

    /// A whole texture as a sprite, one pixel for each canvas unit unless a size is given.
    public Sprite(string name, Texture texture, Vector2? size = null)
    {
        Name = name;
        Size = size ?? new Vector2(texture.Width, texture.Height);
        Place(texture, new Rect(0, 0, texture.Width, texture.Height), default);
    }

    internal void Place(Texture texture, Rect textureRect, Vector4 margin) => (Texture, TextureRect, Margin) = (texture, textureRect, margin);

    /// Texture coordinates of the picture made smaller by a measure in canvas units.
    internal Vector4 Inset(Vector4 by)
    {
        var density = Density;
        return new Vector4(
            (TextureRect.XMin + by.X * density.X) / Texture.Width,
            (TextureRect.YMin + by.Y * density.Y) / Texture.Height,
            (TextureRect.XMax - by.Z * density.X) / Texture.Width,
            (TextureRect.YMax - by.W * density.Y) / Texture.Height);
    }

    public override string ToString() => Name;
}
