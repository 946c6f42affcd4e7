/*
 * Swings a scene object round with a looping clip; the angle runs from 0 to -360 degrees, so each
 * loop's end meets its start without a jump.
 */
using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

public static class TurningRays
{
    const float TurnSeconds = 45;

    /// Lets rays of light wheel slowly around their middle.
    public static SceneObject Turning(this SceneObject rays)
    {
        var turn = new AnimationClip("Turn", TurnSeconds, loops: true)
            .Move(angle =>
            {
                // A skipped frame costs nothing, since the clip gives the whole angle, not a step.
                if (Time.IsDriftFrame) rays.Transform.LocalEulerAngles = new Vector3(0, 0, angle);
            }, 0, -360, Ease.Linear);
        rays.Add<ClipPlayer>(player => player.Add(turn).PlaysAutomatically = true);
        return rays;
    }
}
