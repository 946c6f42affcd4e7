/*
 * Puts a yes-or-no question to the player and gives the answer back as the popup's bool result.
 * The template builds the scene objects and hands their texts and buttons to the view. The view
 * turns a press into CloseClick, true for the confirm button and false for a close button, and the
 * controller passes that value on to Close. The factor goes the other way, from RewardAdsOfferData
 * through the controller's constructor to the view.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Economy;

/// By how much a level's reward grows for watching an ad.
public sealed record RewardAdsOfferData(float Multiplier);

public interface IRewardedAdsOfferPopupController : IPopupController;

public interface IRewardedAdsOfferPopupView : IView
{
    event Action<bool>? CloseClick;
    void SetMultiplier(float multiplier);
}

/// Asks whether the player wants to watch an ad for more coins. The summary that asks shows the ad and pays.
public sealed class RewardedAdsOfferPopupController : BasePopupControllerWithResult<IRewardedAdsOfferPopupView, bool>, IRewardedAdsOfferPopupController
{
    public override string PopupName => "Rewarded Ads Offer Popup";

    public RewardedAdsOfferPopupController(IRewardedAdsOfferPopupView view, RewardAdsOfferData data) : base(view)
    {
        PopupView.SetMultiplier(data.Multiplier);
        // The second action undoes the first, so both must name the same handler for the view to
        // let go of the controller.
        Listen(() => PopupView.CloseClick += Close, () => PopupView.CloseClick -= Close);
    }
}

public sealed class RewardedAdsOfferPopupView : PopupView, IRewardedAdsOfferPopupView
{
    public event Action<bool>? CloseClick;

    public Text HeaderText { get; set; } = null!;
    public Text DescriptionText { get; set; } = null!;
    public Text MultiplierText { get; set; } = null!;
    public TarvoButton ConfirmButton { get; set; } = null!;
    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];

    /// <summary>
    /// The x is copied as it is and each # shows a digit only where there is one: 2 gives "x2", 1.5
    /// gives "x1.5". The invariant culture keeps the point from turning into a comma on some
    /// devices.
    /// </summary>
    public void SetMultiplier(float multiplier) => MultiplierText.Content = multiplier.ToString("x###.##", System.Globalization.CultureInfo.InvariantCulture);

    protected override void OnCreate()
    {
        foreach (var button in CloseButtons) button.SetAction(() => CloseClick?.Invoke(false));
        ConfirmButton.SetAction(() => CloseClick?.Invoke(true));
        HeaderText.Content = TextSet.DoubleYourReward;
        DescriptionText.Content = TextSet.DoubleRewardDescription;
    }
}

/// The chest with the factor, and the button that opens the ad.
public sealed class RewardedAdsOfferPopupTemplate : Template
{
    protected override SceneObject Build()
    {
        var close = StockPopups.CloseButton();
        var header = Label("", 68, name: "Title").Sized(870, 93).At(610, 158);
        var description = Label("", 52, "SoftInk", 600, "Description").Sized(900, 150).At(610, 300);
        description.Get<Text>()!.LineSpacing = 1.015f;
        // Chest gives back its text along with the object; that text becomes MultiplierText, which
        // SetMultiplier fills.
        var (chest, factor) = GetCashPopupTemplate.Chest();
        var confirm = GetCashPopupTemplate.WatchButton();
        var paper = StockPopups.House(1082, Icon("video", 156).Pin(Top, down: -130), header, description, close, chest.At(610, 598), confirm.At(610, 926))
            .Pin(Middle, down: 37);
        return Group("RewardedAdsOffer", paper).With<RewardedAdsOfferPopupView>(view =>
        {
            (view.HeaderText, view.DescriptionText, view.MultiplierText) = (header.Get<Text>()!, description.Get<Text>()!, factor);
            (view.ConfirmButton, view.CloseButtons) = (confirm.Get<TarvoButton>()!, [close.Get<TarvoButton>()!]);
        });
    }
}
