using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// An image whose colour can multiply the picture, screen it, or leave only its outline, and can be drawn towards white and black.
public sealed class ColorFXImage : Image
{
    public enum BlendMode { Multiply, Screen, Silhouette }

    static readonly Material Effect = new("color-effect");

    public ColorFXImage() => Material = Effect;

    /// These show with the next change of the mesh.
    public BlendMode ColorBlendMode { get; set; }

    public bool EnableInterpolationFromWhite { get; set; }

    public float InterpolationFromWhite { get; set; }

    public bool EnableInterpolationFromBlack { get; set; }

    public float InterpolationFromBlack { get; set; }

    /// The mesh of a plain image, with the colour and the way of blending on every corner.
    protected override void BuildMesh(MeshBuilder mesh)
    {
        base.BuildMesh(mesh);
        var fromWhite = Color.Lerp(Color.White, Color, EnableInterpolationFromWhite ? Math.Clamp(InterpolationFromWhite, 0, 1) : 1);
        Color32 tint = Color.Lerp(Color.Black, fromWhite, EnableInterpolationFromBlack ? Math.Clamp(InterpolationFromBlack, 0, 1) : 1);
        var flags = ColorBlendMode switch
        {
            BlendMode.Screen => new Vector2(1, 0),
            BlendMode.Silhouette => new Vector2(1, 1),
            _ => Vector2.Zero,
        };
        foreach (ref var vertex in mesh.Vertices) (vertex.Color, vertex.Uv1) = (tint, flags);
    }
}

/// Colours all such images on its object and below it as one.
public sealed class ColorFXImageGroup : Component
{
    List<ColorFXImage>? _images;
    Color _color = Color.White;
    ColorFXImage.BlendMode _colorBlendMode;
    (bool On, float Factor) _fromWhite, _fromBlack;

    public void SetColor(Color color)
    {
        _color = color;
        UpdateGroup();
    }

    public void SetColorBlendMode(ColorFXImage.BlendMode mode)
    {
        _colorBlendMode = mode;
        UpdateGroup();
    }

    public void SetInterpolationFromWhite(bool enabled, float factor)
    {
        _fromWhite = (enabled, Math.Clamp(factor, 0, 1));
        UpdateGroup();
    }

    public void SetInterpolationFromBlack(bool enabled, float factor)
    {
        _fromBlack = (enabled, Math.Clamp(factor, 0, 1));
        UpdateGroup();
    }

    /// Also colours what was added since.
    public void ForceReInitialize()
    {
        _images = null;
        UpdateGroup();
    }

    void UpdateGroup()
    {
        foreach (var image in _images ??= [.. Object.GetAllInChildren<ColorFXImage>()])
        {
            (image.Color, image.ColorBlendMode) = (_color, _colorBlendMode);
            (image.EnableInterpolationFromWhite, image.InterpolationFromWhite) = _fromWhite;
            (image.EnableInterpolationFromBlack, image.InterpolationFromBlack) = _fromBlack;
            image.SetVerticesDirty();
        }
    }
}

/// Stands for a group where a single graphic is asked for: a button that tints it colours the whole group.
public sealed class ColorFXImageGroupGraphic : Graphic
{
    Color _shown = Color.White;

    public ColorFXImageGroup ColorFxImageGroup { get; set; } = null!;

    /// At once, whatever the duration.
    public void CrossFadeColor(Color target, float duration, bool ignoreTimeScale, bool useAlpha, bool useRgb)
    {
        Color = target;
        Show();
    }

    protected override void BuildMesh(MeshBuilder mesh) { }

    /// After all movements of the frame.
    protected override void OnLateUpdate()
    {
        if (Color != _shown) Show();
    }

    void Show() => ColorFxImageGroup.SetColor(_shown = Color);
}
