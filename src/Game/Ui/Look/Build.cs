using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Words from which templates are written: parts of the look, texts, icons, and where they go.
/// Places count in canvas units from the parent's upper left corner, to the middle of the child, as in the artist's drawings.
public static class Build
{
    const float LowButton = 128, RoundEnd = 0.13f;

    public static readonly Vector2 Top = new(0.5f, 1), Bottom = new(0.5f, 0), Left = new(0, 0.5f), Right = new(1, 0.5f), Middle = new(0.5f),
        TopLeft = new(0, 1), TopRight = new(1, 1), BottomLeft = new(0, 0);

    /// A rectangle that shows nothing itself.
    public static SceneObject Group(string name, params SceneObject[] children) => SceneObject.WithRect(name).Holding(children);

    /// A finished part of the look, in its own size unless another is given.
    public static SceneObject Part(string name, float width = 0, float height = 0, string? text = null, string? called = null)
    {
        var look = Looks.Part(name);
        var part = SceneObject.WithRect(called ?? name);
        var size = new Vector2(width > 0 ? width : look.Size.X, height > 0 ? height : look.Size.Y);
        part.LayoutRect!.SizeDelta = size;
        foreach (var layer in look.Layers) AddLayer(part, layer, size.Y);
        if (text is not null && look.Label is { } label) Label(text, label.Size, label.Color, label.Weight).Fill().Under(part);
        return part;
    }

    public static SceneObject Label(string text, float size, string color = "Ink", int weight = 800, string name = "Label", TextAlignment alignment = TextAlignment.Center)
    {
        var label = SceneObject.WithRect(name);
        var element = label.Add<TarvoTextMesh>(it =>
        {
            it.Content = text;
            it.FontSize = it.MaxSize = size;
            it.Weight = weight >= 800 ? FontWeight.ExtraBold : weight >= 700 ? FontWeight.Bold : FontWeight.SemiBold;
            it.Alignment = alignment;
            it.VerticalAlignment = VerticalAlignment.Middle;
            it.CatchesInput = false;
        });
        Looks.Paint(element, color);
        return label;
    }

    public static SceneObject Icon(string icon, float size, string? name = null) =>
        SceneObject.WithRect(name ?? icon).Sized(size, size).With<Image>(image =>
        {
            image.Sprite = SpriteLibrary.Icon(icon);
            image.CatchesInput = false;
        });

    public static SceneObject Picture(string sprite, string? tint = null, float alpha = 1, string? name = null)
    {
        var picture = SceneObject.WithRect(name ?? sprite);
        var image = picture.Add<Image>(it =>
        {
            it.Sprite = SpriteLibrary.Get(sprite);
            it.CatchesInput = false;
        });
        picture.LayoutRect!.SizeDelta = image.Sprite!.Size;
        Looks.Paint(image, tint ?? Looks.TintOf(sprite), alpha);
        return picture;
    }

    /// A plain area of one colour.
    public static SceneObject Area(string name, string color, float alpha = 1)
    {
        var area = SceneObject.WithRect(name);
        Looks.Paint(area.Add<Image>(static image => image.CatchesInput = false), color, alpha);
        return area;
    }

    public static SceneObject Holding(this SceneObject parent, params SceneObject[] children)
    {
        foreach (var child in children) child.Transform.SetParent(parent.Transform, keepWorld: false);
        return parent;
    }

    public static SceneObject Under(this SceneObject child, SceneObject parent)
    {
        child.Transform.SetParent(parent.Transform, keepWorld: false);
        return child;
    }

    public static SceneObject With<T>(this SceneObject target, Action<T>? setUp = null) where T : Component, new()
    {
        target.Add(setUp ?? (static _ => { }));
        return target;
    }

    public static SceneObject Named(this SceneObject target, string name)
    {
        target.Name = name;
        return target;
    }

    public static SceneObject Hidden(this SceneObject target)
    {
        target.SetActive(false);
        return target;
    }

    public static SceneObject Sized(this SceneObject target, float width, float height)
    {
        target.LayoutRect!.SizeDelta = new Vector2(width, height);
        return target;
    }

    /// The middle of the child, counted from the parent's upper left corner.
    public static SceneObject At(this SceneObject target, float x, float y)
    {
        var rect = target.LayoutRect!;
        rect.AnchorMin = rect.AnchorMax = TopLeft;
        rect.AnchoredPosition = new Vector2(x, -y) + rect.SizeDelta * (rect.Pivot - Middle);
        return target;
    }

    /// A sprite whose own point, such as the foot of a figure, lies at the given place of the parent.
    public static SceneObject Standing(string sprite, float x, float y, float scale = 1, bool flipped = false)
    {
        var picture = Picture(sprite);
        picture.LayoutRect!.Pivot = SpriteLibrary.Get(sprite).Pivot;
        return picture.StandingAt(x, y, scale, flipped);
    }

    /// The child's pivot lies at the given place of the parent, whatever the child's size.
    public static SceneObject StandingAt(this SceneObject target, float x, float y, float scale = 1, bool flipped = false)
    {
        var rect = target.LayoutRect!;
        rect.AnchorMin = rect.AnchorMax = TopLeft;
        rect.AnchoredPosition = new Vector2(x, -y);
        rect.LocalScale = new Vector3(flipped ? -scale : scale, scale, 1);
        return target;
    }

    /// The same point of the child lies at the parent's, moved by an offset to the right and down.
    public static SceneObject Pin(this SceneObject target, Vector2 corner, float right = 0, float down = 0)
    {
        target.LayoutRect!.Pin(corner, new Vector2(right, -down), target.LayoutRect.SizeDelta);
        return target;
    }

    /// The whole parent, less a margin on each side.
    public static SceneObject Fill(this SceneObject target, float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        target.LayoutRect!.Stretch(left, bottom, right, top);
        return target;
    }

    static void AddLayer(SceneObject part, LayerLook look, float height)
    {
        var layer = SceneObject.WithRect(look.Sprite ?? look.Icon!, part.Transform);
        var sprite = look.Icon is { } icon ? SpriteLibrary.Icon(icon) : SpriteLibrary.Get(look.Sprite!);
        var image = layer.Add<Image>(it =>
        {
            it.Sprite = sprite;
            it.CatchesInput = false;
            it.PixelsPerUnit = 1 / look.Scale;
        });
        Looks.Paint(image, look.Icon is null ? look.Tint ?? Looks.TintOf(look.Sprite!) : null, look.Alpha);
        var rect = layer.LayoutRect!;
        if (look.At is { } at && look.Anchor is { } anchor)
        {
            rect.AnchorMin = rect.AnchorMax = new Vector2(anchor[0], 1 - anchor[1]);
            rect.Pivot = sprite.Pivot;
            rect.SizeDelta = look.Icon is null ? sprite.Size * look.Scale : new Vector2(look.IconSize);
            rect.AnchoredPosition = new Vector2(at[0], -at[1]);
        }
        else
        {
            var inset = look.Inset ?? [.. look.Share!.Select(share => share * height)];
            // The ends of a low button are round: its gloss keeps within them.
            if (look.Share is not null && height < LowButton) inset[0] = inset[2] = RoundEnd * height;
            rect.Stretch(inset[0], inset[3], inset[2], inset[1]);
        }
        if (look.Flip) rect.LocalScale = new Vector3(-1, 1, 1);
    }
}
