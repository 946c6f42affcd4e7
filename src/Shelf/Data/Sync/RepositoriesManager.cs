namespace KestovarWords.Data;

/// Fetches or sends shared records in one call: all of a kind, or one. Of fetching and sending the same one, only what was asked for last is done.
public sealed class RepositoriesManager(
    IReadOnlyList<ISharedRepository> repositories, IYieldSyncService yieldSyncService, ISyncGameDataCommand syncGameDataCommand)
{
    /// The server tells its own news once, whoever listens.
    static readonly GameDataId[] DecidedByServer = [GameDataId.PlayerMasteryChallenge, GameDataId.PlayerLimitedTimeOffer];

    public Task ReceiveBalanceAsync(CancellationToken token) => ReceiveAsync(static repository => repository.RepositoryDataType == DataType.Static, token);

    /// Gives up what was won here and hasn't been sent yet.
    public Task ReceiveCloudProgressAsync(CancellationToken token) => ReceiveAsync(static repository => repository.RepositoryDataType == DataType.Dynamic, token);

    public Task SyncLocalProgressAsync(CancellationToken token) => SendAsync(static repository => repository.RepositoryDataType == DataType.Dynamic, token);

    public Task ReceiveDataAsync(GameDataId slot, CancellationToken token) => ReceiveAsync(repository => repository.Slot == slot, token);

    public Task SyncDataAsync(GameDataId slot, CancellationToken token) => SendAsync(repository => repository.Slot == slot, token);

    /// The progress that the server holds, looked at but not taken.
    public async Task<GameSyncDTO?> GetAllCloudProgressAsync(CancellationToken token)
    {
        var slots = Enum.GetValues<GameDataId>().Where(static slot => $"{slot}" is var name && (name.Contains("Player") || name.Contains("Progress")));
        var progress = await syncGameDataCommand.ExecuteAsync(new GameSyncDTO { Data = slots.ToDictionary(static slot => slot, static _ => (object?)null) }, token);
        foreach (var slot in DecidedByServer) yieldSyncService.Ask(slot);
        return progress;
    }

    Task ReceiveAsync(Func<ISharedRepository, bool> isMeant, CancellationToken token)
    {
        foreach (var repository in repositories.Where(isMeant)) yieldSyncService.Queue(repository.Slot, static () => null);
        return yieldSyncService.SyncAsync(token);
    }

    Task SendAsync(Func<ISharedRepository, bool> isMeant, CancellationToken token)
    {
        foreach (var repository in repositories.Where(isMeant)) repository.Queue();
        return yieldSyncService.SyncAsync(token);
    }
}
