namespace KestovarWords.Data;

public interface ISharedRepository
{
    GameDataId Slot { get; }

    DataType RepositoryDataType { get; }

    /// The record was lost here, and the server hasn't been asked for its own yet.
    bool IsDamaged { get; }

    /// The next synchronisation sends the record as it is then. In place of a damaged one it asks for the server's.
    void Queue();
}

/// What a shared record needs: its place on the disk, and the way to the server and back.
public sealed record RecordSharing(IDataStorage Storage, IYieldSyncService SyncService);

/// A repository whose record is shared with the server: every change here is sent, every one from there is taken.
public abstract class SharedRepository<T> : Repository<T>, ISharedRepository where T : class, IGameDataId, new()
{
    readonly IYieldSyncService _syncService;

    public GameDataId Slot => Data.GameDataId;

    public DataType RepositoryDataType => DataType;

    protected SharedRepository(RecordSharing sharing, DataType dataType, string fileName) : base(sharing.Storage, dataType, fileName)
    {
        _syncService = sharing.SyncService;
        _syncService.Received += OnReceived;
    }

    public void Queue()
    {
        if (Inited || IsDamaged) _syncService.Queue(Slot, () => IsDamaged ? null : Data);
    }

    protected override void Apply(T data)
    {
        base.Apply(data);
        Queue();
    }

    public override void Dispose()
    {
        _syncService.Received -= OnReceived;
        base.Dispose();
    }

    void OnReceived(GameSyncDTO reply)
    {
        if (!reply.Data.ContainsKey(Slot)) return;
        if (IsDamaged) ForgetDamage();
        if (reply.Find<T>() is { } received) Take(received);
    }
}
