using KestovarWords.Data;

namespace KestovarWords.Home;

/// What a developer's console offers for the inbox: letters that no village writes.
public sealed class InboxConsoleCommands(IInboxRepository inbox)
{
    /// A link needs an address; the others leave it empty.
    public void InboxAddMessage(string title, string body, string linkText, string linkUrl) =>
        inbox.AddAdminMessage(title, body, SystemTime.Now, linkUrl.Length > 0 ? linkText : null, linkUrl.Length > 0 ? linkUrl : null, ttl: null);

    /// With 0 seconds the letter stays until it is taken.
    public void InboxAddGrant(string title, string body, RewardTypeDTO type, RewardItemDTO item, int quantity, int seconds) =>
        inbox.AddAdminGrant(title, body, [new BalanceRewardDTO { Type = type, Item = item, Quantity = quantity }], SystemTime.Now, seconds > 0 ? seconds : null);
}
