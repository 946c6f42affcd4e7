using Newtonsoft.Json.Linq;

namespace KestovarWords.Data;

/// What this device and the server last had in common.
public sealed class CommonGroundData
{
    /// Whose it is. Players' numbers repeat from server to server, tokens don't.
    public string? Token { get; set; }

    /// The server's name for all that it held of the player then.
    public string? State { get; set; }

    /// The states that were common once: of each game that has made some, the number of the last.
    public Dictionary<string, int> Known { get; set; } = [];

    /// What the player owned and had reached, as texts by slot.
    public Dictionary<GameDataId, string> Belongings { get; set; } = [];

    /// Under which id this device plays, and the last state that the server has got from there.
    public string? Device { get; set; }

    public string? Arrived { get; set; }

    /// On their way or lost: the server may have them or not.
    public List<SentState> Sent { get; set; } = [];
}

public sealed record SentState(string Name, Dictionary<GameDataId, string> Belongings);

/// A state is named after the game that made it, with a number above that of each state before. Older versions gave none.
readonly record struct StateName(string Game, int Number)
{
    public override string ToString() => $"{Game}-{Number}";

    public static StateName Read(string? name) =>
        name?.Split('-') is [var game, var last] && int.TryParse(last, out var number) ? new StateName(game, number) : new StateName(name ?? "", name is null ? -1 : 0);
}

/// Tells news from old: what differs from the common ground here was never sent, what differs there comes from another device.
public interface ICommonGround
{
    /// Whether the server's state was common once, or came before one that was: then there is no news in it.
    bool Knows(string state);

    /// The server has let the player in, and says in which state it is and what it last got from this device.
    void Meet(string? token, string device, GameSyncDTO? server);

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
    const int MostUnanswered = 20, MostGames = 200;

    readonly string _game = Guid.NewGuid().ToString("N");
    int _lastNumber;

    public bool Knows(string state) => Knows(Data, state);

    public void Meet(string? token, string device, GameSyncDTO? server)
    {
        using var bridge = GetUpdateBridge();
        // With a stranger the player has nothing in common but what every game begins with.
        if (bridge.Data.Token != token) bridge.Data = new CommonGroundData { Token = token, Belongings = BelongingsIn(Beginnings()) };
        var data = bridge.Data;
        // An older version has noted no other.
        if (data.State is { } last) Reach(data, last);
        if (data.Device != device) (data.Device, data.Arrived) = (device, null);
        Confirm(data, server?.SentState);
        if (server?.State is not { } state) return;
        CatchUp(data, server.SentState);
        // What it has lost is news again.
        if (HasLost(data, state, server.SentState)) data.Belongings = BelongingsIn(Beginnings());
        data.Arrived = server.SentState;
    }

    public void Send(GameSyncDTO request)
    {
        request.BuildsOn = [.. Data.Sent.Select(static sent => sent.Name).Append(Data.State).OfType<string>()];
        var records = request.Data.Values.OfType<IGameDataId>().ToArray();
        if (records.Length == 0) return;
        _lastNumber = Math.Max(_lastNumber, StateName.Read(Data.State).Number) + 1;
        request.State = new StateName(_game, _lastNumber).ToString();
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
        if (reply.State is null || reply.State == Data.State && belongings.Count == 0) return;
        using var bridge = GetUpdateBridge();
        Confirm(bridge.Data, reply.State);
        Reach(bridge.Data, reply.State);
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
        Reach(data, sentState!);
        data.Arrived = sentState;
        Take(data, data.Sent[index].Belongings);
        data.Sent.RemoveRange(0, index + 1);
    }

    /// This device has sent more than is noted here: the note is an older copy, as are the records beside it. Whatever they had sent, the server has had.
    static void CatchUp(CommonGroundData data, string? sentState)
    {
        if (data.Sent is not [.., var last] || Knows(data, sentState) || StateName.Read(sentState).Number <= StateName.Read(last.Name).Number) return;
        foreach (var sent in data.Sent) Take(data, sent.Belongings);
        data.Sent.Clear();
    }

    static void Reach(CommonGroundData data, string state)
    {
        data.State = state;
        var (game, number) = StateName.Read(state);
        data.Known[game] = Math.Max(number, data.Known.GetValueOrDefault(game));
        if (data.Known.Count > MostGames) data.Known.Remove(data.Known.MinBy(static known => known.Value).Key);
    }

    static bool Knows(CommonGroundData data, string? state) => StateName.Read(state) is var (game, number) && data.Known.GetValueOrDefault(game, -1) >= number;

    /// The server's file is an older copy. A later state than this device knows says the opposite: then the older copy is here.
    static bool HasLost(CommonGroundData data, string state, string? sentState) =>
        state != data.State && Knows(data, state) || StateName.Read(sentState).Number < StateName.Read(data.Arrived).Number;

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
