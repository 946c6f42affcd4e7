/*
 * Checks the screen between two levels, with its counters, season windows, skipping and wandering
 * light. The constructor starts the game before each test. The first test reaches the summary by
 * playing a level, while the others take the inactive view from the scene, give it data, show it
 * and start its animations themselves. The data has to be set before Show and the animation.
 */
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Home;
using KestovarWords.Level;
using KestovarWords.Seasons;

namespace KestovarWords.Tests;

/// What follows a level.
public class SummaryTests : GameTest
{
    const float Frame = 1 / 15f;

    readonly Player _player;

    public SummaryTests() => _player = Start(GameInputType.CircleInput, Frame);

    [Fact]
    public void The_summary_counts_what_was_won_lights_a_window_and_leads_to_the_next_level()
    {
        var (seasons, inventory) = (Game.Resolve<ISeasonsController>(), Game.Resolve<IPlayerInventory>());
        // Taken before the level is played, so that the difference later is what the level won.
        var before = inventory.Coins;
        // Levels are counted over all seasons.
        using (var progress = Game.Resolve<ISeasonsProgressRepository>().GetUpdateBridge()) progress.Data.TotalLevelsCompleted = 5;
        _player.PlayLevel(GameInputType.CircleInput);

        _player.Wait(() => SceneObject.FindFirst<SummaryView>() != null);
        var (summary, topBar) = (SceneObject.FindFirst<SummaryView>()!, SceneObject.FindFirst<TopBarView>()!);
        var windows = summary.SeasonProgress.Object.GetAllInChildren<SeasonProgressCell>().ToList();
        Assert.Equal(6, windows.Count);
        Assert.True(windows[0].Active.Object.Active);
        // The bar still shows the old balance, although the level is over; the new one is expected
        // once the second window is lit.
        Assert.Equal($"{before}", topBar.CoinText.Content);

        _player.Wait(() => windows[1].Active.Object.Active);
        Assert.True(windows[0].Complete.Object.Active);
        // The five levels written into the progress and the one just played make six.
        Assert.Equal("Level 6 complete", summary.Animations.TitleAnimation.Text.Content);
        Assert.Equal($"${inventory.Coins - before}", summary.Animations.MoneyAnimation.Text.Content);
        Assert.Equal(($"{inventory.Coins}", $"{seasons.MasteryPoints}"), (topBar.CoinText.Content, topBar.MasteryText.Content));

        _player.WaitForQuestion();
        Assert.False(summary.Object.Active);
    }

    [Fact]
    public void A_tap_ends_the_summary_whenever_it_comes()
    {
        var summary = SceneObject.FindFirst<SummaryView>(includeInactive: true)!;
        var season = Game.Resolve<ISeasonsController>().GetSeasonProgress()!;
        // Joined once, before the loop, so that a tap does not call the skip once more for each
        // round.
        summary.SkipButtonClickEvent += summary.SkipAnimation;
        // The tap comes after 0, 2, 4 and so on up to 74 frames, which covers nearly five seconds
        // at 15 frames a second.
        for (var frames = 0; frames < 75; frames += 2)
        {
            var (coins, points) = (0, 0);
            summary.SetProgressData(season, season);
            summary.SetData(new SummaryAnimationsData { MaxStreak = 3, MoneyData = new(20, 60), MetaData = new(0, 12) });
            summary.Show(null);
            var play = summary.PlayRegularAnimationAsync(_ => coins++, _ => points++, null);
            Step(frames, Frame);
            _player.Click(default);
            // Both callbacks must have run by the time the tap returns. The same check after
            // hiding shows that the cut-off animation does not call them a second time.
            Assert.Equal((1, 1), (coins, points));
            // A window that is being lit when the tap comes takes a second.
            Step(15, Frame);
            Assert.True(play.IsCompletedSuccessfully, $"The tap after {frames} frames was lost.");
            Assert.False(Tweens.IsMoving(summary.Animations.MoneyAnimation.Label), "Coins that nobody sees any more are heard flying.");
            summary.Hide(null);
            Step(8, Frame);
            Assert.False(summary.Object.Active);
            // The view is used again in the next round, so a flag left standing would carry over.
            Assert.False(summary.Animations.IsSkipping, "The next summary would be skipped as well.");
            Assert.Equal((1, 1), (coins, points));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_summary_of_the_day_can_be_read_as_long_as_one_likes_also_by_who_skips_its_telling(bool skips)
    {
        var summary = SceneObject.FindFirst<SummaryView>(includeInactive: true)!;
        summary.SkipButtonClickEvent += summary.SkipAnimation;
        summary.SetDailyChallengeData();
        summary.SetData(new SummaryAnimationsData { MetaData = new(0, 12) });
        summary.Show(null);
        var play = summary.PlayDailyChallengeAnimationAsync(static _ => { }, static _ => { });
        if (skips) _player.Click(default);
        _player.Wait(() => play.IsCompleted);
        // This tap comes after the animation has ended. A second later the results must still be
        // fully opaque, whether or not the telling was skipped.
        _player.Click(default);
        Step(15, Frame);
        Assert.Equal(1, summary.Animations.Results.Alpha);
        Assert.True(summary.Animations.StarsAnimation.Object.Active);
        Assert.Equal("12", summary.Animations.MetaRewardEffect.Text.Content);
    }

    [Fact]
    public void The_light_that_wanders_over_the_windows_rests_once_the_season_is_complete()
    {
        var summary = SceneObject.FindFirst<SummaryView>(includeInactive: true)!;
        var (house, season) = (summary.SeasonProgress, Game.Resolve<ISeasonsController>().GetSeasonProgress()!);
        summary.SetProgressData(season, season);
        summary.Show(null);
        Step(75);
        Assert.True(IsGleaming());
        house.AnimateSeasonCompleted();
        // The light has to stay away for all 110 steps, longer than the 75 after which it was seen
        // before. SetProgress then brings it back.
        for (var i = 0; i < 110; i++)
        {
            Assert.False(IsGleaming());
            Step();
        }
        house.SetProgress(season);
        Step(75);
        Assert.True(IsGleaming());

        // The light is recognised by the shader of an image's material; an image without a
        // material does not match.
        bool IsGleaming() => house.Object.GetAllInChildren<Image>().Any(static image => image.Material is { Shader: "sheen" });
    }
}
