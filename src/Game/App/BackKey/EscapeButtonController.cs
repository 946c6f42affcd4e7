using KestovarWords.Framework;

namespace KestovarWords.App;

/// Decides what the back key does: it closes the topmost popup, or else acts as the home button.
public sealed class EscapeButtonController : IDisposable
{
    readonly IPopupsManager _popupsManager;
    readonly IInputHandler _inputHandler;

    public EscapeButtonController(IPopupsManager popupsManager, IInputHandler inputHandler)
    {
        (_popupsManager, _inputHandler) = (popupsManager, inputHandler);
        _inputHandler.OnEscapeClickEvent += OnEscape;
    }

    public void Dispose() => _inputHandler.OnEscapeClickEvent -= OnEscape;

    void OnEscape()
    {
        _inputHandler.IsTakenByPopup = _popupsManager.OnEscapeClickEventHandler();
        if (!_inputHandler.IsTakenByPopup) DomainEventRegistrar.ApplicationEventsPublisher?.PublishUpdate(new HomeButtonClickEvent());
    }
}
