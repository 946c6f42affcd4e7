/*
 * Shows the shop's products as tiles and reports the product reference of a pressed button through
 * an event. SetPurchases first sends all tiles to the pool and then takes one for each product, in
 * their order. TakeTile prefers a waiting tile of the right kind and makes a new one only if there
 * is none. Whether a tile is active tells whether it is taken.
 */
using System.Numerics;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Economy;

public interface IShopView : IView, ICoordinatedView
{
    /// With the key of the product.
    event Action<string>? PurchaseButtonClickedEvent;

    void SetPurchases(List<ShopPurchase> items, bool isAdsRemoved);

    /// From the first product on.
    void ShowNonScrollingView();

    /// The ads are gone: no product promises that any more.
    void HideRemoveAdsFromPurchases();
}

/// All visits share this view and its tiles.
public sealed class ShopView : FadingScreenView, IShopView
{
    /// <summary>
    /// The keys by which Tiles finds the template for a new tile.
    /// </summary>
    public const string BigTile = "BigBundleShopTile", SmallTile = "SmallBundleShopTile";

    /// <summary>
    /// Every tile made so far, whether on show or waiting in the pool.
    /// </summary>
    readonly List<BaseShopBundle> _tiles = [];

    public event Action<string>? PurchaseButtonClickedEvent;

    public Text HeaderText { get; set; } = null!;
    public MultiTemplateInstantiator Tiles { get; set; } = null!;
    public ScrollView ScrollView { get; set; } = null!;

    /// Tiles wait here until they are needed again.
    public Transform Pool { get; set; } = null!;

    public void SetPurchases(List<ShopPurchase> items, bool isAdsRemoved)
    {
        // Sorts the caller's own list. Products with the same Order may come out in either
        // sequence, as this sort is not stable.
        items.Sort(static (one, other) => one.Order.CompareTo(other.Order));
        Tiles.ClearObjects();
        // All tiles must be switched off before the first is taken, or TakeTile would pass them
        // over and make new ones.
        foreach (var tile in _tiles)
        {
            tile.Transform.SetParent(Pool, keepWorld: false);
            tile.Object.SetActive(false);
        }
        foreach (var item in items.Where(static item => item.SourceType == IapSourceTypeDTO.Shop))
        {
            // Two or more outputs make a big tile; one or none makes a small one.
            BaseShopBundle tile = item.Outputs.Count > 1 ? TakeTile<BigBundleTileView>(BigTile) : TakeTile<SmallBundleTileView>(SmallTile);
            // Each tile's action holds its own item, so the event names the product that the tile
            // was last filled with.
            tile.Initialize(() => PurchaseButtonClickedEvent?.Invoke(item.PurchaseReference), item, isAdsRemoved);
        }
    }

    public void ShowNonScrollingView()
    {
        foreach (var tile in Tiles.InstantiatedObjects) tile.SetActive(true);
        ScrollView.NormalizedPosition = Vector2.One;
    }

    public void HideRemoveAdsFromPurchases()
    {
        // Reaches waiting tiles too, which does no harm: Initialize sets their alpha again.
        foreach (var tile in _tiles) tile.ShowNoAds(isAdsRemoved: true);
    }

    protected override void OnCreate() => HeaderText.Content = TextSet.Shop;

    T TakeTile<T>(string key) where T : BaseShopBundle
    {
        if (_tiles.OfType<T>().FirstOrDefault(static tile => !tile.Object.ActiveSelf) is { } waiting)
        {
            waiting.Transform.SetParent(Tiles.Transform, keepWorld: false);
            // Marks the tile as taken, so the next product can't get it as well.
            waiting.Object.SetActive(true);
            return waiting;
        }
        var tile = Tiles.InstantiateByDictionary<T>(key)!;
        _tiles.Add(tile);
        return tile;
    }
}
