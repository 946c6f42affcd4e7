using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Enter and the back key press this button whenever a click would reach it: for the only way on.
public sealed class PressedByKeys : Component
{
    static readonly PointerEvent Keystroke = new();

    readonly List<Layered> _hits = [];

    protected override void OnUpdate()
    {
        if (!PointerInput.Enabled || !Keyboard.EnterReleased && !Keyboard.BackReleased) return;
        PointerInput.FindHits(Screen.FromWorld(Transform.Position), _hits);
        if (_hits.Count > 0 && PointerInput.FindHandler<IPointerClick>(_hits[0].Object) == Object)
            PointerInput.Send<IPointerClick>(Object, Keystroke, static (button, press) => button.OnPointerClick(press));
    }
}
