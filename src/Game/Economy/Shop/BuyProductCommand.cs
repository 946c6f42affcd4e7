using KestovarWords.Data;
using KestovarWords.Framework;

namespace KestovarWords.Economy;

public interface IBuyProductCommand
{
    /// Ends when the player has celebrated, or doesn't want to any more. Tells whether the product was bought.
    /// Whoever hears that it was can make room for the celebration.
    Task<bool> ExecuteAsync(string key, Action? onBought = null);
}

/// The way of every buy button: the store's payment sheet, the goods, the celebration.
public sealed class BuyProductCommand(
    IIapsRepository iaps,
    IPurchaseManager purchaseManager,
    IDeliverPurchaseCommand deliverPurchase,
    IYieldSyncService yieldSyncService,
    IShowPurchaseAnimationCommand showPurchaseAnimation,
    IPopupsManager popupsManager,
    IBlocker blocker,
    IStore? store = null) : IBuyProductCommand
{
    public async Task<bool> ExecuteAsync(string key, Action? onBought = null)
    {
        if (!purchaseManager.IsInited)
        {
            await popupsManager.Open<IInformationPopupController, InfoModalData>(ShopController.PurchasesUnavailable).WaitForCloseCompleteAsync();
            return false;
        }
        if (store is null || iaps.GetIap(key) is not { Enabled: true } product) return false;
        PaymentResult result;
        using (blocker.ExecuteModal())
        {
            (result, var receipt) = await store.PayAsync(new StoreProduct(product));
            if (receipt is not null)
            {
                deliverPurchase.Execute(receipt);
                // What was paid for must not depend on this device alone.
                yieldSyncService.SyncAsync(default).AvoidUnobserved();
                onBought?.Invoke();
                await showPurchaseAnimation.ExecuteAsync(product.Rewards, CancellationToken.None);
            }
        }
        if (result == PaymentResult.Failed)
            await popupsManager.Open<IInformationPopupController, InfoModalData>(new InfoModalData(TextSet.Failed, TextSet.GenericErrorMsg))
                .WaitForCloseCompleteAsync();
        return result == PaymentResult.Bought;
    }
}
