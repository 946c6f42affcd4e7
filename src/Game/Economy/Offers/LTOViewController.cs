/*
 * Runs the offers screen from start to result. It needs the purchase manager to be ready, or else
 * it explains and returns to the previous state. Otherwise it drops ended offers, fills the view
 * and refills it whenever the repository reports a change. A pack's timer only asks the repository
 * to refresh, and the view follows through that same change event. The home button and the shop
 * button complete the screen with the state to go to.
 */
using KestovarWords.Analytics;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Seasons;

namespace KestovarWords.Economy;

public interface ILTOViewController : IControllerWithResult<GameStateResult>;

/// The screen with all offers of the moment.
public sealed class LTOViewController : BaseControllerWithResult<GameStateResult>, ILTOViewController
{
    /// <summary>
    /// Shared with LTOPopupController, so both places tell a late player the same.
    /// </summary>
    public static readonly InfoModalData OfferEnded = new(TextSet.TooLate, TextSet.LTOEndedDescription);

    readonly IPurchaseManager _purchaseManager;
    readonly IBuyProductCommand _buyProduct;
    readonly ILTOPlayerRepository _offers;
    readonly IPopupsManager _popupsManager;
    readonly IAnalyticsDispatcher _analytics;
    readonly IBackgroundController _background;
    readonly ITopBarView _topBar;
    readonly ILTOView _view;

    public LTOViewController(
        IPurchaseManager purchaseManager,
        IBuyProductCommand buyProduct,
        ILTOPlayerRepository offers,
        IPopupsManager popupsManager,
        IAnalyticsDispatcher analytics,
        IBackgroundController background,
        IMessageBus messageBus,
        IGetViewCommand getViewCommand)
    {
        (_purchaseManager, _buyProduct, _offers) = (purchaseManager, buyProduct, offers);
        (_popupsManager, _analytics, _background) = (popupsManager, analytics, background);
        (_topBar, _view) = (getViewCommand.Execute<ITopBarView>(), getViewCommand.Execute<ILTOView>());
        Listen(() => _view.PurchaseClickEvent += OnPurchaseClick, () => _view.PurchaseClickEvent -= OnPurchaseClick);
        Listen(() => _view.TimerEndEvent += _offers.RefreshActiveOffers, () => _view.TimerEndEvent -= _offers.RefreshActiveOffers);
        AddChild(_topBar.LeadToShop(analytics, "limited_time_offers", GoToShop));
        Listen<HomeButtonClickMessage>(messageBus, OnHomeButtonClick);
    }

    void OnHomeButtonClick(HomeButtonClickMessage message)
    {
        _analytics.LogHomeButtonClick("limited_time_offers");
        CompleteWithResult(GameStateResult.SwitchTo(GameState.Lobby));
    }

    protected override async Task OnStartAsync()
    {
        if (!_purchaseManager.IsInited)
        {
            // Nothing has been shown yet at this point, so the message is awaited before the
            // screen gives up.
            await _popupsManager.Open<IInformationPopupController, InfoModalData>(ShopController.PurchasesUnavailable).WaitForCloseCompleteAsync();
            CompleteWithResult(GameStateResult.ReturnToPrevious);
            return;
        }
        // Comes before the subscription below, so that dropping ended offers doesn't fill the view
        // twice. SetUpView then runs once in either case, changed or not.
        _offers.RefreshActiveOffers();
        SetUpView();
        Listen(() => _offers.ActiveOffersChanged += SetUpView, () => _offers.ActiveOffersChanged -= SetUpView);
        _topBar.AccompanyScreen(_background, Horizon.Front);
        _view.Show(null);
        _topBar.ToggleShopIconButton(false);
        _topBar.ShowBackButton();
    }

    protected override async Task OnCompleteAsync()
    {
        _topBar.ToggleTopBarContentVisible(false);
        // Completion waits until the view calls back from Hide.
        await TaskUtils.FromCallback(_view.Hide);
    }

    void SetUpView()
    {
        if (!_offers.HasActiveOffer)
        {
            _view.ShowNoOfferMessage();
            return;
        }
        // Prices are written at each set-up, because the repository makes new ActiveOfferData
        // objects without a price whenever it rebuilds its list.
        foreach (var offer in _offers.ActiveOffers)
            offer.LocalizedPriceString = _purchaseManager.GetProductPrice(offer.OfferData.Iap.Key).LocalizedPriceString;
        _view.ShowOffers(_offers.ActiveOffers);
    }

    void OnPurchaseClick(Guid product)
    {
        // The pack reports just a product id, so the offer is looked up again. It may have left
        // the list or run out since the pack was drawn; both cases fail this pattern and lead to
        // the message below.
        if (_offers.ActiveOffers.FirstOrDefault(offer => offer.OfferData.Iap.Id == product) is { HasEnded: false } offer)
        {
            _buyProduct.ExecuteAsync(offer.OfferData.Iap.Key).AvoidUnobserved();
            return;
        }
        // Takes the ended offer off the screen behind the message, by way of ActiveOffersChanged.
        _offers.RefreshActiveOffers();
        _popupsManager.Open<IInformationPopupController, InfoModalData>(OfferEnded);
    }

    void GoToShop() => CompleteWithResult(GameStateResult.SwitchTo(GameState.Shop));
}
