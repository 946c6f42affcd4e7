/*
 * Checks which daily crossword is loaded as time passes, how points turn into stars and rewards,
 * and what the lobby badge and the star bar show. The tests work on the game's own repositories
 * and move time with After, which travels, lets a frame run and returns the day then loaded. Today
 * follows that day, and Solve marks its words as answered without playing them. The clock is
 * static and outlives a test, so Dispose brings it back.
 */
using KestovarWords.Challenges;
using KestovarWords.Crossword;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Level;

namespace KestovarWords.Tests;

/// Which crossword a day brings, and what it pays.
public class DailyChallengeTests : FeatureTest
{
    readonly IDailyChallengeBalanceRepository _balance;
    readonly IDailyChallengeSharedProgressRepository _progress;
    readonly IDailyChallengeCrosswordProgressRepository _crossword;
    readonly IDailyChallengeRewardsProgressRepository _month;
    readonly IPlayerInventory _inventory;

    public DailyChallengeTests()
    {
        _balance = Services.Resolve<IDailyChallengeBalanceRepository>();
        _progress = Services.Resolve<IDailyChallengeSharedProgressRepository>();
        _crossword = Services.Resolve<IDailyChallengeCrosswordProgressRepository>();
        _month = Services.Resolve<IDailyChallengeRewardsProgressRepository>();
        _inventory = Services.Resolve<IPlayerInventory>();
    }

    [Theory]
    [InlineData(0, "2026-12-24")]
    [InlineData(5, "2026-12-24")]
    [InlineData(5, "2019-11-30")]
    public void Ordered_days_come_first_then_the_date_decides_and_no_day_is_missing(int ordered, string begun)
    {
        SystemTime.Travel(DateTime.Parse(begun) - SystemTime.Now);
        using (var rules = _balance.GetUpdateBridge()) rules.Data.NumCuratedLevels = ordered;
        // The progress begins anew only after the date and the number of ordered days are set, so
        // that the first day is chosen under them.
        using (var progress = _progress.GetUpdateBridge()) progress.Data = new();
        var days = new List<int> { _progress.LastDayLoaded };
        // However long the player stays away, no ordered day is left out.
        for (var day = 1; day < 100; day++) days.Add(After(TimeSpan.FromDays(day < ordered ? 3 : 1)));

        // With 5 ordered days the first five entries must be 1 to 5, although 12 days have passed
        // by then, and the other 95 must lie above 5. With 0, Max still expects day 1 at the
        // beginning.
        Assert.Equal(Enumerable.Range(1, Math.Max(1, ordered)), days.Take(Math.Max(1, ordered)));
        Assert.All(days, day => Assert.Contains(day, _balance.Levels.Keys));
        Assert.All(days.Skip(Math.Max(1, ordered)), day => Assert.True(day > ordered));
        // The first free day may be one that the date brings again.
        Assert.True(days.Distinct().Count() >= days.Count - 1);
    }

    /// <summary>
    /// Press returns the state to go to, or null once today's crossword is solved, and then pays
    /// what is still owed. Here 12 points give 2 stars, and pressing again must add nothing.
    /// </summary>
    [Fact]
    public void A_solved_crossword_pays_once_whenever_the_game_ended()
    {
        var controller = Services.Resolve<IDailyChallengeController>();
        Assert.False(controller.IsTodayGameCompleted);
        _crossword.InitNewCrossword(Today);
        Assert.Equal(GameState.Game, controller.Press());

        Solve(points: 12);
        Assert.Null(controller.Press());
        Assert.Equal((true, 2), (_progress.TodayGameCompleted, _month.StarCount));
        var points = _inventory.MasteryPoints;
        Assert.True(points > 0);
        Assert.Null(controller.Press());
        Assert.Equal((points, 2), (_inventory.MasteryPoints, _month.StarCount));

        // The game ended between the mastery points and the stars.
        After(TimeSpan.FromDays(1));
        _crossword.InitNewCrossword(Today);
        Solve(points: 17);
        Services.Resolve<IDCLevelCompleteCommand>().Execute(Today);
        // Read after the command, so the comparison shows that Press adds no more points, while
        // the 3 stars for 17 points join the 2 of the day before.
        var paid = _inventory.MasteryPoints;
        Assert.Null(controller.Press());
        Assert.Equal((paid, 5), (_inventory.MasteryPoints, _month.StarCount));
    }

