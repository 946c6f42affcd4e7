#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

public enum LevelType
{
    Regular = 0,
    Final = 1,
    Marbix = 2,
    FinalAlt = 3,
}

/// One season of the season map.
public sealed class BalanceSeasonDTO : IdentityModelGuid
{
    public int Number { get; set; }
    public int PackNumber { get; set; }
    public int BalanceConfigurationId { get; set; }
    public List<BalanceSeasonLevelDTO> Levels { get; set; }
}

/// One level of a season.
public sealed class BalanceSeasonLevelDTO : IdentityModelGuid
{
    public int Level { get; set; }
    public int CoinsReward { get; set; }
    public BalanceCrosswordDTO Crossword { get; set; }
    public LevelType Type { get; set; }
    public bool RewardedAdsEnabled { get; set; }
}

/// The seasons known so far.
public sealed class SeasonsBalanceDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.Season;

    public List<BalanceSeasonDTO> Seasons { get; set; }
    public int TotalSeasons { get; set; }
    public int SeasonLoopPoint { get; set; }
}

/// The player's place on the road.
public sealed class PlayerSeasonProgressDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.PlayerSeasonProgress;

    public int SeasonNumber { get; set; }
    public int TotalLevelsCompleted { get; set; }

    /// Position of the current level in the season's Levels list, from 0.
    public int LevelIndex { get; set; }

    public int MasteryPoints { get; set; }
}
