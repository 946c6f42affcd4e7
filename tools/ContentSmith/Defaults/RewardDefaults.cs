using KestovarWords.Data;

namespace KestovarWords.ContentSmith;

/// What the features around the puzzle give to those who come back.
static class RewardDefaults
{
    /// The first four gifts of a day are free. An ad opens the way to the next two, another one the great gift.
    public static readonly DailyBonusDTO DailyBonus = new()
    {
        Bonuses = [.. new[] { 20, 20, 25, 25, 50, 60, 100 }.Select((coins, index) => new BalanceDailyBonusDTO
        {
            Order = index + 1,
            RequiresAdWatch = index is 4 or 6,
            Reward = Gift.Coins(coins),
        })],
        UnlockLevel = Unlocks.DailyBonus,
        MinRewardsRequiredToPromptUser = 4,
        MaxSessionsToPromptUserPerDay = 2,
        MaxTimesToPromptPerSession = 1,
    };

    /// Three stars a day make 90 in a cycle of 30 days; the last tier forgives a missed day or two.
    public static readonly MonthlyStartCountDTO DailyChallengeRewards = new()
    {
        Data =
        [
            Tier(1, 5, Gift.Coins(30)),
            Tier(2, 12, Gift.Coins(50)),
            Tier(3, 20, Gift.Coins(70), Gift.Letter(1)),
            Tier(4, 30, Gift.Coins(100)),
            Tier(5, 42, Gift.Coins(120)),
            Tier(6, 55, Gift.Coins(150), Gift.ChosenLetter(1)),
            Tier(7, 70, Gift.Coins(200)),
            Tier(8, 84, Gift.Coins(280), Gift.Letters(1)),
        ],
    };

    static BalanceMonthlyStartCountDTO Tier(int tier, int stars, params BalanceRewardDTO[] rewards) =>
        new() { Key = $"stars-{stars}", Tier = tier, StarRequired = stars, Rewards = [.. rewards] };

    public static readonly MasteryChallengeDTO MasteryChallenge = new()
    {
        GroupCapacity = 30,
        UnlockLevel = Unlocks.MasteryChallenge,
        Groups = [.. Leagues.Select(league => new BalanceMasteryChallengeGroupDTO { Id = LeagueId(league), MasteryPointsLimit = league })],
        PersonalChallenges =
        [
            Milestone(200, Gift.Coins(25)),
            Milestone(350, Gift.Letter(1)),
            Milestone(500, Gift.Coins(50)),
            Milestone(1000, Gift.Coins(75)),
            Milestone(1500, Gift.ChosenLetter(1)),
            Milestone(2500, Gift.Coins(175)),
        ],
        // Whoever plays every day wins most weeks: more would fill the purse.
        TournamentChallenges = [.. Leagues.SelectMany((league, rank) => new[]
        {
            Place(league, 1, Gift.Coins(450 + 50 * rank)),
            Place(league, 2, Gift.Coins(270 + 30 * rank)),
            Place(league, 3, Gift.Coins(150 + 20 * rank)),
        })],
    };

    /// The mastery points from which a player competes in each league.
    static int[] Leagues => [0, 2500, 10000];

    static Guid LeagueId(int league) => StableId.Of("league", league);

    /// Claims are remembered by the milestone's id.
    static BalanceMasteryChallengePersonalChallengeDTO Milestone(int points, BalanceRewardDTO reward) =>
        new() { Id = StableId.Of("milestone", points), MasteryPoints = points, Rewards = [reward] };

    static BalanceMasteryChallengeTournamentChallengeDTO Place(int league, int place, params BalanceRewardDTO[] rewards) =>
        new() { GroupId = LeagueId(league), Place = place, Rewards = [.. rewards] };

    public static readonly ExternalLoginDTO ExternalLogin = new()
    {
        Logins =
        [
            new() { AccountType = ExternalAccountType.Facebook, Reward = Gift.Coins(300) },
            new() { AccountType = ExternalAccountType.Google, Reward = Gift.Coins(300) },
        ],
        LevelShowPeriod = 10,
        UnlockLevelNumber = Unlocks.ExternalLogin,
    };
}
