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
        // The drawing gets as dark as this, and ends above the lower edge of tall windows.
        const float Below = 700, Darkness = 0.584f;
        var deep = Group("Deep",
            Plain(it => Looks.Paint(it, "BackgroundGradient3")), Plain(it => Looks.Paint(it, "BackgroundGradient4", 0.5f)), Plain(it => it.Color = Color.Black.WithAlpha(Darkness)))
            .Fill(top: Depth - 1, bottom: -Below);
        var ground = Group("Ground", deep, Picture("scene-hill", "BackgroundGradient3").Fill(), Picture("scene-hill", "BackgroundGradient4", 0.5f).Fill()).Sized(Width, Depth);
        ground.LayoutRect!.Pivot = Top;
        return ground.StandingAt(720, top - PeakBelowEdge).With<SpansWindow>(it => it.MinWidth = Width);

        static SceneObject Plain(Action<Image> paint) => SceneObject.WithRect("Plain").Fill().With(paint);
    }

    /// A quay before the water, from its edge down to below any window's lower edge, as wide as the widest window. Its middle lies in the middle of its object.
    public static SceneObject Quay()
    {
        const float Width = 1440, Depth = 836;
        const int TilesBeside = 3;
        var deep = Area("Deep", "TopBar").Sized((2 * TilesBeside + 1) * Width, Screen.CanvasSize.Y);
        deep.LayoutRect!.Pivot = Top;
        return Group("Quay", [deep.StandingAt(0, Depth), .. Enumerable.Range(-TilesBeside, 2 * TilesBeside + 1).Select(static i => Standing("quay", i * Width, 0))]);
    }

    /// Lanterns on both sides of a house: from its eaves to a post, and on from post to post to the edges of the widest window.
    public static IEnumerable<SceneObject> Garlands(float eaves, float height, float foot)
    {
        const float Span = 960, Fall = 130;
        const int Spans = 4;
        for (var i = 0; i < Spans; i++)
            foreach (var side in (int[])[-1, 1])
            {
                var (x, y) = (720 + side * (eaves + i * Span), height + i * Fall);
                yield return Standing("garland", x, y, flipped: side < 0);
                if (i > 0) yield return Post(x, y, foot);
            }
    }

    /// Holds garlands and cords at the given height, and stands on its foot.
    public static SceneObject Post(float x, float height, float foot)
    {
        const float Rise = 18;
        var post = Standing("garland-post", x, foot);
        post.LayoutRect!.SizeDelta = post.LayoutRect.SizeDelta with { Y = foot - height + Rise };
        return post;
    }
}
