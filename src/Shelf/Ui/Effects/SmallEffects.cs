using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Multiplies the colours of everything below its object, and can give them back.
public sealed class TintGroup : Component
{
    List<(Graphic Graphic, Color BaseColor, Color RimColor)>? _tintables;
    Color _tint = new(0.5f, 0.5f, 0.5f);

    public void Tint()
    {
        foreach (var (graphic, color, rim) in _tintables ??= Record())
            if (!graphic.IsDestroyed)
                Paint(graphic, color * _tint, rim * _tint);
    }

    public void SetTintColorAndApply(Color tint)
    {
        _tint = tint;
        Tint();
    }

    public void UnTint()
    {
        foreach (var (graphic, color, rim) in _tintables ?? [])
            if (!graphic.IsDestroyed)
                Paint(graphic, color, rim);
    }

    public void TweenTint(Color final, float seconds, Action? onComplete = null)
    {
        var start = _tint;
        _tint = final;
        Tweens.Color(start, final, seconds, SetTintColorAndApply, this).OnComplete(onComplete);
    }

    List<(Graphic, Color, Color)> Record() =>
        [.. Object.GetAllInChildren<Graphic>(includeInactive: true).Select(graphic => (graphic, graphic.Color, (graphic as Text)?.Rim.Color ?? Color.White))];

    static void Paint(Graphic graphic, Color color, Color rim)
    {
        graphic.Color = color;
        if (graphic is Text text) text.Rim = text.Rim with { Color = rim };
    }
}

/// Lets a band of light run over the image on its object again and again.
public sealed class ScrollingShine : Component
{
    public float PhaseInSeconds { get; set; } = 4;

    /// So that several of them don't run in step.
    public bool RandomTimeOffset { get; set; } = true;

    public float TimeOffset { get; set; }

    public float SpeedInPixelsPerSec { get; set; } = 800;

    public float ShineWidthInPixels { get; set; } = 100;

    public float XSkewPerY { get; set; } = -1;

    public float Intensity { get; set; } = 0.16f;

    /// One that is given is used as it is, and belongs to whoever gave it.
    public Material? Material { get; set; }

    public void UpdateMaterial()
    {
        if (Material is null) Get<Image>()!.Material = Material = new Material("scrolling-shine");
        Material.SetFloat("_Phase", PhaseInSeconds);
        Material.SetFloat("_TimeOffset", RandomTimeOffset ? System.Random.Shared.NextSingle() * PhaseInSeconds : TimeOffset);
        Material.SetFloat("_Speed", SpeedInPixelsPerSec);
        Material.SetFloat("_Width", ShineWidthInPixels);
        Material.SetFloat("_Skew", XSkewPerY);
        Material.SetFloat("_Intensity", Intensity);
    }

    protected override void OnStart() => UpdateMaterial();
}

/// Lets all pictures with a sheen shine in step.
public sealed class GlobalSheenDriver : Component
{
    public float SheenProgress { get; set; }

    protected override void OnUpdate() => ShaderGlobals.SetFloat("_GlobalSheenProgress", SheenProgress);
}

/// Shows an image only while it has a picture.
public sealed class SpriteSwapper : Component
{
    public Image Image { get; set; } = null!;

    public void SetSprite(Sprite? sprite) => Image.SetSpriteHideIfNull(sprite);
}
