using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Enlarges its object on screens wider than most.
public sealed class ScreenRatioModifier : Component
{
    const float UsualRatio = 1.6f;

    public float InitialScaleValue { get; set; } = 1;

    protected override void OnCreate()
    {
        var ratio = (float)Screen.Width / Screen.Height / UsualRatio;
        if (ratio > 1) Transform.LocalScale = new Vector3(ratio * InitialScaleValue, ratio * InitialScaleValue, 1);
    }
}

/// Gives the collider the size of the object's rectangle.
public sealed class BoxColliderScaler : Component
{
    protected override void OnCreate() => Get<BoxCollider>()!.Size = LayoutRect!.Rect.Size;
}

/// How long a touch has to last to count as a long one.
public sealed class LongTouchDetector : Component
{
    public float HoldTime { get; set; } = 1.5f;
}
