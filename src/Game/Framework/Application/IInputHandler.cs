namespace KestovarWords.Framework;

public interface IInputHandler
{
    event Action? OnEscapeClickEvent;

    /// The back key just released was meant for a popup; screens leave it alone.
    bool IsTakenByPopup { get; set; }
}
