using KestovarWords.Analytics;
using KestovarWords.Framework;
using KestovarWords.Ui;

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
        PopupView.ClosedClickEvent += OnClosedClick;
    }

    protected override void OnDispose() => PopupView.ClosedClickEvent -= OnClosedClick;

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
