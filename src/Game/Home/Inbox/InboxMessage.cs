using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Seasons;
using Newtonsoft.Json;

namespace KestovarWords.Home;

public enum InboxMessageType
{
    /// Words, and perhaps a link.
    AdminMessage = 0,

    /// Words and rewards.
    AdminGrant = 1,
}

/// A letter to the player. It disappears once it is read or its time is over.
public sealed class InboxMessage(
    InboxMessageSave stored, IReadOnlyList<BalanceRewardDTO> rewards, IInboxRepository store, IPlayerInventory inventory, ISeasonsController seasonsController)
{
    public string Id => stored.Id;
    public InboxMessageType Type => stored.Type;
    public string? TitleText => stored.TitleText;
    public string? BodyText => stored.BodyText;
    public DateTime CreatedAt => new(stored.CreatedAtTicks, DateTimeKind.Utc);
    public DateTime? ExpiresAt => stored.ExpiresAtTicks == 0 ? null : new DateTime(stored.ExpiresAtTicks, DateTimeKind.Utc);
    public bool Read => stored.Read || IsPaid;
    public bool Seen => stored.Seen;
    public IReadOnlyList<BalanceRewardDTO> Rewards => rewards;

    /// The season whose village sent it; -1 for all other messages.
    public int Tier => stored.Tier;

    public string? LinkText => stored.LinkText;
    public string? LinkUrl => stored.LinkUrl;
    public bool HasRewards => rewards.Count > 0;

    /// The player has its rewards.
    public bool IsPaid { get; internal set; }

    public TransactionContext? TransactionContext => Type switch
    {
        InboxMessageType.AdminMessage => null,
        InboxMessageType.AdminGrant => new TransactionContext(TransactionName.InboxAdminGrantReward),
        _ => throw new ArgumentOutOfRangeException($"Unknown kind of message {(int)Type}"),
    };

    public bool CheckExpiry() => ExpiresAt <= SystemTime.Now;

    public bool Validate() => !Read && !CheckExpiry();

    /// Pays the rewards. Who calls it sees to it that this happens once.
    public IReadOnlyList<BalanceRewardDTO> TryGrantRewards()
    {
        foreach (var reward in rewards) inventory.GrantEarned(seasonsController, TransactionContext!, reward);
        return rewards;
    }

    public void MarkRead()
    {
        stored.Read = true;
        store.Save(stored);
    }

    /// News that was once opened is no news any more.
    public void MarkSeen()
    {
        if (Seen) return;
        stored.Seen = true;
        store.Save(stored);
    }
}

/// A message as it lies in the local database.
public sealed class InboxMessageSave
{
    const char Delimiter = '.';

    public string? BodyText { get; set; }
    public long CreatedAtTicks { get; set; }

    /// 0 for a message that stays.
    public long ExpiresAtTicks { get; set; }

    public string Id { get; set; } = "";
    public string? LinkText { get; set; }
    public string? LinkUrl { get; set; }
    public bool Read { get; set; }

    /// Quantities by type and item, such as {"Currency.Coins":75}.
    public string RewardsJson { get; set; } = "";

    public bool Seen { get; set; }
    public int Tier { get; set; } = -1;
    public string? TitleText { get; set; }
    public InboxMessageType Type { get; set; }

    public static string WriteRewards(IReadOnlyList<BalanceRewardDTO> rewards)
    {
        if (rewards.Count == 0) return "";
        var quantities = new Dictionary<string, long>();
        foreach (var reward in rewards)
        {
            var key = $"{reward.Type}{Delimiter}{reward.Item}";
            quantities[key] = quantities.GetValueOrDefault(key) + reward.Quantity;
        }
        return GameJson.Write(quantities);
    }

    /// None when the text can't be understood: then the whole message is dropped.
    public static List<BalanceRewardDTO>? ReadRewards(string? text)
    {
        if (string.IsNullOrWhiteSpace(text)) return [];
        Dictionary<string, long>? quantities;
        try
        {
            quantities = GameJson.Read<Dictionary<string, long>>(text);
        }
        catch (JsonException error)
        {
            Log.Exception(error, text);
            return null;
        }
        var rewards = new List<BalanceRewardDTO>();
        foreach (var (key, quantity) in quantities ?? [])
        {
            if (key.Split(Delimiter) is not [var kind, var item] || !Enum.TryParse<RewardTypeDTO>(kind, out var type)) return null;
            rewards.Add(new BalanceRewardDTO
            {
                Type = type,
                Item = Enum.TryParse<RewardItemDTO>(item, ignoreCase: true, out var known) ? known : RewardItemDTO.Coins,
                Quantity = (int)quantity,
            });
        }
        return rewards;
    }
}
