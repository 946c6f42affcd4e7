using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Seasons;

/// The landscape of one season with what drifts through its air.
public sealed class SeasonBackground : Component
{
    /// Where the artist has drawn the horizon, and the edges of the landscape around it: all counted from the canvas's upper edge.
    public const float Horizon = 1200;

    const float UpperEdge = -400, LowerEdge = 2960;

    /// What the top bar covers of the sky in front of a season's last window.
    const float TopBar = 164;

    /// The part of the picture that lies below the horizon.
    public const float HorizonShare = (LowerEdge - Horizon) / (LowerEdge - UpperEdge);

    /// How far the mist drifts to each side, and how long it takes from one to the other.
    const float MistWay = 360, MistSeconds = 24;

    Tween? _fade, _drift;

    public AlphaGroup CanvasGroup { get; set; } = null!;
    public Image Landscape { get; set; } = null!;

    /// Fades what moves in the air.
    public AlphaGroup Air { get; set; } = null!;

    public LayoutRect Mist { get; set; } = null!;
    public ParticleSystem Particles { get; set; } = null!;

    /// Particles in sight at a time over a canvas of the usual size.
    public int ParticleCount { get; set; }

    /// How much larger than drawn a landscape has to be, so that no screen's horizon ever brings its edge into sight.
    public static float ScaleToCover(Vector2 visible)
    {
        var (top, bottom) = ((Screen.CanvasSize.Y - visible.Y) / 2, (Screen.CanvasSize.Y + visible.Y) / 2);
        var above = ((float)Seasons.Horizon.LastWindow - TopBar - top) / (Horizon - UpperEdge);
        var below = (bottom - (float)Seasons.Horizon.Level) / (LowerEdge - Horizon);
        return new[] { 1, above, below, visible.X / SpriteLibrary.Landscape("harbour").Size.X }.Max();
    }

    public void Show()
    {
        _fade?.Cancel();
        ShowWhole();
    }

    /// What lies behind the picture will be seen as soon as it fades.
    public void LetThrough() => Landscape.Material = null;

    public void Hide()
    {
        _fade?.Cancel();
        Object.SetActive(false);
        Landscape.Sprite!.Release();
    }

    /// Appears over whatever is shown.
    public void PlayFadeIn(float duration, Action? onComplete)
    {
        Show();
        Transform.SetAsLastSibling();
        LetThrough();
        CanvasGroup.Alpha = 0;
        _fade = Tweens.Alpha(CanvasGroup, 1, duration).OnComplete(() =>
        {
            ShowWhole();
            onComplete?.Invoke();
        });
    }

    /// The picture itself stays until the next one covers it: the night behind both never shines through.
    public void PlayFadeOut(float duration)
    {
        Show();
        _fade = Tweens.Alpha(Air, 0, duration).OnComplete(Hide);
    }

    protected override void OnEnable()
    {
        Fit();
        Particles.Play();
        _drift = Tweens.Value(-MistWay, MistWay, MistSeconds, Drift, this).SetEase(Ease.InOutSine).SetLoops(-1, pingPong: true);
    }

    protected override void OnDisable() => _drift?.Cancel();

    protected override void OnSizeChanged() => Fit();

    void Drift(float x)
    {
        if (Time.IsDriftFrame) Mist.SetAnchoredPositionX(x);
    }

    void ShowWhole()
    {
        (CanvasGroup.Alpha, Air.Alpha) = (1, 1);
        // What covers everything needn't be mixed with what lies behind.
        Landscape.Material = Material.Opaque;
        Object.SetActive(true);
    }

    void Fit()
    {
        var visible = LayoutRect!.Size;
        Landscape.LayoutRect!.SizeDelta = Landscape.Sprite!.Size * ScaleToCover(visible);
        Particles.Spread = visible * 0.6f;
        Particles.Burst = (int)(ParticleCount * visible.X * visible.Y / (Screen.CanvasSize.X * Screen.CanvasSize.Y));
        Particles.Rate = Particles.Burst / ((Particles.StartLifetime.Min + Particles.StartLifetime.Max) / 2);
    }
}
