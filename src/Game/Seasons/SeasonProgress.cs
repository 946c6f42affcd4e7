using KestovarWords.Data;

namespace KestovarWords.Seasons;

/// One level of a season as screens see it. Its index counts over all seasons, from 1.
public sealed record SeasonLevel(int Index, BalanceRewardDTO Reward, BalanceSeasonLevelDTO Data);

/// A season and the player's place in it, as they stood when the snapshot was taken. Of the season before the player's own, all levels are done.
public sealed class SeasonProgress
{
    public int CurrentSeasonNumber { get; }

    public int CurrentProgress { get; }

    public IReadOnlyList<SeasonLevel> Levels { get; }

    public SeasonLevel CurrentLevel => Levels[CurrentProgress];

    public bool IsLastLevel => CurrentProgress >= Levels.Count - 1;

    public SeasonProgress(BalanceSeasonDTO season, ISeasonsProgressRepository progress)
    {
        var isDone = season.Number < progress.SeasonNumber;
        (CurrentSeasonNumber, CurrentProgress) = isDone ? (season.Number, season.Levels.Count) : (progress.SeasonNumber, progress.LevelIndex);
        var levelsBefore = progress.TotalLevelsCompleted - progress.LevelIndex - (isDone ? season.Levels.Count : 0);
        Levels =
        [
            .. season.Levels.Select((level, i) => new SeasonLevel(
                levelsBefore + i + 1,
                new BalanceRewardDTO { Type = RewardTypeDTO.Currency, Item = RewardItemDTO.Coins, Quantity = level.CoinsReward },
                level)),
        ];
    }
}
