/*
 * Wraps records in a POST command, runs it through a strategy built anew for each call, and
 * unwraps the records of the response.
 */
using KestovarWords.Framework;
using KestovarWords.Net;

namespace KestovarWords.Data;

public interface ISyncGameDataCommand
{
    /// Sends the records and gives what the server answered, or none.
    Task<GameSyncDTO?> ExecuteAsync(GameSyncDTO data, CancellationToken token);
}

public sealed class SyncGameDataCommand(INetworkCommandExecutionStrategyBuilder strategyBuilder) : ISyncGameDataCommand
{
    public async Task<GameSyncDTO?> ExecuteAsync(GameSyncDTO data, CancellationToken token)
    {
        var command = new SyncGameDataNetworkCommand(new SyncGameDataRequestModel { GameData = data });
        var result = await strategyBuilder.Build().ExecuteAsync(command).WithFastCancellationSafe(token);
        // A cancelled token discards even an answer that has arrived. YieldSyncService treats the
        // null like a failed call and queues what it sent again, except for slots queued anew
        // meanwhile.
        return token.IsCancellationRequested ? null : result?.Response?.GameData;
    }
}

public sealed class SyncGameDataNetworkCommand(SyncGameDataRequestModel requestModel)
    : PostCommand<SyncGameDataRequestModel, SyncGameDataResponseModel>(Url.SyncData.SyncGameData, requestModel);
