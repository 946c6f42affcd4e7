/*
 * Sets one scale for all axes from the window's aspect ratio, when enabled and at each change of
 * resolution.
 */
using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// Makes a thing smaller in narrow windows.
public sealed class ScaleToFitScreen : Component
{
    public float MinScale { get; set; } = 0.5f;

    public float MaxScale { get; set; } = 1;

    public float MinAspectRatio { get; set; } = 0.462f;

    public float MaxAspectRatio { get; set; } = 0.75f;

    public void AdjustScale()
    {
        // Share of the way between the two ratios, which must differ: 0.606 gives 0.5 and so a
        // scale of 0.75.
        var width = ((float)Screen.Width / Screen.Height - MinAspectRatio) / (MaxAspectRatio - MinAspectRatio);
        Transform.LocalScale = new Vector3(MinScale + (MaxScale - MinScale) * Math.Clamp(width, 0, 1));
    }

    protected override void OnEnable()
    {
        Screen.ResolutionChanged += AdjustScale;
        AdjustScale();
    }

    protected override void OnDisable() => Screen.ResolutionChanged -= AdjustScale;
}
