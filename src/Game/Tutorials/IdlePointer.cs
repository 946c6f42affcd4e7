using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Tutorials;

/// The hand that shows a hesitating player where to tap. It comes from where it covers neither the text nor the window's edge.
public sealed class IdlePointer : Component
{
    const float Length = 290, Scale = 1.1f, Lean = 16;

    /// What is larger than a button is touched in its middle.
    const float LargestButton = 500;

    /// Its fingertip touches a button a little inside its edge.
    const float Inside = 20;

    public void PointAt(Rect target, Rect window, bool isTextAbove)
    {
        var isLeft = target.Center.X <= window.Center.X;
        var (tip, angle, isMirrored) = (target.Center, 0f, !isLeft);
        if (target.Height < LargestButton)
        {
            var side = new Vector2(isLeft ? target.XMax - Inside : target.XMin + Inside, target.Center.Y);
            if (isTextAbove && target.YMin - window.YMin > Length)
                (tip, angle) = target.Width < LargestButton ? (side with { Y = target.YMin + Inside }, isLeft ? Lean : -Lean) : (tip with { Y = target.YMin + Inside }, 0);
            else if (!isTextAbove && window.YMax - target.YMax > Length) (tip, angle) = (tip with { Y = target.YMax - Inside }, 180);
            // The broad side of the hand hangs down, where there is more room below the top bar.
            else (tip, angle, isMirrored) = (side - new Vector2(0, Inside), isLeft ? 90 : -90, isLeft);
        }
        Transform.LocalPosition = new Vector3(tip, 0);
        Transform.LocalEulerAngles = new Vector3(0, 0, angle);
        Transform.LocalScale = new Vector3(isMirrored ? -Scale : Scale, Scale, 1);
    }
}
