/*
 * Leads from the lobby to the inbox screen and refreshes itself when a message arrives, so that
 * its badge keeps up.
 */
using KestovarWords.Analytics;
using KestovarWords.Framework;

namespace KestovarWords.Home;

/// The way to the letters. Counts those that are new or hold something.
public sealed class InboxButton : LobbyButton
{
    readonly IInboxRepository _inbox;
    readonly IAnalyticsDispatcher _analytics;

    public override int Place => 20;
    public override string Icon => "inbox";
    public override string Label => "Inbox";
    /// <summary>
    /// A seen message with rewards still counts for as long as the inbox holds it; one without
    /// counts only until it is seen.
    /// </summary>
    public override int Badge => _inbox.GetMessages().Count(static message => message.HasRewards || !message.Seen);

    public InboxButton(IInboxRepository inbox, IAnalyticsDispatcher analytics)
    {
        (_inbox, _analytics) = (inbox, analytics);
        Listen(() => inbox.MessageAdded += Refresh, () => inbox.MessageAdded -= Refresh);
    }

    public override GameState? Press()
    {
        _analytics.LogInboxButtonClick();
        return GameState.Inbox;
    }
}
