using KestovarWords.Analytics;
using KestovarWords.Data;
using KestovarWords.Engine;

namespace KestovarWords.Economy;

/// What was handed over on this device.
public sealed class DeliveriesData
{
    public List<string> Receipts { get; set; } = [];

    /// The server's numbers of the bought limited-time offers. Its own record doesn't know that they were.
    public List<int> Offers { get; set; } = [];

    /// The player's own record holds it too, but may be damaged and begin anew.
    public bool HasRemovedAds { get; set; }
}

public interface IDeliveriesRepository : IRepository<DeliveriesData>
{
    bool Contains(StoreReceipt receipt);
    bool ContainsOffer(int recordId);
    bool HasRemovedAds { get; }
}

public sealed class DeliveriesRepository(IDataStorage dataStorage) : Repository<DeliveriesData>(dataStorage, DataType.Dynamic, "Deliveries"), IDeliveriesRepository
{
    public bool Contains(StoreReceipt receipt) => Data.Receipts.Contains(receipt.Id);

    public bool ContainsOffer(int recordId) => Data.Offers.Contains(recordId);

    public bool HasRemovedAds => Data.HasRemovedAds;
}

public interface IDeliverPurchaseCommand
{
    /// Hands a product over: all of it is stored when this frame ends, or nothing.
    void Execute(StoreReceipt receipt);

    /// Brings to its end what a killed game had begun.
    void ExecuteLeftovers();
}

/// The only way from a receipt to its goods. Each receipt counts once, whenever the game ends.
public sealed class DeliverPurchaseCommand(
    IDeliveriesRepository deliveries,
    IIapsRepository iaps,
    IPlayerInventory inventory,
    ILTOPlayerRepository offers,
    IAnalyticsContextData analytics,
    IAdStrategy adStrategy,
    IAdsController adsController,
    IStore? store = null) : IDeliverPurchaseCommand
{
    public void Execute(StoreReceipt receipt)
    {
        if (deliveries.Contains(receipt)) return;
        var product = iaps.GetIap(receipt.ProductKey) ?? throw new InvalidOperationException($"Nobody knows what \"{receipt.ProductKey}\" was.");
        using (var bridge = deliveries.GetUpdateBridge()) bridge.Data.Receipts.Add(receipt.Id);
        inventory.Grant(product.Rewards, null);
        if (product.Source == IapSourceTypeDTO.LimitedTimeOffer)
        {
            offers.ConsumeOffer(product.Id);
            analytics.IsOfferBought = true;
        }
        if (!product.RemoveAds) return;
        RemoveAds();
        adsController.ToggleBanner(false);
    }

    /// Only now the store may forget a receipt: that the record holds it shows that the disk has it too.
    public void ExecuteLeftovers()
    {
        // One of the two records that hold it was damaged, or is older.
        if (deliveries.HasRemovedAds != adStrategy.HasPermanentlyStoppedInterstitialAndBannerAds()) RemoveAds();
        foreach (var receipt in store?.Unconfirmed.ToArray() ?? [])
        {
            if (deliveries.Contains(receipt)) store!.Confirm(receipt);
            else if (iaps.GetIap(receipt.ProductKey) is null) Log.Warning($"The bought \"{receipt.ProductKey}\" waits until it is in the catalogue again.");
            else Execute(receipt);
        }
    }

    void RemoveAds()
    {
        adStrategy.PermanentlyStopInterstitialAndBannerAds();
        using var bridge = deliveries.GetUpdateBridge();
        bridge.Data.HasRemovedAds = true;
    }
}
