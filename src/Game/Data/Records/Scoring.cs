#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

public enum PassType
{
    Fast = 0,
    Normal = 1,
    Slow = 2,
}

public enum StreakType
{
    Single = 0,
    Good = 1,
    Great = 2,
    Amazing = 3,
    Incredible = 4,
    Perfect = 5,
}

/// What runs of right words are worth.
public sealed class WordStreakDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.WordStreak;

    /// One step for each length of a streak, from 1 to the longest.
    public List<BalanceWordStreakDTO> WordStreaks { get; set; }
}

/// One step of the word-streak ladder.
public sealed class BalanceWordStreakDTO : IdentityModelGuid
{
    public int RequiredStreak { get; set; }
    public int StreakType { get; set; }
    public decimal RegularRewardMultiplier { get; set; }
    public decimal FinalRewardMultiplier { get; set; }
}

/// What levels and speed are worth in mastery points.
public sealed class MasteryPointsBalanceDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.MasteryPointsBalance;

    public int JourneyModePoints { get; set; }
    public int MarbixModePoints { get; set; }
    public int DailyChallengeModePoints { get; set; }

    /// Seconds for each word of a fast pass. Long words get some more.
    public int FastPassTimeFactor { get; set; }

    /// The same for a normal pass. A longer one is slow.
    public int NormalPassTimeFactor { get; set; }

    public int FastPassFactor { get; set; }
    public int NormalPassFactor { get; set; }
    public int SlowPassFactor { get; set; }
}
