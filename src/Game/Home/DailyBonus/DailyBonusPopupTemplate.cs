/*
 * Builds the popup of the daily gifts in code: a paper with header, countdown, progress bar and
 * seven tiles, all wired into DailyBonusPopupView. Build lays out the page and asks SmallGift and
 * GreatGift for the tiles. Both fill in a Gift, whose own Build makes the parts for all states of
 * a tile at once, with an Animator that shows those the current state needs. DailyBonusRewardView
 * later drives that Animator through named parameters, so the names used there and here have to
 * agree.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Home;

/// Six gifts in two rows and the great one below them, under a row of lamps that light up one by one.
public sealed class DailyBonusPopupTemplate : Template
{
    const float Width = 1220, Height = 1540;
    /// <summary>
    /// The grid, the lamps and the slider's maximum all count with SmallGifts, so changing it moves
    /// them together.
    /// </summary>
    const int Columns = 3, SmallGifts = 6;

    /// Where the bar of lamps runs.
    const float BarLeft = 80, BarWidth = 1060, BarMiddle = 220;

    protected override SceneObject Build()
    {
        var title = Label("", 88, "Cream", name: "Title").Sized(800, 120).Pin(Top, down: -86);
        var timer = Label("", 48, "SoftInk", 700, "TimerTitle", TextAlignment.Left).Sized(260, 70).At(542, 122);
        var clock = Label("", 56, name: "TimeLeft", alignment: TextAlignment.Left).Sized(320, 80).At(820, 122)
            .With<SimpleClock>(it => (it.TimeText, it.Format) = (it.Get<TarvoTextMesh>()!, ClockFormat.LongDuration));
        var close = StockPopups.CloseButton();
        var progress = Progress(out var lamps);
        // The order is that of the ladder: the view gives step i to tile i, so the great gift has
        // to stay last.
        SceneObject[] tiles = [.. Enumerable.Range(0, SmallGifts).Select(SmallGift), GreatGift()];
        var paper = Part("popup", Width, Height, called: "Paper").Pin(Middle, down: 106)
            .Holding([title, Icon("clock", 72).At(362, 122), timer, clock, close, progress, .. tiles]);
        return Group("DailyBonus", paper).With<DailyBonusPopupView>(view =>
        {
            (view.HeaderText, view.TimerTitle, view.Clock) = (title.Get<Text>()!, timer.Get<Text>()!, clock.Get<SimpleClock>()!);
            (view.Progress, view.Lamps) = (progress.Get<Slider>()!, lamps);
            (view.Tiles, view.CloseButtons) = ([.. tiles.Select(tile => tile.Get<DailyBonusRewardView>()!)], [close.Get<TarvoButton>()!]);
        });
    }

    /// <summary>
    /// Puts two sets of lamps at the same places: unlit ones that stay, and the lit ones handed
    /// out, which the view switches on and off.
    /// </summary>
    static SceneObject Progress(out SceneObject[] lit)
    {
        var fill = Bar("progress-fill");
        lit = [.. Enumerable.Range(0, SmallGifts + 1).Select(i => Picture("progress-step-done").At(LampAt(i), 14))];
        // The slider's maximum is 6 for seven lamps, so its whole-number values are also the
        // indices of the lamps it reaches.
        return Group("Progress", Bar("progress-track"), fill).Sized(BarWidth, 28).At(BarLeft + BarWidth / 2, BarMiddle)
            .Holding([.. Enumerable.Range(0, SmallGifts + 1).Select(i => Picture("progress-step-ahead").At(LampAt(i), 14)), .. lit])
            .With<Slider>(slider => (slider.Fill, slider.MaxValue) = (fill.LayoutRect, SmallGifts));
    }

    /// <summary>
    /// Steps 0 to 6 spread over the whole bar from its left end: step 3 lies at 1060 * 3 / 6 = 530.
    /// </summary>
    static float LampAt(int step) => BarWidth * step / SmallGifts;

    static SceneObject Bar(string sprite)
    {
        var bar = Picture(sprite).Fill();
        // Drawn for a thicker bar.
        bar.Get<Image>()!.PixelsPerUnit = 40 / 28f;
        return bar;
    }

    /// <summary>
    /// Tiles are 352 wide and 386 apart, which leaves gaps of 34. Index 4 falls in column 1 and row
    /// 1, so its middle is at 48 + 176 + 386 = 610 and 296 + 199 + 438 = 933.
    /// </summary>
    static SceneObject SmallGift(int index)
    {
        var amount = Amount(58, 64, 10).Sized(332, 90).At(176, 232);
        // Places inside a tile are counted within the tile itself, so an X of 176 is half of its
        // 352.
        return new Gift(352, 398, amount)
        {
            BoxAt = (176, 112),
            BoxSize = 160,
            ActionAt = (176, 328),
            Lock = Tag(Part("reward-tag"), Icon("lock", 58).Pin(Middle)),
        }.Build("Gift" + (index + 1)).At(48 + 176 + index % Columns * 386, 296 + 199 + index / Columns * 438);
    }

    /// <summary>
    /// Spans the same 48 to 1172 as the rows above. Its lock has a place of its own at the right,
    /// and it alone has rays.
    /// </summary>
    static SceneObject GreatGift()
    {
        var amount = Amount(140, 128, 14).Sized(500, 180).At(362 + 250, 138);
        amount.Get<HorizontalGroup>()!.Alignment = Left;
        var rays = Picture("reward-rays").Pin(TopLeft);
        return new Gift(1124, 276, amount)
        {
            BoxAt = (190, 138),
            BoxSize = 230,
            ActionAt = (924, 138),
            Lock = Tag(Picture("reward-lock"), Icon("lock", 66).Pin(Middle)),
            LockAt = (1032, 138),
            Rays = rays,
        }.Build("GreatGift").At(Width / 2, 1172 + 138);
    }

    /// <summary>
    /// The coin has to come first: Gift.Build takes it as child 0 to fade it.
    /// </summary>
    static SceneObject Amount(float coin, float size, float gap) =>
        Group("Amount", Icon("coin", coin, "Coin"), Label("", size, name: "Quantity")).With<HorizontalGroup>(row => (row.Spacing, row.SizesChildren) = (gap, true));

    static SceneObject Tag(SceneObject face, SceneObject sign) => Group("Locked", face.Pin(Middle), sign);
}

/// A tile of the ladder. Its parts are shown as the gift's state asks for.
sealed class Gift(float width, float height, SceneObject amount)
{
    /// <summary>
    /// The grant reports back after 0.6 seconds while the box goes on fading until 1, so what
    /// follows needn't wait for the whole clip.
    /// </summary>
    const float ClaimSeconds = 0.6f, OpeningSeconds = 1;
    const float FadedBox = 0.45f, FadedCoin = 0.6f;

    /// The opening box is drawn larger than the icon.
    const float OpeningScale = 0.594f / 160;

    public required (float X, float Y) BoxAt { get; init; }
    public required float BoxSize { get; init; }

    /// The middle of the button, and of whatever stands in its place.
    public required (float X, float Y) ActionAt { get; init; }

    public required SceneObject Lock { get; init; }

    /// <summary>
    /// Null puts the lock where the button would be.
    /// </summary>
    public (float X, float Y)? LockAt { get; init; }
    public SceneObject? Rays { get; init; }

    /// <summary>
    /// Makes the parts of all states, then lets the animator's Look layer choose among them and its
    /// Grant layer play the opening on top. With two layers a tile can turn to its claimed look
    /// while the box is still opening.
    /// </summary>
    public SceneObject Build(string name)
    {
        var (shut, open, taken) = (Part("reward-shut", width, height), Part("reward-open", width, height), Part("reward-claimed", width, height));
        var (closedBox, openBox) = (At(Icon("gift", BoxSize), BoxAt), At(Icon("gift-open", BoxSize), BoxAt));
        var (claim, watch) = (Action("", "ClaimDailyBonus"), Action("video", "WatchDailyBonusAd"));
        var (locked, claimed) = (At(Lock, LockAt ?? ActionAt), At(Claimed(), ActionAt));
        var adLocked = At(AdTag(), ActionAt);
        // Scaled with BoxSize: 0.594 for a box of 160, about 0.854 for one of 230. The pivot is
        // taken from the sprite, so the squash in Opening works from that point.
        var opening = Picture("gift-opening-1").StandingAt(BoxAt.X, BoxAt.Y + BoxSize * 0.44f, BoxSize * OpeningScale);
        opening.LayoutRect!.Pivot = SpriteLibrary.Get("gift-opening-1").Pivot;
        var (coin, quantity) = (amount.Transform[0].Object.Get<Image>()!, amount.GetInChildren<Text>(includeInactive: true)!);

        // Show switches only what is listed here. The amount stays visible in every state, and the
        // opening box hides through its alpha instead.
        SceneObject[] changing = [shut, open, taken, closedBox, openBox, claim, watch, locked, adLocked, claimed];
        var tile = Group(name, shut, open, taken).Sized(width, height);
        if (Rays is { } rays) rays.Under(tile);
        tile.Holding(closedBox, openBox, opening, amount, locked, adLocked, claimed, claim, watch);
        return tile
            .With<Animator>(animator =>
            {
                var look = animator.AddLayer("Look");
                var isLocked = look.AddState("Locked").OnEnter(() => Show(shut, closedBox, locked));
                var isLockedWithAd = look.AddState("LockedWithAd").OnEnter(() => Show(shut, closedBox, adLocked));
                var isAvailable = look.AddState("Available").OnEnter(() => Show(open, closedBox, claim));
                var isAvailableWithAd = look.AddState("AvailableWithAd").OnEnter(() => Show(open, closedBox, watch));
                var isClaimed = look.AddState("Claimed").OnEnter(() => Show(taken, openBox, claimed));
                // Claimed wins over the other flags. The four rules below split the rest by
                // Claimable and RequiresAd, so exactly one state fits any mix: Claimable with
                // RequiresAd, for one, leads to AvailableWithAd.
                look.FromAnywhere(isClaimed).If("Claimed");
                look.FromAnywhere(isAvailable).IfNot("Claimed").If("Claimable").IfNot("RequiresAd");
                look.FromAnywhere(isAvailableWithAd).IfNot("Claimed").If("Claimable").If("RequiresAd");
                look.FromAnywhere(isLocked).IfNot("Claimed").IfNot("Claimable").IfNot("RequiresAd");
                look.FromAnywhere(isLockedWithAd).IfNot("Claimed").IfNot("Claimable").If("RequiresAd");

                var grant = animator.AddLayer("Grant");
                // At rest the opening box is transparent and the opened one has its full 0.45.
                var rest = grant.AddState("Rest").OnEnter(() => ShowOpening(0));
                var opens = grant.AddState("Opens", Opening(opening, ShowOpening));
                grant.FromAnywhere(opens).On("Claim");
                opens.To(rest).AtEnd();
            })
            .With<DailyBonusRewardView>(view =>
            {
                (view.Animator, view.QuantityText, view.Box, view.Godrays) = (view.Get<Animator>()!, quantity, closedBox.Transform, Rays);
                (view.ClaimButton, view.WatchAdButton) = (claim.Get<TarvoButton>()!, watch.Get<TarvoButton>()!);
                (view.ClaimedText, view.ClaimAnimationSeconds) = (claimed.GetInChildren<Text>(includeInactive: true)!, ClaimSeconds);
            });

        // Switches the given parts on and the rest of the list off. The claimed background doubles
        // as the sign of a taken gift, for which the coin fades and the number changes colour.
        void Show(params ReadOnlySpan<SceneObject> shown)
        {
            foreach (var part in changing) part.SetActive(shown.Contains(part));
            var isTaken = shown.Contains(taken);
            coin.Color = Color.White.WithAlpha(isTaken ? FadedCoin : 1);
            quantity.Color = Looks.Token(isTaken ? "SoftInk" : "Ink");
        }

        // Cross-fades the two boxes: at alpha 0.5 the opened one stands at 0.45 * 0.5 = 0.225.
        void ShowOpening(float alpha)
        {
            opening.Get<Image>()!.Color = Color.White.WithAlpha(alpha);
            openBox.Get<Image>()!.Color = Color.White.WithAlpha(FadedBox * (1 - alpha));
        }
    }

    /// The box ducks, the lid flies off, and all fades into the opened one.
    AnimationClip Opening(SceneObject box, Action<float> show)
    {
        var (image, place, size) = (box.Get<Image>()!, box.Transform, BoxSize * OpeningScale);
        // The clip writes the absolute scale, so each height factor is multiplied by the resting
        // size: 0.86 on a small gift gives about 0.51. The first picture is set again at 0 because
        // an earlier run leaves the third one in place.
        return new AnimationClip("Opens", OpeningSeconds)
            .Keys(show, (0, 1), (0.65f, 1), (OpeningSeconds, 0))
            .Keys(height => place.LocalScale = place.LocalScale with { Y = height * size }, (0, 1), (0.1f, 0.86f), (0.28f, 1.12f, Ease.OutBack), (0.45f, 1))
            .At(0, () => image.Sprite = SpriteLibrary.Get("gift-opening-1"))
            .At(0.14f, () => image.Sprite = SpriteLibrary.Get("gift-opening-2"))
            .At(0.26f, () => image.Sprite = SpriteLibrary.Get("gift-opening-3"));
    }

    /// <summary>
    /// The word on the button is set later by the tile's view. With an icon it gets 304 - 112 - 32
    /// = 160 of the width.
    /// </summary>
    SceneObject Action(string icon, string eventName)
    {
        var button = At(Part("button-leaf", 304, 92, text: ""), ActionAt).AsButton(eventName);
        var text = button.Get<TarvoButton>()!.Text!;
        text.FontSize = text.MaxSize = 52;
        if (icon.Length > 0) button.Holding(Icon(icon, 64).At(98, 46));
        if (icon.Length > 0) text.Object.Fill(left: 112, right: 32);
        return button;
    }

    /// Says beforehand that the gift will ask for an ad.
    static SceneObject AdTag() =>
        Group("AdTag", Part("reward-tag").Pin(Middle), Icon("video", 60).Pin(Middle, right: -44), Label(TextSet.Ad, 44, "SoftInk").Sized(80, 60).Pin(Middle, right: 34));

    static SceneObject Claimed()
    {
        var text = Label("", 40);
        text.Get<Text>()!.Color = Color.FromHex("#1F6B43");
        return Group("Claimed", Icon("check", 48), text).Sized(340, 60).With<HorizontalGroup>(row => (row.Spacing, row.SizesChildren) = (6, true));
    }

    static SceneObject At(SceneObject part, (float X, float Y) place) => part.At(place.X, place.Y);
}
