namespace KestovarWords.Engine;

/// The graphics card as the rest of the engine knows it. There is none without a window: then pictures are only sizes.
public abstract class Gpu
{
    public static Gpu? Current { get; protected set; }

    internal abstract void Write(Texture texture, int x, int y, int width, int height, ReadOnlySpan<Color32> pixels);

    internal abstract void Delete(Texture texture);

    internal abstract void Cover(RenderTexture target, Texture source, Material material);
}
