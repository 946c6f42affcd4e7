using KestovarWords.Engine;

namespace KestovarWords.Data;

/// The request being filled. A slot without a record asks the server for its own.
public sealed class PreSyncContext(GameSyncDTO request)
{
    public IReadOnlyDictionary<GameDataId, object?> GameData => request.Data;

    public void AddSetDataAction(IGameDataId data) => Set(data.GameDataId, data);

    public void AddGetDataAction(GameDataId id) => Set(id, null);

    void Set(GameDataId id, IGameDataId? data)
    {
        if (request.Data.ContainsKey(id))
            Log.Warning($"Attempt to add an data with the same id twice before the transaction was made. Name: {id}");
        request.Data[id] = data;
    }
}

/// What the server sent, read slot by slot.
public sealed class PostSyncContext(GameSyncDTO? reply)
{
    public bool TryGetDataFromResponse<T>(GameDataId id, out T? data) where T : class
    {
        data = reply?.Data?.GetValueOrDefault(id) switch
        {
            null => null,
            T record => record,
            var unknown => GameJson.Read<T>(GameJson.Write(unknown)),
        };
        return data is not null;
    }
}

public static class GameSyncExtensions
{
    /// The record of this kind, if the server has sent one.
    public static T? Find<T>(this GameSyncDTO? reply) where T : class, IGameDataId, new() =>
        new PostSyncContext(reply).TryGetDataFromResponse<T>(new T().GameDataId, out var record) ? record : null;
}
