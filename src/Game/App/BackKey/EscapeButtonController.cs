using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Settings;

namespace KestovarWords.App;

/// Decides what the back key does: it closes the topmost popup, or else acts as the home button. At home it leads out of
/// the game, but not without a question.
public sealed class EscapeButtonController : IDisposable
{
    readonly IPopupsManager _popupsManager;
    readonly IInputHandler _inputHandler;
    readonly ILobbyView _lobby;
    readonly IMessageBus _messageBus;

    public EscapeButtonController(IPopupsManager popupsManager, IInputHandler inputHandler, ILobbyView lobby, IMessageBus messageBus)
    {
        (_popupsManager, _inputHandler, _lobby, _messageBus) = (popupsManager, inputHandler, lobby, messageBus);
        _inputHandler.OnEscapeClickEvent += OnEscape;
    }

    public void Dispose() => _inputHandler.OnEscapeClickEvent -= OnEscape;

    void OnEscape()
    {
        _inputHandler.IsTakenByPopup = _popupsManager.OnEscapeClickEventHandler();
        if (_inputHandler.IsTakenByPopup) return;
        // One press does one thing: the screen that it leaves may bring up home at once.
        if (_lobby.IsHomeShowing) _popupsManager.Open<IQuitPopupController>().AsOverlay();
        else _messageBus.Post(new HomeButtonClickMessage());
    }
}
