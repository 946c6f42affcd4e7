using Newtonsoft.Json.Linq;

namespace KestovarWords.Data;

/// What this device and the server last had in common.
public sealed class CommonGroundData
{
    /// Whose it is. Players' numbers repeat from server to server, tokens don't.
    public string? Token { get; set; }

    /// The server's name for all that it held of the player then.
    public string? State { get; set; }

    /// What the player owned and had reached, as texts by slot.
    public Dictionary<GameDataId, string> Belongings { get; set; } = [];

    /// On their way or lost: the server may have them or not.
    public List<SentState> Sent { get; set; } = [];
}

public sealed record SentState(string Name, Dictionary<GameDataId, string> Belongings);

/// Tells news from old: what differs from the common ground here was never sent, what differs there comes from another device.
public interface ICommonGround
{
    string? State { get; }

    /// The server has let the player in, and says what it last got from this device.
    void Meet(string? token, string? sentState);

    /// Names what the server will hold when it has this request, which stays as it is from now on. The client sends it once the name is on the disk.
    void Send(GameSyncDTO request);

    /// From now on the server's records count as known here, whether the device takes them or is about to replace them.
    void Accept(GameSyncDTO reply);

    /// What is here makes room for the server's records. It counts as known until the player wins or spends more.
    void GiveUp(params IGameDataId[] belongings);

    /// Whether the player owned just this, or was just here.
    bool Contains(IGameDataId belongings);

    /// Nothing was played, won or bought yet.
    bool IsBeginning(params ReadOnlySpan<IGameDataId> belongings);
}

public sealed class CommonGround(IDataStorage dataStorage, IDefaultDataLoader defaults)
    : Repository<CommonGroundData>(dataStorage, DataType.Dynamic, "CommonGround"), ICommonGround
{
    const int MostUnanswered = 20;

    public string? State => Data.State;

    public void Meet(string? token, string? sentState)
    {
        using var bridge = GetUpdateBridge();
        // With a stranger the player has nothing in common but what every game begins with.
        if (bridge.Data.Token != token) bridge.Data = new CommonGroundData { Token = token, Belongings = BelongingsIn(Beginnings()) };
        Confirm(bridge.Data, sentState);
    }

    public void Send(GameSyncDTO request)
    {
        var records = request.Data.Values.OfType<IGameDataId>().ToArray();
        if (records.Length == 0) return;
        request.State = Guid.NewGuid().ToString("N");
        using var bridge = GetUpdateBridge();
        bridge.Data.Sent.Add(new SentState(request.State, BelongingsIn(records)));
        // A server that fails for days mustn't make each note longer than the last.
        if (bridge.Data.Sent.Count > MostUnanswered) bridge.Data.Sent.RemoveAt(0);
        // It has to wait for its turn, while the records go on changing.
        foreach (var record in records) request.Data[record.GameDataId] = new JRaw(GameJson.Write(record));
    }

    public void Accept(GameSyncDTO reply)
    {
        var belongings = BelongingsIn(reply.Data.Values.OfType<IGameDataId>());
        if (reply.State is null || reply.State == State && belongings.Count == 0) return;
        using var bridge = GetUpdateBridge();
        Confirm(bridge.Data, reply.State);
        bridge.Data.State = reply.State;
        Take(bridge.Data, belongings);
    }

    public void GiveUp(params IGameDataId[] belongings)
    {
        using var bridge = GetUpdateBridge();
        Take(bridge.Data, BelongingsIn(belongings));
    }

    /// An older version may have left out what its records didn't have yet.
    public bool Contains(IGameDataId belongings) =>
        Data.Belongings.GetValueOrDefault(belongings.GameDataId) is { } text && GameJson.Write(GameJson.Read(text, belongings.GetType())) == GameJson.Write(belongings);

    public bool IsBeginning(params ReadOnlySpan<IGameDataId> belongings)
    {
        var beginnings = BelongingsIn(Beginnings());
        foreach (var record in belongings)
            if (beginnings[record.GameDataId] != GameJson.Write(record))
                return false;
        return true;
    }

    /// What was sent before may have got lost, and was sent again.
    static void Confirm(CommonGroundData data, string? sentState)
    {
        var index = data.Sent.FindIndex(sent => sent.Name == sentState);
        if (index < 0) return;
        data.State = sentState;
        Take(data, data.Sent[index].Belongings);
        data.Sent.RemoveRange(0, index + 1);
    }

    static void Take(CommonGroundData data, Dictionary<GameDataId, string> belongings)
    {
        foreach (var (slot, text) in belongings) data.Belongings[slot] = text;
    }

    static Dictionary<GameDataId, string> BelongingsIn(IEnumerable<IGameDataId> records) =>
        records.Where(static record => record is PlayerInventoryDTO or PlayerSeasonProgressDTO).ToDictionary(static record => record.GameDataId, GameJson.Write);

    IEnumerable<IGameDataId> Beginnings() =>
    [
        defaults.Load<PlayerInventoryDTO>(DataType.Dynamic, "PlayerInventory") ?? new PlayerInventoryDTO(),
        defaults.Load<PlayerSeasonProgressDTO>(DataType.Dynamic, "MetaProgress") ?? new PlayerSeasonProgressDTO(),
    ];
}
