namespace KestovarWords.Engine;

/// The graphics card as the rest of the engine knows it. There is none without a window: then pictures are only sizes.
abstract class Gpu
{
    public static Gpu? Current { get; protected set; }

    /// Whether any texture has changed since the window was last drawn.
    public bool HasChanged { get; protected set; }

    /// Draws into a texture, or into the window.
    public abstract void Draw(DrawList list, RenderTexture? target, Color? background);

    public abstract void Cover(RenderTexture target, Texture source, Material material);

    public abstract Color32[] ReadWindow(int width, int height);

    public abstract void Write(Texture texture, int x, int y, int width, int height, ReadOnlySpan<Color32> pixels);

    public abstract void Delete(Texture texture);
}
