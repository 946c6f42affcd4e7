namespace KestovarWords.Ui;

/// A clock that says what it counts down to.
public sealed class ClockWithInfoText : AnimatedClock
{
    public TarvoTextMesh Label { get; set; } = null!;

    public void SetLabel(string text) => Label.Content = text;
}
