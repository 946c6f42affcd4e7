/*
 * Opens the quit popup when escape is pressed at home, from the constructor's subscription until
 * Dispose ends it.
 */
using KestovarWords.App;
using KestovarWords.Framework;
using KestovarWords.Home;

namespace KestovarWords.Settings;

/// At home the back key leads out of the game, but not without a question.
public sealed class QuitQuestion : IDisposable
{
    readonly IInputHandler _inputHandler;
    readonly ILobbyView _lobby;
    readonly IPopupsManager _popupsManager;

    public QuitQuestion(IInputHandler inputHandler, ILobbyView lobby, IPopupsManager popupsManager)
    {
        (_inputHandler, _lobby, _popupsManager) = (inputHandler, lobby, popupsManager);
        _inputHandler.OnEscapeClickEvent += OnEscape;
    }

    public void Dispose() => _inputHandler.OnEscapeClickEvent -= OnEscape;

    void OnEscape()
    {
        // A popup that has taken the key goes first, and away from the home screen the key does
        // nothing here.
        if (!_inputHandler.IsTakenByPopup && _lobby.IsHomeShowing) _popupsManager.Open<IQuitPopupController>().AsOverlay();
    }
}
