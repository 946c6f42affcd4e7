using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.Economy;

public interface ILTOController : IController;

/// Tells the player of an offer that the server has just made, the next time he comes to rest.
public sealed class LTOController : BaseController, ILTOController
{
    readonly IPopupsManager _popupsManager;
    readonly IScheduledTasksManager _scheduledTasks;
    readonly ILTOPlayerRepository _offers;
    readonly LevelBreak _levelBreak;
    bool _hasSynchronised;

    public LTOController(
        IPopupsManager popupsManager,
        IScheduledTasksManager scheduledTasks,
        IYieldSyncService syncService,
        ILTOPlayerRepository offers,
        LevelBreak levelBreak,
        IMessageBus messageBus)
    {
        (_popupsManager, _scheduledTasks, _offers, _levelBreak) = (popupsManager, scheduledTasks, offers, levelBreak);
        var refresh = new YieldSyncAction<PostSyncContext>(OnSynchronised, nameof(SyncActionId.LimitedTimeOfferSync), CallTimes.Always);
        Listen(() => syncService.AddPostSyncAction(refresh), () => syncService.RemovePostSyncAction(refresh));
        Listen(() => _offers.Changed += ScheduleNews, () => _offers.Changed -= ScheduleNews);
        // The last break may have been taken.
        Listen<TriviaGameCompletedMessage>(messageBus, _ => ScheduleNews());
    }

    void OnSynchronised(PostSyncContext context)
    {
        _hasSynchronised = true;
        if (!context.TryGetDataFromResponse<PlayerLimitedTimeOfferSyncDTO>(GameDataId.PlayerLimitedTimeOffer, out _)) _offers.RefreshActiveOffers();
    }

    void ScheduleNews()
    {
        if (_hasSynchronised && _offers is { HasActiveOffer: true, NewlyAddedOffer: not null }) _scheduledTasks.Schedule(AnnounceAsync);
    }

    /// By then the offer may have ended, been bought, or been announced already.
    async Task AnnounceAsync()
    {
        if (_offers.NewlyAddedOffer is not { } offer) return;
        _offers.RefreshActiveOffers();
        if (_offers.ActiveOffers.Any(active => active.RecordId == offer.RecordId))
        {
            if (!_levelBreak.TryAsk()) return;
            var popup = _popupsManager.Open<ILTOPopupController, ActiveOfferData>(offer);
            await popup.WaitForCloseCompleteAsync();
            await popup.GetController().Purchase;
        }
        _offers.ResetNewlyOffer();
    }
}
