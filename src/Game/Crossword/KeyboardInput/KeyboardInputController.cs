namespace KestovarWords.Crossword.KeyboardInput;

public interface IKeyboardInputController : IBaseInputController
{
    event Action<char>? OnCharacterClickEvent;
    event Action? OnBackspaceClickEvent;
}
