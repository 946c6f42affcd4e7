using KestovarWords.Engine;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Ui;

/// What stands around in the valley.
public static class Scenery
{
    /// Under whatever stands on the ground.
    public static SceneObject PoolOfLight(float x, float y, float width = 360) =>
        Picture("glow-soft-round", alpha: 0.4f, name: "Pool").Sized(width, width / 6).At(x, y);

    /// As wide as the window, from its highest point down to below any window's lower edge.
    public static SceneObject Ground(float top)
    {
        const float Width = 1680, Depth = 740, PeakBelowEdge = 10;
        var ground = Group("Ground", Picture("scene-hill", "BackgroundGradient3").Fill(), Picture("scene-hill", "BackgroundGradient4", 0.5f).Fill()).Sized(Width, Depth);
        ground.LayoutRect!.Pivot = Top;
        return ground.StandingAt(720, top - PeakBelowEdge).With<SpansWindow>(it => it.MinWidth = Width);
    }

    /// A post of the garlands, from its top to its foot.
    public static SceneObject Post(float x, float top, float foot)
    {
        var post = Standing("garland-post", x, foot);
        post.LayoutRect!.SizeDelta = post.LayoutRect.SizeDelta with { Y = foot - top };
        return post;
    }
}
