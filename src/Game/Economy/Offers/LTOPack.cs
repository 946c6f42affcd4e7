/*
 * Shows one limited-time offer and reports when the player wants to buy it or its time is up. The
 * template builds the parts and wires them to the view; Init then fills them from an offer and may
 * be called again with another one. Rewards are spread over the rows and shrunk to fit, and the
 * clock counts down to the offer's end. The view buys nothing itself: it raises an event with the
 * product's id.
 */
using System.Numerics;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Economy;

/// One offer: what it holds, what it costs, and how long it stays.
public sealed class LTOPackView : Component
{
    ActiveOfferData _offer = null!;

    public event Action<Guid>? PurchaseButtonClickedEvent;

    /// Comes once, never from within `Init`: whoever hears it may show other offers at once.
    public event Action? TimerEndEvent;

    public Text HeaderText { get; set; } = null!;
    public Text DescriptionText { get; set; } = null!;
    public SimpleClock Clock { get; set; } = null!;
    public ProductBadge Badge { get; set; } = null!;
    public Image Picture { get; set; } = null!;
    public TarvoButton BuyButton { get; set; } = null!;
    /// <summary>
    /// Must be above zero, as ShowRewards divides by it.
    /// </summary>
    public int MaxItemsInLine { get; set; } = 3;

    /// Each makes the rewards of its row.
    public IReadOnlyList<MultiTemplateInstantiator> Rows { get; set; } = [];

    public void Init(ActiveOfferData offer)
    {
        _offer = offer;
        var product = offer.OfferData.Iap;
        BuyButton.SetText(offer.LocalizedPriceString ?? "");
        Badge.Show(product.Badge);
        // A bundle picture that the sprite library does not have is replaced by the chest.
        Picture.Sprite = SpriteLibrary.Icon(SpriteLibrary.Has("icon/" + product.BundleImage) ? product.BundleImage : "chest");
        HeaderText.Content = string.IsNullOrEmpty(offer.OfferData.Name) ? TextSet.LimitedTimeOffer : offer.OfferData.Name;
        ShowRewards(product.Rewards ?? []);
        // Init may come while the clock still runs for an earlier offer, so that one is stopped
        // before the new end time is set.
        Clock.StopTicking();
        Clock.Initialize(() => offer.EndTime - SystemTime.Now, () => offer.HasEnded, () => TimerEndEvent?.Invoke());
        Clock.StartTicking();
    }

    protected override void OnCreate()
    {
        // Reads _offer at the press, not now, so the button set up once here sells whichever offer
        // Init was given last.
        BuyButton.SetAction(() => PurchaseButtonClickedEvent?.Invoke(_offer.OfferData.Iap.Id));
        DescriptionText.Content = TextSet.LTOPackDescription;
    }

    void ShowRewards(List<BalanceRewardDTO> rewards)
    {
        foreach (var row in Rows) row.DestroyAllObjects();
        // Ends at the last reward or when the rows are full. Two rows of three hold six, so a
        // seventh reward is not shown.
        for (var i = 0; i < rewards.Count && i / MaxItemsInLine < Rows.Count; i++)
        {
            var reward = Rows[i / MaxItemsInLine].InstantiateOneOfMany<PowerUpReward>()!;
            reward.SetState(rewards[i], rewards[i].Type == RewardTypeDTO.Currency ? "${0}" : "{0}");
        }
        // Rounds up: four rewards at three to a line give (4 + 2) / 3 = 2 rows. No rewards would
        // give 0, which is raised to 1 so that the scale below never divides by zero.
        var rowCount = Math.Clamp((rewards.Count + MaxItemsInLine - 1) / MaxItemsInLine, 1, Rows.Count);
        for (var i = 0; i < Rows.Count; i++) Rows[i].Object.SetActive(i < rowCount);
        // Several rows share the room of one.
        Rows[0].Transform.Parent!.LocalScale = new Vector3(1f / rowCount);
    }
}

/// A house like that of a popup. On a screen of its own the goods are piled higher.
public sealed class LTOPackTemplate(bool isPiledUp) : Template
{
    const float Width = 1220, Center = Width / 2, Panel = 1124;

