/*
 * Tells the player that he has run out of power-ups and asks whether he wants to go to the shop.
 * Each button of the view raises one event with true or false, and the controller closes the popup
 * with that value as its result. It doesn't change the screen itself: that is left to whoever
 * reads the result.
 */
using KestovarWords.Analytics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Economy;

public interface INotEnoughPowerUpsPopUpController : IPopupController;

public interface INotEnoughPowerUpsPopupView : IView
{
    /// <summary>
    /// True from the shop button, false from a close button.
    /// </summary>
    event Action<bool>? ClosedClickEvent;
}

/// The player has neither charges nor coins left. True if he wants to go to the shop.
public sealed class NotEnoughPowerUpsPopUpController : BasePopupControllerWithResult<INotEnoughPowerUpsPopupView, bool>, INotEnoughPowerUpsPopUpController
{
    readonly IAnalyticsDispatcher _analytics;

    public override string PopupName => "Not Enough PowerUps Popup";

    public NotEnoughPowerUpsPopUpController(INotEnoughPowerUpsPopupView view, IAnalyticsDispatcher analytics) : base(view)
    {
        _analytics = analytics;
        Listen(() => PopupView.ClosedClickEvent += OnClosedClick, () => PopupView.ClosedClickEvent -= OnClosedClick);
    }

    void OnClosedClick(bool toShop)
    {
        // Only the way to the shop is logged; a plain close leaves no trace here.
        if (toShop) _analytics.LogShopButtonClickEvent("not_enough_powerups_popup", "game");
        Close(toShop);
    }
}

public sealed class NotEnoughPowerUpsPopupView : PopupView, INotEnoughPowerUpsPopupView
{
    public event Action<bool>? ClosedClickEvent;

    public Text HeaderText { get; set; } = null!;
    public Text MessageText { get; set; } = null!;
    public TarvoButton ShopButton { get; set; } = null!;
    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];

    /// <summary>
    /// Relies on the buttons and texts that the template assigns. The lambdas read the event at the
    /// click, so the controller can subscribe later.
    /// </summary>
    protected override void OnCreate()
    {
        ShopButton.SetAction(() => ClosedClickEvent?.Invoke(true));
        foreach (var button in CloseButtons) button.SetAction(() => ClosedClickEvent?.Invoke(false));
        ShopButton.SetText(TextSet.GoToShop);
        (HeaderText.Content, MessageText.Content) = (TextSet.MorePowerUps, TextSet.NoVideoForRewardDescription);
    }
}

/// An empty purse, and the way to the shop.
public sealed class NotEnoughPowerUpsPopupTemplate : Template
{
    protected override SceneObject Build()
    {
        var close = StockPopups.CloseButton();
        var picture = Picture("not-enough-picture").Sized(846, 395).At(610, 292);
        // Empty here, because the view sets the message and the title from TextSet when it is
        // created.
        var message = Label("", 50, "SoftInk", 600, "Message").Sized(1100, 230).At(610, 658);
        var shop = StockPopups.LargeAnswer(TextSet.GoToShop);
        var paper = StockPopups.House(1080, picture, message, close, shop).Pin(Middle, down: 10);
        return Group("NotEnoughPowerUps", paper).With<NotEnoughPowerUpsPopupView>(view =>
        {
            (view.HeaderText, view.MessageText) = (StockPopups.TitleOf(paper), message.Get<Text>()!);
            (view.ShopButton, view.CloseButtons) = (shop.Get<TarvoButton>()!, [close.Get<TarvoButton>()!]);
        });
    }
}
