/*
 * Lays out the shop screen: a house front with a header, a scrolling window of shelves on it, and
 * a street before it. Build hands the header, the tiles' instantiator, the scroll view and a
 * hidden pool to ShopView, which fills them later. Garlands and stalls go through Beside, which
 * shows them only when the window has room. All positions count in a canvas of 1440 by 2560 around
 * the window's middle.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;
using static KestovarWords.Ui.Scenery;

namespace KestovarWords.Economy;

/// A house with goods on its wall. In wide windows it stands between the stalls of an evening market.
public sealed class ShopTemplate : Template
{
    const float Width = 1440, Height = 2560;

    /// From here on the stalls beside the canvas are seen.
    const float WideWindow = 2400;

    /// <summary>
    /// The shelves must stay within the wall: they begin 40 below its top and end 60 above its
    /// bottom. Their window is thus 1810 high, with its middle at 1385.
    /// </summary>
    const float WallTop = 440, WallBottom = 2350, ShelvesTop = 480, ShelvesBottom = 2290;

    /// The ground is lower at the window's edges.
    const float GroundMiddle = 2310;

    protected override SceneObject Build()
    {
        // Begins with no height and grows with its tiles, which gives the scroll view its length.
        // The two keys are the names by which ShopView asks for a tile.
        var shelves = Group("Shelves").Sized(1124, 0)
            .With<FlowGroup>(flow => (flow.Spacing, flow.Padding, flow.FitsHeight) = (new Vector2(34, 48), new Vector4(0, 48, 0, 88), true))
            .With<MultiTemplateInstantiator>(it => it.TemplateDictionary = new TemplateDictionary
            {
                TemplateElements = [new(ShopView.BigTile, new BigShopTileTemplate()), new(ShopView.SmallTile, new SmallShopTileTemplate())],
            });
        shelves.Pin(Top);
        var window = Group("Window", shelves).Sized(1220, ShelvesBottom - ShelvesTop).At(Width / 2, (ShelvesTop + ShelvesBottom) / 2)
            .With<HitArea>().With<RectMask>().With<ScrollView>(scroll => scroll.Content = shelves.LayoutRect);
        var front = Part("front", 1220, WallBottom - WallTop, text: "", called: "House").At(Width / 2, (WallTop + WallBottom) / 2);
        var header = front.GetInChildren<Text>(includeInactive: true)!;
        header.Object.Sized(800, 120).Pin(Top, down: -86);
        var pool = Group("Pool").Hidden();

        var canvas = Group("Canvas", front, window).Sized(Width, Height).Pin(Middle);
        var street = Group("Street", Ground(GroundMiddle - 10), PoolOfLight(720, 2400, 1280), Standing("cat", 1030, 2400)).Sized(Width, Height).Pin(Middle);
        return Group("Shop", Beside("Garlands", Garlands(eaves: 630, height: 530, foot: GroundMiddle + 30)), canvas, street, Stalls(), pool).Fill().With<AlphaGroup>().With<ShopView>(view =>
            {
                (view.HeaderText, view.Pool) = (header, pool.Transform);
                (view.Tiles, view.ScrollView) = (shelves.Get<MultiTemplateInstantiator>()!, window.Get<ScrollView>()!);
            })
            .With<ShopInstaller>()
            .Hidden();
    }

    /// <summary>
    /// Both stalls stand 480 outside the canvas, at -480 and at 1440 + 480 = 1920. A window 2400
    /// wide reaches just to their middles.
    /// </summary>
    static SceneObject Stalls() => Beside("Stalls",
    [
        PoolOfLight(-480, 2372, 1100), Standing("stall-lamps", -480, 2372, 1.16f),
        PoolOfLight(1920, 2372, 1100), Standing("stall-fruit", 1920, 2372, 1.16f),
    ]);

    static SceneObject Beside(string name, IEnumerable<SceneObject> parts)
    {
        var group = Group(name, [.. parts]).Sized(Width, Height).Pin(Middle);
        // The children are switched, not the group, which carries the component that watches the
        // width.
        return group.With<ShownWithRoom>(room => (room.Parts, room.Width) = ([.. group.Transform.Children.Select(static part => part.Object)], WideWindow));
    }
}
