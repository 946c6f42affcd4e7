namespace KestovarWords.Engine;

/// A texture that cameras and materials draw into.
public sealed class RenderTexture(int width, int height) : Texture(width, height)
{
    /// The card's name for the way into the texture.
    internal uint Frame { get; set; }

    /// Covers the whole texture with another one, seen through a material.
    public void Draw(Texture source, Material? material = null) => Gpu.Current?.Cover(this, source, material ?? Material.Default);
}
