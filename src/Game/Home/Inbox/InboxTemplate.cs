/*
 * Builds the inbox screen as a tree of scene objects and hands the parts that change to the views
 * that run them. `InboxTemplate` lays out the house front, the scrolling list, the button that
 * claims everything and the notice for an empty inbox, then wires them into `InboxView`. The list
 * gets only templates for letters, from which `InboxView` has one card made for each message.
 * `InboxCard` keeps the measures in which postcards and plain messages differ, and its `Build`
 * turns them into a card whose words, buttons and height `InboxMessageView` sets later.
 */
using System.Numerics;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Home;

/// A house front that reaches from below the top bar to the ground, with the letters on it.
public sealed class InboxTemplate : Template
{
    /// <summary>
    /// The list leaves a strip of this width for the letters, so it has to agree with the `Width`
    /// of `InboxCard`.
    /// </summary>
    const float CardWidth = 1124;

    /// Room for the button below the list.
    const float AboveButton = 250;

    protected override SceneObject Build()
    {
        var (front, hill) = HouseFront.Build("inbox");
        var list = List(out var cards);
        // The ledge hangs on `AboveButton`, here 21 - 250 = -229, so that it moves along when the
        // end of the list is moved. `InboxView` shows it only while letters run on below the list.
        var ledge = Group("Ledge", Picture("house-eave").Fill(), Picture("house-eave-glow").Fill()).Sized(HouseFront.Width + 60, 84).Pin(Bottom, down: 21 - AboveButton);
        ledge.Transform.LocalScale = new Vector3(1, 0.5f, 1);
        front.Holding(list, ledge);

        var (empty, emptyText) = EmptyMessage();
        var claimAll = Part("button-lamp", 640, 148, text: TextSet.ClaimAll, called: "ClaimAll").AsButton("InboxClaimAll").Pin(Bottom, down: -156);
        claimAll.Get<TarvoButton>()!.Text!.MaxSize = 76;
        // The views find nothing by name: whatever `InboxView` uses must be handed over here,
        // since its properties start as null.
        return Group("Inbox", front, hill, empty, claimAll).Fill().With<AlphaGroup>().With<InboxView>(view =>
        {
            (view.Tiles, view.Scroll) = (cards, list.Get<ScrollView>()!);
            (view.ListBottom, view.Ledge) = (AboveButton, ledge);
            (view.ClaimAllButton, view.EmptyListMessage, view.EmptyListText) = (claimAll.Get<TarvoButton>()!, empty, emptyText);
        }).With<InboxInstaller>().Hidden();
    }

    /// Letters go under the eaves, and end above the button.
    static SceneObject List(out MultiTemplateInstantiator cards)
    {
        var content = Group("Letters").With<VerticalGroup>(column => (column.FitsHeight, column.Spacing, column.Padding) = (true, 40, new Vector4(0, 32, 0, 88)));
        // Anchored to both upper corners with no extra size, the column is as wide as the list and
        // hangs from its top. Its height comes from `FitsHeight`, and the `ScrollView` needs that
        // height to know how far it can scroll.
        var rect = content.LayoutRect!;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.SizeDelta) = (TopLeft, TopRight, Top, default);
        // The keys must match the `IconRef` that `InboxView.Describe` makes: "Postcard", or else
        // the name of the message type. `AdminMessage` has no entry of its own, which leaves it
        // the card with the "inbox" sign from `DefaultValue`.
        cards = content.Add<MultiTemplateInstantiator>(it => it.TemplateDictionary = new TemplateDictionary
        {
            TemplateElements =
            [
                new("Postcard", new TemplateOf(InboxCard.Postcard.Build)),
                new(nameof(InboxMessageType.AdminGrant), new TemplateOf(() => InboxCard.Message("heart").Build())),
            ],
            DefaultValue = new TemplateOf(() => InboxCard.Message("inbox").Build()),
        });
        // Equal margins on both sides leave exactly `CardWidth` in the middle. No lower margin is
        // given, because `InboxView.RefreshButtons` sets it whenever the button below comes or
        // goes.
        return Group("List", content).Fill(left: (HouseFront.Width - CardWidth) / 2, top: 40, right: (HouseFront.Width - CardWidth) / 2)
            .With<RectMask>().With<HitArea>().With<ScrollView>(view => view.Content = rect);
    }

    static (SceneObject Message, Text Text) EmptyMessage()
    {
        // Left without words, which `InboxView.OnCreate` fills in.
        var text = Label("", 68).Sized(1000, 100).At(CardWidth / 2, 642);
        var card = Part("reward-shut", CardWidth, 776, called: "Card").Pin(Middle, down: 28).Holding(
            Picture("inbox-empty-picture").Sized(980, 457).At(CardWidth / 2, 292),
            text);
        var light = Picture("glow-soft-round", alpha: 0.5f).Sized(700, 110).Pin(Bottom, down: -37);
        return (Group("Empty", light, card).Fill(), text.Get<Text>()!);
    }
}

