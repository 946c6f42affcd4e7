using KestovarWords.Engine;

namespace KestovarWords.Seasons;

/// Now and then a light wanders across the windows of the house: somebody is waiting there.
public sealed class PaneGleam : Component
{
    const float FirstAfter = 7, RestSeconds = 10, CrossSeconds = 1;

    /// So much later a window shines for each canvas unit that it lies further to the right or further down.
    const float SecondsPerUnit = 0.0004f;

    static readonly string[] Panes = ["house-window-dark", "house-window-now", "house-window-lit"];

    protected override void OnEnable() => this.Schedule(FirstAfter, Wander);

    protected override void OnDisable()
    {
        StopAllRoutines();
        foreach (var image in Object.GetAllInChildren<Image>(includeInactive: true)) Tweens.Cancel(image, complete: true);
    }

    void Wander()
    {
        foreach (var image in Object.GetAllInChildren<Image>())
            if (Panes.Contains(image.Object.Name))
                Cross(image);
        this.Schedule(RestSeconds, Wander);
    }

    void Cross(Image pane)
    {
        var (wall, place) = (LayoutRect!.Rect, Transform.InverseTransformPoint(pane.Transform.Position));
        var light = new Material("sheen");
        Tweens.Value(0, 1, CrossSeconds, progress => light.SetFloat("_SheenProgress", progress), pane).SetEase(Ease.InSine)
            .SetDelay((place.X - wall.Min.X + wall.YMax - place.Y) * SecondsPerUnit)
            .OnStart(() => pane.Material = light)
            .OnComplete(() => pane.Material = null);
    }
}
