/*
 * Shows one limited-time offer in a popup and sells it. The controller writes the store's price
 * into the offer, hands it to the view and turns the view's clicks into closing or buying. The
 * view only passes on what its pack and close buttons report. A click on an offer that has run out
 * closes the popup and opens a message instead. Purchase holds the task of the latest click and
 * can still be running once the popup is gone.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Economy;

public interface ILTOPopupController : IPopupController
{
    /// Outlasts the popup while the player celebrates what he has bought there, or reads why he can't.
    Task Purchase { get; }
}

public interface ILTOPopupView : IView
{
    event Action? CloseClick;
    event Action<Guid>? PurchaseClick;
    void Init(ActiveOfferData offer);
}

/// Announces one offer.
public sealed class LTOPopupController : BasePopupController<ILTOPopupView>, ILTOPopupController
{
    readonly ActiveOfferData _offer;
    readonly IBuyProductCommand _buyProduct;
    readonly IPopupsManager _popupsManager;

    public override string PopupName => "LTO Popup";

    /// <summary>
    /// Already completed before the first click, so awaiting it when nothing was bought returns at
    /// once.
    /// </summary>
    public Task Purchase { get; private set; } = Task.CompletedTask;

    public LTOPopupController(
        ILTOPopupView view, ActiveOfferData offer, IPurchaseManager purchaseManager, IBuyProductCommand buyProduct, IPopupsManager popupsManager) : base(view)
    {
        (_offer, _buyProduct, _popupsManager) = (offer, buyProduct, popupsManager);
        // Has to come before Init: the price travels inside the offer that the view receives.
        offer.LocalizedPriceString = purchaseManager.GetProductPrice(offer.OfferData.Iap.Key).LocalizedPriceString;
        ScreenView.Init(offer);
        Listen(() => ScreenView.CloseClick += Close, () => ScreenView.CloseClick -= Close);
        Listen(() => ScreenView.PurchaseClick += OnPurchaseClick, () => ScreenView.PurchaseClick -= OnPurchaseClick);
    }

    void OnPurchaseClick(Guid _)
    {
        // The end is checked at the click, because the offer can run out while the popup stands
        // open.
        Purchase = _offer.HasEnded ? SayThatItHasEndedAsync() : _buyProduct.ExecuteAsync(_offer.OfferData.Iap.Key, onBought: Close);
        Purchase.AvoidUnobserved();
    }

    Task SayThatItHasEndedAsync()
    {
        // The offer goes first, then the message comes. The returned task, and with it Purchase,
        // lasts until the message is closed.
        Close();
        return _popupsManager.Open<IInformationPopupController, InfoModalData>(LTOViewController.OfferEnded).WaitForCloseCompleteAsync();
    }
}

public sealed class LTOPopupView : PopupView, ILTOPopupView
{
    public event Action? CloseClick;
    public event Action<Guid>? PurchaseClick;

    public LTOPackView Pack { get; set; } = null!;
    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];

    public void Init(ActiveOfferData offer) => Pack.Init(offer);

    protected override void OnCreate()
    {
        // The lambda reads the event at each click, so the controller may subscribe after this has
        // run.
        foreach (var button in CloseButtons) button.SetAction(() => CloseClick?.Invoke());
        Pack.PurchaseButtonClickedEvent += product => PurchaseClick?.Invoke(product);
    }
}

public sealed class LTOPopupTemplate : Template
{
    protected override SceneObject Build()
    {
        var close = StockPopups.CloseButton();
        var pack = new LTOPackTemplate(isPiledUp: false).Make().Holding(close).Pin(Middle, down: 105);
        return Group("Offer", pack).With<LTOPopupView>(view => (view.Pack, view.CloseButtons) = (pack.Get<LTOPackView>()!, [close.Get<TarvoButton>()!]));
    }
}
