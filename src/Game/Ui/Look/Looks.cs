using System.Numerics;
using KestovarWords.Engine;
using Newtonsoft.Json.Linq;

namespace KestovarWords.Ui;

/// The text on a part: its size, weight and colour by name.
public sealed record LabelLook(float Size, int Weight, string Color);

/// One picture of a part. Measures go left, top, right, bottom, as an artist writes them.
public sealed record LayerLook(
    string? Sprite, string? Icon, float IconSize, float[]? Inset, float[]? Share, float[]? At, float[]? Anchor, float Scale, float Alpha, bool Flip, string? Tint);

/// A finished part of the interface: what lies on what.
public sealed record PartLook(Vector2 Size, LabelLook? Label, IReadOnlyList<LayerLook> Layers);

/// What the artist has written down: colours, parts and the themes of the seasons.
public static class Looks
{
    static readonly Lazy<JObject> Sheet = new(() => Read("sprites.json"));

    static readonly Lazy<Dictionary<string, Color>> Tokens = new(() =>
        Sheet.Value["tokens"]!.Children<JProperty>().ToDictionary(token => token.Name, token => Color.FromHex((string)token.Value!)));

    static readonly Lazy<Dictionary<string, PartLook>> Parts = new(() =>
        Sheet.Value["parts"]!.Children<JProperty>().ToDictionary(part => part.Name, part => ReadPart(part.Value)));

    static readonly Lazy<Dictionary<string, string?>> SpriteTints = new(() =>
        Sheet.Value["sprites"]!.Children<JProperty>().ToDictionary(sprite => sprite.Name, sprite => (string?)sprite.Value["tint"]));

    public static IReadOnlyCollection<string> PartNames => Parts.Value.Keys;

    public static PartLook Part(string name) =>
        Parts.Value.TryGetValue(name, out var part) ? part : throw new ArgumentException($"The look has no part called \"{name}\".", nameof(name));

    /// The tint that belongs to a sprite, or none if it is drawn as it is.
    public static string? TintOf(string sprite) => SpriteTints.Value.GetValueOrDefault(sprite);

    /// A colour that never changes with the season.
    public static Color Token(string name) =>
        Tokens.Value.TryGetValue(name, out var color) ? color : throw new ArgumentException($"The look has no colour called \"{name}\".", nameof(name));

    /// Gives something visible a colour by name, be it a fixed one or one of the season.
    public static void Paint(Drawable drawable, string? name, float alpha = 1)
    {
        if (name is null) drawable.Color = Color.White.WithAlpha(alpha);
        else if (Tokens.Value.TryGetValue(name, out var token)) drawable.Color = token.WithAlpha(alpha);
        else
            drawable.Object.Add<Tint>(tint =>
            {
                tint.Key = Enum.Parse<LevelThemeColor>(name);
                tint.Alpha = alpha;
            });
    }

    public static List<LevelThemeDefinition> ReadThemes() =>
    [
        .. Read("themes.json")["themes"]!.Select(theme => new LevelThemeDefinition(
            (string)theme["name"]!,
            theme["colors"]!.Children<JProperty>().ToDictionary(color => color.Name, color => Color.FromHex((string)color.Value!)))),
    ];

    static JObject Read(string file) => JObject.Parse(File.ReadAllText(Path.Combine(Application.AssetsPath, "look", file)));

    static PartLook ReadPart(JToken part)
    {
        var size = part["size"]!.ToObject<float[]>()!;
        return new PartLook(new Vector2(size[0], size[1]), part["label"]?.ToObject<LabelLook>(), [.. part["layers"]!.Select(ReadLayer)]);
    }

    static LayerLook ReadLayer(JToken layer) => new(
        (string?)layer["sprite"],
        (string?)layer["icon"],
        (float?)layer["iconSize"] ?? 0,
        layer["inset"]?.ToObject<float[]>(),
        layer["share"]?.ToObject<float[]>(),
        layer["at"]?.ToObject<float[]>(),
        layer["anchor"]?.ToObject<float[]>(),
        (float?)layer["scale"] ?? 1,
        (float?)layer["alpha"] ?? 1,
        (bool?)layer["flip"] ?? false,
        (string?)layer["tint"]);
}
