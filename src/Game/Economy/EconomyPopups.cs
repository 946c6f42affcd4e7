/*
 * Builds the scene objects of three popups in code and lists them as templates, each under its
 * view type. Each builder lays out its parts first and then adds the view. Where the view works
 * with texts and buttons, the builder hands them over in the same step, so a part added to a
 * view's properties must be set here too.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Economy;

/// The popups that the power-up buttons open.
public static class EconomyPopups
{
    /// <summary>
    /// Also serves to centre: parts placed at half of it stand in the middle of the paper.
    /// </summary>
    const float PaperWidth = 1220;

    /// Above the windows that are lifted over the popups for the pick.
    const int TapOrder = 3;

    public static IReadOnlyList<PopupTemplate> Templates { get; } =
    [
        PopupTemplate.Of<NotEnoughPowerUpsPopupView>(new TemplateOf(BuildNotEnoughPowerUps)),
        PopupTemplate.Of<SpecialLetterPowerUpPopupView>(new TemplateOf(BuildSpecialLetter)),
        PopupTemplate.Of<GetCashPopupView>(new TemplateOf(BuildGetCash)),
    ];

    static SceneObject BuildNotEnoughPowerUps()
    {
        var (shop, close) = (StockPopups.Answer("button-lamp", TextSet.GoToShop, 0, 700), StockPopups.CloseButton());
        var paper = StockPopups.Paper(true, close, shop);
        paper.Description.Object.Sized(1000, 72);
        return Group("NotEnoughPowerUps", paper.Object).With<NotEnoughPowerUpsPopupView>(view =>
            (view.Paper, view.ShopButton, view.CloseButtons) = (paper, shop.Get<TarvoButton>()!, [close.Get<TarvoButton>()!]));
    }

    static SceneObject BuildSpecialLetter()
    {
        var notice = Part("notice", 1100, text: TextSet.PickTile).Pin(Bottom, down: -700);
        // Fills the whole screen and has a canvas of its own, because only with OverrideSorting on
        // does TapOrder count instead of the order of the parent canvas.
        var area = Group("TapArea").Fill()
            .With<Canvas>(canvas => (canvas.OverrideSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, SortingLayerIds.Modals, TapOrder))
            .With<HitArea>();
        return Group("SpecialLetter", notice, area).With<SpecialLetterPowerUpPopupView>();
    }

    static SceneObject BuildGetCash()
    {
        var close = StockPopups.CloseButton();
        var title = Label("", 88, "Cream", name: "Title").Sized(800, 120).Pin(Top, down: -86);
        var description = Label("", 52, "SoftInk", 600, "Description").Sized(900, 150).At(PaperWidth / 2, 172);
        description.Get<Text>()!.LineSpacing = 1.015f;
        var amount = Label("", 200, name: "Amount").Sized(780, 260).At(712, 190);
        // Placed by its centre, it reaches from 280 to 660 on the paper, 190 to either side of
        // 470. The button below begins at 716, so a taller reward needs the button and the paper's
        // height moved too.
        var reward = Part("reward-shut", 1124, 380, called: "Reward").At(PaperWidth / 2, 470)
            .Holding(Picture("reward-rays").Sized(859, 380).Pin(TopLeft), Icon("coins", 300).At(272, 190), amount);
        var watch = Part("button-lamp", 780, 164, text: TextSet.WatchAds, called: "Watch").AsButton("WatchAd").At(PaperWidth / 2, 798);
        var label = watch.Get<TarvoButton>()!.Text!;
        (label.FontSize, label.MaxSize) = (80, 80);
        // Keeps the words clear of the video icon, which is 124 wide around 163 and so ends at
        // 225. Of the button's 780 this leaves 508 for the text.
        label.Object.Fill(left: 240, right: 32);
        label.Alignment = TextAlignment.Left;
        watch.Holding(Icon("video", 124).At(163, 82));
        var paper = Part("popup", PaperWidth, 954, called: "Paper").Pin(Middle, down: 37).Holding(title, description, close, reward, watch);
        return Group("GetCash", paper).With<GetCashPopupView>(view =>
        {
            (view.HeaderText, view.DescriptionText, view.RewardText) = (title.Get<Text>()!, description.Get<Text>()!, amount.Get<Text>()!);
            (view.WatchButton, view.CloseButtons) = (watch.Get<TarvoButton>()!, [close.Get<TarvoButton>()!]);
        });
    }
}
