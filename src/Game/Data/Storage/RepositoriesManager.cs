/*
 * Has shared repositories exchange their records with the server in one go. Repositories register
 * under an id; a call lets those chosen by data type or id add their get or send actions, then
 * starts a single SyncAsync for them together. GetAllCloudProgressAsync goes another way: it sends
 * its own request and touches no repository.
 */
namespace KestovarWords.Data;

/// Knows every shared repository by its slot and moves many records at once.
public interface IRepositoriesManager
{
    void AddRepository(GameDataId id, ISharedRepository repository);

    /// Leaves another repository that has taken the slot since.
    void RemoveRepository(GameDataId id, ISharedRepository repository);

    Task ReceiveBalanceAsync(CancellationToken token);
    Task ReceiveCloudProgressAsync(CancellationToken token);
    Task SyncLocalProgressAsync(CancellationToken token);
    Task ReceiveDataAsync(GameDataId id, CancellationToken token);
    Task SyncDataAsync(GameDataId id, CancellationToken token);

    /// The progress that the server holds, looked at but not taken.
    Task<GameSyncDTO?> GetAllCloudProgressAsync(CancellationToken token);
}

public sealed class RepositoriesManager(IYieldSyncService yieldSyncService, ISyncGameDataCommand syncGameDataCommand) : IRepositoriesManager
{
    readonly Dictionary<GameDataId, ISharedRepository> _repositories = [];

    /// <summary>
    /// A later repository replaces the earlier one without an error. If B takes A's id before A is
    /// removed, A's removal finds B there and changes nothing.
    /// </summary>
    public void AddRepository(GameDataId id, ISharedRepository repository) => _repositories[id] = repository;

    public void RemoveRepository(GameDataId id, ISharedRepository repository)
    {
        if (_repositories.GetValueOrDefault(id) == repository) _repositories.Remove(id);
    }

    public Task ReceiveBalanceAsync(CancellationToken token)
    {
        // The actions are added before SyncAsync is called, so that one run can take them all.
        foreach (var repository in OfType(DataType.Static)) repository.AddGetDataAction();
        return yieldSyncService.SyncAsync(token);
    }

    public Task ReceiveCloudProgressAsync(CancellationToken token)
    {
        foreach (var repository in OfType(DataType.Dynamic)) repository.AddGetDataAction();
        return yieldSyncService.SyncAsync(token);
    }

    public Task SyncLocalProgressAsync(CancellationToken token)
    {
        foreach (var repository in OfType(DataType.Dynamic)) repository.AddSendDataAction();
        return yieldSyncService.SyncAsync(token);
    }

    public Task ReceiveDataAsync(GameDataId id, CancellationToken token)
    {
        // An id without a repository adds no action, yet the sync still runs for whatever else is
        // waiting.
        _repositories.GetValueOrDefault(id)?.AddGetDataAction();
        return yieldSyncService.SyncAsync(token);
    }

    public Task SyncDataAsync(GameDataId id, CancellationToken token)
    {
        _repositories.GetValueOrDefault(id)?.AddSendDataAction();
        return yieldSyncService.SyncAsync(token);
    }

    public Task<GameSyncDTO?> GetAllCloudProgressAsync(CancellationToken token)
    {
        var request = new GameSyncDTO();
        // Ids are chosen by their names, case-sensitively, and not by registration or DataType:
        // renaming a member of GameDataId can change what is asked for. The null means that no
        // local record goes along.
        foreach (var id in Enum.GetValues<GameDataId>())
            if (id.ToString() is var name && (name.Contains("Player") || name.Contains("Progress")))
                request.Data[id] = null;
        return syncGameDataCommand.ExecuteAsync(request, token);
    }

    /// <summary>
    /// The array is a snapshot: a repository registered while a caller loops over it can't break
    /// the loop.
    /// </summary>
    IEnumerable<ISharedRepository> OfType(DataType type) => _repositories.Values.Where(repository => repository.RepositoryDataType == type).ToArray();
}
