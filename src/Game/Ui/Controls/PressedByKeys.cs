using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Enter and the back key press this button whenever a click would reach it: for the only way on.
public sealed class PressedByKeys : Component
{
    /// What the back key does instead, where leaving isn't agreeing.
    public Action? Leave { get; set; }

    protected override void OnUpdate()
    {
        if (!Keyboard.EnterReleased && !Keyboard.BackReleased || !PointerInput.CanClick(Object)) return;
        if (Keyboard.BackReleased && Leave is not null) Leave();
        else PointerInput.Click(Object);
    }
}
