using KestovarWords.Data;
using KestovarWords.Framework;

namespace KestovarWords.Home;

/// What the developers' console offers for the inbox: letters that no village writes. Only the last text may have several words.
public sealed class InboxConsoleCommands(IInboxRepository inbox)
{
    [ConsoleCommand("Put a message into the inbox")]
    public void InboxAddMessage(string title, string body) => inbox.AddAdminMessage(title, body, SystemTime.Now, null, null, ttl: null);

    [ConsoleCommand("Put a message with a link into the inbox")]
    public void InboxAddLink(string linkText, string linkUrl, string title, string body) =>
        inbox.AddAdminMessage(title, body, SystemTime.Now, linkText, linkUrl, ttl: null);

    /// With 0 seconds the letter stays until it is taken.
    [ConsoleCommand("Put a message with a reward into the inbox")]
    public void InboxAddGrant(RewardTypeDTO type, RewardItemDTO item, int quantity, int seconds, string title, string body) =>
        inbox.AddAdminGrant(title, body, [new BalanceRewardDTO { Type = type, Item = item, Quantity = quantity }], SystemTime.Now, seconds > 0 ? seconds : null);
}
