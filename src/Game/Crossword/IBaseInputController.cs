using KestovarWords.Framework;

namespace KestovarWords.Crossword;

/// The letter input of a level, whatever its style.
public interface IBaseInputController : IController
{
    /// A developer wants the whole crossword solved.
    event Action? CheatSolveEvent;

    Task Show();
    Task Hide();
    void EnableInput(bool enabled);
    void UpdateInteractableView(bool interactable);
}
