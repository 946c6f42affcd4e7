/*
 * Builds the two kinds of shop tile from fixed positions: a small one for a single reward and a
 * big one for a bundle. Each Build creates the parts, puts them into the tile and then hands them
 * to the tile's view component. The texts start empty, because the view writes name, price and
 * rewards when its Initialize gets a product. A part that the view is not given here can't be
 * changed by it later.
 */
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Economy;

/// What all tiles are put together from.
static class ShopTileParts
{
    /// <summary>
    /// Relies on the button having a text. The templates create it with an empty one, which the
    /// price replaces in Initialize.
    /// </summary>
    public static TarvoButton BuyButton(SceneObject button, float letters)
    {
        var buy = button.AsButton("BuyProduct").Get<TarvoButton>()!;
        (buy.Text!.FontSize, buy.Text.MaxSize) = (letters, letters);
        return buy;
    }

    /// The picture alone would be a riddle.
    public static AlphaGroup NoAds(SceneObject tile, SceneObject icon, SceneObject words) => Group("NoAds", icon, words).Fill().Under(tile).Add<AlphaGroup>();
}

/// A third of a shelf: a picture, the coins and their price.
public sealed class SmallShopTileTemplate : Template
{
    /// <summary>
    /// Three of these widths make 1056, which leaves 68 of a big tile's 1124, enough for two gaps
    /// of 34.
    /// </summary>
    const float Width = 352, Height = 398;

    protected override SceneObject Build()
    {
        var tile = Part("reward-shut", Width, Height, called: "SmallTile");
        // Positions are the centres of the parts, counted from the upper left corner with y
        // running down. x = 176 is half of the width, so picture, reward, button and badge form
        // one centred column.
        var picture = Icon("coins", 156, "Picture").At(176, 116);
        var reward = Label("", 64, name: "Reward").Sized(320, 88).At(176, 236);
        var button = Part("button-leaf", 304, 92, text: "", called: "Buy").At(176, 328);
        var badge = ProductBadge.Build(62, 34).At(176, 2);
        tile.Holding(picture, reward, button, badge);
        // HotBuyButton stays null here, so a deal of the day uses the ordinary button on a small
        // tile.
        return tile.With<SmallBundleTileView>(view =>
        {
            (view.Picture, view.RewardText, view.Badge) = (picture.Get<Image>()!, reward.Get<Text>()!, badge.Get<ProductBadge>()!);
            view.BuyButton = ShopTileParts.BuyButton(button, 50);
            // The group puts itself under the tile, so it is missing from the parts given to
            // Holding.
            view.NoAds = ShopTileParts.NoAds(tile, Icon("no-ads", 72).At(300, 60), Label(TextSet.NoAds, 28, "SoftInk").Sized(104, 40).At(298, 114));
        });
    }
}

/// A whole shelf: what a bundle holds, before rays of light.
public sealed class BigShopTileTemplate : Template
{
    const float Width = 1124, Height = 356;

    protected override SceneObject Build()
    {
        var rays = Picture("reward-rays");
        // Scales both sides by one factor until the rays are exactly as high as the tile: a
        // picture 712 high would be halved in width and height.
        rays.LayoutRect!.SizeDelta *= Height / rays.LayoutRect.SizeDelta.Y;
        var tile = Part("reward-shut", Width, Height, called: "BigTile").Holding(rays.Pin(TopLeft));
        var picture = Icon("chest", 264, "Picture").At(190, 178);
        var title = Label("", 52, "SoftInk", name: "Title", alignment: TextAlignment.Left).Sized(560, 72).At(652, 64);
        var coin = Icon("coin", 92).At(418, 154);
        var coins = Label("", 96, name: "Coins", alignment: TextAlignment.Left).Sized(440, 130).At(700, 154);
        // Four icons of 88 with three gaps of 34 take 454 of the 480; a fifth would need 576.
        var powerUps = Group("PowerUps").Sized(480, 96).At(608, 272)
            .With<HorizontalGroup>(row => (row.Spacing, row.Alignment) = (34, Left))
            .With<MultiTemplateInstantiator>(it => it.TemplateToInstantiate = new TemplateOf(PowerUp));
        var button = Part("button-leaf", 296, 112, text: "", called: "Buy").At(928, 252);
        // Lies exactly over the ordinary button. That works because Initialize switches on just
        // one of the two.
        var hotButton = Part("button-lamp", 296, 112, text: "", called: "Buy").At(928, 252);
        var badge = ProductBadge.Build(66, 36).At(186, 4);
        tile.Holding(picture, title, coin, coins, powerUps, button, hotButton, badge);
        return tile.With<BigBundleTileView>(view =>
        {
            (view.Picture, view.TitleText, view.CurrencyText) = (picture.Get<Image>()!, title.Get<Text>()!, coins.Get<Text>()!);
            (view.PowerUps, view.Badge) = (powerUps.Get<MultiTemplateInstantiator>()!, badge.Get<ProductBadge>()!);
            (view.BuyButton, view.HotBuyButton) = (ShopTileParts.BuyButton(button, 56), ShopTileParts.BuyButton(hotButton, 56));
            view.NoAds = ShopTileParts.NoAds(tile, Icon("no-ads", 92).At(1032, 68), Label(TextSet.NoAds, 52, "SoftInk", alignment: TextAlignment.Right).Sized(240, 72).At(850, 64));
        });
    }

    /// An icon with its number on the upper right corner.
    static SceneObject PowerUp()
    {
        var icon = Icon("reveal-one", 88, "Icon").Pin(Middle);
        // The centre is 6 from the icon's right edge and 8 below its top, so the badge sticks out
        // by 24 to the right and 17 above. In the row's gap of 34 that leaves 10 before the next
        // icon.
        var number = Part("badge", 60, 50, text: "", called: "Number").At(82, 8);
        // The search includes inactive objects, so the text is found even while it is switched
        // off.
        var quantity = number.GetInChildren<Text>(includeInactive: true)!;
        (quantity.FontSize, quantity.MaxSize) = (30, 30);
        return Group("PowerUp", icon, number).Sized(88, 88).With<PowerUpReward>(reward =>
            (reward.Icon, reward.QuantityText, reward.References) = (icon.Get<Image>()!, quantity, RewardLook.Pictures));
    }
}
