using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Home;

/// Starts the next level and names it.
public sealed class JourneyPlayButtonView : Component
{
    public TarvoButton Button { get; set; } = null!;

    public void SetAction(Action action) => Button.SetAction(action);

    public void SetState(int level) => Button.SetText($"Level {level}");
}