    [Fact]
    public void A_crossword_solved_after_midnight_leaves_the_new_day_to_play()
    {
        var controller = Services.Resolve<IDailyChallengeController>();
        // Kept in a variable, because Today is looked up anew and gives another crossword once the
        // day has changed.
        var yesterday = Today;
        _crossword.InitNewCrossword(yesterday);
        After(TimeSpan.FromDays(1));
        Solve(points: 6);
        Assert.Equal(1, Services.Resolve<IDCLevelCompleteCommand>().Execute(yesterday).Result.Stars);
        Assert.Equal(GameState.Game, controller.Press());
        Assert.Equal(1, _month.StarCount);
    }

    [Fact]
    public void Who_plays_after_an_erasure_is_told_that_the_crossword_is_new()
    {
        var controller = Services.Resolve<IDailyChallengeController>();
        var badge = SceneObject.FindFirst<DailyChallengeButtonView>(includeInactive: true)!.NewBadge;
        Assert.True(badge.ActiveSelf);
        // The press takes the badge away, and a new day alone does not bring it back; only the
        // erasure does.
        controller.Press();
        After(TimeSpan.FromDays(1));
        Assert.False(badge.ActiveSelf);
        Services.Resolve<IScrubService>().DeleteLocalState();
        Step(2);
        Assert.True(badge.ActiveSelf);
    }

    /// <summary>
    /// Tiers are reached by the sum of stars: 3 + 3 = 6 passes the first at 5 and pays 30, 9 pays
    /// nothing as the next is at 12, and 20 passes three tiers at once. The coins grow by 30 + 50 +
    /// 70 = 150, so the reward of 1 is not coins.
    /// </summary>
    [Fact]
    public void Stars_pay_for_every_tier_once_and_count_anew_after_thirty_days()
    {
        var rewards = Services.Resolve<IDailyChallengeRewardsController>();
        var coins = _inventory.Coins;
        Assert.Empty(rewards.GrantStars(3));
        Assert.Equal(30, Assert.Single(rewards.GrantStars(3)).Quantity);
        Assert.Empty(rewards.GrantStars(3));
        Assert.Equal(12, rewards.NextReward!.StarRequired);
        Assert.Equal([50, 70, 1], rewards.GrantStars(11).Select(reward => reward.Quantity));
        Assert.Equal(coins + 150, _inventory.Coins);

        After(TimeSpan.FromDays(30));
        Assert.Equal((0, 0, 5), (rewards.StarCount, rewards.StarsCollectedToday, rewards.NextReward.StarRequired));
    }

    [Fact]
    public void The_star_above_the_keys_lights_with_the_first_points_and_counts_the_stars()
    {
        var panel = SceneObject.FindFirst<DailyChallengeGameInfoView>(includeInactive: true)!;
        panel.InitStarBarView(GameInputType.KeyboardInput);
        panel.SetState(new ProgressData(0, 0, 15), [5, 10, 15]);
        panel.Toggle(true);
        panel.ToggleStarsBar(true);
        Assert.Equal((false, ""), Star());
        // The points add up: 4 light the star without a number, and 2 more make 6, which passes
        // the threshold of 5 and shows 1.
        panel.UpdatePoints(4);
        Step(8);
        Assert.Equal((true, ""), Star());
        panel.UpdatePoints(2);
        Assert.Equal((true, "1"), Star());

        (bool, string) Star() => (panel.KeyboardStarBar.Animator.GetBool("Filled"), panel.KeyboardStarBar.StarText.Content);
    }

    BalanceCrosswordDTO Today => _balance.Levels[_progress.LastDayLoaded];

    /// The day that the player finds after some time.
    int After(TimeSpan time)
    {
        SystemTime.Travel(time);
        // The frame lets the game notice the new time before the loaded day is read.
        Step();
        return _progress.LastDayLoaded;
    }

    /// <summary>
    /// Sets the result directly: the letters of today's words all count as submitted, and the
    /// points are those given, whatever the words would bring in play. Two equal answers in one
    /// crossword would make ToDictionary throw.
    /// </summary>
    void Solve(int points)
    {
        using var bridge = _crossword.GetUpdateBridge();
        bridge.Data.CurrentPoints = points;
        bridge.Data.CrosswordDataDictionary = Today.Words.ToDictionary(
            word => word.Answer, word => word.Answer.Select(letter => (LetterData?)new LetterData { Letter = letter, Submitted = true }).ToArray());
    }

    public override void Dispose()
    {
        SystemTime.Return();
        base.Dispose();
    }
}
