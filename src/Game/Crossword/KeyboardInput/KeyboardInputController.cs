/*
 * Relays between the keyboard's view and the level: key events go outwards through its own events,
 * while showing, hiding and enabling go straight to the view. It shows the view on construction
 * and hides it on disposal.
 */
using KestovarWords.Framework;

namespace KestovarWords.Crossword.KeyboardInput;

public interface IKeyboardInputController : IBaseInputController
{
    event Action<char>? OnCharacterClickEvent;
    event Action? OnBackspaceClickEvent;
}

/// Hands what is typed on the screen to the level.
public sealed class KeyboardInputController : BaseController, IKeyboardInputController
{
    readonly IKeyboardInputView _view;

    public event Action<char>? OnCharacterClickEvent;
    public event Action? OnBackspaceClickEvent;

    public KeyboardInputController(IKeyboardInputView view)
    {
        _view = view;
        // Named handlers let the second action remove exactly what the first added; a fresh lambda
        // would not match.
        Listen(() => _view.OnCharacterClickEvent += OnCharacter, () => _view.OnCharacterClickEvent -= OnCharacter);
        Listen(() => _view.OnBackspaceClickEvent += OnBackspace, () => _view.OnBackspaceClickEvent -= OnBackspace);
        // A constructor can't await, so the view may still be appearing when it returns.
        _view.Show().AvoidUnobserved();
    }

    public Task Show() => _view.Show();
    public Task Hide() => _view.Hide();
    public void EnableInput(bool enabled) => _view.EnableInput(enabled);

    void OnCharacter(char letter) => OnCharacterClickEvent?.Invoke(letter);

    void OnBackspace() => OnBackspaceClickEvent?.Invoke();

    protected override void OnDispose() => _view.Hide().AvoidUnobserved();
}
