/*
 * Moves a hand along a path of scene objects, leg by leg, each tween starting the next one until
 * the hand is disabled or gets a new path.
 */
using KestovarWords.Engine;

namespace KestovarWords.Tutorials;

/// The hand that shows how to swipe, again and again.
public sealed class Pointer : Component
{
    const float Pause = 0.5f, Travel = 1;

    IReadOnlyList<SceneObject> _path = [];
    int _currentPathIndex;

    public void ShowSwipingMotion(IReadOnlyList<SceneObject> path)
    {
        _path = path;
        _currentPathIndex = 0;
        Object.SetActive(true);
        Tweens.Cancel(Transform);
        // With fewer than two points there is no leg to travel, and the hand just shows.
        if (path.Count > 1) MoveOn();
    }

    public void Hide() => Object.SetActive(false);

    protected override void OnDisable() => Tweens.Cancel(Transform);

    void MoveOn()
    {
        Transform.Position = _path[_currentPathIndex].Transform.Position;
        Tweens.Move(Transform, _path[_currentPathIndex + 1].Transform.Position, Travel).SetDelay(Pause).OnComplete(() =>
        {
            // Four points make the legs 0-1, 1-2 and 2-3; after index 2 it jumps back to 0.
            _currentPathIndex = _currentPathIndex + 2 < _path.Count ? _currentPathIndex + 1 : 0;
            MoveOn();
        });
    }
}
