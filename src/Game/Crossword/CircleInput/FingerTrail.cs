using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Crossword.CircleInput;

/// Finds the letter that a swiping finger means: one that it reaches, turns at or stops on, but none that it only passes.
/// Hands are not exact, and on a full circle the way to one letter runs close by others.
public sealed class FingerTrail
{
    /// How near to a letter's middle it counts at once: a share of the distance at which the way between its neighbours passes it.
    const float CoreShare = 0.45f;

    const float MinCore = 30, MaxCore = 75;

    /// How far from its middle a letter counts once the finger turns or stops.
    const float MaxReach = 105;

    /// Cosine of the bend that is a turn.
    const float Turn = 0.85f;

    /// The direction is that of a rope which the finger tows: small tremors don't turn it.
    const float RopeLength = 25;

    /// A finger that doesn't move for so long has stopped.
    const float StopSeconds = 0.08f;

    float _core, _reach;

    /// Where it was seen last; none once the letters have moved away under it.
    Vector2? _finger;

    Vector2 _ropeEnd, _arrival;
    double _lastMove;
    InputLetter? _near;

    public bool Rests => Time.Now - _lastMove > StopSeconds;

    /// Adapts to how close the letters stand.
    public void Fit(float circleRadius, int letterCount)
    {
        var sin = MathF.Sin(MathF.PI / Math.Max(2, letterCount));
        // The way between two neighbours of a letter passes it at r (1 - cos 2a), which is 2 r sin² a.
        _core = Math.Clamp(CoreShare * 2 * circleRadius * sin * sin, MinCore, MaxCore);
        _reach = MathF.Min(MaxReach, circleRadius * sin);
        _near = null;
    }

    public void Begin(Vector2 finger)
    {
        _finger = _ropeEnd = finger;
        _lastMove = Time.Now;
        _near = null;
    }

    /// The window has changed: the finger will be seen next at a place to which it never swiped.
    public void Lose() => (_finger, _near) = (null, null);

    /// The letter that the finger has come to with this move, if any. It may have jumped right over it.
    public InputLetter? MoveTo(Vector2 finger, List<InputLetter> letters, InputLetter last)
    {
        if (_finger is not { } from)
        {
            Begin(finger);
            return null;
        }
        (_finger, _lastMove) = (finger, Time.Now);
        var rope = finger - _ropeEnd;
        if (rope.Length() > RopeLength) _ropeEnd = finger - Vector2.Normalize(rope) * RopeLength;
        var direction = rope == Vector2.Zero ? rope : Vector2.Normalize(rope);
        foreach (var letter in letters)
        {
            if (letter == last) continue;
            var isNear = Vector2.Distance(letter.Place, finger) < _reach;
            if (DistanceToWay(letter.Place, from, finger) < _core || _near == letter && Vector2.Dot(direction, _arrival) < Turn)
            {
                _near = null;
                return letter;
            }
            if (_near == letter && !isNear) _near = null;
            else if (_near is null && isNear) (_near, _arrival) = (letter, direction);
        }
        return null;
    }

    /// The letter on which the finger has stopped, if any.
    public InputLetter? Stop()
    {
        var letter = _near;
        _near = null;
        return letter;
    }

    static float DistanceToWay(Vector2 point, Vector2 from, Vector2 to)
    {
        var way = to - from;
        var length = way.LengthSquared();
        var nearest = length > 0 ? Math.Clamp(Vector2.Dot(point - from, way) / length, 0, 1) : 0;
        return Vector2.Distance(point, from + way * nearest);
    }
}
