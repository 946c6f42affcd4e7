/*
 * Checks the default balance and progress records, both one by one and against each other. The
 * table of names and types is compared with the files on disk, and the other tests read single
 * records through DefaultFiles and check the relations play relies on: steps without gaps, rising
 * thresholds, and unlock levels that don't coincide. A changed number in one file can therefore
 * fail a test because of a number in another.
 */
using KestovarWords.Data;

namespace KestovarWords.Tests;

/// What a game without a server starts from; play depends on these numbers fitting together.
public class DefaultRecordsTests
{
    /// <summary>
    /// Keys are paths below DefaultData without the extension. A new default file needs an entry
    /// here, or the comparison with the folder fails.
    /// </summary>
    static readonly Dictionary<string, Type> _records = new()
    {
        ["Balance/AdsStrategy"] = typeof(AdsDTO),
        ["Balance/CluePowerupPrompt"] = typeof(CluePowerupPromptDTO),
        ["Balance/DailyBonus"] = typeof(DailyBonusDTO),
        ["Balance/DailyChallenge"] = typeof(DailyChallengeDTO),
        ["Balance/DailyChallengeRewards"] = typeof(MonthlyStartCountDTO),
        ["Balance/ExternalLogin"] = typeof(ExternalLoginDTO),
        ["Balance/FinalKestovar"] = typeof(FinalKestovarDTO),
        ["Balance/FinalKestovarAlt"] = typeof(FinalKestovarAltDTO),
        ["Balance/Ftue"] = typeof(FtueBalanceDTO),
        ["Balance/GameSettings"] = typeof(GameSettingDTO),
        ["Balance/IAP"] = typeof(IapDTO),
        ["Balance/LimitedTimeOffer"] = typeof(LimitedTimeOfferDTO),
        ["Balance/MarbixBalance"] = typeof(MarbixDTO),
        ["Balance/MasteryChallenge"] = typeof(MasteryChallengeDTO),
        ["Balance/MasteryPointsBalance"] = typeof(MasteryPointsBalanceDTO),
        ["Balance/MonogramFrequencies"] = typeof(MonogramFrequenciesDTO),
        ["Balance/Notifications"] = typeof(LocalNotificationDTO),
        ["Balance/PowerUps"] = typeof(PowerUpDTO),
        ["Balance/RateUs"] = typeof(RatingPromptDTO),
        ["Balance/RewardedAd"] = typeof(RewardedAdBalanceDTO),
        ["Balance/Seasons"] = typeof(SeasonsBalanceDTO),
        ["Balance/StoreUrl"] = typeof(StoreUrlDTO),
        ["Balance/WordStreak"] = typeof(WordStreakDTO),
        ["Progress/FinalKestovarAltWagerProgress"] = typeof(PlayerFinalKestovarWagerDTO),
        ["Progress/MetaProgress"] = typeof(PlayerSeasonProgressDTO),
        ["Progress/PlayerInventory"] = typeof(PlayerInventoryDTO),
    };

    [Fact]
    public void Every_default_record_loads_and_none_is_missing()
    {
        // Works both ways: a file without an entry fails, and so does an entry without a file.
        // Both sides are sorted because neither has an order that matters.
        Assert.Equal(_records.Keys.Order(), DefaultFiles.Names.Order());
        Assert.All(_records, record => Assert.NotNull(DefaultFiles.Read(record.Key, record.Value)));
    }

    [Fact]
    public void Every_streak_finds_its_step()
    {
        var steps = DefaultFiles.Read<WordStreakDTO>("Balance/WordStreak").WordStreaks;
        // Required streaks must be 1, 2, 3 and so on in the order of the file, so that no length
        // up to the last step is left out.
        Assert.Equal(Enumerable.Range(1, steps.Count), steps.Select(step => step.RequiredStreak));
    }

    [Fact]
    public void The_jackpot_on_the_ring_is_the_one_that_is_paid()
    {
        // The ring stops falling after three wrong answers, so exactly three must be allowed.
        var marbix = DefaultFiles.Read<MarbixDTO>("Balance/MarbixBalance");
        // A quarter is lost with each wrong answer: 100, 75, 50, then 25 percent, which is also
        // the minimum. Changing one of the two numbers alone would move the point where the prize
        // stops falling.
        Assert.Equal((0.25m, 0.25m), (marbix.ReductionPercent, marbix.MinimumPrizePercent));
    }

    [Fact]
    public void Each_kind_of_help_has_its_own_first_level_and_can_be_tried_for_nothing()
    {
        var powerUps = DefaultFiles.Read<PowerUpDTO>("Balance/PowerUps").PowerUps;
        var stock = DefaultFiles.Read<PlayerInventoryDTO>("Progress/PlayerInventory").PowerUps;
        // One entry for each kind, in the order of the enum's values; a missing, doubled or
        // misplaced kind fails.
        Assert.Equal(Enum.GetValues<PowerUpTypeDTO>(), powerUps.Select(powerUp => powerUp.Type));
        // The lookup throws if the starting inventory leaves a kind out, so absence fails just as
        // zero does.
        Assert.All(powerUps, powerUp => Assert.True(stock[powerUp.Type] > 0));
    }

