/*
 * Pairs the server's catalogue with the prices of the phone's store. IapsRepository reads the
 * products from a shared static record, and PurchaseManager asks the store for their listings when
 * it is built and whenever that record changes. Until a first answer arrives, IsInited is false
 * and prices come from the catalogue's dollar cents. GetProducts then joins each enabled product
 * with its price into a ShopPurchase.
 */
using System.Globalization;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Economy;

public interface IIapsRepository : IRepository<IapDTO>
{
    IReadOnlyList<BalanceIapDTO> Iaps { get; }
    BalanceIapDTO? GetIap(string key);
    IEnumerable<BalanceIapDTO> GetEnabledIaps();
}

/// What the server sells.
public sealed class IapsRepository(RecordSharing sharing)
    : SharedRepository<IapDTO>(sharing, DataType.Static, "IAP"), IIapsRepository
{
    public IReadOnlyList<BalanceIapDTO> Iaps => Data.Iaps ?? [];

    /// <summary>
    /// Finds disabled products too, so that a receipt for one can still be delivered; a buyer has
    /// to check Enabled itself. The first of two equal keys wins, and an unknown key gives null.
    /// </summary>
    public BalanceIapDTO? GetIap(string key) => Iaps.FirstOrDefault(iap => iap.Key == key);

    public IEnumerable<BalanceIapDTO> GetEnabledIaps() => Iaps.Where(static iap => iap.Enabled);
}

/// A price in the player's money, and the one it comes from.
public readonly record struct ProductPrice(double LocalizedPriceAmount, string LocalizedPriceString, string CurrencyCode, double UsdPriceAmount)
{
    public ProductPrice(StoreListing listing, int usdCents) : this((double)listing.Price, listing.PriceText, listing.CurrencyCode, usdCents / 100.0) { }

    /// What the product costs as long as the store hasn't said anything.
    public ProductPrice(int usdCents) : this(usdCents / 100.0, string.Create(CultureInfo.InvariantCulture, $"${usdCents / 100.0:0.00}"), "USD", usdCents / 100.0) { }
}

/// Something that can be bought now.
public sealed record ShopPurchase(
    int Order,
    string PurchaseReference,
    string DisplayName,
    BadgeTypeDTO BadgeType,
    List<BalanceRewardDTO> Outputs,
    IadProductTypeDTO PurchaseType,
    ProductPrice ProductPrice,
    string BundleImageReference,
    bool RemoveAds,
    IapSourceTypeDTO SourceType)
{
    public ShopPurchase(BalanceIapDTO iap, ProductPrice price) : this(
        iap.ShopOrder, iap.Key, iap.Translate, iap.Badge, iap.Rewards ?? [], iap.Type, price, iap.BundleImage, iap.RemoveAds, iap.Source)
    { }
}

public interface IPurchaseManager : IController
{
    /// The store has told its prices. Shop and offers stay closed before.
    bool IsInited { get; }

    ProductPrice GetProductPrice(string key);

    /// Everything that is for sale, in the shop and elsewhere.
    List<ShopPurchase> GetProducts();
}

/// Prices the catalogue with what the phone's store says. It asks again whenever the catalogue changes.
public sealed class PurchaseManager : BaseController, IPurchaseManager
{
    const float SecondsBetweenTries = 30;

    readonly IIapsRepository _iaps;
    readonly IStore? _store;
    IReadOnlyDictionary<string, StoreListing> _listings = new Dictionary<string, StoreListing>();
    /// <summary>
    /// Number of the latest request. A loop that holds a smaller one is outdated and ends.
    /// </summary>
    int _requests;

    public bool IsInited { get; private set; }

    public PurchaseManager(IIapsRepository iaps, IStore? store = null)
    {
        (_iaps, _store) = (iaps, store);
        Listen(() => _iaps.Changed += FetchPrices, () => _iaps.Changed -= FetchPrices);
        FetchPrices();
    }

    /// <summary>
    /// An unknown key costs "$0.00" instead of failing.
    /// </summary>
    public ProductPrice GetProductPrice(string key) => _iaps.GetIap(key) is { } iap ? PriceOf(iap) : new ProductPrice(0);

    public List<ShopPurchase> GetProducts() => [.. _iaps.GetEnabledIaps().Select(iap => new ShopPurchase(iap, PriceOf(iap)))];

    /// <summary>
    /// Even after the store has answered, a product that its listings lack keeps the catalogue's
    /// price: 499 cents become "$4.99".
    /// </summary>
    ProductPrice PriceOf(BalanceIapDTO iap) => IsInited && _listings.TryGetValue(iap.Key, out var listing)
        ? new ProductPrice(listing, iap.UsdPriceInCents)
        : new ProductPrice(iap.UsdPriceInCents);

    void FetchPrices()
    {
        if (_store is not null) FetchPricesAsync(_store, ++_requests).AvoidUnobserved();
    }

    async Task FetchPricesAsync(IStore store, int request)
    {
        while (!IsControllerDead && request == _requests)
        {
            var listings = await store.FetchListingsAsync([.. _iaps.Iaps.Select(static iap => new StoreProduct(iap))]);
            // The catalogue may have changed during the wait. The newer request asks with the new
            // products, so this answer is dropped.
            if (request != _requests) return;
            if (listings is not null)
            {
                (_listings, IsInited) = (listings, true);
                return;
            }
            // No answer means that the store was out of reach. Disposal cuts the wait short
            // without an exception, and the loop's condition then ends it.
            await Frames.RealSeconds(SecondsBetweenTries, DisposeToken).SkipCancelException();
        }
    }
}
