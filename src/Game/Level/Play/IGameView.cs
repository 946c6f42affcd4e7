using KestovarWords.Data;
using KestovarWords.Framework;

namespace KestovarWords.Level;

/// The level's screen as a whole.
public interface IGameView : IView
{
    /// World x of the edges between which the crossword of a season level has to fit.
    float LeftBorderPos { get; }

    float RightBorderPos { get; }

    /// The same edges for the taller board of a daily challenge.
    float LeftDailyChallengeBorderPos { get; }

    float RightDailyChallengeBorderPos { get; }

    /// The window has another shape: what lies between the borders has to fit again.
    event Action? Resized;

    Task Show();
    Task Hide();

    /// Brings out the letter input of the player's style.
    void SetupGameType(GameInputType type);

    /// Swallows touches outside the crossword.
    void ToggleClickBlocker(bool on);

    void AnimateFadeIn(float delay, float duration);

    /// Announces a new streak; ends when the ribbon has been read.
    Task AnimateStreakChangeAsync(string text, int streak);
}
