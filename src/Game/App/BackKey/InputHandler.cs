using KestovarWords.Engine;

namespace KestovarWords.App;

public interface IInputHandler
{
    event Action? OnEscapeClickEvent;

    /// The back key just released was meant for a popup; screens leave it alone.
    bool IsTakenByPopup { get; set; }
}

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
