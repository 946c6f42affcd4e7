using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Challenges;

/// What the lobby tells of the day's crossword. A press says which screen comes now, or none when the player stays in the lobby.
public readonly record struct PreviewData(bool New, bool Unlocked, bool GameComplete, Func<GameState?> Press);

/// The lobby's way to the crossword of the day.
public sealed class DailyChallengeButtonView : Component
{
    public TarvoButton Button { get; set; } = null!;

    public SceneObject CompletedLabel { get; set; } = null!;

    public SceneObject NewBadge { get; set; } = null!;

    /// Runs as long as a crossword waits.
    public ImageSheenDriver Sheen { get; set; } = null!;

    public void SetAction(Action action) => Button.SetAction(action);

    public void ToggleComplete(bool completed)
    {
        CompletedLabel.SetActive(completed);
        Sheen.SetActive(!completed);
    }

    public void ToggleVisibility(bool unlocked) => Object.SetActive(unlocked);

    public void ToggleNew(bool isNew) => NewBadge.SetActive(isNew);
}
