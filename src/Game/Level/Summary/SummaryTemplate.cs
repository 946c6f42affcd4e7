/*
 * Builds the object tree of the summary screen and wires its behaviours to it. Build makes the
 * pieces as locals first, because the same objects are placed in groups and then handed to
 * SummaryFacts, SummaryAnimations and SummaryView. Results holds what the level earned, Content
 * adds the houses and the season's end, and the root adds the skip area and the hint.
 * SummaryAnimations must be attached before SummaryView, whose set-up looks it up on the same
 * object. The whole screen starts hidden, and SummaryView.Show activates it.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Seasons;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Level;

/// All that a summary can show, above the season's house or the one of the day's crossword.
public sealed class SummaryTemplate : Template
{
    /// <summary>
    /// The size of Content, in which the pieces have fixed places: x = 720 is the middle of 1440.
    /// </summary>
    const float Width = 1440, Height = 2560;
    const float FlightSpeed = 1.6f;

    protected override SceneObject Build()
    {
        // Both houses are built, and SummaryView.ShowHouse activates one and hides the other
        // before each play.
        var (season, daily) = (new SeasonProgressTemplate().Make().At(720, 1815.5f), new DailyHouseTemplate().Make());
        var (seasonEnd, seasonTitle) = (new SeasonEndTemplate().Make(), SummaryParts.Title(112, name: "SeasonTitle").At(720, 318));
        var seasonText = Part("ribbon", text: "", called: "SeasonText").At(720, 509);
        // SummaryView hides it again with each new result. SkipAnimation takes its being visible
        // as the sign that nothing is left to skip, so it must not start out active.
        var next = Part("button-lamp-large", text: TextSet.Next, called: "Next").AsButton().With<PressedByEnter>().At(720, 2198).Hidden();

        var (title, money) = (SummaryParts.Title(112).At(720, 318), SummaryParts.Money(SummaryParts.GreatSum).At(720, 620));
        var (ribbon, tries) = (Ribbon(new StreakRibbonTemplate(stays: true)), Ribbon(new StreakRibbonTemplate(texts: TextSet.TriesLabels)));
        var (marbix, stars) = (new JackpotWordTemplate().Make().At(720, 886), new DailyStarsTemplate().Make());
        // Fact gives back the panel and the text inside it: the panel is placed and animated, the
        // text is handed on separately.
        var (speed, speedText) = SummaryParts.Fact("clock", TextSet.Speed);
        var (points, pointsText) = SummaryParts.Fact("mastery", TextSet.Mastery, sign: "+");
        // Made after the points panel, since its show clip animates that panel, and before
        // Results, which holds it.
        var flight = Flight(pointsText, points);

        var (rewardsTitle, nextTitle) = (RewardsTitle(TextSet.Rewards), RewardsTitle(TextSet.NextRewards));
        var rewardsMoney = SummaryParts.Money(150).At(720, 1640);
        // The first row fades out by itself and goes into Results. The second stays once shown and
        // goes directly into Content.
        var (rewards, nextRewards) = (RewardsRow(leaves: true), RewardsRow(leaves: false));

        // Its AlphaGroup lets SummaryAnimations fade all of these together. Whatever must not fade
        // with them, such as the next rewards or the season's title, belongs in Content instead.
        var results = Group("Results", stars, title, ribbon, tries, marbix, speed, points, money, flight, rewardsTitle, rewards, rewardsMoney).Fill()
            .With<AlphaGroup>()
            .With<SummaryFacts>(it => (it.Speed, it.Points, it.PointsFlight) = (speed, points, flight));
        var content = Group("Content", seasonEnd, season, daily, nextTitle, nextRewards, results, seasonTitle, seasonText, next).Sized(Width, Height).Pin(Middle);
        var hint = Label(TextSet.TapToSkip, 56, "Cream", 700, "TapToSkip").Sized(800, 96).Pin(Bottom, down: -46).Hidden();
        // Fills the whole screen and comes before Content in the root, so that the Next button
        // lies above it and keeps its own touches.
        var skip = Group("Skip").Fill().AsButton(setUp: button => button.SoundClip = "").With<PressedByEnter>();
        return Group("Summary", skip, content, hint)
            .Fill()
            .With<AlphaGroup>()
            .With<SummaryAnimations>(it =>
            {
                (it.Results, it.TapToSkipObject) = (results.Get<AlphaGroup>()!, hint);
                (it.TitleAnimation, it.MoneyAnimation) = (SummaryParts.AppearingText(title), money.Get<SummaryMoneyRewardAnimation>()!);
                (it.StreakRibbon, it.TriesStreakRibbon) = (ribbon.Get<StreakRibbon>()!, tries.Get<StreakRibbon>()!);
                (it.MetaReward, it.MetaRewardEffect) = (points, flight.Get<UIFlyingMetaRewardEffect>()!);
                // Appearing attaches the animation to the panel here, whereas the rewards' titles
                // and rows got theirs when they were made and are only looked up.
                it.SpeedAnimation = SummaryParts.Appearing<SimpleAnimationWithText>(speed);
                it.SpeedAnimation.Text = speedText;

                (it.MarbixAnimation, it.StarsAnimation) = (marbix.Get<SimpleAnimation>()!, stars.Get<SummaryStarsAnimation>()!);
                (it.SeasonEnd, it.SeasonTitleAnimation) = (seasonEnd.Get<SimpleAnimation>()!, SummaryParts.AppearingText(seasonTitle));
                it.SeasonTextAnimation = SummaryParts.AppearingText(seasonText);

                (it.RewardsTitleAnimation, it.RewardsMoneyAnimation) = (rewardsTitle.Get<SimpleAnimation>()!, rewardsMoney.Get<SummaryMoneyRewardAnimation>()!);
                (it.RewardsPanel, it.RewardsPanelAnimation) = (rewards.Get<SummaryRewardsPanel>()!, rewards.Get<SimpleAnimation>()!);
                // Found because RewardsTitle has attached it. The exclamation mark checks nothing:
                // without that step this would be null and fail only when used.
                it.NextRewardsTitleAnimation = nextTitle.Get<SimpleAnimation>()!;
                (it.NextRewardsPanel, it.NextRewardsPanelAnimation) = (nextRewards.Get<SummaryRewardsPanel>()!, nextRewards.Get<SimpleAnimation>()!);
                (it.RewardsMoneyAnimation.TweenTextOnShow, it.RewardsMoneyAnimation.TextTweenDelay) = (true, 0.3f);
            })
            .With<SummaryView>(view =>
            {
                (view.Group, view.Animations, view.Facts) = (view.Get<AlphaGroup>()!, view.Get<SummaryAnimations>()!, results.Get<SummaryFacts>()!);
                (view.NextButton, view.SkipButton) = (next.Get<TarvoButton>()!, skip.Get<TarvoButton>()!);
                (view.SeasonProgress, view.DailyChallengeHouse) = (season.Get<SeasonProgressView>()!, daily);
            })
            .With<AimsAtTopBar>(it => it.Aim = topBar => it.Get<SummaryAnimations>()!.FlyTo(topBar.CoinIcon, topBar.MasteryIcon))
            .With<SummaryInstaller>()
            .Hidden();
    }

    /// <summary>
    /// Both ribbons share this one place.
    /// </summary>
    static SceneObject Ribbon(StreakRibbonTemplate ribbon) => ribbon.Make().At(720, 875);

    /// On the wall of the house, above the windows with the rewards.
    static SceneObject RewardsTitle(string text)
    {
        var title = Label(text, 60, "Cream", name: text).Sized(1000, 90).At(720, 1456);
        SummaryParts.Appearing<SimpleAnimation>(title, SummaryParts.PopIn(title), SummaryParts.FadeAway(title));
        return title;
    }

    /// <summary>
    /// Makes a row for reward items, which either leaves at the end of its show clip or pops in and
    /// stays.
    /// </summary>
    static SceneObject RewardsRow(bool leaves)
    {
        const float SecondsInSight = 2.5f, FadeSeconds = 0.35f;
        // The row is its own items container, so the HorizontalGroup spaces whatever the panel
        // puts into it.
        var row = Group("Rewards").Sized(1020, 245).At(720, 1632.5f)
            .With<HorizontalGroup>(group => group.Spacing = 16)
            .With<SummaryRewardsPanel>(panel => panel.ItemsContainer = panel.Object);
        // The leaving row's alpha goes from 0 to 1 by 0.35 s, holds until 2.5 - 0.35 = 2.15 s and
        // is back at 0 at 2.5 s. FadeSeconds must stay below half of SecondsInSight, or the keys
        // fall out of order.
        var show = leaves
            ? new AnimationClip("Show", SecondsInSight).Keys(SummaryParts.FadeOf(row), (0, 0), (FadeSeconds, 1), (SecondsInSight - FadeSeconds, 1), (SecondsInSight, 0))
            : SummaryParts.PopIn(row);
        // The closing clip has no length and puts the alpha back to 1, because the leaving row's
        // show clip has ended at 0.
        SummaryParts.Appearing<SimpleAnimation>(row, show, new AnimationClip(SummaryParts.AtOnce, 0).At(0, () => SummaryParts.FadeOf(row)(1)));
        return row;
    }

    /// The points on their way to the top bar. They start at their panel, which stays.
    static SceneObject Flight(Text number, SceneObject panel)
    {
        // The clip activates the panel at its first moment, so playing it is enough to bring a
        // hidden panel into sight.
        var show = SummaryParts.PopIn(panel).At(0, () => panel.SetActive(true));
        var flight = Group("PointsFlight").Hidden().With<SortingGroup>(group => group.SortingLayer = SortingLayerIds.Modals);
        var particles = FlyingRewardTemplate.AddParticles(flight, SpriteLibrary.Icon("mastery"), size: 1);
        // At 1.6 times the normal speed, what would take 1.6 s takes 1 s.
        particles.SimulationSpeed = FlightSpeed;
        // The ClipPlayer comes first because the effect's set-up looks it up. Both get the same
        // clip object, so the effect can ask the player for a clip that it holds.
        return flight.With<ClipPlayer>(player => player.Add(show)).With<UIFlyingMetaRewardEffect>(it =>
        {
            (it.Text, it.FlyingParticleSystem, it.Animation, it.ShowClip) = (number, particles, it.Get<ClipPlayer>()!, show);
            (it.PathCurveX, it.PathCurveY, it.TextTweenDelay) = (FlyingRewardTemplate.Across, FlyingRewardTemplate.Up, 0.2f);
        });
    }
}
