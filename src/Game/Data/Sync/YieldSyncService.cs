using KestovarWords.Engine;
using KestovarWords.Net;

namespace KestovarWords.Data;

/// Exchanges records with the server: one request, filled and read by whoever has registered for it.
public interface IYieldSyncService
{
    /// Ends at once while there is no server; what was queued waits for the next time.
    Task SyncAsync(CancellationToken token);

    /// Works in records that came another way, such as with the login.
    Task SyncDirectlyAsync(GameSyncDTO dto, CancellationToken token);

    void AddPreSyncAction(YieldSyncAction<PreSyncContext> action);
    void AddPostSyncAction(YieldSyncAction<PostSyncContext> action);
    void RemovePostSyncAction(YieldSyncAction<PostSyncContext> action);

    /// Forgets what was queued to be sent or asked for once: after the player's data were erased.
    void DropQueuedActions();
}

public sealed class YieldSyncService(
    ISyncGameDataCommand syncGameDataCommand,
    IConnectionListener connectionListener,
    IUserDataRepository userDataRepository,
    ICommonGround commonGround) : IYieldSyncService
{
    readonly ActionsContainer<PreSyncContext> _preActions = new("YieldSyncPreActions");
    readonly ActionsContainer<PostSyncContext> _postActions = new("YieldSyncPostActions");

    public async Task SyncAsync(CancellationToken token)
    {
        if (!connectionListener.IsConnected || !connectionListener.IsServerAvailable) return;
        // The player has become another one, whose records aren't here yet: these must not reach the server as theirs.
        if (userDataRepository.IsProgressMerge) return;
        var request = new GameSyncDTO();
        var flow = _preActions.GetActionsFlow(new PreSyncContext(request), token);
        var queued = _preActions.TakeAllWith(CallTimes.Once);
        await flow.Run();
        if (token.IsCancellationRequested) return;
        // Before the call: its answer may be lost, and the records go on changing meanwhile.
        commonGround.Send(request);
        if (await syncGameDataCommand.ExecuteAsync(request, token) is { } reply)
        {
            // An older server names no states.
            reply.State ??= request.State;
            // What has changed since the request was sent is newer than what the server knows.
            foreach (var slot in reply.Data.Keys.Where(slot => _preActions.Contains(slot.ToString())).ToArray()) reply.Data.Remove(slot);
            await SyncDirectlyAsync(reply, token);
        }
        else
        {
            Log.Info("Game data was not synced.");
            foreach (var action in queued.Where(action => !_preActions.Contains(action.Id))) _preActions.AddAction(action);
        }
    }

    public async Task SyncDirectlyAsync(GameSyncDTO dto, CancellationToken token)
    {
        commonGround.Accept(dto);
        await _postActions.GetActionsFlow(new PostSyncContext(dto), token).Run();
        _postActions.RemoveAllWith(CallTimes.Once);
    }

    public void AddPreSyncAction(YieldSyncAction<PreSyncContext> action) => _preActions.AddAction(action);

    public void AddPostSyncAction(YieldSyncAction<PostSyncContext> action) => _postActions.AddAction(action);

    public void RemovePostSyncAction(YieldSyncAction<PostSyncContext> action) => _postActions.Remove(action);

    public void DropQueuedActions() => _preActions.RemoveAllWith(CallTimes.Once);
}

public static class YieldSyncServiceExtensions
{
    public static void AddPreSyncAction(this IYieldSyncService service, Action<PreSyncContext> action, string id, CallTimes times) =>
        service.AddPreSyncAction(new YieldSyncAction<PreSyncContext>(action, id, times));
}
