/*
 * Fills shop tiles with a product. The base class chooses the button and sets price, badge,
 * picture and the sign for removed ads; the two tile kinds call it first and then write their
 * rewards. Tiles are used again for other products, so Initialize may run many times on one tile.
 * A big tile keeps its power-up icons between products and must be disabled before the next
 * Initialize, because that is what frees them.
 */
using System.Numerics;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Economy;

/// A product on the wall of the shop, with its price on the button.
public abstract class BaseShopBundle : Component
{
    const long LongestNumber = 9999;
    const float SpentAlpha = 0.4f;

    public AlphaGroup NoAds { get; set; } = null!;
    public TarvoButton BuyButton { get; set; } = null!;

    /// Takes its place on the deal of the day.
    public TarvoButton? HotBuyButton { get; set; }

    public ProductBadge Badge { get; set; } = null!;
    public Image Picture { get; set; } = null!;

    public virtual void Initialize(Action buy, ShopPurchase item, bool isAdsRemoved)
    {
        // The hot button needs both a hot deal and a tile that has one; otherwise the ordinary
        // button serves.
        var button = item.BadgeType == BadgeTypeDTO.HotDeal && HotBuyButton is { } hot ? hot : BuyButton;
        // Both buttons are switched each time, since the tile's last product may have left the
        // other one showing. Action and price go to the chosen button only.
        BuyButton.Object.SetActive(button == BuyButton);
        HotBuyButton?.Object.SetActive(button == HotBuyButton);
        button.SetAction(buy);
        button.SetText(item.ProductPrice.LocalizedPriceString);
        Badge.Show(item.BadgeType);
        // The check wants the path with its folder, while Icon takes the bare name. A picture that
        // the library lacks is replaced by the coins.
        Picture.Sprite = SpriteLibrary.Icon(SpriteLibrary.Has("icon/" + item.BundleImageReference) ? item.BundleImageReference : "coins");
        NoAds.Object.SetActive(item.RemoveAds);
        ShowNoAds(isAdsRemoved);
    }

    /// Pale, it promises what the player already has.
    public void ShowNoAds(bool isAdsRemoved) => NoAds.Alpha = isAdsRemoved ? SpentAlpha : 1;

    protected static string Cash(BalanceRewardDTO reward) => "$" + TextFormatter.CashOrCommas(reward.Quantity, LongestNumber);
}

/// One reward at a price.
public sealed class SmallBundleTileView : BaseShopBundle
{
    /// A single coin fills its square, and would look like more than a stack.
    const float CoinSize = 132;

    public Text RewardText { get; set; } = null!;

    public override void Initialize(Action buy, ShopPurchase item, bool isAdsRemoved)
    {
        base.Initialize(buy, item, isAdsRemoved);
        if (item.BundleImageReference == "coin") Picture.LayoutRect!.SizeDelta = new Vector2(CoinSize);
        // Only the first output is shown; a product without outputs gets an empty text.
        RewardText.Content = item.Outputs is [var reward, ..] ? Cash(reward) : "";
    }
}

/// Several rewards at a price, under a name.
public sealed class BigBundleTileView : BaseShopBundle
{
    /// <summary>
    /// The icons made for this tile so far. An inactive one is free to be used again.
    /// </summary>
    readonly List<PowerUpReward> _rewards = [];

    public Text TitleText { get; set; } = null!;
    public Text CurrencyText { get; set; } = null!;
    public MultiTemplateInstantiator PowerUps { get; set; } = null!;

    public override void Initialize(Action buy, ShopPurchase item, bool isAdsRemoved)
    {
        base.Initialize(buy, item, isAdsRemoved);
        // A bundle without currency would otherwise keep the amount of the tile's last product.
        CurrencyText.Content = "";
        // The largest quantity comes first: 500 coins, 1 hint and 3 reveals fill the coin text,
        // then show the 3 before the 1.
        foreach (var reward in item.Outputs.OrderByDescending(static reward => reward.Quantity))
        {
            if (reward.Type == RewardTypeDTO.Currency) CurrencyText.Content = Cash(reward);
            else ShowPowerUp(reward);
        }
        TitleText.Content = item.DisplayName;
    }

    /// <summary>
    /// Frees the icons for the next product, as ShowPowerUp takes inactive ones.
    /// </summary>
    protected override void OnDisable()
    {
        foreach (var reward in _rewards) reward.Object.SetActive(false);
    }

    void ShowPowerUp(BalanceRewardDTO reward)
    {
        // Takes the first free icon and makes a new one only when all are in use, so the list
        // grows to the largest number shown at once.
        var icon = _rewards.Find(static icon => !icon.Object.ActiveSelf);
        if (icon is null) _rewards.Add(icon = PowerUps.InstantiateOneOfMany<PowerUpReward>()!);
        icon.Object.SetActive(true);
        icon.SetState(reward, "{0}");
    }
}
