/*
 * Counts the time since the pointer last moved or pressed, and swings the lantern by a sine once
 * that exceeds three seconds. The strength of the swing grows and fades instead of switching, so
 * that the angle doesn't jump.
 */
using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Crossword.CircleInput;

/// Lets the lantern swing on its cord while the player thinks; a hand that comes near stills it.
public sealed class LanternSway : Component
{
    const float Degrees = 2, Period = 4, IdleSeconds = 3, StartSeconds = 2, StillSeconds = 0.15f;

    Vector2 _pointer;
    float _idle, _strength, _time;

    protected override void OnUpdate()
    {
        _idle = PointerInput.IsPressed || PointerInput.Position != _pointer ? 0 : _idle + Time.Delta;
        _pointer = PointerInput.Position;
        var before = _strength;
        _strength = Math.Clamp(_strength + (_idle > IdleSeconds ? Time.Delta / StartSeconds : -Time.Delta / StillSeconds), 0, 1);
        // The frame in which the strength reaches 0 still goes on, to write an angle of 0.
        if (_strength == 0 && before == 0)
        {
            _time = 0;
            return;
        }
        _time += Time.Delta;
        if (_idle > IdleSeconds && !Time.IsDriftFrame) return;
        Transform.LocalEulerAngles = new Vector3(0, 0, Degrees * _strength * MathF.Sin(MathF.Tau * _time / Period));
    }
}
