using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.App;

/// Compares the server's progress with the device's before the game opens. Where they differ the player decides.
public sealed class ProgressConflictCheck(
    IUserDataRepository user, ISeasonsProgressRepository progress, IRepositoriesManager repositoriesManager, IPopupsManager popupsManager)
{
    /// Gives the records with which the game opens, or none when the chosen ones couldn't be fetched: then it has to be tried again.
    public async Task<GameSyncDTO?> ResolveAsync(GameSyncDTO data, CancellationToken token)
    {
        if (user.IsFirstLaunch) return data;
        // A damaged record leaves nothing to choose from: the server's takes its place.
        if (progress.IsDamaged && !user.IsProgressMerge) return data;
        var hasProgress = new PostSyncContext(data).TryGetDataFromResponse<PlayerSeasonProgressDTO>(GameDataId.PlayerSeasonProgress, out var cloud);
        data.Data.Remove(GameDataId.PlayerSeasonProgress);
        if (!user.IsProgressMerge)
        {
            if (!hasProgress || cloud!.TotalLevelsCompleted == 0 || cloud.TotalLevelsCompleted == progress.TotalLevelsCompleted) return data;
            // Nothing but this device has played: the server only hasn't heard of the last levels.
            if (cloud.TotalLevelsCompleted == user.LevelsAtServer && cloud.TotalLevelsCompleted < progress.TotalLevelsCompleted) return data;
            var conflict = new ConflictResolveViewModel(ProgressViewModel.Of(cloud), ProgressViewModel.Of(progress.Record), CanClose: false);
            var choice = await popupsManager
                .OpenWithResult<IProgressConflictPopupController, ExternalAccountResolveType, ConflictResolveViewModel>(conflict).WaitForResult();
            // Kept until the server's records lie on this disk, whatever happens before that.
            user.IsProgressMerge = choice == ExternalAccountResolveType.TakeOld;
            if (!user.IsProgressMerge) return data;
        }
        if (await repositoriesManager.GetAllCloudProgressAsync(token) is not { } all) return null;
        foreach (var (slot, record) in all.Data) data.Data[slot] = record;
        return data;
    }
}
