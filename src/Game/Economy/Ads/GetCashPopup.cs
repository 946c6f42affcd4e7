/*
 * Shows a popup that offers coins for watching an ad, and pays them. The template builds the scene
 * and hands its parts to GetCashPopupView, which turns button presses into events for
 * GetCashPopUpController. The amount is fetched once, when the controller is constructed. A press
 * on the watch button runs WatchAsync, which waits for the ad, grants the amount if the ad ended
 * as rewarded, and then closes the popup.
 */
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Economy;

public interface IGetCashPopUpController : IPopupController;

public interface IGetCashPopupView : IView
{
    event Action? CloseClick;
    event Action? RewardedAdClickEvent;
    void SetCashReward(int reward);
}

/// Pays the player for watching an ad.
public sealed class GetCashPopUpController : BasePopupController<IGetCashPopupView>, IGetCashPopUpController
{
    readonly IPlayerInventory _inventory;
    readonly IShowMoneyRewardAnimationCommand _showMoneyReward;
    readonly IBlocker _blocker;
    readonly IGameRewardedAd _rewardedAd;
    readonly IWatchRewardedAdCommand _watchAd;
    /// <summary>
    /// Kept here because MarkGetCashShown clears the stored amount before the grant; the player
    /// gets exactly what the popup has shown.
    /// </summary>
    readonly int _reward;

    public override string PopupName => "Get Cash Popup";

    public GetCashPopUpController(
        IGetCashPopupView view,
        IPlayerInventory inventory,
        IShowMoneyRewardAnimationCommand showMoneyReward,
        IBlocker blocker,
        IGameRewardedAd rewardedAd,
        IWatchRewardedAdCommand watchAd) : base(view)
    {
        (_inventory, _showMoneyReward, _blocker, _rewardedAd, _watchAd) = (inventory, showMoneyReward, blocker, rewardedAd, watchAd);
        // This read may draw the amount and store it, so reopening the popup without watching
        // shows the same number.
        _reward = rewardedAd.GetCashReward;
        ScreenView.SetCashReward(_reward);
        Listen(() => ScreenView.CloseClick += Close, () => ScreenView.CloseClick -= Close);
        Listen(() => ScreenView.RewardedAdClickEvent += OnRewardedAdClick, () => ScreenView.RewardedAdClickEvent -= OnRewardedAdClick);
    }

    void OnRewardedAdClick() => WatchAsync().AvoidUnobserved();

    async Task WatchAsync()
    {
        // Without an ending nothing is paid and the popup stays open.
        if (await _watchAd.ExecuteAsync(AdPlacementName.RewardedGetCash) is not { } ending) return;
        if (_reward <= 0) return;
        // An ad that ended as Closed or FailedToShow pays nothing and is not counted, but the
        // popup still closes.
        if (ending == AdEnding.Rewarded)
            using (_blocker.ExecuteModal())
            {
                // Counts the ad and clears the drawn amount, so that the next popup draws a new
                // one.
                _rewardedAd.MarkGetCashShown();
                _inventory.Grant(_reward, RewardTypeDTO.Currency, 0, new TransactionContext(TransactionName.InGameRewardedAd));
                // The modal block lasts until the animation is over, and only then does the popup
                // close.
                await _showMoneyReward.ExecuteAsync(CancellationToken.None);
            }
        Close();
    }
}

public sealed class GetCashPopupView : PopupView, IGetCashPopupView
{
    public event Action? CloseClick;
    public event Action? RewardedAdClickEvent;

    /// <summary>
    /// The template has to set the texts and buttons before OnCreate runs, because that method
    /// writes to them and they start out as null.
    /// </summary>
    public Text HeaderText { get; set; } = null!;
    public Text DescriptionText { get; set; } = null!;
    public Text RewardText { get; set; } = null!;
    public TarvoButton WatchButton { get; set; } = null!;
    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];

    public void SetCashReward(int reward) => RewardText.Content = $"${reward}";

    protected override void OnCreate()
    {
        WatchButton.SetAction(() => RewardedAdClickEvent?.Invoke());
        // Each close button raises the same event, so the controller need not know how many there
        // are.
        foreach (var button in CloseButtons) button.SetAction(() => CloseClick?.Invoke());
        HeaderText.Content = TextSet.GetCash;
        DescriptionText.Content = TextSet.WatchVideoDescription;
        WatchButton.SetText(TextSet.WatchAds);
    }
}

/// A chest with the amount, and the button that opens the ad.
public sealed class GetCashPopupTemplate : Template
{
    protected override SceneObject Build()
    {
        var close = StockPopups.CloseButton();
        // The label starts empty because OnCreate fills it from TextSet.
        var description = Label("", 52, "SoftInk", 600, "Description").Sized(900, 150).At(610, 172);
        description.Get<Text>()!.LineSpacing = 1.015f;
        var (reward, amount) = Chest();
        var watch = WatchButton();
        var paper = StockPopups.House(954, description, close, reward.At(610, 470), watch.At(610, 798)).Pin(Middle, down: 37);
        return Group("GetCash", paper).With<GetCashPopupView>(view =>
        {
            (view.HeaderText, view.DescriptionText, view.RewardText) = (StockPopups.TitleOf(paper), description.Get<Text>()!, amount);
            (view.WatchButton, view.CloseButtons) = (watch.Get<TarvoButton>()!, [close.Get<TarvoButton>()!]);
        });
    }

    /// What an ad brings, beside its coins.
    public static (SceneObject Chest, Text Text) Chest()
    {
        // Empty until SetCashReward writes the amount; the text is returned beside the chest so
        // that the caller can hand it to the view.
        var text = Label("", 200, name: "Amount").Sized(780, 260).At(712, 190);
        var chest = Part("reward-shut", 1124, 380, called: "Reward")
            .Holding(Picture("reward-rays").Sized(859, 380).Pin(TopLeft), Icon("coins", 300).At(272, 190), text);
        return (chest, text.Get<Text>()!);
    }

    public static SceneObject WatchButton()
    {
        var watch = Part("button-lamp", 780, 164, text: TextSet.WatchAds, called: "Watch").AsButton("WatchAd");
        var label = watch.Get<TarvoButton>()!.Text!;
        (label.FontSize, label.MaxSize) = (80, 80);
        // The icon is 124 wide and centred at 163, so it ends at 163 + 62 = 225; the label begins
        // at 240 to stay clear of it.
        label.Object.Fill(left: 240, right: 32);
        label.Alignment = TextAlignment.Left;
        return watch.Holding(Icon("video", 124).At(163, 82));
    }
}
