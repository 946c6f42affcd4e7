using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Makes a part as wide as the window, however far that reaches beside the canvas.
public sealed class SpansWindow : Component
{
    /// Drawings end softly: the last pixels lie outside.
    const float SoftEdges = 16;

    /// A part that reaches beside the canvas anyway keeps this width in narrow windows.
    public float MinWidth { get; set; }

    protected override void OnEnable()
    {
        Screen.ResolutionChanged += Fit;
        Fit();
    }

    protected override void OnDisable() => Screen.ResolutionChanged -= Fit;

    void Fit() => LayoutRect!.SetWidth(Math.Max(MinWidth, Screen.VisibleSize.X + SoftEdges));
}
