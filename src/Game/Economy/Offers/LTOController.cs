/*
 * Keeps the list of offers fresh and opens a popup for the newest one. A finished trivia game or a
 * shown lobby schedules AnnounceAsync, which refreshes, picks an offer and asks LevelBreak before
 * it opens anything.
 */
using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.Economy;

public interface ILTOController : IController;

/// Tells the player of the latest offer that the server has made, the next time he comes to rest.
public sealed class LTOController : BaseController, ILTOController
{
    readonly IPopupsManager _popupsManager;
    readonly ILTOPlayerRepository _offers;
    readonly LevelBreak _levelBreak;

    public LTOController(
        IPopupsManager popupsManager,
        IScheduledTasksManager scheduledTasks,
        IYieldSyncService syncService,
        ILTOPlayerRepository offers,
        LevelBreak levelBreak,
        IMessageBus messageBus)
    {
        (_popupsManager, _offers, _levelBreak) = (popupsManager, offers, levelBreak);
        Listen(() => syncService.Received += OnReceived, () => syncService.Received -= OnReceived);
        Listen<TriviaGameCompletedMessage>(messageBus, _ => scheduledTasks.Schedule(AnnounceAsync));
        Listen<LobbyShownMessage>(messageBus, _ => scheduledTasks.Schedule(AnnounceAsync));
    }

    void OnReceived(GameSyncDTO reply)
    {
        // Refreshes only when the reply brings no offer data of its own.
        if (reply.Find<PlayerLimitedTimeOfferSyncDTO>() is null) _offers.RefreshActiveOffers();
    }

    async Task AnnounceAsync()
    {
        _offers.RefreshActiveOffers();
        // With no active offer MaxBy gives null, and the method returns before TryTell is asked,
        // so LevelBreak hears only of real offers.
        if (_offers.ActiveOffers.MaxBy(static offer => offer.RecordId) is not { } latest || !_levelBreak.TryTell($"Offer {latest.RecordId}")) return;
        var popup = _popupsManager.Open<ILTOPopupController, ActiveOfferData>(latest).AsUnasked();
        await popup.WaitForCloseCompleteAsync();
        // Closing is not the end: the scheduled task also lasts until the purchase is through.
        await popup.GetController().Purchase;
    }
}