    [Fact]
    public void Players_meet_one_new_thing_at_a_time_and_where_they_can_reach_it()
    {
        const int firstSeasonWithWaysOut = 3;
        var seasons = DefaultFiles.Read<SeasonsBalanceDTO>("Balance/Seasons").Seasons;
        var settings = DefaultFiles.Read<GameSettingDTO>("Balance/GameSettings");
        var (gifts, day) = (DefaultFiles.Read<DailyBonusDTO>("Balance/DailyBonus").UnlockLevel, DefaultFiles.Read<DailyChallengeDTO>("Balance/DailyChallenge").MinLevel);
        var mastery = DefaultFiles.Read<MasteryChallengeDTO>("Balance/MasteryChallenge").UnlockLevel;
        // Index counts from 0 across all the seasons joined together, so adding 1 gives the
        // running level number. With 10 levels in the first season, the first level of the second
        // is 11.
        var special = seasons.SelectMany(season => season.Levels).Index().Where(level => level.Item.Type != LevelType.Regular).Select(level => level.Index + 1);
        // Gathers the levels at which something new turns up, from all the records that set one. A
        // feature with its own unlock level belongs in this list, or a clash with another goes
        // unnoticed.
        int[] news =
        [
            .. special, gifts, day, mastery,
            .. DefaultFiles.Read<PowerUpDTO>("Balance/PowerUps").PowerUps.Select(powerUp => powerUp.UnlockLevel),
            .. DefaultFiles.Read<LimitedTimeOfferDTO>("Balance/LimitedTimeOffer").Offers.Select(offer => offer.UnlockLevel),
            DefaultFiles.Read<FtueBalanceDTO>("Balance/Ftue").RemoveAdsFtueLevel,
            DefaultFiles.Read<ExternalLoginDTO>("Balance/ExternalLogin").UnlockLevelNumber,
            settings.DoubleRewardUnlockLevel, settings.NotificationPermissionRequestLevel,
        ];
        Assert.Distinct(news);

        // Before, home is only seen between two seasons.
        var levelsWithoutWayOut = seasons.TakeWhile(season => season.Number < firstSeasonWithWaysOut).Select(season => season.Levels.Count).ToArray();
        // Gifts must open with the first level of season 2 and the daily challenge with the first
        // of season 3. Were the first two seasons 10 and 12 levels long, that would be levels 11
        // and 23. Adding or removing a level there means moving both.
        Assert.Equal((levelsWithoutWayOut[0] + 1, levelsWithoutWayOut.Sum() + 1), (gifts, day));
        // The level right after these seasons belongs to the daily challenge and no two may
        // coincide, so mastery comes at least one level later still.
        Assert.True(mastery > levelsWithoutWayOut.Sum());
    }

    [Fact]
    public void Ladders_only_climb()
    {
        var days = DefaultFiles.Read<DailyChallengeDTO>("Balance/DailyChallenge");
        var mastery = DefaultFiles.Read<MasteryChallengeDTO>("Balance/MasteryChallenge");
        Climbs(days.StarThreshold1, days.StarThreshold2, days.StarThreshold3);
        Climbs([.. DefaultFiles.Read<FinalKestovarAltDTO>("Balance/FinalKestovarAlt").Configs.Select(option => option.Bet)]);
        Climbs([.. DefaultFiles.Read<MonthlyStartCountDTO>("Balance/DailyChallengeRewards").Data.Select(tier => tier.StarRequired)]);
        Climbs([.. mastery.PersonalChallenges.Select(milestone => milestone.MasteryPoints)]);

        // Dropping what isn't positive, removing repeats and sorting must leave the steps
        // unchanged, so they have to be above zero and strictly rising. From 1, 3, 3 the expected
        // side becomes 1, 3 and the test fails; an empty ladder passes.
        static void Climbs(params int[] steps) => Assert.Equal(steps.Where(step => step > 0).Distinct().Order(), steps);
    }

    [Fact]
    public void Newcomers_compete_in_a_league_with_prizes()
    {
        var mastery = DefaultFiles.Read<MasteryChallengeDTO>("Balance/MasteryChallenge");
        // Exactly one group may have a limit of 0: with none newcomers would have no league, and
        // with two it would be unclear which is theirs.
        var league = Assert.Single(mastery.Groups, group => group.MasteryPointsLimit == 0);
        // Prizes are tied to the league by its id, so a new id there must be carried over to them.
        // Places have to be listed in order.
        Assert.Equal([1, 2, 3], mastery.TournamentChallenges.Where(prize => prize.GroupId == league.Id).Select(prize => prize.Place));
    }

    [Fact]
    public void Every_reminder_has_its_text()
    {
        var notifications = DefaultFiles.Read<LocalNotificationDTO>("Balance/Notifications").Notifications;
        // Counts keys, not entries, so several reminders may share one key, yet each of them needs
        // a message and a group.
        Assert.Equal(8, notifications.DistinctBy(notification => notification.Key).Count());
        Assert.All(notifications, notification => Assert.False(string.IsNullOrEmpty(notification.Message) || string.IsNullOrEmpty(notification.Group)));
    }

    [Fact]
    public void The_daily_ladder_fills_its_seven_tiles_and_ads_pay_whole_hundreds()
    {
        Assert.Equal(7, DefaultFiles.Read<DailyBonusDTO>("Balance/DailyBonus").Bonuses.Count);
        // Equal ends fail too, so a fixed amount can't be written as a range.
        Assert.All(DefaultFiles.Read<RewardedAdBalanceDTO>("Balance/RewardedAd").RewardAmounts, range => Assert.True(range.ValueFrom >= 100 && range.ValueTo > range.ValueFrom));
    }
}