    protected override SceneObject Build()
    {
        var pictureHeight = isPiledUp ? 500 : 380;
        // The lower edge of the picture window, 588 or 708. What stands below is placed from here,
        // so it moves down with the taller picture.
        var y = 208 + pictureHeight;

        var time = SceneObject.WithRect("Time").Sized(330, 80).At(826, 124);
        time.Add<TarvoTextMesh>(text =>
        {
            (text.FontSize, text.Weight, text.CatchesInput) = (56, FontWeight.ExtraBold, false);
            (text.Alignment, text.VerticalAlignment) = (TextAlignment.Left, VerticalAlignment.Middle);
            Looks.Paint(text, "Ink");
        });
        // Comes after the text mesh, which the clock fetches from the same object to write the
        // time into.
        time.Add<SimpleClock>(clock => (clock.TimeText, clock.Format) = (time.Get<TarvoTextMesh>()!, ClockFormat.LongDuration));
        var left = Label(TextSet.TimeLeft, 48, "SoftInk", 700, "TimeLeft", TextAlignment.Right).Sized(260, 80).At(513, 124);

        var chest = Icon("chest", 330, "Picture").At(Panel / 2, pictureHeight / 2);
        var rays = Group("Rays", Picture("offer-rays").Pin(Middle)).Fill().With<RectMask>();
        var window = Part("reward-shut", Panel, pictureHeight, called: "Window").At(Center, 208 + pictureHeight / 2).Holding(rays);
        if (isPiledUp) window.Holding(Icon("purse", 220).At(Panel / 2 - 320, pictureHeight / 2 + 70), Icon("coins", 236).At(Panel / 2 + 322, pictureHeight / 2 + 66));
        // Added after the rays and the piled goods so that the chest lies in front of them.
        window.Holding(chest);
        var badge = ProductBadge.Build(80, 44).At(232, 212);

        var rows = new[] { Row(0), Row(1) };
        var rewards = Group("Rewards", rows).Sized(Panel, 300).At(Center, y + 198);
        // ShowRewards scales this group, and scaling works about the pivot. With the pivot at the
        // top the upper edge stays put and the rows shrink towards it. The group is then placed
        // once more, since the first placing was made with the old pivot.
        rewards.LayoutRect!.Pivot = Top;
        rewards.At(Center, y + 198);
        var description = Label("", 44, "SoftInk", 700, "Description").Sized(900, 124).At(Center, y + 448);
        var buy = Part("button-lamp", 640, 156, text: "", called: "Buy").At(Center, y + 610);

        // The view finds the title below by its name, so that name and the one in Find have to
        // change together.
        var house = Part("popup", Width, y + 742, called: "Pack").Holding(
            Label("", 88, "Cream", name: "Title").Sized(800, 120).Pin(Top, down: -86),
            Icon("clock", 72).At(366, 124), left, time, window, badge, rewards, description, buy);
        return house.With<LTOPackView>(view =>
        {
            (view.HeaderText, view.DescriptionText) = (house.Transform.Find("Title")!.Object.Get<Text>()!, description.Get<Text>()!);
            (view.Clock, view.Badge, view.Picture) = (time.Get<SimpleClock>()!, badge.Get<ProductBadge>()!, chest.Get<Image>()!);
            view.BuyButton = buy.AsButton("BuyOffer").Get<TarvoButton>()!;
            (view.BuyButton.Text!.FontSize, view.BuyButton.Text.MaxSize) = (80, 80);
            view.Rows = [.. rows.Select(static row => row.Get<MultiTemplateInstantiator>()!)];
        });
    }

    /// <summary>
    /// Rows are 300 high and 332 apart, which leaves a gap of 32. Two of them take 632, and at half
    /// size 316, close to the room of one. Both must stay children of the same group, because
    /// ShowRewards scales the parent of the first row.
    /// </summary>
    static SceneObject Row(int index) => Group("Row").Sized(Panel, 300).At(Panel / 2, 150 + index * 332)
        .With<HorizontalGroup>(row => row.Spacing = 34)
        .With<MultiTemplateInstantiator>(it => it.TemplateToInstantiate = new TemplateOf(Reward));

    static SceneObject Reward()
    {
        var icon = Icon("coin", 152, "Icon").At(176, 116);
        var quantity = Label("", 64, name: "Quantity").Sized(320, 88).At(176, 236);
        return Part("reward-shut", 352, 300, called: "Reward").Holding(icon, quantity).With<PowerUpReward>(reward =>
            (reward.Icon, reward.QuantityText, reward.References) = (icon.Get<Image>()!, quantity.Get<Text>()!, [new(nameof(RewardItemDTO.Coins), SpriteLibrary.Icon("coin")), .. RewardLook.Pictures]));
    }
}
