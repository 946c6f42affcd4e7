/*
 * Runs the shop screen from its opening to the way back. If the store's prices aren't there yet,
 * it only tells the player so and leaves; otherwise it shows the shop, fills it and refills it
 * when the catalogue changes. A click on a tile goes to the buy command, which handles payment,
 * delivery and celebration. Each way out ends in Leave, whose result returns the player to the
 * previous screen, and OnCompleteAsync then clears the view.
 */
using KestovarWords.Analytics;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Seasons;

namespace KestovarWords.Economy;

public interface IShopController : IControllerWithResult<GameStateResult>;

/// The shop, from wherever the player has come and back to there.
public sealed class ShopController : BaseControllerWithResult<GameStateResult>, IShopController
{
    readonly IPurchaseManager _purchaseManager;
    readonly IIapsRepository _iaps;
    readonly IBuyProductCommand _buyProduct;
    readonly IAdStrategy _adStrategy;
    readonly IPlayerInventory _inventory;
    readonly IPopupsManager _popupsManager;
    readonly IAnalyticsDispatcher _analytics;
    readonly IBackgroundController _background;
    readonly ITopBarView _topBar;
    readonly IShopView _shop;

    public ShopController(
        IPurchaseManager purchaseManager,
        IIapsRepository iaps,
        IBuyProductCommand buyProduct,
        IAdStrategy adStrategy,
        IPlayerInventory inventory,
        IPopupsManager popupsManager,
        IAnalyticsDispatcher analytics,
        IBackgroundController background,
        IMessageBus messageBus,
        IGetViewCommand getViewCommand)
    {
        (_purchaseManager, _iaps, _buyProduct, _adStrategy, _inventory) = (purchaseManager, iaps, buyProduct, adStrategy, inventory);
        (_popupsManager, _analytics, _background) = (popupsManager, analytics, background);
        (_topBar, _shop) = (getViewCommand.Execute<ITopBarView>(), getViewCommand.Execute<IShopView>());
        // The shop is already open, so the top bar's two ways into it lead out instead.
        Listen(() => _topBar.ButtonShopClick += Leave, () => _topBar.ButtonShopClick -= Leave);
        Listen(() => _topBar.CashShopClick += Leave, () => _topBar.CashShopClick -= Leave);
        Listen(() => _shop.PurchaseButtonClickedEvent += OnPurchaseButtonClicked, () => _shop.PurchaseButtonClickedEvent -= OnPurchaseButtonClicked);
        Listen<HomeButtonClickMessage>(messageBus, OnHomeButtonClick);
    }

    void OnHomeButtonClick(HomeButtonClickMessage message)
    {
        _analytics.LogHomeButtonClick("shop");
        Leave();
    }

    protected override async Task OnStartAsync()
    {
        if (!_purchaseManager.IsInited)
        {
            // Waits until the player has closed the message, as leaving at once would take the
            // screen away beneath it.
            await _popupsManager.Open<IInformationPopupController, InfoModalData>(PurchasesUnavailable).WaitForCloseCompleteAsync();
            Leave();
            return;
        }
        ShowShop();
        SetPurchases();
        // Listens only now, so that a change of the catalogue can't fill a shop that was never
        // shown.
        Listen(() => _iaps.Changed += SetPurchases, () => _iaps.Changed -= SetPurchases);
        _shop.ShowNonScrollingView();
        _topBar.SetCoins(_inventory.Coins);
    }

    protected override async Task OnCompleteAsync()
    {
        _topBar.ToggleTopBarContentVisible(false);
        // Hide reports its end through a callback. Awaiting it keeps the screen from completing
        // while the shop is still leaving.
        await TaskUtils.FromCallback(_shop.Hide);
    }

    /// Also said by the offers, which sell through the same store.
    internal static InfoModalData PurchasesUnavailable { get; } = new(TextSet.OhNo, TextSet.PurchasesUnavailable);

    void ShowShop()
    {
        _topBar.ToggleShopIconButton(false);
        _topBar.AccompanyScreen(_background, Horizon.Level);
        // The back button is passed on uncalled: the view decides when it appears.
        _shop.Show(_topBar.ShowBackButton);
    }

    /// <summary>
    /// Reads products and the state of the ads anew each time, so it can be called again after any
    /// change.
    /// </summary>
    void SetPurchases() => _shop.SetPurchases(_purchaseManager.GetProducts(), _adStrategy.HasPermanentlyStoppedInterstitialAndBannerAds());

    void OnPurchaseButtonClicked(string key) => BuyAsync(key).AvoidUnobserved();

    /// A bought product may have ended the ads: the other tiles say so.
    async Task BuyAsync(string key)
    {
        // The command ends only after the celebration, and the player may have left by then: a
        // dead controller mustn't touch the view. A cancelled or failed payment changes no tile.
        if (await _buyProduct.ExecuteAsync(key) && !IsControllerDead) SetPurchases();
    }

    void Leave() => CompleteWithResult(GameStateResult.ReturnToPrevious);
}
