using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Makes a part as wide as the window, however far that reaches beside the canvas.
public sealed class SpansWindow : Component
{
    protected override void OnEnable()
    {
        Screen.ResolutionChanged += Fit;
        Fit();
    }

    protected override void OnDisable() => Screen.ResolutionChanged -= Fit;

    void Fit() => LayoutRect!.SetWidth(Screen.VisibleSize.X);
}
