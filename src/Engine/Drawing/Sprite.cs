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

    public Texture Texture { get; private set; } = null!;

    /// The drawn area within the texture, in pixels.
    public Rect TextureRect { get; private set; }

    /// How far the drawn area lies inside the sprite's rectangle. Negative where a clear pixel lies around it, for smooth edges.
    public Vector4 Padding { get; private set; }

    /// What keeps its size when the sprite is stretched, counted from the edge of the drawn area.
    public Vector4 Border { get; private set; }

    public Rect Rect => new(Vector2.Zero, Size);

    public bool HasBorder => Border != Vector4.Zero;

    /// Left, bottom, right and top as texture coordinates.
    public Vector4 OuterUv { get; private set; }

    /// The same for the area inside the borders.
    public Vector4 InnerUv { get; private set; }

    internal Sprite(string name, Vector2 size) => (Name, Size) = (name, size);

    /// A whole texture as a sprite, one pixel for each canvas unit unless a size is given.
    public Sprite(string name, Texture texture, Vector2? size = null, Vector4 border = default)
    {
        Name = name;
        Size = size ?? new Vector2(texture.Width, texture.Height);
        Place(texture, new Rect(0, 0, texture.Width, texture.Height), default, border);
    }

    internal void Place(Texture texture, Rect textureRect, Vector4 padding, Vector4 border)
    {
        (Texture, TextureRect, Padding, Border) = (texture, textureRect, padding, border);
        var texel = new Vector4(1f / texture.Width, 1f / texture.Height, 1f / texture.Width, 1f / texture.Height);
        var outer = new Vector4(textureRect.XMin, textureRect.YMin, textureRect.XMax, textureRect.YMax);
        var density = textureRect.Size / (Size - new Vector2(padding.X + padding.Z, padding.Y + padding.W));
        var inset = border * new Vector4(density, density.X, density.Y) * new Vector4(1, 1, -1, -1);
        OuterUv = outer * texel;
        InnerUv = (outer + inset) * texel;
    }

    public override string ToString() => Name;
}
