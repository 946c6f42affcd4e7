using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Seasons;

namespace KestovarWords.Accounts;

/// Compares the server's progress with the device's before the game opens. What only one of them has wins; where both have news the player decides.
public sealed class ProgressConflictCheck(
    IUserDataRepository user,
    ISeasonsProgressRepository progress,
    IPlayerInventoryRepository purse,
    ICommonGround commonGround,
    IYieldSyncService yieldSyncService,
    ISyncGameDataCommand syncGameDataCommand,
    WhichProgress whichProgress)
{
    /// Gives the records with which the game opens, or none when the server's couldn't be fetched: then it has to be tried again.
    public async Task<GameSyncDTO?> ResolveAsync(GameSyncDTO data, CancellationToken token)
    {
        if (!user.IsProgressMerge && !HasNews(data))
        {
            // The server's place on the road is only good for replacing a damaged one.
            if (!progress.IsDamaged) data.Data.Remove(GameDataId.PlayerSeasonProgress);
            return data;
        }
        // Whichever progress lives on, it is sent whole as soon as the game is open: a part that waits from before mustn't get there first.
        yieldSyncService.DropQueue();
        if (await FetchRestAsync(data, token) is not { } cloud) return null;
        // Before the first finished level, a game may have sent no more than the purse.
        if (cloud.Find<PlayerInventoryDTO>() is not null) cloud.Data.TryAdd(GameDataId.PlayerSeasonProgress, new PlayerSeasonProgressDTO { SeasonNumber = 1 });
        data.Data.Remove(GameDataId.PlayerSeasonProgress);
        // Kept until the server's records lie on this disk, whatever happens before that. A server that has lost them has nothing to give.
        user.IsProgressMerge = cloud.Find<PlayerSeasonProgressDTO>() is { } cloudProgress && await IsCloudTakenAsync(cloud, cloudProgress);
        if (user.IsProgressMerge)
        {
            // Until then the player may go on without the server: that would be news again.
            commonGround.GiveUp(progress.Record, purse.Record);
            foreach (var (slot, record) in cloud.Data) data.Data[slot] = record;
            // What was staked here is back in the purse, also when the server has never heard of a wager.
            data.Data.TryAdd(GameDataId.FinalKestovarWagerProgress, new PlayerFinalKestovarWagerDTO());
        }
        else commonGround.Accept(cloud);
        return data;
    }

    /// What the login hasn't brought is all the player's. It is looked at, but not taken.
    Task<GameSyncDTO?> FetchRestAsync(GameSyncDTO login, CancellationToken token)
    {
        // The place on the road comes once more, so that it fits the purse.
        var missing = Enum.GetValues<GameDataId>().Except([GameDataId.None, .. login.Data.Keys]).Union([GameDataId.PlayerSeasonProgress]);
        return syncGameDataCommand.ExecuteAsync(new GameSyncDTO { Data = missing.ToDictionary(static slot => slot, static _ => (object?)null) }, token);
    }

    bool HasNews(GameSyncDTO data)
    {
        if (data.State is not null) return !commonGround.Knows(data.State);
        // Kept by an older server or for an older game: only the levels tell.
        return data.Find<PlayerSeasonProgressDTO>() is { TotalLevelsCompleted: > 0 and var levels } cloud
            && !progress.IsDamaged && levels != progress.TotalLevelsCompleted && levels != user.LevelsAtServer && !commonGround.Contains(cloud);
    }

    async Task<bool> IsCloudTakenAsync(GameSyncDTO cloud, PlayerSeasonProgressDTO cloudProgress)
    {
        var cloudPurse = cloud.Find<PlayerInventoryDTO>();
        var isAllSent = (progress.IsDamaged || commonGround.Contains(progress.Record)) && (purse.IsDamaged || commonGround.Contains(purse.Record));
        if (isAllSent || AreSame(cloudProgress, progress.Record) && (cloudPurse is null || AreSame(cloudPurse, purse.Record))) return true;
        // Elsewhere the game was only opened.
        if (commonGround.Contains(cloudProgress) && (cloudPurse is null || commonGround.Contains(cloudPurse))) return false;
        return await whichProgress.AskAsync(cloud, canClose: false) == ExternalAccountResolveType.TakeOld;
    }

    static bool AreSame(object? one, object? other) => GameJson.Write(one) == GameJson.Write(other);
}
