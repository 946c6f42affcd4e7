using System.Numerics;

namespace KestovarWords.Engine;

/// A place in the atlas, in pixels from the lower left corner.
public readonly record struct AtlasPlace(int X, int Y, int Width, int Height);

/// One texture that art and glyphs share, so that a whole screen is drawn in a handful of calls.
public sealed class Atlas
{
    /// Made for the size of the window.
    public static Atlas Main { get; private set; } = new(2048, 2048);

    /// Everything in the atlas has lost its place, because the window has a new size or the atlas was full:
    /// forget the old places and ask again when next drawn. All graphics build their meshes anew.
    public static event Action? Emptied;

    const int CrowdedFrames = 600;

    readonly List<Shelf> _shelves = [];
    int _top;
    readonly int _since = Time.FrameCount;

    public Texture Texture { get; }

    /// Something found no room since the last frame.
    internal bool IsFull { get; private set; }

    /// Where the atlas is white, for everything that is only a colour.
    internal Vector2 WhiteUv { get; }

    Atlas(int width, int height)
    {
        Texture = new Texture(width, height);
        // Clear around it, like everything here, or enlarged neighbours show a white edge.
        var white = new Color32[6 * 6];
        for (var row = 1; row < 5; row++) Array.Fill(white, Color32.White, row * 6 + 1, 4);
        WhiteUv = Uv(Add(6, 6, white)!.Value).Center;
    }

    /// Finds room and copies the picture there: rows from top to bottom, colours multiplied by the opacity.
    /// Keep a clear pixel around what you add. Null if there is no room left: then the atlas empties itself before the next frame.
    public AtlasPlace? Add(int width, int height, ReadOnlySpan<Color32> pixels)
    {
        if (Reserve(width, height) is not { } place)
        {
            IsFull = true;
            return null;
        }
        Texture.Write(place.X, place.Y, width, height, pixels);
        return place;
    }

    /// Texture coordinates of a place.
    public Rect Uv(AtlasPlace place) => new(
        (float)place.X / Texture.Width, (float)place.Y / Texture.Height,
        (float)place.Width / Texture.Width, (float)place.Height / Texture.Height);

    /// Before a picture is put together: a full atlas starts again with what is still shown, and with twice the room if that was hardly a moment ago.
    internal static void EmptyIfFull()
    {
        if (!Main.IsFull) return;
        var (width, height) = (Main.Texture.Width, Main.Texture.Height);
        var isCrowded = Time.FrameCount - Main._since < CrowdedFrames;
        if (!isCrowded) Empty(width, height);
        else if (height > width) Empty(width * 2, height);
        else Empty(width, height * 2);
    }

    /// Everything is painted anew, for the present size of the window.
    internal static void Empty()
    {
        var side = Screen.Scale > 0.4f ? 4096 : 2048;
        Empty(side, side);
    }

    static void Empty(int width, int height)
    {
        Main.Texture.Dispose();
        Main = new Atlas(width, height);
        Emptied?.Invoke();
        Drawable.RebuildAll();
    }

    AtlasPlace? Reserve(int width, int height)
    {
        var best = -1;
        for (var i = 0; i < _shelves.Count; i++)
        {
            var shelf = _shelves[i];
            if (shelf.Height < height || shelf.Height > height * 5 / 4 + 4 || shelf.Used + width > Texture.Width) continue;
            if (best < 0 || shelf.Height < _shelves[best].Height) best = i;
        }
        if (best < 0)
        {
            if (_top + height > Texture.Height || width > Texture.Width) return null;
            _shelves.Add(new Shelf(_top, height, 0));
            _top += height;
            best = _shelves.Count - 1;
        }
        var found = _shelves[best];
        _shelves[best] = found with { Used = found.Used + width };
        return new AtlasPlace(found.Used, found.Y, width, height);
    }

    record struct Shelf(int Y, int Height, int Used);
}
