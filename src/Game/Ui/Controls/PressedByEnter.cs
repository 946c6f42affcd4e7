using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Enter presses this button whenever a click would reach it: for the way on from a screen, on which the back key has a way of its own.
public sealed class PressedByEnter : Component
{
    /// Some press Enter after each word: sooner it isn't meant for what has just appeared.
    const double SecondsToSee = 0.8;

    double _appearedAt;

    protected override void OnEnable() => _appearedAt = Time.Now;

    protected override void OnUpdate()
    {
        if (Keyboard.EnterReleased && Time.Now >= _appearedAt + SecondsToSee) PointerInput.Click(Object);
    }
}
