/*
 * Draws one straight segment with a two-point line renderer, which OnCreate must fetch before
 * points or colour are touched. SwipeLines hides its segments and shows them again instead of
 * discarding them.
 */
using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Crossword.CircleInput;

public interface ISwipeLineBehaviour
{
    Vector3 StartPoint { get; }
    void SetDirection(Vector3 from, Vector3 to);
    void SetState(bool visible);
    void SetColor(Color color);
}

/// One straight piece of the line that follows the finger from letter to letter.
public sealed class SwipeLineBehaviour : Component, ISwipeLineBehaviour
{
    LineRenderer _line = null!;

    /// <summary>
    /// Follow in SwipeLines passes this back as the start, so only the far end moves.
    /// </summary>
    public Vector3 StartPoint => _line.GetPoint(0);

    public void SetDirection(Vector3 from, Vector3 to) => _line.SetPoints(from, to);

    public void SetState(bool visible) => Object.SetActive(visible);

    public void SetColor(Color color) => _line.Color = color;

    protected override void OnCreate()
    {
        _line = Get<LineRenderer>()!;
        _line.PointCount = 2;
    }
}
