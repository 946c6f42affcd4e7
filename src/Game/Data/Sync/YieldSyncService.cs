using KestovarWords.Engine;
using KestovarWords.Net;

namespace KestovarWords.Data;

/// Exchanges records with the server: one request with all that waits, one reply for whoever listens.
public interface IYieldSyncService
{
    /// What the server has sent, slot by slot. Where there is no record it was asked for one and has none.
    event Action<GameSyncDTO>? Received;

    /// Ends at once while there is no server; what waits is sent the next time.
    Task SyncAsync(CancellationToken token);

    /// Works in records that came another way, such as with the login.
    void Take(GameSyncDTO records);

    /// The next synchronisation sends what the slot's record is then, or asks for the server's if that is none.
    void Queue(GameDataId slot, Func<IGameDataId?> record);

    /// The next synchronisation asks for the server's record, unless it brings a newer one.
    void Ask(GameDataId slot);

    /// Nothing waits any more: the records belong to somebody else now, or to nobody.
    void DropQueue();
}

public sealed class YieldSyncService(
    ISyncGameDataCommand syncGameDataCommand,
    IConnectionListener connectionListener,
    IUserDataRepository userDataRepository,
    ICommonGround commonGround) : IYieldSyncService
{
    /// What was queued for each request that has no answer yet, in the order in which they left.
    readonly List<Dictionary<GameDataId, Func<IGameDataId?>>> _underWay = [];

    Dictionary<GameDataId, Func<IGameDataId?>> _queue = [];

    public event Action<GameSyncDTO>? Received;

    public async Task SyncAsync(CancellationToken token)
    {
        if (token.IsCancellationRequested || !connectionListener.IsConnected || !connectionListener.IsServerAvailable) return;
        // The player has become another one, whose records aren't here yet: these must not reach the server as theirs.
        if (userDataRepository.IsProgressMerge) return;
        var sent = _queue;
        _queue = [];
        var request = new GameSyncDTO { Data = sent.ToDictionary(static slot => slot.Key, static slot => (object?)slot.Value()) };
        // Records on their way can still get lost, and the game may end before it hears of it: without them, these would be a mixture that nobody has played.
        if (request.Data.Values.Any(static record => record is not null))
            foreach (var (slot, record) in _underWay.SelectMany(static earlier => earlier))
                if (record() is { } unanswered) request.Data.TryAdd(slot, unanswered);
        // Before the call: its answer may be lost, and the records go on changing meanwhile.
        commonGround.Send(request);
        _underWay.Add(sent);
        var reply = await syncGameDataCommand.ExecuteAsync(request, token);
        var later = _underWay.Skip(_underWay.IndexOf(sent) + 1).ToArray();
        _underWay.Remove(sent);
        if (reply is not null)
        {
            // An older server names no states.
            reply.State ??= request.State;
            foreach (var (slot, record) in request.Data)
                if (record is null) reply.Data.TryAdd(slot, null);
            // What has changed since the request was sent is newer than what the server knows.
            foreach (var (slot, record) in later.Append(_queue).SelectMany(static next => next))
                if (record() is not null) reply.Data.Remove(slot);
            Take(reply);
        }
        else
        {
            Log.Info("Game data was not synced.");
            foreach (var (slot, record) in sent) _queue.TryAdd(slot, record);
        }
    }

    public void Take(GameSyncDTO records)
    {
        commonGround.Accept(records);
        Received?.Invoke(records);
    }

    public void Queue(GameDataId slot, Func<IGameDataId?> record) => _queue[slot] = record;

    public void Ask(GameDataId slot) => _queue.TryAdd(slot, static () => null);

    public void DropQueue()
    {
        _queue.Clear();
        _underWay.Clear();
    }
}
