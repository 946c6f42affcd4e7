using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Lets a band of light run across one image again and again, to say that something waits there.
public sealed class ImageSheenDriver : Component
{
    const string SheenProgress = "_SheenProgress";

    Material? _sheenedMaterialInstance;
    Tween? _tween;

    public Material SheenedMaterial { get; set; } = new("sheen");

    /// Unless set, the image on the same object.
    public Image? SheenableImage { get; set; }

    /// Length of one run.
    public float SheenSeconds { get; set; } = 1.5f;

    public Ease Easing { get; set; } = Ease.OutQuad;

    /// Off, the image looks as it does without the component.
    public void SetActive(bool active)
    {
        var image = SheenableImage ??= Get<Image>()!;
        _tween?.Cancel();
        _tween = null;
        if (!active)
        {
            image.Material = null;
            return;
        }
        var material = _sheenedMaterialInstance ??= SheenedMaterial.Copy();
        material.SetFloat(SheenProgress, 0);
        image.Material = material;
        _tween = Tweens.Value(0, 1, SheenSeconds, progress => material.SetFloat(SheenProgress, progress), this).SetEase(Easing).SetLoops(-1);
    }
}
