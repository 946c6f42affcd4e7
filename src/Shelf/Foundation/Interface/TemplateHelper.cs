using KestovarWords.Engine;

namespace KestovarWords;

/// Puts one object into another.
public static class TemplateHelper
{
    public static void SetParent(SceneObject child, SceneObject parent) => child.Transform.SetParent(parent.Transform, keepWorld: false);

    public static void FitChildSize(LayoutRect child, LayoutRect parent, bool fitHeight, bool fitWidth)
    {
        if (fitHeight || fitWidth) child.FitDimensions(parent.GetDimensions(), fitHeight, fitWidth, zeroPosition: false);
    }
}

/// Removes its object some seconds after its first frame.
public sealed class AutoDestroy : Component
{
    public int DestroyTime { get; set; }

    protected override void OnStart() => this.Schedule(DestroyTime, () => EngineObject.Destroy(Object));
}
