/*
 * Raises OnEscapeClickEvent when the back key is released, clearing IsTakenByPopup first so that
 * no earlier press's answer lingers.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.App;

/// Listens for the back key.
public sealed class InputHandler : Component, IInputHandler
{
    public event Action? OnEscapeClickEvent;

    public bool IsTakenByPopup { get; set; }

    protected override void OnUpdate()
    {
        if (!Keyboard.BackReleased) return;
        IsTakenByPopup = false;
        OnEscapeClickEvent?.Invoke();
    }
}
