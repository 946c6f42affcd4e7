using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.App;

public interface IGameDataController : IController
{
    /// Works in records that came with the login.
    Task SetDataAsync(GameSyncDTO data);

    /// Sends and fetches whatever waits for it.
    Task TrySyncWithServerAsync();

    /// Fetches the levels of the player's season when they aren't here yet.
    Task TrySyncSeasonProgressAsync();
}

/// The one through which the game's scene takes data from the server and gives it some.
public sealed class GameDataController(
    IYieldSyncService yieldSyncService,
    IShowOverlayCommand showOverlayCommand,
    ISeasonsProgressRepository seasonsProgressRepository,
    ISeasonsBalanceRepository seasonsBalanceRepository) : BaseController, IGameDataController
{
    public async Task SetDataAsync(GameSyncDTO data)
    {
        using var overlay = showOverlayCommand.ExecuteModal();
        await yieldSyncService.SyncDirectlyAsync(data, DisposeToken);
    }

    public Task TrySyncWithServerAsync() => yieldSyncService.SyncAsync(DisposeToken);

    public async Task TrySyncSeasonProgressAsync()
    {
        if (seasonsBalanceRepository.Seasons.ContainsKey(seasonsProgressRepository.SeasonNumber)) return;
        (seasonsProgressRepository as ISharedRepository)?.AddSendDataAction();
        (seasonsBalanceRepository as ISharedRepository)?.AddGetDataAction();
        using var overlay = showOverlayCommand.ExecuteModal();
        await TrySyncWithServerAsync();
    }
}
