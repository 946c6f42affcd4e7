using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Comes from beside its place whenever it appears, as the knob of a switch does.
public sealed class SlidesIn : Component
{
    const float Seconds = 0.16f;

    float _home;

    /// How far to the right of its place it begins; below 0, to the left.
    public float From { get; set; }

    protected override void OnCreate() => _home = LayoutRect!.AnchoredPosition.X;

    protected override void OnEnable()
    {
        LayoutRect!.SetAnchoredPositionX(_home + From);
        Tweens.Value(_home + From, _home, Seconds, LayoutRect!.SetAnchoredPositionX, this).SetEase(Ease.OutCubic);
    }

    protected override void OnDisable() => Tweens.Cancel(this);
}
