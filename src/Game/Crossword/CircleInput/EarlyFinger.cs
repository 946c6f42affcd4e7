using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Crossword.CircleInput;

/// Whoever is ahead of the lantern swipes from the letter on which the finger lies when it wakes, or comes to next.
public sealed class EarlyFinger : Component
{
    InputCircleView _lantern = null!;

    /// A finger came down on the lantern while it took none.
    bool _isWaiting;

    protected override void OnCreate() => _lantern = Get<InputCircleView>()!;

    protected override void OnEnable() => PointerInput.PressedOn += OnPressed;

    protected override void OnDisable()
    {
        PointerInput.PressedOn -= OnPressed;
        _isWaiting = false;
    }

    protected override void OnUpdate()
    {
        if (!_isWaiting) return;
        var hit = PointerInput.Hit;
        if (!PointerInput.IsPressed || IsCovered(hit)) _isWaiting = false;
        else if (_lantern.AcceptsInput && hit?.GetInParent<InputLetter>() is not null)
        {
            _isWaiting = false;
            PointerInput.HandPressTo(hit);
        }
    }

    void OnPressed(SceneObject? hit)
    {
        var place = _lantern.LetterContainer.InverseTransformPoint(Screen.ToWorld(PointerInput.Position));
        _isWaiting = !_lantern.AcceptsInput && !IsCovered(hit) && hit?.GetInParent<TarvoButton>() is null
            && new Vector2(place.X, place.Y).Length() < _lantern.LetterContainer.Rect.Width / 2;
    }

    /// While a level opens, its own blocker lies before the letters; whatever else opens has a canvas of its own.
    bool IsCovered(SceneObject? hit) => hit != null && hit.GetInParent<Canvas>() != Object.GetInParent<Canvas>();
}
