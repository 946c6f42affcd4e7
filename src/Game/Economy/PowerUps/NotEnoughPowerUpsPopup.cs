using KestovarWords.Analytics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Economy;

public interface INotEnoughPowerUpsPopUpController : IPopupController;

public interface INotEnoughPowerUpsPopupView : IView
{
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
        if (toShop) _analytics.LogShopButtonClickEvent("not_enough_powerups_popup", "game");
        Close(toShop);
    }
}

public sealed class NotEnoughPowerUpsPopupView : PopupView, INotEnoughPowerUpsPopupView
{
    public event Action<bool>? ClosedClickEvent;

    public MessagePaper Paper { get; set; } = null!;
    public TarvoButton ShopButton { get; set; } = null!;
    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];

    protected override void OnCreate()
    {
        ShopButton.SetAction(() => ClosedClickEvent?.Invoke(true));
        foreach (var button in CloseButtons) button.SetAction(() => ClosedClickEvent?.Invoke(false));
        ShopButton.SetText(TextSet.GoToShop);
        Paper.Write(TextSet.MorePowerUps, TextSet.NoVideoForRewardDescription, "shop");
    }
}

/// A message with the way to the shop.
public sealed class NotEnoughPowerUpsPopupTemplate : Template
{
    protected override SceneObject Build()
    {
        var (shop, close) = (StockPopups.Answer("button-lamp", TextSet.GoToShop, 0, 700), StockPopups.CloseButton());
        var paper = StockPopups.Paper(true, close, shop);
        paper.Description.Object.Sized(1000, 72);
        return Group("NotEnoughPowerUps", paper.Object).With<NotEnoughPowerUpsPopupView>(view =>
            (view.Paper, view.ShopButton, view.CloseButtons) = (paper, shop.Get<TarvoButton>()!, [close.Get<TarvoButton>()!]));
    }
}
