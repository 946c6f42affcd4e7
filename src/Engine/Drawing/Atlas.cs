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

    /// Pixels of all that the levels of an evening show, in a window of the canvas's own size. A start needs less.
    const float AreaOfEvening = 24_000_000;

    /// The upper edge of all that is taken: steps from left to right.
    readonly List<(int X, int Y)> _skyline = [(0, 0)];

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

    /// Before a picture is put together: a full atlas starts again with what is still shown. It gets twice the room if it would be full again
    /// every few levels, or was empty hardly a moment ago.
    internal static void EmptyIfFull()
    {
        if (!Main.IsFull) return;
        var (width, height) = (Main.Texture.Width, Main.Texture.Height);
        var isTooSmall = width * height < AreaOfEvening * Screen.Scale * Screen.Scale || Time.FrameCount - Main._since < CrowdedFrames;
        if (!isTooSmall) Empty(width, height);
        else if (height > width) Empty(width * 2, height);
        else Empty(width, height * 2);
    }

    /// Everything is painted anew, for the present size of the window.
    internal static void Empty()
    {
        Empty(Screen.Scale > 0.5f ? 4096 : 2048, Screen.Scale > 0.7f ? 4096 : 2048);
    }

    static void Empty(int width, int height)
    {
        Main.Texture.Dispose();
        Main = new Atlas(width, height);
        Emptied?.Invoke();
        Drawable.RebuildAll();
    }

    /// Lays the picture as low as it finds room for its width.
    AtlasPlace? Reserve(int width, int height)
    {
        var (first, last, y) = (0, 0, Texture.Height);
        for (var i = 0; i < _skyline.Count && _skyline[i].X + width <= Texture.Width; i++)
        {
            // It rests on the highest step below it.
            var (end, top) = (i, 0);
            for (; end < _skyline.Count && _skyline[end].X < _skyline[i].X + width; end++) top = Math.Max(top, _skyline[end].Y);
            if (top < y) (first, last, y) = (i, end - 1, top);
        }
        if (y + height > Texture.Height) return null;

        var (x, beyond) = (_skyline[first].X, _skyline[last].Y);
        var isStepCut = x + width < (last + 1 < _skyline.Count ? _skyline[last + 1].X : Texture.Width);
        _skyline.RemoveRange(first, last - first + 1);
        if (isStepCut) _skyline.Insert(first, (x + width, beyond));
        _skyline.Insert(first, (x, y + height));
        return new AtlasPlace(x, y, width, height);
    }
}
