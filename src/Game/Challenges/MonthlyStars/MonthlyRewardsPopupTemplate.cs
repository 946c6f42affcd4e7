/*
 * Builds the scene objects of the monthly rewards popup and of its reward tiles. The popup
 * template lays out empty labels, the bar and the stars, then hands their components to
 * MonthlyRewardsPopupView, which fills them in. That view later makes one MonthlyRewardTemplate
 * for each reward and puts it in the row prepared here, so the measures of row and tiles have to
 * agree.
 */
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Challenges;

/// The stars of the month on their way to the next reward, those of the last crossword, and what the reward will be.
public sealed class MonthlyRewardsPopupTemplate : Template
{
    const float Height = 1288;

    protected override SceneObject Build()
    {
        var header = Label("", 68, name: "Header").Sized(900, 100).At(610, 130);
        var close = StockPopups.CloseButton();
        var progress = Progress().At(610, 300);
        // The two counts stand 458 to the left and right of the bar's middle at 610.
        var (player, next) = (Stars("star", 152), Stars("star-empty", 1068));
        var today = Label("", 44, name: "StarsToday", alignment: TextAlignment.Left).Sized(600, 70).At(396, 618);
        // Centres at 804, 932 and 1060: stars 120 wide with 8 between them. The view lights them
        // in this order.
        var dailyStars = Enumerable.Range(0, 3).Select(i => DailyStar().At(804 + i * 128, 616)).ToArray();
        var nextText = Label("", 56, "Bark", name: "NextRewardsText").Fill(left: 60, top: 740, right: 60, bottom: 452);
        // Width, height and spacing are those by which MonthlyRewardTemplate measures its tiles;
        // change them together.
        var rewards = Group("NextRewards").Sized(1124, 356).At(610, 1026).With<HorizontalGroup>(row => row.Spacing = MonthlyRewardTemplate.Gap);
        var house = StockPopups.House(Height,
            [Icon("calendar", 150).At(610, -52), header, close, progress, player, next,
            Part("reward-claimed", 1124, 196).At(610, 618), today, .. dailyStars, nextText, rewards]).Pin(Middle, down: 108);
        return Group("MonthlyRewards", house).With<MonthlyRewardsPopupView>(view =>
        {
            (view.HeaderText, view.CloseButtons, view.Progress) = (header.Get<Text>()!, [close.Get<TarvoButton>()!], progress.Get<Slider>()!);
            (view.PlayerStars, view.NextStars) = (player.Get<StarRequirement>()!, next.Get<StarRequirement>()!);
            (view.StarsTodayText, view.DailyStars) = (today.Get<Text>()!, [.. dailyStars.Select(star => star.Get<MonthlyModalDailyStarView>()!)]);
            (view.NextRewardsText, view.NextRewards) = (nextText.Get<Text>()!, rewards);
        });
    }

    static SceneObject Progress()
    {
        // The light is held by the fill, so it is resized along with it when the slider moves.
        var fill = Thick("progress-fill").Holding(Picture("progress-light").Fill(left: 90, top: 9, right: 100, bottom: 35));
        return Group("Progress", Thick("progress-track"), fill).Sized(840, 56).With<Slider>(slider => slider.Fill = fill.LayoutRect);
    }

    /// Drawn for a thinner bar.
    static SceneObject Thick(string sprite)
    {
        var bar = Picture(sprite).Fill();
        // 56 is the height that Progress gives the bar. The f matters: in whole numbers 40 / 56
        // would be 0.
        bar.Get<Image>()!.PixelsPerUnit = 40 / 56f;
        return bar;
    }

    /// <summary>
    /// Positions inside are counted from the group's own corner, so 120 is the middle of its width
    /// of 240. The x given is the middle of the whole group.
    /// </summary>
    static SceneObject Stars(string icon, float x)
    {
        var count = Label("", 80, name: "Count").Sized(240, 110).At(120, 232);
        return Group("Stars", Icon(icon, 184).At(120, 100), count).Sized(240, 290).At(x, 345).With<StarRequirement>(it => it.Text = count.Get<Text>()!);
    }

    static SceneObject DailyStar()
    {
        const float Seconds = 0.35f, Swell = 1.25f;
        var (dark, lit) = (Icon("star-empty", 120).Pin(Middle), Icon("star", 120).Pin(Middle));
        // The lit star is there from the start but invisible, so only the dark one shows until the
        // clip runs.
        SummaryParts.FadeOf(lit)(0);
        // The lit star fades in within the first third, about 0.12 seconds, while it grows from
        // 0.6 to 1.25 at half time. It then settles at its true size.
        var collect = new AnimationClip("Collect", Seconds)
            .Move(SummaryParts.FadeOf(lit), 0, 1, end: Seconds / 3)
            .Keys(size => lit.Transform.LocalScale = new(size, size, 1), (0, 0.6f), (Seconds / 2, Swell), (Seconds, 1, Ease.OutBack));
        // The animator has to be added first, because the view looks it up on the same object.
        return Group("DailyStar", dark, lit).Sized(120, 120).With<Animator>(animator => animator.AddShot("Collect", collect))
            .With<MonthlyModalDailyStarView>(view => view.Animator = view.Get<Animator>()!);
    }
}

/// A tile with a reward. All tiles of a tier share one row.
public sealed class MonthlyRewardTemplate(BalanceRewardDTO reward, int count) : Template
{
    public const float Gap = 32;

    const float RowWidth = 1124;

    protected override SceneObject Build()
    {
        // Takes the gaps off the row and shares out the rest: one tile is 1124 wide, two are 546
        // each, and three about 353. The count must be at least 1.
        var width = (RowWidth - Gap * (count - 1)) / count;
        var icon = Group("Icon").Pin(Middle, down: -46).With<TemplateInstantiator>(it => it.TemplateDictionary = RewardLook.Icons);
        icon.Transform.LocalScale = new(1.4f);
        var quantity = SceneObject.WithRect("Quantity").Sized(width, 120).Pin(Middle, down: 110);
        var text = quantity.Add<TarvoTextMesh>(it =>
        {
            (it.FontSize, it.Weight, it.Alignment, it.VerticalAlignment) = (88, FontWeight.ExtraBold, TextAlignment.Center, VerticalAlignment.Middle);
            Looks.Paint(it, "Ink");
        });
        var tile = Part("reward-shut", width, 356).Holding(icon, quantity);
        // The icon holder and the text must be in place before the state is set.
        tile.Add<RewardView>(it => (it.RewardContainer, it.QuantityText) = (icon.Get<TemplateInstantiator>()!, text)).SetState(reward, "{0}");
        return tile;
    }
}
