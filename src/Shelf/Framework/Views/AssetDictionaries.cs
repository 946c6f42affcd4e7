using KestovarWords.Engine;

namespace KestovarWords.Framework;

public sealed record SpriteElement(string SpriteKey, Sprite Sprite);

/// Pictures by their key, or else by their own name.
public sealed class SpriteDictionary
{
    public List<SpriteElement> SpriteElements { get; init; } = [];

    public int Length => SpriteElements.Count;

    public Sprite? First => SpriteElements.Count > 0 ? SpriteElements[0].Sprite : null;

    public Sprite this[int index] => SpriteElements[index].Sprite;

    public Sprite? Get(string name) => SpriteElements.Find(element => element.SpriteKey == name || element.Sprite.Name == name)?.Sprite;
}

public sealed record GradientElement(string GradientKey, ColorGradient Gradient);

/// Gradients by name; an unknown name gives a new plain one each time, free to be changed.
public sealed class GradientDictionary
{
    public List<GradientElement> GradientElements { get; init; } = [];

    public ColorGradient Get(string name) => GradientElements.Find(element => element.GradientKey == name)?.Gradient ?? new ColorGradient();
}
