/*
 * Blends the colours, rims, gradients and materials of listed graphics towards grey by one number,
 * Lerp. The own colours and their grey twins are recorded once, at the start or at the first
 * change of Lerp, and each update blends from that record, so repeated fades don't drift. The
 * lists must therefore be filled before then and stay as they are.
 */
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Fades chosen parts of a screen between their own colours and grey.
public sealed class Desaturater : Component
{
    const string Amount = "_DesatAmount";

    Material? _animateDesaturateMaterial;
    (Color Own, Color Grey)[] _colors = [];
    (ColorGradient Own, ColorGradient Grey)[] _gradients = [];
    float _lerp;
    bool _initialized;

    public IReadOnlyList<Graphic> SingleColorGraphics { get; set; } = [];

    /// These also change their material, since a picture has colours of its own.
    public IReadOnlyList<Image> SpriteImages { get; set; } = [];

    public IReadOnlyList<AdvancedImage> AdvancedImages { get; set; } = [];

    public IReadOnlyList<FlexibleImageLite> FlexibleImages { get; set; } = [];

    /// Texts whose rim fades too.
    public IReadOnlyList<Text> RimmedTexts { get; set; } = [];

    public Material DesaturatedMaterial { get; set; } = CreateMaterial();

    /// 0 for own colours, 1 for grey.
    public float Lerp
    {
        get => _lerp;
        set
        {
            if (value == _lerp) return;
            _lerp = value;
            UpdateColors();
        }
    }

    /// <summary>
    /// Starts from the present value, so a fade can turn round halfway. Each step goes through the
    /// setter, which repaints.
    /// </summary>
    public void TweenTo(float target, float duration, Action? onComplete = null) =>
        Tweens.Value(_lerp, target, duration, value => Lerp = value, this).OnComplete(onComplete);

    protected override void OnStart()
    {
        SetStartColors();
        if (_lerp > 0) UpdateColors();
    }

    static Material CreateMaterial()
    {
        var material = new Material("desaturation");
        material.SetFloat(Amount, 1);
        return material;
    }

    void SetStartColors()
    {
        if (_initialized) return;
        _initialized = true;
        // One flat list for four kinds of graphic. UpdateColors reads it by position, so both must
        // keep this order: with 2 single graphics, 1 sprite, 1 text and 1 flexible image, the
        // slots are 0-1, 2, 3 and 4-8.
        _colors =
        [
            .. SingleColorGraphics.Select(graphic => graphic.Color)
                .Concat(SpriteImages.Select(image => image.Color))
                .Concat(RimmedTexts.Select(text => text.Rim.Color))
                .Concat(FlexibleImages.SelectMany(image => image.Colors))
                .Select(color => (color, color.Desaturated())),
        ];
        _gradients = [.. AdvancedImages.Select(image =>
        {
            var grey = image.Gradient.Clone();
            grey.Desaturate();
            return (image.Gradient.Clone(), grey);
        })];
    }

    void UpdateColors()
    {
        SetStartColors();
        var slot = 0;
        foreach (var graphic in SingleColorGraphics) graphic.Color = Next();
        var material = MaterialNow();
        foreach (var image in SpriteImages) (image.Color, image.Material) = (Next(), material!);
        foreach (var text in RimmedTexts) text.Rim = text.Rim with { Color = Next() };
        // Takes five slots per image, so Colors must have held exactly five when recorded, or all
        // later images get wrong colours.
        foreach (var image in FlexibleImages) image.Colors = [Next(), Next(), Next(), Next(), Next()];
        for (var i = 0; i < AdvancedImages.Count; i++)
        {
            // The gradient is changed in place, which doesn't rebuild the mesh; the call below
            // asks for that.
            AdvancedImages[i].Gradient.Lerp(_gradients[i].Own, _gradients[i].Grey, _lerp);
            AdvancedImages[i].SetVerticesDirty();
        }

        Color Next()
        {
            var (own, grey) = _colors[slot++];
            return Color.Lerp(own, grey, _lerp);
        }
    }

    /// <summary>
    /// The ends need no copy: null at 0, the full grey material at 1. Between them one private copy
    /// carries the amount, so that DesaturatedMaterial keeps its 1.
    /// </summary>
    Material? MaterialNow()
    {
        if (_lerp <= 0) return null;
        if (_lerp >= 1) return DesaturatedMaterial;
        _animateDesaturateMaterial ??= DesaturatedMaterial.Copy();
        _animateDesaturateMaterial.SetFloat(Amount, _lerp);
        return _animateDesaturateMaterial;
    }
}
