using KestovarWords.Data;
using KestovarWords.Data.Sqlite;
using KestovarWords.Economy;
using KestovarWords.Seasons;
using Newtonsoft.Json;

namespace KestovarWords.Home;

public interface IInboxRepository
{
    event Action? MessageAdded;

    bool AddAdminMessage(string title, string body, DateTime createdAt, string? linkText, string? linkUrl, int? ttl);
    bool AddAdminGrant(string title, string body, IReadOnlyList<BalanceRewardDTO> rewards, DateTime createdAt, int? ttl);

    /// What waits for the player.
    List<InboxMessage> GetMessages();

    /// Brings a season's postcard, once for each season.
    void AddPostcard(int season, string title, string body, BalanceRewardDTO gift);

    /// Takes a message off the list and pays what it holds: both or, if the game is killed then, neither.
    IReadOnlyList<BalanceRewardDTO> Take(InboxMessage message);

    void Save(InboxMessageSave message);
}

/// The messages of which the rewards were paid. Unlike the messages it is a record, and so reaches the disk together with the purse.
public sealed class InboxPayments
{
    public HashSet<string> Paid { get; set; } = [];
}

/// Keeps the player's letters on this device. There are never more than a hundred: new ones take the place of old ones.
public sealed class InboxRepository : Repository<InboxPayments>, IInboxRepository
{
    const string InventoryCategory = "inbox";
    const int MaxMessages = 100;

    /// Item that holds the last season whose village has written.
    const string LastPostcard = "last_postcard";

    readonly ILocalInventoryManager _items;
    readonly IPlayerInventory _inventory;
    readonly IPlayerInventoryRepository _purse;
    readonly ISeasonsController _seasonsController;
    Dictionary<string, InboxMessage>? _messagesById;
    int _lastPostcard;

    public event Action? MessageAdded;

    public InboxRepository(
        IDataStorage dataStorage, ILocalInventoryManager items, IPlayerInventory inventory, IPlayerInventoryRepository purse, ISeasonsController seasonsController)
        : base(dataStorage, DataType.Dynamic, "InboxPayments") => (_items, _inventory, _purse, _seasonsController) = (items, inventory, purse, seasonsController);

    public bool AddAdminMessage(string title, string body, DateTime createdAt, string? linkText, string? linkUrl, int? ttl)
    {
        var message = NewMessage(InboxMessageType.AdminMessage, title, body, createdAt, ttl);
        (message.LinkText, message.LinkUrl) = (linkText, linkUrl);
        Add(message, []);
        return true;
    }

    public bool AddAdminGrant(string title, string body, IReadOnlyList<BalanceRewardDTO> rewards, DateTime createdAt, int? ttl)
    {
        Add(NewMessage(InboxMessageType.AdminGrant, title, body, createdAt, ttl), rewards);
        return true;
    }

    public void AddPostcard(int season, string title, string body, BalanceRewardDTO gift)
    {
        Load();
        // Without the database nobody knows which cards have come.
        if (_messagesById is null || season <= _lastPostcard || _purse.Record.VillageGifts.Contains(season)) return;
        _lastPostcard = season;
        var card = NewMessage(InboxMessageType.AdminGrant, title, body, SystemTime.Now, ttl: null);
        card.Tier = season;
        Add(card, [gift], new PlayerItem(LastPostcard, GameJson.Write(season), dirty: true));
    }

    public List<InboxMessage> GetMessages() => [.. Load().Values.Where(IsWaiting)];

    public IReadOnlyList<BalanceRewardDTO> Take(InboxMessage message)
    {
        if (!IsWaiting(message)) return [];
        if (!message.HasRewards)
        {
            message.MarkRead();
            return [];
        }
        message.IsPaid = true;
        using (var payments = GetUpdateBridge()) payments.Data.Paid.Add(KeyOf(message.Id, message.CreatedAt.Ticks));
        if (message.Tier > 0)
            using (var purse = _purse.GetUpdateBridge())
                purse.Data.VillageGifts.Add(message.Tier);
        return message.TryGrantRewards();
    }

    public void Save(InboxMessageSave message) => _items.Write(ToItem(message));

    /// Forgets the messages, so that the next use reads them again.
    public void Reload() => (_messagesById, _lastPostcard) = (null, 0);

    /// After the player's data were erased, nobody else finds the old gifts.
    protected override void OnReset() => Reload();

    /// The same village may have written to the player's other device.
    bool IsWaiting(InboxMessage message) => message.Validate() && !_purse.Record.VillageGifts.Contains(message.Tier);

    Dictionary<string, InboxMessage> Load()
    {
        if (_messagesById is not null) return _messagesById;
        var messages = new Dictionary<string, InboxMessage>(MaxMessages);
        // After the player's data were erased, the screens stay for a moment. The letters come when the database is there again.
        if (!Database.IsOpen) return messages;
        foreach (var item in _items.GetPlayerItemsByCategory(PlayerItemConverter.InterpolateReference(InventoryCategory, "")))
            if (Read(item.Json) is { } message)
                messages[message.Id] = message;
        _lastPostcard = _items.GetObjectByReference<int>(LastPostcard);
        // With the next change what is known of letters that have left goes too.
        Data.Paid.IntersectWith(messages.Values.Select(message => KeyOf(message.Id, message.CreatedAt.Ticks)));
        return _messagesById = messages;
    }

    /// None for what isn't a message, or holds rewards that nobody understands.
    InboxMessage? Read(string json)
    {
        try
        {
            return GameJson.Read<InboxMessageSave>(json) is { } save && InboxMessageSave.ReadRewards(save.RewardsJson) is { } rewards ? Open(save, rewards) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    InboxMessage Open(InboxMessageSave message, IReadOnlyList<BalanceRewardDTO> rewards) =>
        new(message, rewards, this, _inventory, _seasonsController) { IsPaid = Data.Paid.Contains(KeyOf(message.Id, message.CreatedAtTicks)) };

    static InboxMessageSave NewMessage(InboxMessageType type, string title, string body, DateTime createdAt, int? ttl) => new()
    {
        Type = type,
        TitleText = title,
        BodyText = body,
        CreatedAtTicks = createdAt.Ticks,
        ExpiresAtTicks = ttl is { } seconds ? createdAt.AddSeconds(seconds).Ticks : 0,
    };

    void Add(InboxMessageSave message, IReadOnlyList<BalanceRewardDTO> rewards, params PlayerItem[] alongside)
    {
        (message.Id, message.RewardsJson) = (GetAvailableMessageId(), InboxMessageSave.WriteRewards(rewards));
        // Nobody may take it for the paid one whose place it takes.
        while (Data.Paid.Contains(KeyOf(message.Id, message.CreatedAtTicks))) message.CreatedAtTicks++;
        _items.Write([ToItem(message), .. alongside]);
        Load()[message.Id] = Open(message, rewards);
        MessageAdded?.Invoke();
    }

    /// A message that has had its day gives its number; then come free ones; then that of the oldest message.
    string GetAvailableMessageId()
    {
        var messages = Load();
        if (messages.Values.FirstOrDefault(message => !message.Validate()) is { } past) return past.Id;
        for (var number = 1; number <= MaxMessages; number++)
            if (!messages.ContainsKey($"{number}"))
                return $"{number}";
        return messages.Values.MinBy(message => message.CreatedAt)!.Id;
    }

    static string KeyOf(string id, long createdAtTicks) => $"{id}@{createdAtTicks}";

    static PlayerItem ToItem(InboxMessageSave message) =>
        new(PlayerItemConverter.InterpolateReference(InventoryCategory, message.Id), GameJson.Write(message), dirty: true);
}
