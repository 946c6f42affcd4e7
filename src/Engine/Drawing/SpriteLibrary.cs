using System.Numerics;

namespace KestovarWords.Engine;

/// All art of the game, by name. Measures are known at once; pictures are painted when they are first shown.
public static class SpriteLibrary
{
    static Dictionary<string, (Sprite Sprite, SpriteDrawing Drawing)>? _sprites;

    static SpriteLibrary() => Atlas.Emptied += () =>
    {
        if (_sprites is null) return;
        foreach (var (sprite, _) in _sprites.Values) sprite.ForgetLostPictures();
    };

    static Dictionary<string, (Sprite Sprite, SpriteDrawing Drawing)> Sprites => _sprites ??= Read(Path.Combine(Application.AssetsPath, "art.pack"));

    public static Sprite Get(string name) => Find(name).Sprite;

    public static Sprite Icon(string name) => Find("icon/" + name).Sprite;

    /// The wide picture of a season, to be shown opaque. Prepare it before its screen opens.
    public static Sprite Landscape(string name) => Find("landscape/" + name).Sprite;

    public static bool Has(string name) => Sprites.ContainsKey(name);

    /// Paints a large picture aside for the present size of the window.
    public static Task Prepare(Sprite sprite)
    {
        var size = sprite.Size * Screen.Scale;
        var (width, height) = ((int)MathF.Round(size.X), (int)MathF.Round(size.Y));
        return sprite.IsPainted(width, height) ? Task.CompletedTask : Find(sprite.Name).Drawing.Prepare(width, height);
    }

    /// The colours of a sprite at a size in pixels, rows from top to bottom.
    public static Color32[] Colors(Sprite sprite, int width, int height) => Drawing(sprite.Name).PaintAlone(width, height);

    /// The strokes of a sprite, for those who paint it themselves.
    internal static SpriteDrawing Drawing(string name) => Find(name).Drawing;

    static (Sprite Sprite, SpriteDrawing Drawing) Find(string name) =>
        Sprites.TryGetValue(name, out var found) ? found : throw new KeyNotFoundException($"There is no sprite called \"{name}\".");

    static Dictionary<string, (Sprite, SpriteDrawing)> Read(string file)
    {
        var bytes = File.ReadAllBytes(file);
        using var reader = new BinaryReader(new MemoryStream(bytes));
        var count = reader.ReadInt32();
        var sprites = new Dictionary<string, (Sprite, SpriteDrawing)>(count);
        for (var i = 0; i < count; i++)
        {
            var name = reader.ReadString();
            var size = ReadVector2();
            var border = new Vector4(ReadVector2(), reader.ReadSingle(), reader.ReadSingle());
            var pivot = ReadVector2();
            var isSoft = reader.ReadBoolean();
            var length = reader.ReadInt32();
            var drawing = new SpriteDrawing(bytes.AsMemory((int)reader.BaseStream.Position, length), size.X, size.Y);
            reader.BaseStream.Position += length;
            sprites[name] = (new Sprite(name, size, drawing) { Border = border, Pivot = pivot, IsSoft = isSoft }, drawing);
        }
        return sprites;

        Vector2 ReadVector2() => new(reader.ReadSingle(), reader.ReadSingle());
    }
}
