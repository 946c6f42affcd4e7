using KestovarWords.Engine;

namespace KestovarWords.Ui;

public sealed record TemplateElement(string TemplateKey, Template Template);

/// Templates by name, whatever the case; an unknown name gives the default, if there is one.
public sealed class TemplateDictionary
{
    public List<TemplateElement> TemplateElements { get; init; } = [];

    public Template? DefaultValue { get; init; }

    public int Length => TemplateElements.Count;

    public Template? First => TemplateElements.Count > 0 ? TemplateElements[0].Template : null;

    public Template this[int index] => TemplateElements[index].Template;

    public Template? Get(string name) =>
        TemplateElements.Find(element => element.TemplateKey.Equals(name, StringComparison.CurrentCultureIgnoreCase))?.Template ?? DefaultValue;
}

public sealed record ColorElement(string ColorKey, Color Color);

/// Colours by name; an unknown name gives the default.
public class ColorDictionary
{
    public List<ColorElement> ColorElements { get; init; } = [];

    public Color DefaultColor { get; init; } = Color.White;

    public Color this[int index] => ColorElements[index].Color;

    public Color Get(string name) => ColorElements.Find(element => element.ColorKey == name)?.Color ?? DefaultColor;
}