/// Where things stand on a letter, from its upper left corner or, for what comes after the words, from its lower edge.
sealed record InboxCard(
    (float X, float Y, float Size) Title, (float X, float Y, float Size) Body, float BodyWidth, string BodyColor, float LineSpacing, float Row, float Foot, float BareFoot)
{
    const float Width = 1124;

    /// What the date gains where no button closes the letter.
    const float DateAside = 116;

    /// <summary>
    /// It sets no `Sign`, and that alone makes `IsPostcard` true and brings the stamp, the postmark
    /// and the line above the gift.
    /// </summary>
    public static InboxCard Postcard { get; } = new((48, 84, 54), (48, 255, 46), 1036, "#4A3350", 0.99f, Row: 86, Foot: 184, BareFoot: 60);

    public static InboxCard Message(string icon) =>
        new((196, 70, 50), (196, 113, 42), 880, "#6F5568", 1.014f, Row: 104, Foot: 189, BareFoot: 41) { Sign = icon };

    /// Beside the words; postcards have a stamp instead.
    string? Sign { get; init; }

    bool IsPostcard => Sign is null;

    /// <summary>
    /// Makes a card with every part it might need, link and rewards included;
    /// `InboxMessageView.SetState` then switches off what a message doesn't use. The card gets no
    /// final height here, as that depends on the words.
    /// </summary>
    public SceneObject Build()
    {
        var card = Part("reward-shut", Width, called: IsPostcard ? "Postcard" : "Message");
        var title = Label("", Title.Size, name: "Title", alignment: TextAlignment.Left).Sized(IsPostcard ? 760 : 620, 80);
        // `At` takes the middle of a part, so half the width is added to make the title begin at
        // `Title.X`.
        title.At(Title.X + title.LayoutRect!.SizeDelta.X / 2, Title.Y);
        var date = Label("", IsPostcard ? 38 : 36, "SoftInk", 700, "Date", IsPostcard ? TextAlignment.Left : TextAlignment.Right).Sized(300, 60);
        // On a message the date covers 660 to 960 and the close button 1008 to 1096. Moved by
        // `DateAside` the date would end at 1076, under the button, so it may move only where that
        // button is hidden.
        date.At(IsPostcard ? 198 : 810, IsPostcard ? 150 : 70);
        // The height of 0 is a start only: pinned by its upper left corner, the text grows
        // downwards once `SetState` has measured it.
        var body = Label("", Body.Size, weight: 700, name: "Body", alignment: TextAlignment.Left).Sized(BodyWidth, 0).Pin(TopLeft, Body.X, Body.Y);
        var words = body.Get<TarvoTextMesh>()!;
        (words.Color, words.LineSpacing, words.VerticalAlignment) = (Color.FromHex(BodyColor), LineSpacing, VerticalAlignment.Top);

        var close = Part("popup-close", 88, 88, called: "Close").AsButton().At(1052, 72);
        // Adding half of the link's width of 442 makes its left edge stand at `Body.X`, in line
        // with the words. The reward and the gift below do the same with 300 and 58.
        var link = AtFoot(Part("button-quiet", 442, 104, text: "", called: "Link").AsButton("InboxLink"), Body.X + 221);
        link.Get<TarvoButton>()!.Text!.MaxSize = 50;
        var claim = AtFoot(Part("button-leaf", 300, 104, text: "", called: "Claim").AsButton("InboxClaim"), 926);
        claim.Get<TarvoButton>()!.Text!.MaxSize = 54;
        // Both stand at the same place, because only one is shown: the reward itself when there is
        // a single one, otherwise the gift box.
        var (reward, gift) = (AtFoot(Reward(), Body.X + 300), AtFoot(Icon("gift", 116), Body.X + 58));
        var rewards = Group("Rewards", reward, gift, claim).Fill();
        card.Holding(title, date, body, link, rewards, close);

        Image? portrait = null;
        if (Sign is { } sign) card.Holding(Icon(sign, 124).At(100, 104));
        else
        {
            // As a child of `rewards` the line disappears together with them. It gets a height of
            // its own, 163, to stand above the row of buttons at 86.
            AtFoot(Line().Under(rewards), Width / 2, 163);
            card.Holding(Stamp(out portrait), Standing("letter-postmark", 864, 188, 0.8f));
        }
        // `portrait` is still null on cards with a sign, and the view then leaves it alone.
        // Postcards pass 0 for `DateAside`, since their date stands at the left, away from the
        // close button.
        return card.With<AlphaGroup>().With<InboxMessageView>(view =>
        {
            (view.Group, view.Title, view.Body, view.Date) = (view.Get<AlphaGroup>()!, title.Get<TarvoTextMesh>()!, words, date.Get<TarvoTextMesh>()!);
            (view.CloseButton, view.LinkButton, view.ClaimButton) = (close.Get<TarvoButton>()!, link.Get<TarvoButton>()!, claim.Get<TarvoButton>()!);
            (view.RewardSection, view.GiftBox, view.RewardView, view.Portrait) = (rewards, gift, reward.Get<RewardView>()!, portrait);
            (view.Foot, view.BareFoot, view.DateAside) = (Foot, BareFoot, IsPostcard ? 0 : DateAside);
        });
    }

    /// <summary>
    /// Takes the middle of the part, measured from the card's lower left corner, and turns it into
    /// the corner that `Pin` wants. The link of a message, 442 by 104 around (417, 104), gets its
    /// corner at (196, 52). The part must have its size before. Tied to the lower edge, it keeps
    /// its place when the card's height changes.
    /// </summary>
    SceneObject AtFoot(SceneObject part, float x, float? height = null)
    {
        var size = part.LayoutRect!.SizeDelta;
        part.LayoutRect.Pin(BottomLeft, new Vector2(x - size.X / 2, (height ?? Row) - size.Y / 2), size);
        return part;
    }

    /// The reward's graphic and how much of it there is.
    static SceneObject Reward()
    {
        var quantity = Label("", 68, name: "Quantity", alignment: TextAlignment.Left).Sized(480, 100).At(360, 50);
        var graphic = Group("Graphic").Sized(96, 96).At(50, 50).With<TemplateInstantiator>(it => (it.TemplateDictionary, it.FitWidth, it.FitHeight) = (Icons, true, true));
        return Group("Reward", graphic, quantity).Sized(600, 100).With<RewardView>(view =>
            (view.RewardContainer, view.QuantityText) = (graphic.Get<TemplateInstantiator>()!, quantity.Get<TarvoTextMesh>()!));
    }

    /// One coin says it at this size.
    static TemplateDictionary Icons { get; } = new()
    {
        TemplateElements = [new(nameof(RewardItemDTO.Coins), new TemplateOf(() => Icon("coin", 96))), .. RewardLook.Icons.TemplateElements],
    };

    static SceneObject Line() => SceneObject.WithRect("Line").Sized(1028, 4).With<Image>(line => line.Color = Color.FromHex("#DDBE8B"));

    /// <summary>
    /// Hands out the picture of the face, so that `SetState` can replace the baker by whoever the
    /// words name. The face is held by the stamp and so tilts with it.
    /// </summary>
    static SceneObject Stamp(out Image portrait)
    {
        var face = Picture("avatar-baker").Sized(120, 120).Pin(Middle);
        portrait = face.Get<Image>()!;
        var stamp = Picture("letter-stamp").At(992, 144).Holding(face);
        stamp.Transform.LocalEulerAngles = new Vector3(0, 0, -3);
        return stamp;
    }
}
