using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Seasons;

/// A window of the season's house: dark while its level lies ahead, shining while it is the next one, lit for good when it is done.
public sealed class SeasonProgressCell : Component
{
    const float LightSeconds = 0.12f, SwellSeconds = 0.4f, SwellSize = 1.12f;
    const float GreatCrown = 148;
    const float PriceBelowSign = 54, BesideCrown = 62;

    public AlphaGroup Incomplete { get; set; } = null!;
    public AlphaGroup Active { get; set; } = null!;
    public AlphaGroup Complete { get; set; } = null!;

    /// On the lit window: a tick, or the crown of a season's last level.
    public Image Mark { get; set; } = null!;

    public SceneObject Sill { get; set; } = null!;

    /// Shines around the window at the end of a season.
    public SceneObject Glow { get; set; } = null!;

    /// The season's last level.
    public bool IsFinal { get; set; }

    public void SetAsIncomplete() => Show(Incomplete);

    public void SetAsActive() => Show(Active);

    public void SetAsComplete() => Show(Complete);

    /// Only the crown is left to see in the light.
    public void SetAsSeasonComplete()
    {
        Show(Complete);
        Glow.SetActive(true);
        Mark.Object.SetActive(IsFinal);
        if (!IsFinal) return;
        Sill.SetActive(false);
        Mark.Object.Sized(GreatCrown, GreatCrown).Pin(Middle, down: -32);
    }

    public void SetAsActiveToComplete() => Light(Active, Complete);

    public void SetAsIncompleteToActive() => Light(Incomplete, Active);

    /// Lets the player start the level from its window.
    public void TurnOnButtonAndSetAction(Action action)
    {
        Active.Object.Holding(Icon("play", 104).Pin(Middle, right: IsFinal ? -BesideCrown : 0, down: -42));
        if (IsFinal) Active.Transform.Find("crown")!.Object.Pin(Middle, right: BesideCrown, down: -42);
        var price = Active.Object.GetInChildren<Text>(includeInactive: true)!;
        price.FontSize = price.MaxSize = PriceBelowSign;
        price.Object.Pin(Middle, down: 38);
        Object.AsButton(setUp: button => button.SetAction(action));
    }

    void Show(AlphaGroup shown)
    {
        foreach (var look in new[] { Incomplete, Active, Complete })
        {
            Tweens.Cancel(look);
            look.Alpha = 1;
            look.Object.SetActive(look == shown);
        }
    }

    void Light(AlphaGroup before, AlphaGroup after)
    {
        after.Alpha = 0;
        after.Object.SetActive(true);
        Tweens.Alpha(after, 1, LightSeconds);
        Tweens.Alpha(before, 0, LightSeconds).SetDelay(LightSeconds).OnComplete(() => Show(after));
        // Over its neighbours while it swells.
        Transform.SetAsLastSibling();
        TweenHelper.PopForAttention(after.Object, SwellSize, SwellSeconds);
    }
}

/// One level's window. Its place in the season, from 0, decides what stands on the sill.
public sealed class SeasonProgressCellTemplate(SeasonLevel level, int place) : Template
{
    public const float Width = 340, Height = 275;

    const float FinalPriceSize = 54, Crown = 110;

    /// What stands on the sills of lit windows, in turn.
    static readonly string[] Sills = ["cat", "plant", "teapot", "books", "candle"];

    bool IsFinal => level.Data.Type is LevelType.Final or LevelType.FinalAlt;

    protected override SceneObject Build()
    {
        var (dark, now, lit) = (Window("window-dark", 54, "Straw"), Window("window-now", 76, "Rust"), Window("window-lit"));
        var (sill, mark) = (Furnish(lit, place), PictureOn(lit, "check"));
        if (IsFinal)
        {
            mark.Sprite = SpriteLibrary.Icon("crown");
            mark.Object.Sized(Crown, Crown);
        }
        var glow = Picture("house-window-glow", alpha: 0.55f).At(Width / 2, Height / 2).Hidden();
        var plate = Part("number-plate", text: $"{level.Index}").At(Width / 2, 248);
        // Levels count from 1. Who was put further along the road than he has played has some without a number.
        plate.SetActive(level.Index > 0);
        return Group("Level" + level.Index, glow, dark, now, lit, plate)
            .Sized(Width, Height)
            .With<SeasonProgressCell>(cell =>
            {
                (cell.Incomplete, cell.Active, cell.Complete) = (dark.Get<AlphaGroup>()!, now.Get<AlphaGroup>()!, lit.Get<AlphaGroup>()!);
                (cell.IsFinal, cell.Glow, cell.Sill, cell.Mark) = (IsFinal, glow, sill, mark);
            });
    }

    /// A window in which somebody lives, without the mark of a solved level.
    public static SceneObject LitWindow(int place)
    {
        var window = Part("window-lit");
        Furnish(window, place);
        PictureOn(window, "check").Object.SetActive(false);
        return window;
    }

    static SceneObject Window(string look) => Part(look).With<AlphaGroup>().At(Width / 2, Height / 2);

    /// A window that promises its level's coins; those of a season's last level lie under a crown.
    SceneObject Window(string look, float size, string color)
    {
        var price = Label("$" + TextFormatter.Commas(level.Reward.Quantity), IsFinal ? FinalPriceSize : size, color).Sized(280, 80);
        var window = Window(look).Holding(price.Pin(Middle, down: IsFinal ? 43 : -13));
        return IsFinal ? window.Holding(Icon("crown", Crown).Pin(Middle, down: -37)) : window;
    }

    static SceneObject Furnish(SceneObject window, int place)
    {
        var sill = PictureOn(window, "house-sill-cat");
        var sprite = SpriteLibrary.Get("house-sill-" + Sills[place % Sills.Length]);
        (sill.Sprite, sill.LayoutRect!.Pivot, sill.LayoutRect.SizeDelta) = (sprite, sprite.Pivot, sprite.Size);
        return sill.Object;
    }

    static Image PictureOn(SceneObject window, string name) =>
        window.GetAllInChildren<Image>(includeInactive: true).First(image => image.Object.Name == name);
}
