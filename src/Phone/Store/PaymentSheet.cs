/*
 * Asks whether the player takes a product, and answers true for taking it and false for leaving.
 * AskAsync hands a template to PhoneScreen, which builds the objects, has the sheet filled with
 * the product's details and waits for the answer. The template leaves texts empty and assigns its
 * parts to the sheet's properties, so it must have run before the filling and before the buttons
 * get their actions.
 */
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Phone;

/// Names a product and its price, and says that nobody has to pay it.
public sealed class PaymentSheet : PhoneSheet<bool>
{
    public Image Picture { get; set; } = null!;
    public Text NameText { get; set; } = null!;
    public Text PriceText { get; set; } = null!;
    public Text ContentsText { get; set; } = null!;
    public TarvoButton TakeButton { get; set; } = null!;
    /// <summary>
    /// The cross and "Not now": both mean the same answer.
    /// </summary>
    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];

    public static Task<bool> AskAsync(StoreProduct product, string price) =>
        PhoneScreen.ShowAsync<PaymentSheet, bool>(new PaymentSheetTemplate(), sheet =>
        {
            // A product without an icon of its own gets the coins. The check needs the "icon/"
            // prefix, while Icon takes the bare name.
            sheet.Picture.Sprite = SpriteLibrary.Icon(SpriteLibrary.Has("icon/" + product.Picture) ? product.Picture : "coins");
            (sheet.NameText.Content, sheet.PriceText.Content, sheet.ContentsText.Content) = (product.Name, price, product.Contents);
        });

    /// <summary>
    /// Also what the back key calls while PhoneScreen shows the sheet.
    /// </summary>
    public override void Leave() => Close(false);

    protected override void OnCreate()
    {
        // The first answer stands: Close only tries to set the result, so another tap while the
        // sheet is leaving changes nothing.
        TakeButton.SetAction(Close, true);
        foreach (var button in CloseButtons) button.SetAction(Leave);
    }
}

/// The till of a shop by lamplight.
sealed class PaymentSheetTemplate : Template
{
    /// <summary>
    /// The middle is 610, and the full-width rows are placed on it.
    /// </summary>
    const float Width = 1220, Height = 1316, Center = Width / 2;

    protected override SceneObject Build()
    {
        var close = Part("popup-close", called: "Close").AsButton().At(Width - 90, 124);
        // Measured within the product panel that holds it: 117 is half of the panel's height of
        // 234. The coins are there until AskAsync sets the picture.
        var picture = Icon("coins", 156, "Picture").At(114, 117);
        var name = Label("", 62, name: "Name", alignment: TextAlignment.Left).Sized(560, 88).At(510, 82);
        var price = Label("", 62, name: "Price", alignment: TextAlignment.Right).Sized(240, 88).At(900, 82);
        var contents = Label("", 46, "SoftInk", 700, "Contents", TextAlignment.Left).Sized(700, 66).At(654, 166);
        // These texts come from the product and can have any length, while their boxes are fixed.
        foreach (var text in (SceneObject[])[name, price, contents]) text.Get<Text>()!.AutoSize = true;
        var product = Part("reward-claimed", 1060, 234, called: "Product").At(Center, 674).Holding(picture, name, price, Icon("coin", 60).At(258, 166), contents);

        var promise = Group("Promise", Icon("heart", 92), Label("This edition takes no money.", 52, weight: 700).Sized(760, 76)).Sized(1060, 92).At(Center, 884)
            .With<HorizontalGroup>(row => row.Spacing = 14);
        var later = Part("button-quiet", 420, 160, "Not now", "Later").AsButton().At(290, 1094);
        // Positions are the middles of parts. The quiet button reaches from 80 to 500 and this one
        // from 540 to 1140, so together they line up with the product panel, which is 1060 wide
        // around 610.
        var take = Part("button-lamp", 600, 160, "Take it", "Take").AsButton().At(840, 1094);
        var takeText = take.Get<TarvoButton>()!.Text!;
        (takeText.FontSize, takeText.MaxSize) = (80, 80);

        // Parts are handed to the sheet here by reference, so a new text or button also needs its
        // property assigned below.
        return Part("popup", Width, Height, called: "Payment").Pin(Middle, down: 18).Holding(
            Label("Checkout", 88, "Cream").Sized(800, 120).At(Center, -26),
            Picture("purse-picture").At(Center, 302), product, promise, later, take, close)
            .With<PaymentSheet>(sheet =>
            {
                (sheet.Picture, sheet.NameText) = (picture.Get<Image>()!, name.Get<Text>()!);
                (sheet.PriceText, sheet.ContentsText) = (price.Get<Text>()!, contents.Get<Text>()!);
                (sheet.TakeButton, sheet.CloseButtons) = (take.Get<TarvoButton>()!, [close.Get<TarvoButton>()!, later.Get<TarvoButton>()!]);
            });
    }
}
