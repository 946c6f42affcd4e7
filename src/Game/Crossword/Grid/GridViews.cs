using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Crossword;

/// The board on which the crossword lies.
public interface IGridView : IView
{
    void Init(int sizeX, int sizeY);
    void Block();
    void Unblock();
    void SetItem(IView view, int x, int y);
    void SetBorders(Borders borders);

    /// The place in the world of some squares, counted from the upper left one.
    Rect AreaOf(int x, int y, int columns, int rows);

    /// Flies the scheduled sparks and ends when all have landed.
    Task PlayProjectiles();

    void ScheduleProjectile(IView destination);
    void SetProjectileSettings(ProjectileSettings settings);
    void SetColorTheme(Color color1, Color color2);
}

public interface IBaseLetterView : IView
{
    event Action? ClickEvent;

    /// A highlighted cell is on offer for the power-up with which the player chooses a letter.
    void SetSortingOrder(int order, bool highlighted);
}

public interface IBaseLetterView<in TState> : IBaseLetterView
{
    /// Ends when the view has shown the state.
    Task UpdateState(TState state);
}

/// A cell that answers the power-up with which the player chooses a letter.
public interface IClickSpecificLetterPowerUp
{
    /// False for a cell that isn't on offer.
    bool ClickSpecificLetterPowerUp();
}
