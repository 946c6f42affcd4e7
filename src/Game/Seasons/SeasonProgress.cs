using KestovarWords.Data;

namespace KestovarWords.Seasons;

/// One level of a season as screens see it. Its index counts over all seasons, from 1.
public sealed record SeasonLevel(int Index, BalanceRewardDTO Reward, BalanceSeasonLevelDTO Data);

/// A season and the player's place in it, as they stood when the snapshot was taken.
public sealed class SeasonProgress(BalanceSeasonDTO season, ISeasonsProgressRepository progress)
{
    public int CurrentSeasonNumber { get; } = progress.SeasonNumber;

    public int CurrentProgress { get; } = progress.LevelIndex;

    public IReadOnlyList<SeasonLevel> Levels { get; } =
    [
        .. season.Levels.Select((level, i) => new SeasonLevel(
            i + progress.TotalLevelsCompleted - progress.LevelIndex + 1,
            new BalanceRewardDTO { Type = RewardTypeDTO.Currency, Item = RewardItemDTO.Coins, Quantity = level.CoinsReward },
            level)),
    ];

    public SeasonLevel CurrentLevel => Levels[CurrentProgress];

    public bool IsLastLevel => CurrentProgress >= Levels.Count - 1;
}
