/*
 * Checks that the progress of a day, a week and a month survives a clock that is set back. The
 * scenario earns something in each record while the clock is ahead, returns to the present and
 * then goes on to midnight. The clock is static, so Dispose has to bring it back for later tests.
 */
using KestovarWords.Challenges;
using KestovarWords.Economy;
using KestovarWords.Home;

namespace KestovarWords.Tests;

/// What counts for a day, a week or a month.
public sealed class PeriodTests : FeatureTest
{
    [Theory]
    [InlineData(1)]
    [InlineData(365)]
    public void A_clock_that_was_ahead_takes_nothing_back_and_keeps_nobody_waiting_beyond_midnight(int days)
    {
        var (gifts, ads) = (Services.Resolve<IDailyBonusProgressRepository>(), Services.Resolve<IRewardedAdProgressRepository>());
        var (crossword, stars) = (Services.Resolve<IDailyChallengeSharedProgressRepository>(), Services.Resolve<IDailyChallengeRewardsProgressRepository>());
        var week = Services.Resolve<IMCDataMapper>();
        Travel(TimeSpan.FromDays(days));
        using (var bridge = gifts.GetUpdateBridge()) bridge.Data.BonusesClaimed = 6;
        using (var bridge = ads.GetUpdateBridge()) (bridge.Data.NumAdsWatched, bridge.Data.LastTimeAdWatched) = (3, SystemTime.Now);
        using (var bridge = crossword.GetUpdateBridge()) bridge.Data.TodayGameCompleted = true;
        using (var bridge = stars.GetUpdateBridge()) bridge.Data.StarCount = 2;
        week.AddMasteryPoints(40);
        var day = crossword.LastDayLoaded;

        Travel(TimeSpan.FromDays(-days));
        Assert.Equal((6, 3, day, true), (gifts.RewardsClaimed, ads.NumAdsWatched, crossword.LastDayLoaded, crossword.TodayGameCompleted));
        Assert.Equal((2, 40), (stars.StarCount, week.MetaPoints));
        // An end reckoned from the clock that was ahead would lie up to a year away, so both ends
        // have to be measured from the present again.
        Assert.InRange(stars.MonthlyRewardExpiration, SystemTime.Now, SystemTime.Now.AddDays(30));
        Assert.InRange(week.EndTime, SystemTime.Now, SystemTime.Now.AddDays(8));

        // The day's records start afresh at the next midnight of the present, although the day
        // stored in them may lie 364 days later.
        Travel(SystemTime.TimeUntil(SystemTime.NextMidnight));
        Assert.Equal((0, 0, false), (gifts.RewardsClaimed, ads.NumAdsWatched, crossword.TodayGameCompleted));
    }

    void Travel(TimeSpan time)
    {
        // The game gets a step after each jump, so that whatever watches the time can react before
        // the assertions.
        SystemTime.Travel(time);
        Step();
    }

    public override void Dispose()
    {
        SystemTime.Return();
        base.Dispose();
    }
}
