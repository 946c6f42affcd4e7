#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

/// The crosswords of the daily challenge and its rules.
public sealed class DailyChallengeDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.DailyChallenge;

    public List<BalanceDailyChallengeDTO> Days { get; set; }
    public Dictionary<char, float> MonogramFrequencies { get; set; }

    /// Number of days played in order from day 1.
    public int NumCuratedLevels { get; set; }

    public int MinLevel { get; set; }
    public int NumFakeLetters { get; set; }
    public int StarThreshold1 { get; set; }
    public int StarThreshold2 { get; set; }
    public int StarThreshold3 { get; set; }
}

/// One day of the daily challenge.
public sealed class BalanceDailyChallengeDTO : IdentityModelGuid
{
    /// The day number, from 1.
    public int Day { get; set; }

    public bool RewardedAdsEnabled { get; set; }
    public BalanceCrosswordDTO Crossword { get; set; }
    public int BalanceConfigurationId { get; set; }
}

/// What stars bring in a month.
public sealed class MonthlyStartCountDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.MonthlyStartCount;

    public List<BalanceMonthlyStartCountDTO> Data { get; set; }
}

/// One star tier.
public sealed class BalanceMonthlyStartCountDTO : IdentityModelGuid
{
    public string Key { get; set; }
    public int StarRequired { get; set; }
    public int Tier { get; set; }
    public List<BalanceRewardDTO> Rewards { get; set; }
}

/// The player's place in the days of the challenge.
public sealed class DailyChallengeProgressDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.PlayerDailyChallengeProgress;

    public int LastDayLoaded { get; set; }

    /// Set once LastDayLoaded has passed the configured number of in-order days.
    public bool CurationComplete { get; set; }

    public bool TodayGameCompleted { get; set; }
    public DateTime LastDateLoaded { get; set; }
}

/// The stars of the current month.
public sealed class DailyChallengeRewardsProgressDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.DailyChallengeRewardProgress;

    public int StarCount { get; set; }
    public int StarsCollectedToday { get; set; }
    public int LastStarCountClaimed { get; set; }

    /// When the game clock reaches it, the three counts go to 0 and it becomes the last midnight plus 30 days.
    public DateTime MonthlyRewardExpiration { get; set; }
}
