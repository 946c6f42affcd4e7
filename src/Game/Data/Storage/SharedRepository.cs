namespace KestovarWords.Data;

public interface ISharedRepository
{
    DataType RepositoryDataType { get; }

    /// The record was lost here, and the server hasn't been asked for its own yet.
    bool IsDamaged { get; }

    /// The next synchronisation asks the server for the record.
    void AddGetDataAction();

    /// The next synchronisation sends the record as it is then. In place of a damaged one it asks for the server's.
    void AddSendDataAction();
}

/// What a shared record needs: its place on the disk, and the way to the server and back.
public sealed record RecordSharing(IDataStorage Storage, IRepositoriesManager Repositories, IYieldSyncService SyncService);

/// A repository whose record is shared with the server: every change here is sent, every one from there is taken.
public abstract class SharedRepository<T> : Repository<T>, ISharedRepository where T : class, IGameDataId, new()
{
    readonly RecordSharing _sharing;
    readonly YieldSyncAction<PostSyncContext> _receive;
    bool _isWaitingForCopy;

    public DataType RepositoryDataType => DataType;

    GameDataId Slot => Data.GameDataId;

    protected SharedRepository(RecordSharing sharing, DataType dataType, string fileName) : base(sharing.Storage, dataType, fileName)
    {
        _sharing = sharing;
        _receive = new YieldSyncAction<PostSyncContext>(ReceiveData, Slot.ToString(), CallTimes.Always);
        _sharing.SyncService.AddPostSyncAction(_receive);
        _sharing.Repositories.AddRepository(Slot, this);
    }

    public void AddGetDataAction() =>
        _sharing.SyncService.AddPreSyncAction(context => context.AddGetDataAction(Slot), Slot.ToString(), CallTimes.Once);

    public void AddSendDataAction()
    {
        if (IsDamaged) AddCopyAction();
        else if (Inited) _sharing.SyncService.AddPreSyncAction(context => context.AddSetDataAction(Data), Slot.ToString(), CallTimes.Once);
    }

    protected override void Apply(T data)
    {
        base.Apply(data);
        AddSendDataAction();
    }

    public override void Dispose()
    {
        _sharing.SyncService.RemovePostSyncAction(_receive);
        _sharing.Repositories.RemoveRepository(Slot, this);
        base.Dispose();
    }

    /// Before anything is sent, the server gets to say what it has kept.
    void AddCopyAction() => _sharing.SyncService.AddPreSyncAction(
        context =>
        {
            context.AddGetDataAction(Slot);
            _isWaitingForCopy = true;
        },
        Slot.ToString(),
        CallTimes.Once);

    void ReceiveData(PostSyncContext context)
    {
        var isAnswered = context.TryGetDataFromResponse<T>(Slot, out var received);
        if (isAnswered || _isWaitingForCopy)
        {
            _isWaitingForCopy = false;
            if (IsDamaged) ForgetDamage();
        }
        if (isAnswered) Take(received!);
    }
}
