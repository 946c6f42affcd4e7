using System.Numerics;

namespace KestovarWords.Engine;

/// How a graphic's surface is computed: a shader and the values it reads. Graphics that share a material are drawn together.
public sealed class Material(string shader)
{
    public static readonly Material Default = new("default");

    /// For pictures without a transparent spot.
    public static readonly Material Opaque = new("default") { Blends = false };

    readonly Dictionary<string, Vector4> _values = [];
    readonly Dictionary<string, Texture> _textures = [];

    /// Name of the shader file.
    public string Shader { get; } = shader;

    /// Off for what covers everything behind it anyway, such as a landscape: that is quicker.
    public bool Blends { get; init; } = true;

    /// Whether the shader reads the second texture coordinates and the tangent.
    internal bool ReadsExtras { get; } = shader != "default";

    /// Shift of the first texture coordinates.
    public Vector2 TextureOffset { get; set; }

    public void SetFloat(string name, float value) => _values[name] = new Vector4(value, 0, 0, 0);

    public float GetFloat(string name) => _values.GetValueOrDefault(name).X;

    public void SetTexture(string name, Texture value) => _textures[name] = value;

    public Texture? GetTexture(string name) => _textures.GetValueOrDefault(name);

    /// For a graphic that changes the values for itself alone.
    public Material Copy()
    {
        var copy = new Material(Shader) { Blends = Blends, TextureOffset = TextureOffset };
        foreach (var (name, value) in _values) copy._values[name] = value;
        foreach (var (name, value) in _textures) copy._textures[name] = value;
        return copy;
    }

    internal bool TryGetValue(string name, out Vector4 value) => _values.TryGetValue(name, out value);
}

/// Values that every shader can read; a material's own value wins. Read anew for each frame.
public static class ShaderGlobals
{
    static readonly Dictionary<string, Vector4> Values = [];

    public static void SetFloat(string name, float value) => Values[name] = new Vector4(value, 0, 0, 0);

    public static void SetColor(string name, Color value) => Values[name] = value;

    internal static bool TryGetValue(string name, out Vector4 value) => Values.TryGetValue(name, out value);
}
