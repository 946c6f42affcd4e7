using KestovarWords.Engine;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Ui;

/// What stands around in the valley.
public static class Scenery
{
    /// Under whatever stands on the ground.
    public static SceneObject PoolOfLight(float x, float y, float width = 360) =>
        Picture("glow-soft-round", alpha: 0.4f, name: "Pool").Sized(width, width / 6).At(x, y);

    /// A post of the garlands, from its top to its foot.
    public static SceneObject Post(float x, float top, float foot)
    {
        var post = Standing("garland-post", x, foot);
        post.LayoutRect!.SizeDelta = post.LayoutRect.SizeDelta with { Y = foot - top };
        return post;
    }
}
