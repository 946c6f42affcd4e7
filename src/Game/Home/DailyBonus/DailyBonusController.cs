/*
 * Offers the daily gifts unasked once the lobby is shown. The message handler asks the data mapper
 * whether a prompt is due and, if so, hands PromptAsync to the scheduler, which logs, counts and
 * opens the popup.
 */
using KestovarWords.Analytics;
using KestovarWords.Framework;

namespace KestovarWords.Home;

public interface IDailyBonusController : IController;

/// Opens the ladder of gifts by itself when there is reason to.
public sealed class DailyBonusController : BaseController, IDailyBonusController
{
    readonly IDailyBonusDataMapper _dataMapper;
    readonly IScheduledTasksManager _scheduledTasks;
    readonly IPopupsManager _popupsManager;
    readonly IAnalyticsDispatcher _analyticsDispatcher;

    public DailyBonusController(
        IMessageBus messageBus,
        IDailyBonusDataMapper dataMapper,
        IScheduledTasksManager scheduledTasks,
        IPopupsManager popupsManager,
        IAnalyticsDispatcher analyticsDispatcher)
    {
        (_dataMapper, _scheduledTasks, _popupsManager, _analyticsDispatcher) = (dataMapper, scheduledTasks, popupsManager, analyticsDispatcher);
        Listen<LobbyShownMessage>(messageBus, OnLobbyShown);
    }

    void OnLobbyShown(LobbyShownMessage message)
    {
        // The rule is checked here only; PromptAsync doesn't ask again when its turn comes.
        if (_dataMapper.ShouldPromptUser) _scheduledTasks.Schedule(PromptAsync);
    }

    Task PromptAsync()
    {
        _analyticsDispatcher.LogDailyBonusPopupOpen("UserPrompted");
        // Raises the session's and the day's counts, which ShouldPromptUser holds against their
        // limits.
        _dataMapper.SetUserPrompted();
        return _popupsManager.Open<IDailyBonusPopupController>().AsUnasked().WaitForCloseCompleteAsync();
    }
}
