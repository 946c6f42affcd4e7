using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.App;

/// The one through which the game's scene takes data from the server and gives it some. It asks for all shared records so that they are there:
/// what came with the login reaches no others.
public sealed class GameDataController(
    IYieldSyncService yieldSyncService,
    IShowOverlayCommand showOverlayCommand,
    IUserDataRepository userDataRepository,
    ISeasonsProgressRepository seasonsProgressRepository,
    ISeasonsBalanceRepository seasonsBalanceRepository,
    IReadOnlyList<ISharedRepository> sharedRepositories) : BaseController, IGameDataController
{
    public bool HasTakenCloudProgress { get; private set; }

    public async Task SetDataAsync(GameSyncDTO data)
    {
        using var overlay = showOverlayCommand.ExecuteModal();
        Log.Info($"{sharedRepositories.Count} records take what the server has sent.");
        // One that stands in for a damaged record may come alone.
        HasTakenCloudProgress =
            data.Data.ContainsKey(GameDataId.PlayerSeasonProgress) && (userDataRepository.IsProgressMerge || !seasonsProgressRepository.IsDamaged);
        yieldSyncService.Take(data);
        var damaged = sharedRepositories.Where(static repository => repository.IsDamaged).ToArray();
        if (damaged.Length == 0) return;
        // Before the player sees an empty purse.
        foreach (var repository in damaged) repository.Queue();
        await TrySyncWithServerAsync();
    }

    public Task TrySyncWithServerAsync() => yieldSyncService.SyncAsync(DisposeToken);

    public Task SendAllAsync()
    {
        foreach (var repository in sharedRepositories.Where(static repository => repository.RepositoryDataType == DataType.Dynamic)) repository.Queue();
        return TrySyncWithServerAsync();
    }

    public async Task TrySyncSeasonProgressAsync()
    {
        if (seasonsBalanceRepository.Seasons.ContainsKey(seasonsProgressRepository.SeasonNumber)) return;
        (seasonsProgressRepository as ISharedRepository)?.Queue();
        yieldSyncService.Ask(GameDataId.Season);
        using var overlay = showOverlayCommand.ExecuteModal();
        await TrySyncWithServerAsync();
    }
}
