namespace KestovarWords.Data;

public interface IRepository<T> where T : class
{
    /// Raised after every applied change.
    event Action? Changed;

    /// The way to change the record: edit it through the bridge and dispose that. Of several that are open at once, the last to close saves it.
    UpdateBridge<T> GetUpdateBridge();
}

/// Owns one record of the game: in memory, in its file, and as news for whoever shows it.
public abstract class Repository<T> : IRepository<T>, IDisposable where T : class, new()
{
    readonly IDataStorage _dataStorage;
    readonly string _fileName;
    RecordEdit<T>? _edit;

    public event Action? Changed;

    protected DataType DataType { get; }

    protected T Data { get; private set; }

    /// Whether the record was ever stored here.
    public bool Inited => _dataStorage.Contains(DataType, _fileName);

    /// What is here began anew after a damage, while the server may still have the player's own record.
    public bool IsDamaged => _dataStorage.IsDamaged(DataType, _fileName);

    protected void ForgetDamage() => _dataStorage.ForgetDamage(DataType, _fileName);

    protected Repository(IDataStorage dataStorage, DataType dataType, string fileName)
    {
        _dataStorage = dataStorage;
        _fileName = fileName;
        DataType = dataType;
        Data = Load();
        _dataStorage.Erased += OnErased;
    }

    public UpdateBridge<T> GetUpdateBridge() => new(_edit ??= new RecordEdit<T>(Data, Apply));

    protected virtual void Apply(T data) => Take(data);

    /// Keeps, stores and announces a record; what the server sent comes this way too and isn't sent back.
    protected void Take(T data)
    {
        HandleNewData(ref data);
        if (data != Data) CancelBridges();
        Data = data;
        Save();
        Changed?.Invoke();
    }

    /// May adjust or replace a record before it is kept.
    protected virtual void HandleNewData(ref T data) { }

    /// The record has been replaced by the one that comes with the game.
    protected virtual void OnReset() { }

    protected void Save() => _dataStorage.Save(Data, DataType, _fileName);

    public virtual void Dispose()
    {
        _dataStorage.Erased -= OnErased;
        GC.SuppressFinalize(this);
    }

    T Load() => _dataStorage.TryLoad<T>(out var stored, DataType, _fileName) ? stored! : new T();

    /// Nothing is saved: neither the old record nor the default one may reach the disk or the server again.
    void OnErased(IReadOnlySet<string> kept)
    {
        if (kept.Contains(_fileName)) return;
        CancelBridges();
        Data = Load();
        OnReset();
        Changed?.Invoke();
    }

    /// They edit a record that is replaced.
    void CancelBridges()
    {
        _edit?.Cancel();
        _edit = null;
    }
}

/// Part of an edit of a record. Disposing the last open part applies, saves and announces the change.
public sealed class UpdateBridge<T> : IDisposable where T : class
{
    readonly RecordEdit<T> _edit;
    bool _isClosed;

    public T Data
    {
        get => _edit.Data;
        set => _edit.Data = value;
    }

    internal UpdateBridge(RecordEdit<T> edit)
    {
        _edit = edit;
        edit.Open();
    }

    public void Dispose()
    {
        if (_isClosed) return;
        _isClosed = true;
        _edit.Close();
    }
}

/// What all bridges to a record share that are open at the same time.
sealed class RecordEdit<T>(T data, Action<T> apply) where T : class
{
    Action<T>? _apply = apply;
    int _openBridges;

    public T Data { get; set; } = data;

    public void Cancel() => _apply = null;

    public void Open() => _openBridges++;

    public void Close()
    {
        if (--_openBridges == 0) _apply?.Invoke(Data);
    }
}
