using KestovarWords.Framework;

namespace KestovarWords.Crossword;

/// The letter input of a level, whatever its style.
public interface IBaseInputController : IController
{
    Task Show();
    Task Hide();
    void EnableInput(bool enabled);
}
