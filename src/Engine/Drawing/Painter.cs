using System.Numerics;

namespace KestovarWords.Engine;

/// Draws every frame: what cameras see for textures, then what the window shows. Without a window everything but the last step still happens.
public sealed class Painter
{
    /// Each time, the atlas has had twice the room.
    const int MostTries = 4;

    readonly DrawOrder _order;
    DrawList _shown = new(), _list = new();

    internal Painter(DrawOrder order) => _order = order;

    /// What the window shows.
    internal DrawList Shown => _shown;

    /// Draw calls of the last picture.
    public int CallCount => _shown.Runs.Length;

    /// Whether the picture differs from the one that the window shows already.
    public bool HasNewPicture { get; private set; }

    internal void Draw()
    {
        _order.Refresh();
        foreach (var camera in Camera.Active)
        {
            if (camera.Target is not { } target) continue;
            Fill(camera.ToPixels, camera.Size, camera.LayerMask);
            Gpu.Current?.Draw(_list, target, camera.Background);
        }
        var main = Camera.Main;
        Fill(main?.ToPixels ?? Camera.FittedToPixels, new Vector2(Screen.Width, Screen.Height), main?.LayerMask ?? ~0);
        HasNewPicture = Gpu.Current is { } gpu && (gpu.HasChanged || !_list.LooksLike(_shown));
        if (HasNewPicture) Gpu.Current!.Draw(_list, null, main?.Background ?? Color.Black);
        (_shown, _list) = (_list, _shown);
    }

    /// Begins again when the atlas runs full on the way: players would look at a picture with holes while the next one is painted.
    void Fill(in Matrix4x4 toPixels, Vector2 size, int layerMask)
    {
        for (var i = 0; i == 0 || Atlas.Main.IsFull && i < MostTries; i++)
        {
            Atlas.EmptyIfFull();
            _list.Fill(_order, toPixels, size, layerMask);
        }
    }

    /// The window has lost its picture.
    internal void Repaint() => _shown.Clear(default);

    /// What the window shows, rows from top to bottom.
    internal Color32[] ReadPicture()
    {
        var gpu = Gpu.Current ?? throw new InvalidOperationException("Without a window there is no picture.");
        gpu.Draw(_shown, null, Camera.Main?.Background ?? Color.Black);
        return gpu.ReadWindow(Screen.Width, Screen.Height);
    }
}
